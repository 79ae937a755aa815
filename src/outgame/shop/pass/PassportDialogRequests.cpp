/*
 * Receives the rewards of levels and missions and loads the season anew. Each routine sends its
 * request, waits, saves the player's changes and marks in the season what was received. Only then
 * does it redraw, because badges, lists and progress are computed from the season. The message to
 * the player comes last, when the screen is already up to date.
 */
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "engine/ui/control/Selectable.h"
#include "model/mission/GameMission.h"
#include "model/player/User.h"
#include "model/player/UserUpdateResource.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/bar/CountBadge.h"
#include "outgame/shop/pass/PassportDialog.h"
#include "outgame/shop/pass/PassportMissions.h"
#include "outgame/shop/pass/PassportRewards.h"
#include "ui/loading/Waiting.h"
#include "ui/message/WaitForCommonDialog.h"

// What the season pass asks of the server. The season is changed in place, and shown again; after a refusal too, or the
// key that was tapped would take no other tap.
namespace Orbwell {

constexpr const char* RECEIVED = "领取成功";

// The server may send no changes, and then there is nothing to save.
static void Save(const Shared<Net::UserUpdateResource>& changes) {
    if (changes) changes->Save();
}

void PassportDialog::OnClickAllReceive() {
    PlayOpenSE();
    m_AllReceiveButton->isInteractable = false;
    StartRoutine(ReceiveAllRewards());
}

Routine PassportDialog::ReceiveAllRewards() {
    Net::YbBattlePassReceiveAllRewardApi api;
    const auto answer = co_await WaitForApi(api, &Waiting::Shielded);
    // Comes before the check of the answer, so that the player can try again after a failure.
    m_AllReceiveButton->isInteractable = true;
    if (!answer) co_return;
    Save(answer.value.UserUpdateResource);
    season->MarkReceived(answer.value.YbBattlePassLevelIds);
    m_RewardBadge->Show(0);
    m_PassportRewardManager->Refresh();
    // An answer without ids is a success that found nothing to receive, so it gets its own
    // message.
    co_await WaitForCommonDialog("", answer.value.YbBattlePassLevelIds.empty() ? "没有可领取的奖励" : RECEIVED);
}

Routine PassportDialog::ReceivePassportReward(Shared<Net::PassSimpleLevel> reward) {
    Net::YbBattlePassReceiveRewardApi api;
    api.Param.YbBattlePassLevelId = reward->Id;
    const auto answer = co_await WaitForApi(api, &Waiting::Shielded);
    // There are two ways to be refused: the request fails, or it succeeds with a false
    // ReceiveResult. Neither marks the reward.
    if (!answer || !answer.value.ReceiveResult) co_return m_PassportRewardManager->Refresh(true);
    Save(answer.value.UserUpdateResource);
    reward->IsReceived = 1;
    m_PassportRewardManager->Refresh(true);
    ShowBadges();
    co_await WaitForCommonDialog("", RECEIVED);
}

Routine PassportDialog::ReceiveMissionReward(Shared<Net::Mission> mission) {
    Net::GameMissionReceiveRewardApi api;
    api.Param.MissionId = mission->Id;
    const auto answer = co_await WaitForApi(api, &Waiting::Shielded);
    if (!answer) co_return m_PassportMissionManager->Refresh();
    Save(answer.value.UserUpdateResource);
    mission->State = Net::MissionState::Received;
    // Without a user in the answer, the score and level stay as they were, but the mission still
    // counts as received.
    const auto user = answer.value.UserUpdateResource ? answer.value.UserUpdateResource->User : nullptr;
    if (user) {
        season->PassManage->ScoreUser = user->PassScore;
        season->PassManage->LevelNumUser = user->PassLevel;
    }
    ShowProgress();
    ShowBadges();
    m_PassportMissionManager->Refresh();
    // The mission may have raised the level, which can open rewards on the other tab.
    m_PassportRewardManager->Refresh();
    co_await WaitForCommonDialog("", RECEIVED);
}

Routine PassportDialog::Reload() {
    Net::YbBattlePassListApi api;
    const auto answer = co_await WaitForApi(api, &Waiting::Shielded);
    // After a failure, or an answer without PassManage, the old season stays on screen.
    if (answer && answer.value.PassManage) OpenRequest(std::make_shared<Net::YbBattlePassListResponse>(answer.value));
}

}
