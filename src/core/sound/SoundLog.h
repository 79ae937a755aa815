#pragma once
#include <string_view>

namespace Orbwell {

// With --sounds: tells what is played, and who has asked for it.
void LogSound(std::string_view what);

}
