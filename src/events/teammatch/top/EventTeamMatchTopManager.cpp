/*
 * Decides which state a team match is in and lets scenery, layout, lessons and news follow from
 * it. Prepare works the state out of the event response, and the ui and model managers take it
 * over through State(). After setup a monitor compares the challenges at a fixed interval and
 * raises the events that parts listen to. A past day leaves the state alone and is opened by a
 * routine of its own.
 */
#include "events/teammatch/top/EventTeamMatchTopManager.h"
#include "engine/draw/Camera.h"
#include "events/framework/data/TeamMatchEventData.h"
#include "events/framework/top/EventTopUiPartsBase.h"
#include "events/framework/top/EventUtilityBase.h"
#include "events/teammatch/cheers/TeamMatchCheerParts.h"
#include "events/teammatch/directions/EventTeamMatchTopModelDirectionCommon_Normal.h"
#include "events/teammatch/ranking/UIEventTeamMatchRankingDialog.h"
#include "events/teammatch/top/EventTeamMatchTopModelManager.h"
#include "events/teammatch/top/EventTeamMatchTopUiManager.h"
#include "events/teammatch/top/UIEventTeamMatchResultTextParts.h"
#include "events/teammatch/top/UIEventTeamMatchTextInformationParts.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/ranking/DailyRankingEventTop.h"
#include "model/event/teammatch/TeamMatchEventChallengeMission.h"
#include "model/event/teammatch/TeamMatchEventDailyResult.h"
#include "model/event/teammatch/TeamMatchEventRankUser.h"
#include "model/event/teammatch/TeamMatchEventTop.h"
#include "tutorial/EventTutorial.h"
#include "tutorial/TutorialManager.h"

