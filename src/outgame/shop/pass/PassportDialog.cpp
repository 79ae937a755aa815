/*
 * Shows one season of the pass and replaces it when its time is over. OpenRequest takes the season
 * and shares it with the mission, reward and purchase parts, so a change made in place reaches
 * them at their next redraw. Their taps come back as actions, which start the routines that talk
 * to the server. The root and the purchase part take turns on screen, and closing goes by which of
 * them is active.
 */
#include "outgame/shop/pass/PassportDialog.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Slider.h"
#include "model/player/Badge.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/bar/CountBadge.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/shop/pass/PassportMissions.h"
#include "outgame/shop/pass/PassportPurchase.h"
#include "outgame/shop/pass/PassportRewards.h"
#include "ui/select/WindowTab.h"

namespace Orbwell {

constexpr const char* LEVEL = "当前等级{0}";
constexpr float SECONDS_INTO_NEXT_SEASON = 2;  // after the last second of this one
constexpr const char* PERIOD = "活动时间：{0:yyyy/MM/dd}-{1:yyyy/MM/dd}";

void PassportDialog::OpenRequest(Shared<Net::YbBattlePassListResponse> newSeason) {
    // Set first, since all that follows reads it. A reload comes through here too and takes the
    // player back to the rewards tab.
    season = std::move(newSeason);
    InitializePassport();
    m_PassportPurchaseManager->Object().SetActive(false);
    root->SetActive(true);
    OpenDialog();
    ExpectNextSeason();
}

void PassportDialog::ExpectNextSeason() {
    TimeManager& time = GlobalDataManager::I()->Time;
    const DateTime end = season->PassManage->EndAt;
    // An end that has already passed sets no action, so a server that still sends the old season
    // can't cause one reload after another.
    if (time.GetRemainingTime(end) > TimeSpan())
        time.SetExpireAction(Object(), end, {this, [this] { StartRoutine(LoadNextSeason()); }});
}

// Our clock may be a little ahead of the server's.
Routine PassportDialog::LoadNextSeason() {
    co_await Seconds(SECONDS_INTO_NEXT_SEASON);
    while (IsBuying()) co_await NextFrame();
    // Asked only after the waits, as the dialog may have been closed or another season loaded by
    // then. A running purchase holds a reference into the season, which therefore mustn't be
    // replaced before it ends.
    if (IsOpened() && GlobalDataManager::I()->IsOver(season->PassManage->EndAt)) StartRoutine(Reload());
}

void PassportDialog::InitializePassport() {
    const Net::PassManage& manage = *season->PassManage;
    m_Period->text = Format(PERIOD, manage.StartAt, manage.EndAt);
    ShowProgress();
    ShowBadges();
    ShowTab(true);
    m_AllReceiveButton->isInteractable = true;
    m_PassportMissionManager->Init(
        season, {this, [this](const auto& mission) { StartRoutine(ReceiveMissionReward(mission)); }});
    // Copies the text of m_Period, so that has to be formatted before.
    m_PassportPurchaseManager->Init(season, m_Period->text, {this, &PassportDialog::OnClickBuy});
    m_PassportRewardManager->Init(season,
                                  {this, [this](const auto& reward) { StartRoutine(ReceivePassportReward(reward)); }});
}

void PassportDialog::ShowProgress() {
    const auto progress = season->NextLevel();
    m_CurrentLevel->text = Format(LEVEL, season->PassManage->LevelNumUser);
    m_CurrentExpText->text = progress ? fmt::format("{}/{}", progress->score, progress->needed) : "Max";
    // A score of 30 out of 100 fills 0.3 of the bar, and no next level fills it all. The lower
    // bound of 1 avoids a division by zero.
    m_CurrentExpProgress->SetValue(progress ? float(progress->score) / float(std::max(progress->needed, 1)) : 1);
}

// The way here has one that counts the missions, too: looking at the pass may be one of them.
void PassportDialog::ShowBadges() {
    m_MissionBadge->Show(season->AchievedMissions());
    m_RewardBadge->Show(season->ReachedRewards());
    Badges().BattlePassMissionClearCount = season->AchievedMissions();
    OutGameUI::I()->Header()->UpdatePassportBadge();
}

void PassportDialog::ShowTab(bool isReward) {
    missionTab->Select(!isReward);
    rewardTab->Select(isReward);
    m_PassportMissionManager->Object().SetActive(!isReward);
    m_PassportRewardManager->Object().SetActive(isReward);
    m_AllReceiveButton->Object().SetActive(isReward);
}

// ---- What can be bought

void PassportDialog::OnClickUpgrade() {
    PlayOpenSE();
    root->SetActive(false);
    m_PassportPurchaseManager->Object().SetActive(true);
}

void PassportDialog::OnClickCloseUpgrade() {
    if (IsBuying()) return;
    PlayCloseSE();
    m_PassportPurchaseManager->Object().SetActive(false);
    root->SetActive(true);
    // The flag is cleared as it is read, so coming back again without a new purchase doesn't
    // reload.
    if (std::exchange(hasBought, false)) StartRoutine(Reload());
}

// What is bought now would count for the next season, which will be shown in a moment.
void PassportDialog::OnClickBuy(std::string productId) {
    if (IsBuying() || GlobalDataManager::I()->IsOver(season->PassManage->EndAt)) return;
    PlayOpenSE();
    purchase = StartRoutine(PurchasePassport(std::move(productId)));
}

// What can be bought closes first.
void PassportDialog::OnClickClose() { root->IsActive() ? ClosableDialog::OnClickClose() : OnClickCloseUpgrade(); }

}
