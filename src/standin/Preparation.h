#pragma once
#include "net/List.h"

// What the stand-in for the server takes from the player for a stage.
namespace Orbwell::StandInPreparation {

// Both refuse where he has none.
void SpendTicket();
void SpendSupportItems(const Zelkor::Net::List<int>& itemIds);

}
