#pragma once
#include "core/Game.h"

// Where windows lead the player on the street. He sets out when none of them lies over it any more.
namespace Orbwell::StreetVisit {

// To one of his pomms. Whoever isn't there is called in, and the player waits for him at the entrance.
void Find(int charaId);
void FindPartner();       // whoever that is by then
void Ask(int charaId);    // and hears what he wants
void Greet(int charaId);  // one who has come back from a friend, if he is there

// By a window that the player has opened from the header or the footer, which may still be loading, or on the way to
// another place. So are the rooms.
bool IsCovered();

bool IsFree();  // of those, and of the street's own windows
Routine UntilFree();

}
