#include "ingame/direction/bingo/BingoEventBingoCardDialog.h"
#include "engine/ui/control/Selectable.h"
#include "events/bingo/UIBingoEventCardBase.h"
#include "model/event/EventPrepares.h"
#include "model/event/bingo/BingoEventResult.h"

namespace Orbwell {

void BingoEventBingoCardDirectionData::Renew(const Net::BingoEventPrepare& prepared) {
    missions = prepared.Missions;
    requestMissions = prepared.RequestMissions;
    challengingMission = prepared.ChallengingMission;
    missionBonusPercentage = prepared.MissionBonusRate;
}

// A cell that also shows whether this very play has achieved its mission.
class UIBingoEventInGameMissionListItem : public UIBingoEventMissionListItemBase {
    void Setup(Mission mission, Request requestingMission) override {
        UIBingoEventMissionListItemBase::Setup(mission, requestingMission);
        const bool isAchieved = mission->ProgressType == Net::ProgressType::Success;
        currentAchievedEffect->SetActive(isAchieved);
        if (isAchieved) EnableAchievedEffect->SetActive(false);
    }

    Ref<GameObject> currentAchievedEffect;

    REFLECT(UIBingoEventInGameMissionListItem, UIBingoEventMissionListItemBase, currentAchievedEffect)
};

class UIBingoEventDirectionCard : public UIBingoEventCardBase {
public:
    void SetUp(const BingoEventBingoCardDirectionData& data) {
        SetAssetBundleUI(data.bingoCommonResourceData);
        SelectedMissionUI->SetMissionBonusPercentage(data.missionBonusPercentage);
        InitilizeMissions(data.missions, data.requestMissions, data.challengingMission);

        const auto forFriend = data.challengingMission ? data.challengingMission->Mission : nullptr;
        const bool isAchieved = forFriend && forFriend->ProgressType == Net::ProgressType::Success;
        friendMissionAchievedEffect->SetActive(isAchieved);
        friendMissionAchievableEffect->SetActive(forFriend && !isAchieved && forFriend->IsEnableAchieved);
        FriendMissionConfirmButton->Object().GetComponent<Image>()->sprite =
            forFriend ? missionConfirmButtonSprite : missionConfirmButtonSpriteInteractive;
    }

    // Particles don't fade with the dialog.
    void Close() {
        ListItemRoot->SetActive(false);
        friendMissionButtonRoot->SetActive(false);
        SelectedMissionUI->Close(UIBingoEventMission::FADE_TIME);
    }

private:
    Ref<GameObject> friendMissionButtonRoot, friendMissionAchievedEffect, friendMissionAchievableEffect;
    Ref<Sprite> missionConfirmButtonSprite, missionConfirmButtonSpriteInteractive;

    REFLECT(UIBingoEventDirectionCard, UIBingoEventCardBase, friendMissionButtonRoot, friendMissionAchievedEffect,
            friendMissionAchievableEffect, missionConfirmButtonSprite, missionConfirmButtonSpriteInteractive)
};

void BingoEventBingoCardDialog::SetUp(const BingoEventBingoCardDirectionData& data, Action<> onClosed) {
    bingoCard->SetUp(data);
    OpenDialog(true, {}, std::move(onClosed));
}

void BingoEventBingoCardDialog::OnClickBack() {
    if (!IsOpened()) return;
    PlayCloseSE();
    bingoCard->Close();
    CloseDialog();
}

}
