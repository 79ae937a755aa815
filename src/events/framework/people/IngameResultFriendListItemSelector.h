#pragma once
#include "core/Game.h"
#include "engine/ui/RectTransform.h"

namespace Engine {
class Button;
class Label;
}

namespace Orbwell {

namespace Net {
struct Friend;
}

class FriendPlate;

// Somebody in one of the lists of an event or its result, who may tell how often there has been help. A tap opens his
// card; strangers can be asked to be friends.
class IngameResultFriendListItemSelector : public UiBehaviour {
public:
    void Show(Shared<Net::Friend> user, int count = 0);
    void OnClickBackGroundButton();
    void OnClickFriendRequestButton();

private:
    Ref<FriendPlate> plate;
    Ref<Label> assistCount;
    Ref<Button> friendRequestButton;
    bool canAskAgain = false;  // until a request has gone out; else the first tap is the only one

    Shared<Net::Friend> shown;

    REFLECT(IngameResultFriendListItemSelector, UiBehaviour, plate, Optional(assistCount),
            Optional(friendRequestButton), canAskAgain)
    METHODS(OnClickBackGroundButton, OnClickFriendRequestButton)
};

}
