/*
 * Sorts a friend list in place, greatest key first, by the one key that the sort type picks. The
 * user id stands second in the compared pair, so friends with equal keys still have a fixed order,
 * the higher id in front. A type without a case, such as Max, leaves the list as it was.
 */
#include "social/friends/FriendsComparer.h"
#include "model/social/Friend.h"
#include "model/social/TicketRequest.h"

namespace Orbwell {

template<class Key>
static void SortDown(FriendList& friends, Key key) {
    std::ranges::sort(friends, std::greater(),
                      [key](const Shared<Net::Friend>& user) { return std::pair(key(*user), user->UserId); });
}

// The first that runs out of what he asks for and what he has granted.
static DateTime TicketExpiry(const Net::Friend& user) {
    const DateTime asked = user.ReceivedTicketRequest ? user.ReceivedTicketRequest->ExpireAt : DateTime::MAX;
    const auto& granted = user.AcceptedTicketRequests;
    return granted.empty() ? asked : std::min(asked, granted[0].ExpireAt);
}

void FriendsComparer::SortBy(FriendList& friends, FriendSortType type) {
    switch (type) {
        case FriendSortType::LatestFriendTime:
            return SortDown(friends, [](const Net::Friend& user) { return user.AcceptedAt; });
        case FriendSortType::ClearStar:
            return SortDown(friends, [](const Net::Friend& user) { return user.ClearStarCount; });
        case FriendSortType::FriendPoint:
            return SortDown(friends, [](const Net::Friend& user) { return user.FriendPoint; });
        case FriendSortType::LoginTime:
            return SortDown(friends, [](const Net::Friend& user) { return user.LastLoginAt; });
        case FriendSortType::TicketExpire:
            // SortDown puts the greatest first, so the sign is turned: expiries at 100 and 200
            // become -100 and -200, and the one at 100 leads.
            return SortDown(friends, [](const Net::Friend& user) { return -TicketExpiry(user).UnixSeconds(); });
        default: return;
    }
}

}
