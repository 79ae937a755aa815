#pragma once
#include "net/List.h"
#include "ui/list/ScrollViewBase.h"
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

namespace Net {
struct BingoEventRequestMission;
struct BingoEventTop;
}

class FriendPlate;
class TimeLeft;

// A friend's request, until it runs out.
class UIBingoEventFriendMissionListItem : public Behaviour {
public:
    using Request = Shared<Net::BingoEventRequestMission>;

    void SetUp(Request request, Action<Request> onClickRequest);
    void OnClick() { onClick(friendMission); }

private:
    Ref<FriendPlate> header;
    Ref<Label> missionNameText;
    Ref<TimeLeft> missionExpiration;
    Ref<Button> button;
    Ref<GameObject> sharedMissionRibbonImage;  // he has asked all his friends

    Request friendMission;
    Action<Request> onClick;

    REFLECT(UIBingoEventFriendMissionListItem, Behaviour, header, missionNameText, missionExpiration, button,
            sharedMissionRibbonImage)
    METHODS(OnClick)
};

class UIBingoEventFriendMissionListScrollView : public ScrollViewBase<UIBingoEventFriendMissionListItem> {
    REFLECT(UIBingoEventFriendMissionListScrollView, ScrollViewBase)
};

// What friends ask of the player. He can do one of these missions at a time.
class UIBingoEventFriendMissionListDialog : public ClosableDialog {
public:
    // What changes goes into the top's record.
    void OpenDialog(int event, Shared<Net::BingoEventTop> top, Action<> onClosed);

private:
    using Request = UIBingoEventFriendMissionListItem::Request;

    void UpdateMissions();
    void Choose(Request request);
    Routine AcceptFriendMission(Request request);

    Ref<GameObject> noMissionCaption, selectMissionCaption;
    Ref<UIBingoEventFriendMissionListItem> challengingMissionListItem;
    Ref<UIBingoEventFriendMissionListScrollView> scrollView;

    int eventId = 0;
    Shared<Net::BingoEventTop> bingo;

    REFLECT(UIBingoEventFriendMissionListDialog, ClosableDialog, noMissionCaption, selectMissionCaption,
            challengingMissionListItem, scrollView)
};

}
