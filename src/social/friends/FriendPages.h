#pragma once
#include "engine/flow/Answer.h"
#include "outgame/profile/ProfileVisit.h"
#include "social/friends/FriendsComparer.h"

namespace Orbwell {

class UIFriendWindow;

// What a page of the friend window lists, and what the buttons of its rows do. Its list stays for the next visit.
class FriendPage : public Referable {
public:
    explicit FriendPage(UIFriendWindow& owner) : Owner(owner) {}

    virtual Ask<FriendList> Request() = 0;
    virtual void OnList() {}  // it is there, or a row has gone

    virtual void OnClickPositiveButton(Shared<Net::Friend> /*user*/) {}
    virtual void OnClickNegativeButton(Shared<Net::Friend> /*user*/) {}
    virtual void OnClickProfileDialogButton(Shared<Net::Friend> /*user*/) {}
    virtual void OnClickTicketReceiveButton(Shared<Net::Friend> /*user*/) {}
    virtual void OnClickTicketAcceptButton(Shared<Net::Friend> /*user*/) {}

    FriendList friends;

protected:
    const Ref<UIFriendWindow> Owner;
};

// The pages that have one, by their state.
std::map<FriendWindowState, Shared<FriendPage>> MakeFriendPages(UIFriendWindow& window);

}
