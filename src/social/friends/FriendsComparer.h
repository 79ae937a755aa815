#pragma once
#include "core/Game.h"

namespace Orbwell {

namespace Net {
struct Friend;
}

using FriendList = std::vector<Shared<Net::Friend>>;

ENUM(FriendSortType, int, LatestFriendTime, ClearStar, FriendPoint, LoginTime, TicketExpire, Max)

// In which order friends are listed. Of two that are equal in it, the newer player comes first.
namespace FriendsComparer {

void SortBy(FriendList& friends, FriendSortType type);

}

}
