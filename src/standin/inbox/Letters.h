#pragma once
#include <string>

namespace Orbwell {

// From the operators to the player, among the messages of the menu. It takes the place of an older one of that title.
void SendLetter(const std::string& title, const std::string& body);

}
