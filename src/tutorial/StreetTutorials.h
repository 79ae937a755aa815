#pragma once
#include "engine/flow/Routine.h"

// Lessons of the town. The server tells which of them the player has had, and a script that ends by itself marks its own.
namespace Orbwell::StreetTutorials {

Engine::Routine PlayOnArrival();
Engine::Routine StartStreetFriendTutorial();                  // the first that is due about friends' pomms
Engine::Routine StartStreetCameBackTutorial(bool isSuccess);  // a pomm has told what became of its errand
Engine::Routine StartFriendOrderPartTutorial();               // the player chooses to whom a pomm goes
Engine::Routine FriendOrderTutorialFromQuestWindow();         // a friend's pomm asks for something
Engine::Routine StartCollectionRoomMedalRoomTutorial();
bool CheckAndPlayParadeTutorial();

bool CanSendPomm();  // there is a friend, and a pomm that has time
bool CanPlayFriendOrderTutorial();

}