namespace Orbwell {

using DirectionState = EventTeamMatchTopModelManager::DirectionState;

constexpr int ALL_MATCHES = 90000;  // whose lessons are for each edition
constexpr double MONITOR_SECONDS = 1;
constexpr int IRIS = 0;

// Relies on Prepare, which puts an empty event in place of an absent one; before that the pointer
// may be null.
Net::TeamMatchEventTop& EventTeamMatchTopManager::Match() const { return *EventTopResponse()->TeamMatchEvent; }

Ref<EventTeamMatchTopUiManager> EventTeamMatchTopManager::EventTopUiManager() const {
    return Ref<EventTeamMatchTopUiManager>::From(EventTopManagerBase::EventTopUiManager());
}

Ref<EventTeamMatchTopModelManager> EventTeamMatchTopManager::EventTopModelManager() const {
    return Ref<EventTeamMatchTopModelManager>::From(EventTopManagerBase::EventTopModelManager());
}

void EventTeamMatchTopManager::SetInputEnabled(bool enabled) {
    EventTopManagerBase::SetInputEnabled(enabled);
    if (const auto direction = EventTopModelManager()->CurrentDirection()) direction->SetInputEnable(enabled);
}

// ---- What it shows

// All that this top is made of may count on the record.
Routine EventTeamMatchTopManager::Prepare() {
    // A reference into the response, so the event filled in here is what Match() finds afterwards,
    // first of all in NextState below.
    auto& event = EventTopResponse()->TeamMatchEvent;
    if (!event) event = std::make_shared<Net::TeamMatchEventTop>();
    state = NextState();
    const auto data = EventTopResource<EventTeamMatchOutGameData>();
    if (!data || event->ChallengeBadgeAsset.empty()) co_return;
    data->ChallengeBadgeData =
        (co_await EventUtilityBase::LoadAssetRecord<EventTeamMatchChallengeBadgeData>(event->ChallengeBadgeAsset))
            .value;
}

// The result of a play is shown once, and then the top is built anew from the same answer.
int EventTeamMatchTopManager::NextState() const {
    if (EventTopResponse()->Event->IsExpire()) return int(DirectionState::End);
    const auto today = Match().RecordOfToday();
    if (!today) {
        LogError("there is no record for this dayId");
        // Keeps the former state, which is -1 at the first Prepare.
        return state;
    }
    if (today->EntryStatus == Net::DailyRankingEventEntryStatus::NoEntry) return int(DirectionState::Entry);
    if (!Match().GetMyUser()) {
        LogError("the player isn't in the ranking of his match");
        return -1;
    }
    // Here state still holds the outcome of the former Prepare. With IsShowResult true, the first
    // pass goes from -1 to Result, and the next one from Result to Normal.
    const bool showsResult = Match().IsShowResult() && state != int(DirectionState::Result);
    return int(showsResult ? DirectionState::Result : DirectionState::Normal);
}

Routine EventTeamMatchTopManager::OnSetup() {
    RestartRoutine(challengeMissionMonitor, ChallengeMissionMonitor());
    return {};
}

void EventTeamMatchTopManager::OnClose() {
    // Both routines stop before the listeners go. A record scene cut off halfway hasn't cleared
    // CahcedRecord, so that is done here, too.
    challengeMissionMonitor.Stop();
    recordScene.Stop();
    for (auto* challenges : {&onChallengeStart, &onChallengeEnd}) challenges->RemoveAll();
    onTimeUpdate.RemoveAll();
    EventTopModelManager()->CahcedRecord = nullptr;
}

// ---- Lessons, and then the news

static Routine Teach(int eventId, std::string name) {
    // A lesson is left out, not put off, when a tutorial is playing already.
    if (!TutorialManager::I()->IsTutorialPlaying) co_await EventTutorial::Boot(eventId, name, false);
}

Routine EventTeamMatchTopManager::EventTutorialProcess() {
    const Net::GameEvent& event = *EventTopResponse()->Event;
    const auto tutorials = TutorialManager::I();
    if (event.IsEnded || event.IsExpire() || state != int(DirectionState::Normal) || !tutorials) co_return;
    tutorials->AddAllLockList();
    // Lifts the lock list even if the routine is left early. The manager is checked again, as it
    // may be gone by then.
    Guard locked([tutorials] {
        if (tutorials) tutorials->RemoveAllLockList();
    });
    SetInputEnabled(false);
    co_await Teach(EventID(), std::string(EventTutorial::OutGameTopTips));
    co_await Teach(ALL_MATCHES, "outgame_top_challenge");
    const auto player = Match().GetMyUser();
    if (player && !player->IsEventNotPlayed()) co_await Teach(ALL_MATCHES, "outgame_top_cheer");
    const auto challenge = Match().CurrentChallengeMission();
    // The fever lesson needs a challenge that runs now and has no current step.
    if (challenge && !challenge->CurrentMissionStep()) co_await Teach(ALL_MATCHES, "outgame_top_cheer_fever");
    SetInputEnabled(true);
    locked.GiveBack();
    co_await tutorials->WaitTutorialEnd();
    // Waits for the lessons to end, so the performance doesn't run beneath them. The early return
    // above leaves it out as well.
    UiEventNotificationCenter::I().Dispatch(UIEventTeamMatchTextInformationParts::PerformHighScoreKey,
                                            {.sender = EventTopUiManager(),
                                             .eventTopResponse = EventTopResponse(),
                                             .eventTopResource = EventTopResource()});
}

void EventTeamMatchTopManager::OnReceivePushNotification() {
    UiEventNotificationCenter::I().Dispatch(UIEventTeamMatchCheerNotificationParts::ShowKey, {});
}

// ---- The challenges

Routine EventTeamMatchTopManager::ChallengeMissionMonitor() {
    const auto event = EventTopResponse()->TeamMatchEvent;
    if (event->ChallengeMissions.empty()) co_return;
    auto before = event->CurrentChallengeMission(), nextBefore = event->NextChallengeMission();
    while (true) {
        // Waits before the first look, so a challenge that runs already when the monitor starts
        // raises no onChallengeStart.
        co_await Seconds(MONITOR_SECONDS);
        const auto now = event->CurrentChallengeMission(), next = event->NextChallengeMission();
        // Say A runs and B is next. If B follows at once, onChallengeEnd(B) comes before
        // onChallengeStart(B). If there is a pause, now is null: the end of A raises
        // onChallengeEnd(B), and B's start later raises onChallengeStart(B) alone.
        if (now != before) {
            if (before) onChallengeEnd(now ? now : next);
            if (now) onChallengeStart(now);
        } else if (!now && next != nextBefore) {
            // Still in a pause, but another challenge is next, or none: listeners get the new one,
            // which may be null.
            onChallengeEnd(next);
        }
        onTimeUpdate();
        before = now;
        nextBefore = next;
    }
}

// ---- A past day

void EventTeamMatchTopManager::OpenRecordScene(Shared<Net::TeamMatchEventDailyRecord> record) {
    RestartRoutine(recordScene, OpenRecordSceneAsync(std::move(record)));
}

// Scenery and layout change at the same time.
Routine EventTeamMatchTopManager::OpenRecordSceneAsync(Shared<Net::TeamMatchEventDailyRecord> record) {
    const auto ui = EventTopUiManager();
    const auto scenery = EventTopModelManager();
    auto& bus = UiEventNotificationCenter::I();
    // DirectionState has no value for a past day, so the Normal direction is asked for with the
    // record already in place.
    scenery->CahcedRecord = record;
    Ask<> layout([&](auto changed) {
        ui->ChangeUiLayout(int(EventTeamMatchTopUiManager::TopUiLayoutState::Record), false, changed);
    });
    Ask<> direction([&](auto changed) {
        scenery->ChangeDirection(int(DirectionState::Normal),
                                 {.maskFadeType = IRIS, .hidesUI = false, .onComplete = changed});
    });
    // The parts addressed next belong to the Record layout, so it has to stand first; the scenery
    // may still be changing.
    co_await layout;
    // Users and day go out before the click on RecordRanking, which itself carries neither.
    bus.Dispatch(UIEventTeamMatchRecordRankingParts::SetUsersEventKey, {.args = {record->RankUsers, record->DayId}});
    ui->ClickUI("RecordRanking", {.sender = ui,
                                  .functionName = EventTopUiPartsBase::OnClickFuncName,
                                  .eventTopResponse = EventTopResponse(),
                                  .eventTopResource = EventTopResource()});
    co_await direction;
    // The scenery stands now, and a later change of direction must not take up the past day.
    scenery->CahcedRecord = nullptr;

    const auto day = Ref<EventTeamMatchTopModelDirectionCommon_Normal>::From(scenery->CurrentDirection());
    if (!day) co_return;
    day->SpreadBalloons();
    day->ZoomOutToRankingPosition();
    const auto result = record->ResultType;
    // The two lists go by the same index: entry 0 pairs the record's own result with balloon
    // target 0, entry 1 the opponent's result with target 1.
    bus.Dispatch(
        UIEventTeamMatchRecordResultImageControlParts::SetRecordResultImageKey,
        {.args = {std::vector{result, Net::TeamMatchEventDailyRecord::GetOpponentResult(result)},
                  std::vector{day->BalloonUIFollowTarget(0), day->BalloonUIFollowTarget(1)}, day->BgCamera()}});
}

}
