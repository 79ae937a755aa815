#pragma once
#include <string>
#include "ui/loading/Waiting.h"

namespace Orbwell {

// The card of somebody whom the player has met in an event. Who isn't his friend yet can be asked there.
void OpenPlayerCard(int userId, const std::string& name, bool canBeAsked, const std::string& koloId = "",
                    Guard (*whileAsked)() = &Waiting::Shielded);

}
