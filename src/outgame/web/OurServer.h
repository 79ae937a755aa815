#pragma once
#include <string>

namespace Orbwell {

// The game's own server is trusted with more than others, so it is told by what an address means, not by how it begins.
bool IsOnOurServer(const std::string& address);

// One of that server's pages. All else there may be an order, which it obeys from whoever it knows.
bool IsPageOfOurServer(const std::string& address);

}
