#pragma once
#include "net/Model.h"
#include "ui/list/ScrollViewBase.h"
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

namespace Net {
struct BingoEventFriend;
struct BingoEventMission;
struct BingoEventTop;
struct Friend;
}

class FriendPlate;
class MissionRequestConfirmDialog;
class UIBingoEventFriendListDialog;

// A friend, his sheets, and the key that asks him for help, once he can be asked again.
class UIBingoEventFriendListItem : public Behaviour {
public:
    bool Setup(Shared<Net::BingoEventFriend> shown, UIBingoEventFriendListDialog& dialog);  // whether it is another one
    void RefreshInteractable();
    void OnClickButton();
    void OnClickBackGroundButton();

private:
    Ref<FriendPlate> plate;
    Ref<Label> completeCardCount, expiration;
    Ref<Button> button;

    Shared<Net::BingoEventFriend> shown;
    Ref<UIBingoEventFriendListDialog> owner;

    REFLECT(UIBingoEventFriendListItem, Behaviour, plate, completeCardCount, expiration, button)
    METHODS(OnClickButton, OnClickBackGroundButton)
};

class UIBingoEventFriendListScrollView : public ScrollViewBase<UIBingoEventFriendListItem> {
    REFLECT(UIBingoEventFriendListScrollView, ScrollViewBase)
};

// Whom the player can ask for a mission: one friend, or all at once. Some requests may be open at a time, and when one
// runs out, there is room for another.
class UIBingoEventFriendListDialog : public ClosableDialog {
public:
    MEMBER_ENUM(BingoFriendSortType, int, LastLoginAt, FriendPoint, BingoCompleteCount, Max)

    // What the server says goes into the top's record, and then `onRequested` hears of it.
    void OpenDialog(int event, Shared<Net::BingoEventMission> mission, Shared<Net::BingoEventTop> top,
                    Action<> onRequested);
    int RemainingRequestCount() const;
    void Request(Shared<Net::Friend> who) { StartRoutine(Send(who)); }  // none: all

    void OnClickSort();
    void OnClickAllFriendRequestButton() { Request(nullptr); }

protected:
    void OnClose() override;

private:
    void Sort();
    void UpdateDisplay();
    Routine Tick();
    Routine Send(Shared<Net::Friend> who);

    Ref<UIBingoEventFriendListScrollView> scrollView;
    Ref<GameObject> countRoot, timeRoot, notFriendText;
    Ref<Label> remainingRequestCountText, remainingRequestTimeText, sortButtonText, allFriendRequestButtonText;
    Ref<Button> allFriendRequestButton;
    Ref<MissionRequestConfirmDialog> confirmDialog;

    int eventId = 0;
    Shared<Net::BingoEventMission> mission;
    Shared<Net::BingoEventTop> bingo;
    std::vector<Shared<Net::BingoEventFriend>> friends;  // as they are sorted
    Action<> onRequested;
    int currentSortType = 0;
    RoutineHandle ticking;

    REFLECT(UIBingoEventFriendListDialog, ClosableDialog, scrollView, countRoot, timeRoot, notFriendText,
            remainingRequestCountText, remainingRequestTimeText, sortButtonText, allFriendRequestButtonText,
            allFriendRequestButton, confirmDialog)
    METHODS(OnClickSort, OnClickAllFriendRequestButton)
};

}
