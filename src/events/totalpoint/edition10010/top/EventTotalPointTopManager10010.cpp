/*
 * Runs the top of the parade event: its music, the parade itself, the lessons, and the choice of
 * scenery and UI. The type of the next reward steers both scenery and layout, so they follow the
 * same record from the server. HoldParade fetches the parade, stores its rewards as untold news
 * and starts the night scenery; FinishParade then reloads the top, after an ending if it was the
 * last. If rewards are still untold when EventTutorialProcess runs, their result is shown before
 * any lesson.
 */
#include "events/totalpoint/edition10010/top/EventTotalPointTopManager10010.h"
#include "core/scene/SceneManager.h"
#include "core/sound/SoundManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/Untold.h"
#include "events/framework/top/EventTopUiLayoutBase.h"
#include "events/framework/top/EventUtilityBase.h"
#include "events/totalpoint/edition10010/direction/Event10010DirectionText.h"
#include "events/totalpoint/edition10010/ui/ParadeParts.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/totalpoint/EventParadeApi.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/event/totalpoint/TotalPointEventTop.h"
#include "model/player/Badge.h"
#include "model/player/UserUpdateResource.h"
#include "model/town/StreetParade.h"
#include "net/call/WaitForApi.h"
#include "tutorial/LocalTutorials.h"
#include "tutorial/OutgameTutorials.h"
#include "tutorial/TutorialManager.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

using ParadeDirection = EventTotalPointTopModelManager10010::DirectionState;
using ParadeStyle = EventTotalPointTopUiManager10010::TopUiStyleState;
using RewardType = Net::TotalPointEventRewardType;

// None stands both for a missing record and for one without a next reward.
static RewardType TypeOfNextStep(const Net::EventTopResponse& top) {
    const auto points = top.TotalPointEvent;
    return points && points->NextReward ? points->NextReward->RewardType : RewardType::None;
}

// All that this top is made of may count on the record. After a parade, the event's own music comes back.
Routine EventTotalPointTopManager10010::Prepare() {
    auto& points = EventTopResponse()->TotalPointEvent;
    if (!points) points = std::make_shared<Net::TotalPointEventTop>();
    if (!points->EventParam) points->EventParam = std::make_shared<Net::TotalPointEventParam>();
    const int eventBgmId = EventTopResponse()->Event->BgmId;
    // While the id is below zero there is no earlier music to replace, and the event's id is only
    // noted. If the event has 5 and the parade played 8, the reload after it finds 8 here and goes
    // back to 5.
    if (currentBgmId >= 0) PlayMusic(eventBgmId);
    currentBgmId = eventBgmId;
    return {};
}

void EventTotalPointTopManager10010::PlayMusic(int id) {
    // An id of zero or less leaves the current music and its id alone, since the exchange isn't
    // reached. The id already noted isn't started again.
    if (id <= 0 || std::exchange(currentBgmId, id) == id) return;
    if (const auto sounds = SoundManager::I()) sounds->PlayBGM(id);
}

// ---- The parade

Routine EventTotalPointTopManager10010::HoldParade() {
    Net::EventParadeApi api;
    api.Param.EventId = EventID();
    const auto answer = co_await Net::WaitForApi(api, &Waiting::Shaded);
    // Without an answer nothing has been changed yet: the layout, the music and the stored news
    // stay as they were.
    if (!answer) co_return;
    CachedParadeResponse = std::make_shared<Net::EventParadeResponse>(answer.value);
    if (answer.value.UserUpdateResource) answer.value.UserUpdateResource->Save();
    if (answer.value.Badge) Badges() = *answer.value.Badge;
    // Stored before the show begins, so that the rewards can still be told on a later visit if the
    // game ends during it.
    Data<UntoldNews>().GreatParadeRewards = answer.value.Rewards;
    Untold::Keep();
    PlayMusic(answer.value.BgmId);
    // The scenery speaks to the parts of that layout.
    co_await Ask<>(
        [this](auto changed) { EventTopUiManager()->ChangeUiLayout(int(ParadeStyle::Parade), true, changed); });
    EventTopModelManager()->ChangeDirection(int(ParadeDirection::Night_Parade));
}

void EventTotalPointTopManager10010::FinishParade() {
    const Net::TotalPointEventTop& points = *EventTopResponse()->TotalPointEvent;
    const std::size_t count = points.Rewards.size();
    // This compares with the record loaded before the parade, so it must be decided before
    // ReloadAll. The count is checked first, as an empty list has no last entry.
    const bool wasLast = count > 0 && points.NextReward && points.Rewards[count - 1].Id == points.NextReward->Id;
    if (wasLast) StartRoutine(ShowEnding());
    else ReloadAll(true);
}

