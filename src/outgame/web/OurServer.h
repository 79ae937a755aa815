#pragma once
#include <string>

namespace Orbwell {

// The game's own server is trusted with more than others, so it is told by what an address means, not by how it begins.
bool IsOnOurServer(const std::string& address);

// A page for the player to read. Whatever else lies on that server may be an order in his name.
bool IsPageOfOurServer(const std::string& address);

}
