/*
 * Carries out the two requests a mission's row can make: receiving its reward and following its
 * action. A received reward goes from the server's answer into the shared player data, then to the
 * player as a message or an item dialog, and only then into the row, the lists and the badge. Both
 * routines hold the row's button lock until they end, and a failed answer changes nothing.
 */
#include "data/GlobalDataManager.h"
#include "events/reward/GiftShow.h"
#include "events/reward/UIEventItemGetDialog.h"
#include "model/mission/GameMission.h"
#include "model/player/Badge.h"
#include "model/player/Item.h"
#include "model/player/RewardData.h"
#include "model/player/UserUpdateResource.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/mission/MissionDialog.h"
#include "tutorial/TutorialManager.h"
#include "ui/loading/UIShield.h"
#include "ui/loading/Waiting.h"

// What the buttons of a mission do.
namespace Orbwell {

Routine MissionDialog::ReceiveMissionReward(Ref<MissionItem> row, Shared<Net::Mission> mission) {
    const Guard locked = row->LockButtons();
    Net::GameMissionReceiveRewardApi api;
    api.Param.MissionId = mission->Id;
    const auto answer = co_await WaitForApi(api, &Waiting::Shielded);
    if (!answer) co_return;

    // The row reads its state from this same mission, so this has to come before
    // ReceivedCompleted.
    mission->State = Net::MissionState::Received;
    Badges().SetUserPresentCount(answer.value.PresentCount);
    if (answer.value.UserUpdateResource) answer.value.UserUpdateResource->Save();
    TutorialManager::I()->SetMissionTutorialStep(answer.value.TutorialMission);
    co_await ShowReward(mission, answer.value);

    const Guard shield = OutGameUI::I()->Shield()->Hold();
    // A daily row stays and is stamped. A row of another tab moves out first, and SetMission waits
    // for that.
    if (currentType == UIMissionType::Daily) row->ReceivedCompleted();
    else co_await row->PlayRemoveAnimation();
    if (mission->Type == Net::MissionType::Special)
        std::erase_if(ListOf(UIMissionType::Special), [&](const auto& other) { return other->Id == mission->Id; });
    UpdateMissionBadge();
    SetMission();
}

// Both parameters are taken by value, so they last through the waits.
Routine MissionDialog::ShowReward(Shared<Net::Mission> mission, Net::GameMissionReceiveRewardResponse response) {
    // A message goes before the item; with neither, the caller goes on at once.
    if (!response.DialogMessage.empty()) {
        co_await ShowGift(response.DialogMessage);
    } else if (mission->RewardItem) {
        itemGetDialog = UIEventItemGetDialog::Create(OutGameUI::I()->Object());
        const auto reward = UIEventItemGetDialog::RewardOf(*mission->RewardItem, response.ResultRewardCharas);
        co_await Ask<>([&](auto closed) { itemGetDialog->Open(reward, closed); });
    }
}

bool MissionDialog::IsItemGetDialogOpened() const { return itemGetDialog && itemGetDialog->IsOpened(); }

Routine MissionDialog::RequestMissionAction(Ref<MissionItem> row, int missionId) {
    const Guard locked = row->LockButtons();
    Net::GameMissionActionApi api;
    api.Param.MissionId = missionId;
    const auto answer = co_await WaitForApi(api, &Waiting::Shielded);
    if (answer) DoUrlAction(answer.value.Action);
}

}