Routine EventTotalPointTopManager10010::ShowEnding() {
    co_await Ask<>([this](auto hidden) { EventTopUiManager()->HideAllUI(false, hidden); });
    co_await Ask<>([this](auto over) {
        // The UI is already hidden by the step before, so the change of scenery is told not to do
        // it. The reload waits until the ending is over.
        EventTopModelManager()->ChangeDirection(int(ParadeDirection::Ending), {.hidesUI = false, .onComplete = over});
    });
    ReloadAll(true);
}

// The game has ended in the middle of the last one.
Routine EventTotalPointTopManager10010::ShowUntoldParade() {
    if (Data<UntoldNews>().GreatParadeRewards.empty()) co_return;
    SetInputEnabled(false);
    // The result part is loaded just for this and placed in the current layout. It is destroyed
    // once the dialog reports that it has been seen.
    const auto result = co_await EventUtilityBase::LoadModel<UIEventTotalPoint10010ParadeResultParts>(
        EventTopUiManager()->CurrentUiLayout()->Object(), EventTopResource()->GetUiPartsAssetPath("Result"));
    if (!result.value) co_return;
    co_await Ask<>([&](auto seen) {
        result.value->Invoke({.sender = EventTopUiManager(),
                              .functionName = UIEventTotalPoint10010ParadeResultParts::OpenResultDialogFuncName,
                              .actionArray = {seen}});
    });
    result.value->Object().Destroy();
}

// ---- Lessons. Meanwhile nothing else can be tapped

Routine EventTotalPointTopManager10010::EventTutorialProcess() {
    co_await ShowUntoldParade();
    const Net::GameEvent& event = *EventTopResponse()->Event;
    if (event.IsEnded || event.IsExpire()) co_return;
    // The locks are taken before input is enabled again, so there is no moment between in which
    // something else could be tapped.
    Guard locks = CommonUIManager::I()->HoldAllLocks();
    SetInputEnabled(true);
    co_await LocalTutorials::PlayOnce("event_10010_outgame_top_tips");
    if (TypeOfNextStep(*EventTopResponse()) == RewardType::Challenge)
        co_await LocalTutorials::PlayOnce("event_10010_special_mission_tips");
    locks.GiveBack();
    co_await TutorialManager::I()->WaitTutorialEnd();
    co_await OutgameTutorials::RemindOnEventTop(
        [] { SceneManager::I()->Dispatch(SceneType::EventTop, "OnClickBackFromTop", SceneType::Map); });
}

// ---- The scenery

static bool HasPoints(const Net::EventTopResponse& top) {
    const auto status = top.TotalPointEvent->UserPointEventStatus;
    return status && status->Point > 0;
}

// Whoever already has points has no opening due, even where the base class would play it.
bool EventTotalPointTopModelManager10010::IsOpeningDue() const {
    return EventTopModelManagerBase::IsOpeningDue() && !HasPoints(*EventTopResponse());
}

int EventTotalPointTopModelManager10010::PrepareDirectionData() const {
    const Net::EventTopResponse& top = *EventTopResponse();
    const bool isMission = TypeOfNextStep(top) == RewardType::Challenge;
    // A mission takes its scenery from the event's background, other steps from the one in the
    // response. Directions below Noon_March are raised to it.
    const Event10010DirectionText text(isMission ? top.Event->BackgroundAsset : top.DirectionBackgroundAsset);
    return std::max(int(text.Direction()), int(ParadeDirection::Noon_March));
}

// A march that the player has seen goes to its end before something else begins. Who has no points yet has seen none
// but that of the last time.
EventTopModelManagerBase::DirectionOrder EventTotalPointTopModelManager10010::PrepareDirectionOrder() const {
    const int shown = PrepareDirectionData();
    const Net::GameEvent& event = *EventTopResponse()->Event;
    const int seen = EventTotalPointUtility::LoadDirectionProgress(event.Id);
    const bool wasMarch = seen == int(ParadeDirection::Noon_March) || seen == int(ParadeDirection::Night_March);
    // If Noon_March was saved and another direction is now due, both are returned, the march
    // first. If it is the same one, the event has ended or there are no points, the base class
    // decides.
    if (wasMarch && seen != shown && !event.IsEnded && HasPoints(*EventTopResponse())) return {seen, shown};
    return EventTopModelManagerBase::PrepareDirectionOrder();
}

// ---- The UI

int EventTotalPointTopUiManager10010::PrepareLayoutData() {
    // The end comes first, because an ended event may still have a next reward and would otherwise
    // get the layout of a running one.
    if (EventTopResponse()->Event->IsEnded) return int(ParadeStyle::End);
    switch (TypeOfNextStep(*EventTopResponse())) {
        case RewardType::None: return int(ParadeStyle::Complete);
        case RewardType::Challenge: return int(ParadeStyle::Performance);
        case RewardType::AggregateChallenge: return int(ParadeStyle::ReadyForParade);
        default: return int(ParadeStyle::March);
    }
}

}
