/*
 * Counts up, after a stage, what the player has gained towards the rewards of the event.
 * ShowPointUp takes one of two ways: if a mission stands open exactly at the present points,
 * ShowMission counts the item it wants; otherwise ShowPoints walks the points from reward to
 * reward. On the points' way, PrepareSync loads the characters that Charge later plays on the 3D
 * stage. Counting is split into a routine that moves the numbers and a Show method that draws a
 * single moment, so the same method serves the start, each step and the end.
 */
#include "events/totalpoint/edition10004/UIEventResultGauge10004.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/PlaySE.h"
#include "core/text/InChinese.h"
#include "core/util/Utility.h"
#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "engine/ui/Label.h"
#include "events/framework/SE_ID.h"
#include "events/totalpoint/SE_ID.h"
#include "model/event/EventItemResult.h"
#include "model/event/EventTutorialFlag.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/event/totalpoint/TotalPointEventResult.h"
#include "model/player/Item.h"
#include "model/stage/AttractionResult.h"
#include "result/UIResultControl.h"
#include "ui/widget/CharaIcons.h"

namespace Orbwell {

constexpr const char* RescuedPommFormat = "{0}コ目のポム";
constexpr const char* GaugeGetPtSpecialFormat = "+{0}<size=40>コ</size>";
constexpr float AFTER_SOURCES = 0.5f, AFTER_CHARGE_OF_STARS = 1, AFTER_FLOWERS = 1;

std::vector<std::uint32_t> UIEventResultGauge10004::UsedSE() const {
    return {SE_ID::EVENT_RESULT_POMM_SCORE_CHARGE,  SE_ID::EVENT_RESULT_POMM_SCORE_MAX,
            SE_ID::EVENT_RESULT_SHOW_DETAIL,        SE_ID::EVENT_RESULT_DETAIL_SCORE,
            SE_ID::EVENT_RESULT_DETAIL_GETSCORE,    SE_ID::EVENT_RESULT_SPECIAL_MISSION_START,
            SE_ID::EVENT_RESULT_SPECIAL_MISSION_GET};
}

int UIEventResultGauge10004::FreedBy(const PointWalk& way) const {
    return Result().Rewards[std::size_t(way.row)].DirectionCharaId();
}

// The icon's parent is switched, not just the icon, so whatever else hangs there comes and goes
// with the rider.
void UIEventResultGauge10004::ShowRider(int charaId) {
    gaugePommImage->Object().Parent()->SetActive(charaId > 0);
    gaugePommImage->Show(charaId);
}

Routine UIEventResultGauge10004::PrepareSync() {
    std::vector<int> freed;
    // Only reached rewards are loaded, because Charge plays the 3D stage for no others. A last
    // stretch that ends short needs no model.
    for (const PointWalk& way : WalkPoints(Result()))
        if (way.isReached) freed.push_back(FreedBy(way));
    return gauge3DPommRoot->Load(std::move(freed));
}

void UIEventResultGauge10004::HideGauge() {
    UIEventResultMissionGauge::HideGauge();
    gauge3DPommRoot->Hide();
}

Routine UIEventResultGauge10004::ShowPointUp() {
    // Without a reward or without acquired points nothing is counted, not even for an open
    // mission.
    if (!Result().IsReward() || Result().AcquiredPoints.empty()) co_return;
    const auto mission = OpenMission();
    co_await (mission ? ShowMission(mission) : ShowPoints());
}

// ---- From pomm to pomm

Routine UIEventResultGauge10004::ShowPoints() {
    // One entry for each stretch of the gauge. No stretches means there is nothing to show, and
    // the check also keeps ways.back() below valid.
    const auto ways = WalkPoints(Result());
    if (ways.empty()) co_return;
    co_await ShowDetail(AFTER_SOURCES, SE_ID::EVENT_RESULT_DETAIL_GETSCORE);
    for (std::size_t i = 0; i < ways.size(); ++i) {
        const PointWalk way = ways[i];
        ShowRider(FreedBy(way));
        ShowCharge(way, way.from);
        ShowGauge(false);
        // Charge leaves the 3D stage standing and only asks the panel to close soon. The function
        // given along with it brings both to their end and puts the count at its last value. It
        // captures by value, so it holds its own copy of the stretch.
        co_await Play(Charge(way), {this, [=, this] {
                                        ShowCharge(way, way.to);
                                        gauge3DPommRoot->Hide();
                                        detailPanel->Hide();
                                    }});
        if (way.isReached) co_await GivePomm(i, way);
    }
    // The last stretch decides the ending: one that stops before its reward goes to EndShort and
    // gets neither the mission announcement nor the wait for a touch here.
    if (!ways.back().isReached) co_return co_await EndShort();
    if (MissionBehind(ways.back())) co_await OccurSpecialMission(SE_ID::EVENT_RESULT_SPECIAL_MISSION_START);
    co_await WaitForTouch();
}

// The stretch is taken by value because a coroutine goes on after the caller's expression is over;
// the copy lives in its frame.
Routine UIEventResultGauge10004::Charge(PointWalk way) {
    detailPanel->CloseSoon();
    co_await CountAloud(SE_ID::EVENT_RESULT_POMM_SCORE_CHARGE, way.from, way.to,
                        [=, this](double points) { ShowCharge(way, points); });
    if (!way.isReached) co_return co_await Seconds(AFTER_CHARGE_OF_STARS);
    PlaySE(SE_ID::EVENT_RESULT_POMM_SCORE_MAX);
    // The rider leaves the gauge before the same character plays on the 3D stage, so it isn't seen
    // in both places.
    ShowRider(0);
    co_await gauge3DPommRoot->Play(FreedBy(way));
}

// The label counts down what is still to be added, later stretches included. With to = 100 and
// rest = 30 it reads +70pt at 60 points and +30pt at 100, which is where the next stretch takes
// over.
void UIEventResultGauge10004::ShowCharge(const PointWalk& way, double points) {
    normalGauge->Show(points, way.width);
    gaugeGetPtText->text = Format("+{0}pt", Utility::FormatNumber(way.rest + way.to - int(points)));
}

// Missions free nobody.
Routine UIEventResultGauge10004::GivePomm(std::size_t index, PointWalk way) {
    // Rows count from 0 and include missions, so cleared missions are taken off: row 4 with one
    // mission cleared gives number 4.
    const int number = way.row + 1 - Result().GetSpecialMissionClearCount();
    return GivePointReward(index, Format(InChinese(RescuedPommFormat), number),
                           ResourceManager::I()->CharaSpriteHolder.GetCharaSprite(FreedBy(way)));
}

// ---- A mission, where the points stand

Shared<Net::TotalPointEventReward> UIEventResultGauge10004::OpenMission() const {
    // A negative index turns into a huge number in the cast, so the one comparison below rejects
    // it as well as an index past the end.
    const auto row = std::size_t(Result().GetRewardIndex(Result().PreviousPoint, true));
    if (row >= Result().Rewards.size()) return nullptr;
    const auto reward = Result().Rewards.Share(row);
    // The points have to be equal: a mission at 500 is open with 500 points, but not with 499 or
    // 501. ShowMission reads the first wanted item, so a mission without any is refused here too.
    const bool isOpen =
        reward->RewardType == Net::TotalPointEventRewardType::Challenge && reward->Point == Result().Point;
    return isOpen && !reward->ConditionItems.empty() ? reward : nullptr;
}

// Works back from what is held now to what was held before the stage. Holding 12, with 5 of them
// gained and 10 wanted, gives 7 before and 10 now, since the present amount is capped at the
// wanted one. If more was gained than is held, the start is 0.
UIEventResultGauge10004::Collected UIEventResultGauge10004::CollectedOf(const Net::Item& item) const {
    int held = 0, gained = 0;
    for (const Net::UserEventItem& each : Result().UserEventItems)
        if (each.ItemId == ReadNumber<int>(item.Attribute)) held = each.Amount;
    if (const auto items = Stage().EventItemResult)
        for (const Net::Item& each : items->Items)
            if (each.Attribute == item.Attribute) gained += each.Amount;
    return {std::max(held - gained, 0), std::min(held, item.Amount), item.Amount};
}

Routine UIEventResultGauge10004::ShowMission(Shared<Net::TotalPointEventReward> mission) {
    // This reference points into the mission, which the routine's own shared pointer keeps alive
    // across the waits.
    const Net::Item& wanted = mission->ConditionItems[0];
    const Collected flowers = CollectedOf(wanted);
    co_await Play(flower->SetupIconSprite(EventId(), wanted.Attribute), {}, false);
    ShowFlowers(flowers, flowers.before);
    ShowGauge(true);
    co_await Play(CountFlowers(flowers), {this, [=, this] { ShowFlowers(flowers, flowers.now); }});
    if (flowers.now < flowers.wanted) co_return co_await EndShort();
    co_await GiveMissionReward();
    co_await WaitForTouch();
}

Routine UIEventResultGauge10004::CountFlowers(Collected flowers) {
    SetCanSkip(true, CountUpDuration() / 2);
    co_await CountAloud(SE_ID::EVENT_RESULT_POMM_SCORE_CHARGE, flowers.before, flowers.now,
                        [=, this](double amount) { ShowFlowers(flowers, amount); });
    // The sound marks a full gauge only, but the pause follows in either case.
    if (flowers.now >= flowers.wanted) PlaySE(SE_ID::EVENT_RESULT_POMM_SCORE_MAX);
    co_await Seconds(AFTER_FLOWERS);
}

// The gauge gets the exact amount and moves smoothly, while the numbers drop the fraction. On the
// way from 7 to 10, an amount of 8.6 shows 8 held and 2 still to come.
void UIEventResultGauge10004::ShowFlowers(const Collected& flowers, double amount) {
    flower->Setup(int(amount));
    specialGauge->Show(amount, flowers.wanted);
    specialGaugeGetPointText->text =
        Format(InChinese(GaugeGetPtSpecialFormat), Utility::FormatNumber(flowers.now - int(amount)));
}

}
