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
// card; strangers can be asked to be friends, once.
class IngameResultFriendListItemSelector : public UiBehaviour {
public:
    void Show(Shared<Net::Friend> user, int count = 0);
    void OnClickBackGroundButton();
    void OnClickFriendRequestButton();

private:
    Ref<FriendPlate> plate;
    Ref<Label> assistCount;
    Ref<Button> friendRequestButton;

    Shared<Net::Friend> shown;

    REFLECT(IngameResultFriendListItemSelector, UiBehaviour, plate, Optional(assistCount),
            Optional(friendRequestButton))
    METHODS(OnClickBackGroundButton, OnClickFriendRequestButton)
};

}
