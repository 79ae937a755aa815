/*
 * Drives the top screen of the garden event by comparing the rewards won at the last visit with
 * those won now. OnSetup puts the garden into the state the player last saw, OnOpen then plays the
 * change from there, and OnShown fades in the panel for what comes next. The dialogs follow in
 * PlayTutorialProcess. Setup and opening have to agree on HasClearedThorns and IsRewardChanged, or
 * a show would start from the wrong scenery.
 */
#include "events/totalpoint/edition10005/EventTop10005.h"
#include "data/save/SaveData.h"
#include "engine/template/Templates.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Label.h"
#include "events/totalpoint/edition10005/TotalPointEntranceController10005.h"
#include "events/totalpoint/edition10005/UIEventMission10005.h"
#include "events/totalpoint/edition10005/UIEventTopStandByPommFocusDialog10005.h"
#include "events/totalpoint/edition10005/UIEventTotalPointRewardDialog10005.h"
#include "events/totalpoint/reward/EventTopRewardOverlay.h"
#include "events/totalpoint/reward/RewardProgress.h"
#include "events/totalpoint/top/UIEventTop10001.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/totalpoint/TotalPointEventTop.h"
#include "model/map/StandbyBonus.h"
#include "model/stage/StageClearMission.h"

namespace Orbwell {

constexpr float PommRunTime = 2, RUNS_OFF_FOR = 0.8f, MISSION_APPEARS_FOR = 0.25f;
constexpr const char* ALL_GATES_ARE_OPEN = "花园的门全部打开了！\n和大家一起开派对吧♪";

// ---- All gates are open

Ask<> UIEvenTopCompleteDialog10005::Show(std::string message) {
    completeMessage->text = message;
    return Ask<>([this](Reply<std::monostate> closed) { OpenDialog(true, {}, closed); });
}

// ---- The garden as the player finds it

Ref<TotalPointEntranceController10005> EventTop10005::Garden() const {
    return SceneryAs<TotalPointEntranceController10005>();
}

// The number won before is also the index of the first reward won since: with 3 before and 4 now,
// Rewards[3] is looked at. Comparing it with the present count keeps the index in range.
bool EventTop10005::HasClearedThorns() const {
    const int first = WonBefore();
    return IsRewardChanged() && first < WonCount() && Top().Rewards[std::size_t(first)].IsMission();
}

Routine EventTop10005::OnSetup() {
    co_await TotalPointTopBase::OnSetup();
    ShowNextMission();
    const auto garden = Garden();
    if (!garden) co_return;
    // When the last reward is new, the garden still starts by day, so that OnOpen has something to
    // turn into the party.
    garden->ShowBackGround(Top().isCompleteReward() && !IsRewardChanged());
    // After a new reward, thorns stand only if OnOpen is about to clear them; those of a coming
    // mission are left for ShowIbara to bring in. With nothing new, they simply stand while a
    // mission is next.
    garden->SetIbaraActive(IsRewardChanged() ? HasClearedThorns() : IsMissionNext());
}

Ref<UIEventMission10005> EventTop10005::NextMission() const {
    return NextRewards() ? NextRewards()->Object().FindComponent<UIEventMission10005>(Inactive::Include) : nullptr;
}

void EventTop10005::ShowNextMission() {
    const auto panel = NextMission();
    if (!panel) return;
    // Both faces go off first, so the early return below leaves an empty panel once there is no
    // next reward.
    panel->Hide();
    const auto next = Top().NextReward;
    if (!next || Top().isCompleteReward()) return;
    if (Top().ChallengeMission && next->IsMission())
        panel->SetSpecialMission(next->ActionTitleText, Top().ChallengeMission, Top().ChallengeClearMission);
    else panel->SetNormalMission(*next);
    // Has to follow the choice of a face, because SetPoints writes to the one that is active.
    if (const auto progress = RewardProgress::Of(*eventTopResponse); progress.isKnown)
        panel->SetPoints(progress.gained, progress.wanted);
    // Set up unseen; OnShown brings it in.
    panel->SetCanvasAlpha(0);
}

// ---- What has happened since

Routine EventTop10005::OnOpen() {
    // Old thorns have to be gone before the run, and what waits at the next gate comes after it:
    // the party, new thorns or a meeting.
    const auto garden = Garden();
    if (!garden || !IsRewardChanged()) co_return;
    if (HasClearedThorns()) co_await garden->HideIbara();
    co_await garden->Run(PommRunTime);
    if (Top().isCompleteReward()) co_await garden->SwitchBackGround();
    else if (IsMissionNext()) co_await garden->ShowIbara();
    else co_await garden->Meet();
}

// What is to be done next comes when all else is there.
Routine EventTop10005::OnShown() {
    if (const auto panel = NextMission())
        TweenFromTo<float>(panel, 0, 1, MISSION_APPEARS_FOR, [panel](float alpha) { panel->SetCanvasAlpha(alpha); });
    // The fade isn't waited for, so the screen goes on while the panel appears.
    return {};
}

Routine EventTop10005::OnStart() {
    if (const auto garden = Garden()) co_await garden->Run(RUNS_OFF_FOR);
}

void EventTop10005::OpenRewards() {
    // Made at the first opening and used again later. The rewards are handed over only at that
    // first time.
    if (!rewardDialog) {
        rewardDialog = Instantiate<UIEventTotalPointRewardDialog10005>(Screen()->Get3DRoot());
        Adopt(*rewardDialog);
        rewardDialog->SetRewards(Top().Rewards);
    }
    rewardDialog->OpenDialog();
}

// Kept under the event's id, so each event has its own first visit.
bool EventTop10005::IsFirstVisit() const {
    return SaveData::GetInt(SaveData::Key::EventSpecialStart, std::to_string(Event().Id)) < 1;
}

// They come by themselves, when the player can answer them.
Routine EventTop10005::PlayTutorialProcess() {
    // The message for completion goes before the one about standby characters, and at most one of
    // them is shown.
    const bool isMissionNew = IsRewardChanged() && IsMissionNext();
    if (!IsOver() && IsRewardChanged() && Top().isCompleteReward()) {
        auto& dialog = Instantiate<UIEvenTopCompleteDialog10005>(Screen()->Get3DRoot());
        Adopt(dialog);
        co_await dialog.Show(ALL_GATES_ARE_OPEN);
    } else if (!IsOver() && !eventTopResponse->StandbyCharas.empty() && (IsFirstVisit() || isMissionNew)) {
        // Saved before the dialog opens, so leaving the game while it is up doesn't make the next
        // visit a first one again. With no standby characters nothing is saved, and the first
        // visit is still to come.
        SaveData::SetInt(SaveData::Key::EventSpecialStart, std::to_string(Event().Id), 1);
        SaveData::Save();
        auto& dialog = Instantiate<UIEventTopStandByPommFocusDialog10005>(Screen()->Get3DRoot());
        Adopt(dialog);
        co_await dialog.Show(eventTopResponse->StandbyCharas, IsMissionNext());
    }
    co_await TotalPointTopBase::PlayTutorialProcess();
}

}
