#pragma once
#include "model/pass/YbBattlePass.h"
#include "ui/screen/ClosableDialog.h"

namespace Engine {
class Slider;
}

namespace Orbwell {

class CountBadge;
class PassportMissionManager;
class PassportPurchaseManager;
class PassportRewardManager;
class WindowTab;

// The season pass: missions bring experience, each level rewards, and a better pass more of them. The hub asks for the
// season and opens it.
class PassportDialog : public ClosableDialog {
public:
    // Shows the season. In an open dialog it takes the place of what was shown.
    void OpenRequest(Shared<Net::YbBattlePassListResponse> season);

    void OnClickMission() { PlayOpenSE(), ShowTab(false); }
    void OnClickReward() { PlayOpenSE(), ShowTab(true); }
    void OnClickAllReceive();
    void OnClickUpgrade();
    void OnClickCloseUpgrade();
    void OnClickClose() override;  // not while something is being bought
    bool IsBuying() const { return purchase.IsRunning(); }

    // ---- Only other editions call these

    const Shared<Net::YbBattlePassListResponse>& GetDataSever() const { return season; }

private:
    void InitializePassport();
    void ExpectNextSeason();
    Routine LoadNextSeason();
    void ShowProgress();
    void ShowBadges();
    void ShowTab(bool isReward);

    Routine ReceiveAllRewards();
    Routine ReceivePassportReward(Shared<Net::PassSimpleLevel> reward);
    Routine ReceiveMissionReward(Shared<Net::Mission> mission);
    void OnClickBuy(std::string productId);
    Routine PurchasePassport(std::string productId);
    Routine Reload();

    Ref<GameObject> root;  // all but what can be bought
    Ref<Label> m_CurrentLevel, m_CurrentExpText, m_Period;
    Ref<Slider> m_CurrentExpProgress;
    Ref<WindowTab> missionTab, rewardTab;
    Ref<CountBadge> m_MissionBadge, m_RewardBadge;
    Ref<Button> m_AllReceiveButton;
    Ref<PassportMissionManager> m_PassportMissionManager;
    Ref<PassportRewardManager> m_PassportRewardManager;
    Ref<PassportPurchaseManager> m_PassportPurchaseManager;

    Shared<Net::YbBattlePassListResponse> season;
    RoutineHandle purchase;
    bool hasBought = false;  // so the season is to be asked for again

    REFLECT(PassportDialog, ClosableDialog, root, m_CurrentLevel, m_CurrentExpText, m_Period, m_CurrentExpProgress,
            missionTab, rewardTab, m_MissionBadge, m_RewardBadge, m_AllReceiveButton, m_PassportMissionManager,
            m_PassportRewardManager, m_PassportPurchaseManager)
    METHODS(OnClickMission, OnClickReward, OnClickAllReceive, OnClickUpgrade, OnClickCloseUpgrade)
};

}
