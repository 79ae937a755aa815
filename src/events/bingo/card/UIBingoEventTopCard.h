#pragma once
#include "events/bingo/card/UIBingoEventCardBase.h"

namespace Orbwell {

namespace Net {
struct BingoEventTop;
}

class CountBadge;
class NextRewardWidget;
class TimeLeft;
class UIBingoEventFriendListDialog;
class UIBingoEventFriendMissionListDialog;

// The card on the top. From here friends are asked for help, and helped. It shows the top's record, and writes into it
// what the server answers.
class UIBingoEventTopCard : public UIBingoEventCardBase {
public:
    void SetUp(int event, Shared<Net::BingoEventTop> top, bool isFinished, BingoEventOutGameData& data);
    void Refresh();             // the record has changed
    Routine ChangeBingoCard();  // the new sheet slides in, and the old one out
    void SetEnableFriendMissionButton(bool enable) { friendMissionButtonRoot->SetActive(enable); }

    void OnClickFriendRequest();
    void OnClickCancelFriendRequest();
    void OnClickFriendMission() { StartRoutine(ShowReceivedMissions()); }

private:
    void SetupFriendMission() override;
    void OnSelect(Cell& cell) override;
    Routine CancelFriendRequest(Request request);
    Routine ShowReceivedMissions();

    Ref<NextRewardWidget> nextRewardWidget;
    Ref<UIBingoEventFriendListDialog> friendListDialog;
    Ref<UIBingoEventFriendMissionListDialog> friendMissionListDialog;
    Ref<GameObject> friendMissionButtonObject;  // leads to what friends ask, while the player does none of it
    Ref<CountBadge> friendMissionBadge;
    Ref<TimeLeft> friendMissionExpire;
    Ref<GameObject> friendMissionReceivedEffect;

    int eventId = 0;
    Shared<Net::BingoEventTop> bingo;
    bool isEventFinished = false;

    REFLECT(UIBingoEventTopCard, UIBingoEventCardBase, nextRewardWidget, friendListDialog, friendMissionListDialog,
            friendMissionButtonObject, friendMissionBadge, friendMissionExpire, friendMissionReceivedEffect)
    METHODS(OnClickFriendRequest, OnClickCancelFriendRequest, OnClickFriendMission)
};

}
