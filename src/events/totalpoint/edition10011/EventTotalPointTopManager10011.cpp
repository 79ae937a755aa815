/*
 * Decides what the top shows: which direction it starts with, whether that leads on to a second,
 * and which layout lies over it. The choice combines the server's record with the progress saved
 * on the device. Prepare has to run before the rest, because the lessons, the directions and the
 * layout all use the point record without checking that it exists.
 */
#include "events/totalpoint/edition10011/EventTotalPointTopManager10011.h"
#include "engine/base/Text.h"
#include "events/framework/top/EventTopDataBase.h"
#include "events/framework/top/EventUtilityBase.h"
#include "events/totalpoint/framework/EventTotalPointTopUiLayoutBase.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/event/totalpoint/TotalPointEventTop.h"

namespace Orbwell {

// ---- The house

SnackHouse SnackHouse::Read(const std::string& text) {
    // Padding to three fields makes the indexes below valid for short texts and drops whatever
    // follows the third. "Special|BgProgress4" gives Special, stage 4 and no snacks; a name
    // outside the enum, such as "BgProgress11", gives stage 0.
    std::vector<std::string> fields = Split(text, '|');
    fields.resize(3);
    return {.direction = ValueOf<DirectionEnum>(fields[0]).value_or(DirectionEnum::Normal),
            .stage = int(ValueOf<BgProgressEnum>(fields[1]).value_or(BgProgressEnum::BgProgress0)),
            .snacks = int(ValueOf<ItemProgressEnum>(fields[2]).value_or(ItemProgressEnum::ItemProgress0))};
}

using namespace EventTotalPointUtility;

// Loading and saving must use the same key. The stage and the snacks have one each, so either can
// be saved without touching the other.
int EventTotalPointUtility10011::LoadBgProgress(int eventId) { return LoadProgress(eventId, "BgProgress"); }
void EventTotalPointUtility10011::SaveBgProgress(int eventId, int stage) { SaveProgress(eventId, "BgProgress", stage); }
int EventTotalPointUtility10011::LoadItemProgress(int eventId) { return LoadProgress(eventId, "ItemProgress"); }
void EventTotalPointUtility10011::SaveItemProgress(int eventId, int snacks) {
    SaveProgress(eventId, "ItemProgress", snacks);
}

// ---- The top

static bool IsInMission(const Net::TotalPointEventTop& points) {
    // Both this and HasPoints accept a record whose pointers are null, and answer no.
    return points.NextReward && points.NextReward->IsMission();
}

static bool HasPoints(const Net::TotalPointEventTop& points) {
    return points.UserPointEventStatus && points.UserPointEventStatus->Point > 0;
}

// All that this top is made of may count on the record.
Routine EventTotalPointTopManager10011::Prepare() {
    // A reference, so that the new record is put into the response itself, where the other methods
    // look for it.
    auto& points = EventTopResponse()->TotalPointEvent;
    if (!points) points = std::make_shared<Net::TotalPointEventTop>();
    return {};
}

std::vector<EventTotalPointTopManagerBase::Lesson> EventTotalPointTopManager10011::Lessons() const {
    const Net::TotalPointEventTop& points = *EventTopResponse()->TotalPointEvent;
    // The second lesson depends on a mission being under way, the third on having at least one
    // point.
    return {{"outgame_interval"}, {"outgame_special", IsInMission(points)}, {"outgame_shop", HasPoints(points)}};
}

// ---- The scenery

bool EventTotalPointTopModelManager10011::IsOpeningDue() const {
    // Once the player has a point, the opening is no longer due, whatever the base says.
    return EventTopModelManagerBase::IsOpeningDue() && !HasPoints(*EventTopResponse()->TotalPointEvent);
}

int EventTotalPointTopModelManager10011::PrepareDirectionData() const {
    const Net::EventTopResponse& top = *EventTopResponse();
    // During a mission the event's own text counts, otherwise the one for the direction. Only the
    // first field is used here.
    const std::string& text =
        IsInMission(*top.TotalPointEvent) ? top.Event->BackgroundAsset : top.DirectionBackgroundAsset;
    return int(SnackHouse::Read(text).direction);
}

// What he has seen before his first point is from the last time that the event was here.
EventTopModelManagerBase::DirectionOrder EventTotalPointTopModelManager10011::PrepareDirectionOrder() const {
    using enum SnackHouse::DirectionEnum;
    const int shown = PrepareDirectionData();
    if (!HasPoints(*EventTopResponse()->TotalPointEvent))
        return IsOpeningDue() ? EventTopModelManagerBase::PrepareDirectionOrder() : DirectionOrder{shown};
    // From here on the player has points, so the saved direction counts. An order of two values
    // starts with the first and leads on to the second.
    const int eventId = EventTopResponse()->Event->Id, seen = LoadDirectionProgress(eventId);
    // With every reward won and the ending not yet played, the ending comes next: after the
    // direction seen last, or, if none is saved, first and followed by Complete. Once it has been
    // played, the usual comparison below applies.
    if (EventTopResponse()->TotalPointEvent->isCompleteReward() && !EventUtilityBase::IsPlayedEd(eventId))
        return seen < 0 ? DirectionOrder{int(Ending), int(Complete)} : DirectionOrder{seen, int(Ending)};
    // Saved Normal and now Special gives Normal, then Special. If both are the same, or nothing is
    // saved, the current one stands alone.
    return seen < 0 || seen == shown ? DirectionOrder{shown} : DirectionOrder{seen, shown};
}

// ---- The screen

int EventTotalPointTopUiManager10011::PrepareLayoutData() {
    // The order of the checks matters: an ended event gets End even if a mission is still open.
    // The missing next reward is tested before the mission, and what is left is Normal.
    const Net::TotalPointEventTop& points = *EventTopResponse()->TotalPointEvent;
    return int(EventTopResponse()->Event->IsEnded ? LayoutEnum::End
               : !points.NextReward               ? LayoutEnum::Complete
               : IsInMission(points)              ? LayoutEnum::Special
                                                  : LayoutEnum::Normal);
}

// Normal and Special differ only in TotalPoint against SpecialMission. Complete has neither of
// them and no list of next rewards, but a HideButton; End also leaves out the start of a game and
// the missions.
EVENT_TOP_LAYOUT(Event10011UiLayout_Normal, BackToMap, GameStart, MyPomm, StandByPomms, Help, ExchangeList, RewardList,
                 TotalPoint, NextRewardList, MissionList)
EVENT_TOP_LAYOUT(Event10011UiLayout_Special, BackToMap, GameStart, MyPomm, StandByPomms, Help, ExchangeList, RewardList,
                 SpecialMission, NextRewardList, MissionList)
EVENT_TOP_LAYOUT(Event10011UiLayout_Complete, BackToMap, GameStart, MyPomm, StandByPomms, Help, RewardList,
                 ExchangeList, MissionList, HideButton)
EVENT_TOP_LAYOUT(Event10011UiLayout_End, BackToMap, HideButton, RewardList, ExchangeList)

}
