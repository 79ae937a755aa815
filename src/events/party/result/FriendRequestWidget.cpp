/*
 * Keeps the friends of a result and, when shown, makes a list item for each of them, up to the
 * first three.
 */
#include "events/party/result/FriendRequestWidget.h"
#include "model/event/party/PartyEventResult.h"

namespace Orbwell {

constexpr std::size_t ROWS = 3;  // all but the player

void FriendRequestWidget::Prepare(const Net::PartyEventResult& result) { friends = result.Friends; }

void FriendRequestWidget::Show() {
    Object().SetActive(true);
    for (std::size_t i = 0; i < std::min(friends.size(), ROWS); ++i)
        friendListItemTemplate.Instantiate(*widgetItems).Show(friends.Share(i));
}

}
