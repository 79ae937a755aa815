#pragma once
#include "ui/list/ScrollViewBase.h"

namespace Engine {
class Label;
}

namespace Orbwell {

namespace Net {
struct CharaQuestIntervalFriend;
struct Friend;
}

class ButtonMarker;
class FriendMessageStatusBalloon;
class FriendPlate;

// A friend on whose street a pomm may shop, and the way there, or how long it rests after a visit.
class UI_StreetQuestRequestFriendListItem : public UiBehaviour {
public:
    // False, and nothing changes, where the row shows just that already.
    bool Setup(Shared<Net::Friend> user, Action<> whenGo);
    void OnClickButton();

private:
    void OnFrame() override;
    void ShowWay();
    void UpdateExpiredText();

    Ref<FriendPlate> plate;
    Ref<Label> normalPointText;
    Ref<Button> goButton;
    Ref<Label> goButtonText;
    Ref<GameObject> firstTimeGo;  // the first visit to a best friend is rewarded
    Ref<ButtonMarker> marker;
    Ref<FriendMessageStatusBalloon> friendMessageStatus;

    Shared<Net::Friend> shown;
    Shared<Net::CharaQuestIntervalFriend> interval;
    Action<> onButton;

    REFLECT(UI_StreetQuestRequestFriendListItem, UiBehaviour, plate, normalPointText, goButton, goButtonText,
            firstTimeGo, marker, friendMessageStatus)
    METHODS(OnClickButton)
};

class UI_StreetQuestRequestFriendList : public ScrollViewBase<UI_StreetQuestRequestFriendListItem> {
    REFLECT(UI_StreetQuestRequestFriendList, ScrollViewBase)
};

}
