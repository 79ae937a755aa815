/*
 * Turns the server's answer about the ring into lessons, an order of directions and a screen
 * layout. Prepare first fills the gaps in the answer, because Adventure, Count, Lessons and the
 * two managers below follow its pointers without asking. The names in the cut scene are read
 * through Scene, which makes a direction and a progress of them. All of them work on the same
 * shared answer, so what one writes there the others see.
 */
#include "events/totalpoint/edition10012/EventTotalPointTopManager10012.h"
#include "engine/base/Text.h"
#include "events/framework/top/EventUtilityBase.h"
#include "events/totalpoint/framework/EventTotalPointTopUiLayoutBase.h"
#include "model/event/EventCommunicate.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/adventure/AdventureEventResult.h"
#include "model/event/adventure/AdventureEventTop.h"

namespace Orbwell {

constexpr std::string_view PROGRESS = "BgProgress";

using Scene = EventTotalPointTopModelManager10012::Scene;
using Direction = EventTotalPointTopModelManager10012::DirectionEnum;

// ---- Its screens

EVENT_TOP_LAYOUT(Event10012UiLayout_Normal, BackToMap, GameStart, MyPomm, StandByPomms, Help, ExchangeList, RewardList,
                 TotalPoint, NextRewardList, MissionList, FriendPommNotice, HiddenMarkNotice, HiddenMarkEffect,
                 AreaLockNotice)
EVENT_TOP_LAYOUT(Event10012UiLayout_Special, BackToMap, GameStart, MyPomm, StandByPomms, Help, ExchangeList, RewardList,
                 SpecialMission, MissionList)
EVENT_TOP_LAYOUT(Event10012UiLayout_Complete, BackToMap, GameStart, MyPomm, StandByPomms, Help, ExchangeList,
                 RewardList, MissionList, FriendPommNotice, HiddenMarkNotice, HiddenMarkEffect, HideButton,
                 AreaLockNotice)
EVENT_TOP_LAYOUT(Event10012UiLayout_End, BackToMap, ExchangeList, RewardList, FriendPommNotice, HiddenMarkNotice,
                 HideButton, AreaLockNotice)

// ---- What it knows

Net::AdventureEventTop& EventTotalPointTopManager10012::Adventure() const {
    return *EventTopResponse()->AdventureEvent;
}

// The reference leads into the shared answer, so a caller who writes to it changes the count for
// everybody. It relies on Prepare having made the list long enough for each BalloonCount.
int& EventTotalPointTopManager10012::Count(BalloonCount what) const {
    return Adventure().EventCommunicateInfo->IntParams[what];
}

// An event that has ended shows the whole ring, and nothing that has changed.
Routine EventTotalPointTopManager10012::Prepare() {
    auto& adventure = EventTopResponse()->AdventureEvent;
    if (!adventure) adventure = std::make_shared<Net::AdventureEventTop>();
    if (!adventure->StageInfo) adventure->StageInfo = std::make_shared<Net::AdventureEventStageInfo>();
    if (!adventure->EventCommunicateInfo)
        adventure->EventCommunicateInfo = std::make_shared<Net::EventCommunicateInfo>();
    // WaitingPresents is 2, so the list is filled up to three entries: {4} becomes {4, 0, 0}.
    // Longer lists stay as they are.
    while (adventure->EventCommunicateInfo->IntParams.size() <= WaitingPresents)
        adventure->EventCommunicateInfo->IntParams.Add(0);
    if (!adventure->CutScene) adventure->CutScene = std::make_shared<Net::AdventureEventCutScene>();
    // The whole cut scene is replaced, not only its current names, so that no names from before
    // are left over. Scene reads "BgProgress12" back as 12.
    if (const auto event = EventTopResponse()->Event; event && event->IsEnded)
        *adventure->CutScene = {.CurrentParams = {"Normal", fmt::format("{}{}", PROGRESS, AREAS)}};
    return {};
}

std::vector<EventTotalPointTopManagerBase::Lesson> EventTotalPointTopManager10012::Lessons() const {
    const Scene now(Adventure().CutScene->CurrentParams);
    const bool isOnRing = now.direction == Direction::Normal;
    // With Normal and progress 2 the condition for "outgame_bg" holds, but the one for
    // "outgame_area" needs at least 3. In a special mission both are off, whatever the progress.
    return {{"outgame_interval"},
            {"outgame_shop"},
            {"outgame_bg", isOnRing && now.progress > 0},
            {"outgame_area", isOnRing && now.progress > 2},
            {"outgame_special", now.direction == Direction::Special}};
}

// ---- The scenery

Scene::Scene(const Zelkor::Net::List<std::string>& names) {
    // A missing or unknown name counts as Normal, so a new name from the server does not stop the
    // top from opening.
    if (!names.empty()) direction = ValueOf<DirectionEnum>(names[0]).value_or(DirectionEnum::Normal);
    // "BgProgress7" gives 7, and "BgProgress15" is held at 12. Without the prefix the progress
    // stays 0. The same bound applies to Special, where the number counts missions.
    if (names.size() > 1 && names[1].starts_with(PROGRESS))
        progress = std::clamp(LeadingNumber(std::string_view(names[1]).substr(PROGRESS.size())), 0,
                              EventTotalPointTopManager10012::AREAS);
}

// What has changed since the last play is shown once: the old scene leads on to the new one.
EventTopModelManagerBase::DirectionOrder EventTotalPointTopModelManager10012::PrepareDirectionOrder() const {
    const Net::AdventureEventTop& adventure = *EventTopResponse()->AdventureEvent;
    const auto event = EventTopResponse()->Event;
    const Scene now(adventure.CutScene->CurrentParams), before(adventure.CutScene->BeforeParams);
    const int shown = int(now.direction), ending = int(DirectionEnum::Ending);
    const bool isEnding = event && adventure.IsComplete() && !EventUtilityBase::IsPlayedEd(event->Id);
    // The empty list has to be ruled out here, since Scene would read it as Normal and see a
    // change where there is none. From Normal to Special gives both in that order, or Normal and
    // Ending if the ending is still due. From Special to Special is no pair: that direction
    // compares the two scenes itself.
    if (!adventure.CutScene->BeforeParams.empty() &&
        (before.direction == DirectionEnum::Normal || now.direction == DirectionEnum::Normal))
        return {int(before.direction), isEnding ? ending : shown};
    // The opening goes before the ending, and only plays while there are no points yet.
    if (IsOpeningDue() && !adventure.HasPoint()) return {int(DirectionEnum::Opening), shown};
    if (isEnding) return {ending, shown};
    return {shown};
}

// ---- The UI

int EventTotalPointTopUiManager10012::PrepareLayoutData() {
    const Net::AdventureEventTop& adventure = *EventTopResponse()->AdventureEvent;
    // The order matters: an event that has ended may also be complete, and End must win. Complete
    // in turn wins over a special mission.
    if (const auto event = EventTopResponse()->Event; event && event->IsEnded) return int(LayoutEnum::End);
    if (adventure.IsComplete()) return int(LayoutEnum::Complete);
    const bool isMission = Scene(adventure.CutScene->CurrentParams).direction == Direction::Special;
    return int(isMission ? LayoutEnum::Special : LayoutEnum::Normal);
}

}
