#pragma once
#include <string>

namespace Orbwell {

// The game's own server is trusted with more than others, so it is told by what an address means, not by how it begins.
bool IsOnOurServer(const std::string& address);

}
