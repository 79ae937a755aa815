#pragma once
#include "engine/template/Templates.h"
#include "events/framework/people/IngameResultFriendListItemSelector.h"
#include "model/social/Friend.h"

namespace Orbwell {

namespace Net {
struct PartyEventResult;
}

// With whom the player has played. Strangers can be asked to be friends.
class FriendRequestWidget : public Behaviour {
public:
    void Prepare(const Net::PartyEventResult& result);
    bool HasFriends() const { return !friends.empty(); }
    void Show();

private:
    Ref<GameObject> widgetItems;
    Template<IngameResultFriendListItemSelector> friendListItemTemplate;

    Net::List<Net::Friend> friends;

    REFLECT(FriendRequestWidget, Behaviour, widgetItems, friendListItemTemplate)
};

}
