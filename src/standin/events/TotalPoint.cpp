/*
 * Leads the player along a way of rewards by two numbers, Won and Points: NextOf takes the reward
 * at index Won, and OpenMission tells whether it is a mission that Points have reached. A finished
 * play starts from the points before it and goes either to PlayForMission, which fills the
 * conditions, or to PlayForPoints, which gives rewards up to the next mission. Both move Won on
 * through Win. The IsAcquired marks follow only when MarkWon runs.
 */
#include "standin/events/TotalPoint.h"
#include "core/util/Collections.h"
#include "engine/base/Text.h"
#include "model/event/EventItemResult.h"
#include "model/event/EventPlay.h"
#include "model/event/EventTop.h"
#include "model/event/EventTutorialFlag.h"
#include "model/event/GameEvent.h"
#include "model/event/team/TeamBonus.h"
#include "model/event/team/UserEventTeam.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/event/totalpoint/TotalPointEventResult.h"
#include "model/event/totalpoint/TotalPointEventTop.h"
#include "model/player/Item.h"
#include "model/player/RewardData.h"
#include "model/player/UserChara.h"
#include "model/puzzle/InGameData.h"
#include "model/puzzle/PuzzleItem.h"
#include "model/puzzle/PuzzlePlayLog.h"
#include "model/stage/AttractionResult.h"
#include "model/stage/StageClearMission.h"
#include "standin/StandIn.h"
#include "standin/events/Calendar.h"
#include "standin/events/Teams.h"
#include "standin/world/Player.h"

// Events whose points add up. The event's file has the way of rewards, with ids from 1, and what a play brings. Where
// it also says how many points the player has, he begins there.
namespace Orbwell {

using Way = Net::List<Net::TotalPointEventReward>;

constexpr int CARAVAN = 10006, LEVELS_OF_A_POINT = 3;
constexpr std::size_t MOST_GAINS = 3;  // that the result has rows for

// Won is also the index of the next reward: with 2, those at 0 and 1 are won and the one at 2
// comes next. Mission has its values in the order of the conditions.
struct TotalPointProgress : Net::Model<TotalPointProgress> {
    int Won = 0;                // rewards, from the first one on
    Net::List<int> Mission;     // what the open one has of each condition
    int PointsWaiting = 0;      // with an earlier version, in place of the event's PointsLeft
    Net::List<int> TeamPoints;  // of the members who have played
};
SERIALIZER(TotalPointProgress, Won, Mission, PointsWaiting, TeamPoints)

static TotalPointProgress& TotalPointsOf(const RunningEvent& event) {
    return StandIn::I().Kept<TotalPointProgress>(fmt::format("totalpoint_{}", event.Id()));
}

static const Way& WayOf(const RunningEvent& event) { return event.plan.Top->TotalPointEvent->Rewards; }

static Shared<Net::TotalPointEventReward> NextOf(const RunningEvent& event) {
    // Null once the whole way is won, so callers check before they use it.
    const int won = TotalPointsOf(event).Won;
    return std::size_t(won) < WayOf(event).size() ? WayOf(event).Share(std::size_t(won)) : nullptr;
}

// The points lie at its place until it is cleared.
Shared<Net::TotalPointEventReward> OpenMission(const RunningEvent& event) {
    // A mission at 500 is open with 500 points, not with 499, and stays open until Win moves Won
    // past it.
    const auto next = NextOf(event);
    return next && next->IsMission() && event.player.Points >= next->Point ? next : nullptr;
}

// It waits for something else, and plays earn nothing meanwhile.
static bool IsWonWithoutPlay(const Shared<Net::TotalPointEventReward>& open) {
    return open && open->RewardType == Net::TotalPointEventRewardType::AggregateChallenge;
}

static void BeginTotalPoint(const RunningEvent& event) {
    TotalPointProgress& progress = TotalPointsOf(event) = {};
    if (event.plan.IsTeamEvent) BeginTurns(TeamOf(event));
    const auto& start = event.plan.Top->TotalPointEvent->UserPointEventStatus;
    event.player.Points = start ? int(start->Point) : 0;
    // Rewards up to the start count as won without being given, except a mission right at it. With
    // 100, a mission at 200, and 300, a start at 200 gives Won 1 and an open mission, a start at
    // 201 gives Won 2. The loop ends at the first one not reached, so the way has to rise in
    // points.
    for (const Net::TotalPointEventReward& reward : WayOf(event)) {
        if (reward.Point > event.player.Points || (reward.Point == event.player.Points && reward.IsMission())) break;
        ++progress.Won;
    }
}

// ---- How far the player is

// One that wants no items counts the plays in its own way.
static Net::List<Net::ProgressValue> MissionProgress(const RunningEvent& event,
                                                     const Net::TotalPointEventReward& mission) {
    Net::List<Net::ProgressValue> progress;
    const auto add = [&](int goal) {
        // The number of values added so far is this condition's index in what PlayForMission has
        // saved. Nothing saved counts as 0.
        const auto& reached = TotalPointsOf(event).Mission;
        const int value = progress.size() < reached.size() ? reached[progress.size()] : 0;
        progress.Add({.CurrentValue = value, .PreviousValue = value, .MaxValue = goal});
    };
    for (const Net::Item& item : mission.ConditionItems) add(item.Amount);
    if (mission.ConditionItems.empty()) add(event.plan.MissionGoal);
    return progress;
}

static Net::List<Net::ProgressValue> ProgressTowards(const RunningEvent& event,
                                                     const Net::TotalPointEventReward& reward) {
    if (OpenMission(event)) return MissionProgress(event, reward);
    // The range runs from the last reward reached to the next: 150 points between rewards at 100
    // and 300 give a minimum of 100 and a maximum of 300.
    int before = 0;
    for (const Net::TotalPointEventReward& each : WayOf(event))
        if (each.Point <= event.player.Points) before = each.Point;
    return {{.CurrentValue = event.player.Points, .MinValue = before, .MaxValue = reward.Point}};
}

static void MarkWon(const RunningEvent& event) {
    int number = 0;
    for (Net::TotalPointEventReward& reward : WayOf(event)) reward.IsAcquired = number++ < TotalPointsOf(event).Won;
}

static void ShowTotalPoint(RunningEvent& event, const Net::EventTopRequest&, Net::EventTopResponse& response) {
    Net::TotalPointEventTop& top = *response.TotalPointEvent;
    MarkWon(event);
    top.UserPointEventStatus =
        std::make_shared<Net::UserPointEventStatus>(Net::UserPointEventStatus{.Point = event.player.Points});
    top.NextReward = NextOf(event);
    if (top.NextReward) top.NextRewardProgressValues = ProgressTowards(event, *top.NextReward);
    if (!OpenMission(event)) top.ChallengeMission = nullptr, top.ChallengeClearMission = nullptr;
}

static void PrepareTotalPoint(RunningEvent& event, const Net::EventPrepareRequest&,
                              Net::EventPrepareResponse& response) {
    Net::InGameData& stage = *response.InGameData;
    if (OpenMission(event)) stage.ClearMission = event.plan.Top->TotalPointEvent->ChallengeClearMission;
    else stage.ChallengeItemTargets = nullptr;  // the stage counts for nobody
}

// ---- What a play brings

static int AmountIn(const Shared<Net::EventItemResult>& items, const std::string& id) {
    // An id can be listed both for the play and for the bubbles, so 2 and 3 give 5. No list gives
    // 0.
    int amount = 0;
    if (items)
        for (const Net::Item& item : items->Items)
            if (item.Attribute == id) amount += item.Amount;
    return amount;
}

// Reads pairs such as 3:12,7:4, where 7 gives 4. The first pair with the id decides; without one,
// or without a log, it is 0.
int BrokenIn(const Shared<Net::PuzzlePlayLog>& log, int puzzleItemId) {
    for (std::string_view rest = log ? std::string_view(log->BubbleItemInvokes) : ""; !rest.empty();) {
        std::string_view item = CutItem(rest, ',');
        if (LeadingNumber(CutItem(item, ':')) == puzzleItemId) return LeadingNumber(item);
    }
    return 0;
}

// Each play's, and what a mission has made of the bubbles that broke. The latter are the mission's own.
static Shared<Net::EventItemResult> GiveItems(const RunningEvent& event, const Shared<Net::PuzzlePlayLog>& log) {
    if (event.IsOver()) return nullptr;
    const auto result = std::make_shared<Net::EventItemResult>();
    // These go to the player and into the result. What the bubbles bring goes only into the
    // result, where PlayForMission counts it.
    for (const Net::Item& item : event.plan.ItemsOfAPlay) {
        ThePlayer().Give(item);
        result->Items.Add(item);
    }
    if (OpenMission(event))
        for (const Net::PuzzleItemExchange& exchange : event.plan.Prepare->InGameData->EventItemExchanges) {
            // A copy, so that the plan's amount stays as it is: 2 for a bubble and 5 broken give
            // 10.
            Net::Item item = *exchange.Item;
            item.Amount *= BrokenIn(log, exchange.PuzzleItemId);
            if (item.Amount > 0) result->Items.Add(item);
        }
    return result->Items.empty() ? nullptr : result;
}

static void Win(const RunningEvent& event, Net::TotalPointEventResult& result) {
    // There must be a next reward, which callers make sure of. Points are left to them too.
    const auto reward = NextOf(event);
    Net::ResultTotalPointEventReward won{.Reward = reward};
    if (reward->Item)
        if (const auto pomm = ThePlayer().Give(*reward->Item)) won.ResultCharas.Add(*pomm);
    ThePlayer().Give(reward->AggregateRewardItems);
    result.ResultRewards.Add(won);
    ++TotalPointsOf(event).Won;
}

Shared<Net::TotalPointEventReward> WinWithoutPlay(const RunningEvent& event) {
    const auto open = OpenMission(event);
    if (!IsWonWithoutPlay(open)) throw StandIn::Refusal{.message = "这个任务已经结束啦，\n奖励已经送给你了"};
    Net::TotalPointEventResult result;
    Win(event, result);
    // Taken from open, because after Win the next reward is already another one.
    event.player.Points = open->Point + 1;
    return open;
}

// The members of the caravan bring something each, by their level.
static Shared<Net::TeamBonus> BonusOfTheTeam(const RunningEvent& event) {
    if (event.Id() != CARAVAN || event.IsOver()) return nullptr;
    const auto bonus = std::make_shared<Net::TeamBonus>();
    // Each level is divided by itself and rounded down: 10, 11 and 12 bring 3, 3 and 4, which is
    // 10 and not a third of their sum. A place without an owned pomm brings 0.
    for (const Net::EventTeamMember& member : TeamOf(event).Members) {
        const Net::UserChara* pomm = ThePlayer().Owned(int(member.CharaId));
        const int level = pomm ? pomm->Level : 0;
        bonus->MemberBonuses.Add({.BasePoint = level, .BonusPoint = level / LEVELS_OF_A_POINT});
        bonus->TotalBonusPoint += level / LEVELS_OF_A_POINT;
    }
    return bonus;
}

static int BonusIn(const Net::TotalPointEventResult& result) {
    return result.TeamBonus ? result.TeamBonus->TotalBonusPoint : 0;
}

static void PlayForPoints(RunningEvent& event, Net::TotalPointEventResult& result) {
    event.player.Points = event.pointsBefore + result.AcquirePoint;
    // Win moves Won on, so NextOf is asked again each time. A mission ends the walk and holds the
    // points at its place: 450 and 100 more, with a mission at 500, leave Points at 500 and add 50
    // to PointsLeft.
    for (auto next = NextOf(event); next && next->Point <= event.player.Points; next = NextOf(event)) {
        if (next->IsMission()) {
            event.player.PointsLeft += event.player.Points - next->Point;
            event.player.Points = next->Point;
            break;
        }
        Win(event, result);
    }
    result.PreviousPoint = event.pointsBefore;
    result.Point = event.player.Points;
}

// One with stars counts those that the play has earned.
static int MissionGain(const RunningEvent& event, int missionValue) {
    const auto stars = event.plan.Top->TotalPointEvent->ChallengeClearMission;
    if (!stars) return event.plan.MissionOfAPlay;
    // With conditions of 10, 20 and 30, a value of 25 earns two.
    return int(
        std::ranges::count_if(stars->GetClearStarConditions(), [=](int wanted) { return missionValue >= wanted; }));
}

static void PlayForMission(RunningEvent& event, const Net::TotalPointEventReward& mission, int gain,
                           const Shared<Net::EventItemResult>& items, Net::TotalPointEventResult& result) {
    TotalPointProgress& progress = TotalPointsOf(event);
    // Read before progress.Mission is emptied below, since the earlier values come from there.
    const auto values = MissionProgress(event, mission);
    const int together = gain + BonusIn(result);
    progress.Mission = {};
    for (std::size_t i = 0; i < values.size(); ++i) {
        const int gained =
            mission.ConditionItems.empty() ? together : AmountIn(items, mission.ConditionItems[i].Attribute);
        // What is saved stops at the goal, but the item's amount in the result doesn't: 8 before,
        // 5 gained and a goal of 10 save 10 and tell 13.
        values[i].CurrentValue = std::min(values[i].PreviousValue + gained, values[i].MaxValue);
        progress.Mission.Add(values[i].CurrentValue);
        if (!mission.ConditionItems.empty())
            result.UserEventItems.Add({.EventId = event.Id(),
                                       .ItemId = ReadNumber<int>(mission.ConditionItems[i].Attribute).value_or(0),
                                       .Amount = values[i].PreviousValue + gained});
    }
    // Here the result's points are the mission's count, not the event's: 9 before, 3 gained and a
    // goal of 10 tell 9 and 10, with an AcquirePoint of 1.
    if (mission.ConditionItems.empty()) {
        result.PreviousPoint = values[0].PreviousValue;
        result.Point = values[0].CurrentValue;
        result.NextPoint = values[0].MaxValue;
        result.AcquirePoint = result.Point - result.PreviousPoint;
        if (gain > 0)  // else the edition counts in its own way
            result.AcquiredPoints = {{.Point = gain, .Caption = result.AcquiredPoints[0].Caption}};
    } else {
        result.PreviousPoint = result.Point = event.pointsBefore;
        result.ChallengeMissionProgressValues = values;
    }
    // There is at least one value, as a mission without items gets one from MissionGoal, so an
    // empty list can't clear it.
    if (std::ranges::all_of(values, [](const auto& each) { return each.CurrentValue >= each.MaxValue; }))
        ClearMission(event, result);
}

void ClearMission(RunningEvent& event, Net::TotalPointEventResult& result) {
    // Read before Win, which makes another reward the next one. The saved values are emptied after
    // it, or the next mission would begin with them.
    const int place = NextOf(event)->Point;
    Win(event, result);
    TotalPointsOf(event).Mission = {};
    event.player.Points = place + 1;  // a little behind it, so that nobody takes it for open
    MarkWon(event);
}

// One that has four tells what the stage and its score have brought together.
static std::vector<RunningEvent::Gain> GainsInRows(std::vector<RunningEvent::Gain> gains) {
    if (gains.size() <= MOST_GAINS) return gains;
    // 100, 20, 5 and 3 become 120, 5 and 3 under the first one's caption, so the sum stays the
    // same.
    gains[0].points += gains[1].points;
    gains.erase(gains.begin() + 1);
    return gains;
}

static void FinishTotalPoint(RunningEvent& event, const Net::EventFinishRequest& request,
                             Net::EventFinishResponse& response) {
    const auto result = std::make_shared<Net::TotalPointEventResult>();
    // The reward that was next before the play, even if the play wins it; -1 when the way is at
    // its end.
    const auto next = NextOf(event);
    result->NextRewardId = next ? next->Id : -1;
    event.player.Points = event.pointsBefore;  // before it, the mission was open or not
    auto mission = event.IsOver() ? nullptr : OpenMission(event);
    // Emptied as it is read, so that these points are moved over only once.
    event.player.PointsLeft += std::exchange(TotalPointsOf(event).PointsWaiting, 0);
    for (const auto& [caption, points] : GainsInRows(event.GainsOfAPlay(request.Score, !mission))) {
        result->AcquiredPoints.Add({.Point = points, .Caption = caption});
        result->AcquirePoint += points;
    }
    // Set before the mission is played, because PlayForMission adds the bonus to the gain.
    result->TeamBonus = BonusOfTheTeam(event);
    result->AcquirePoint += BonusIn(*result);

    // With no points and no mission to fill, PlayForPoints stops at the waiting mission at once
    // and wins nothing.
    if (IsWonWithoutPlay(mission)) {
        result->AcquiredPoints = nullptr;
        result->AcquirePoint = 0;
        mission = nullptr;
    }
    // PlayForMission needs these items, and once it has cleared the mission GiveItems would no
    // longer find that one open.
    const auto items = GiveItems(event, request.PlayLog);
    if (mission) PlayForMission(event, *mission, MissionGain(event, request.MissionValue), items, *result);
    else PlayForPoints(event, *result);
    // This is the mission from before the play, so one that has just been cleared is still shown.
    if (mission) {
        result->ChallengeMission = event.plan.Top->TotalPointEvent->ChallengeMission;
        result->ChallengeClearMission = event.plan.Top->TotalPointEvent->ChallengeClearMission;
    }

    MarkWon(event);
    result->Rewards = WayOf(event);
    result->BackgroundAssetChanged = event.IsPhaseDue();
    // Read after GiveItems, so the amounts include what this play has brought.
    for (const Net::UserEventItem& item : event.plan.Top->UserEventItems)
        result->UserEventItems.Add({.EventId = event.Id(),
                                    .ItemId = item.ItemId,
                                    .Amount = ThePlayer().AmountOf(Net::ItemType::EventItem, item.ItemId)});
    if (event.plan.IsTeamEvent) {
        // Copied before this play is added: the first play tells an empty list, the second tells
        // the first one's points.
        auto& members = TotalPointsOf(event).TeamPoints;
        result->TeamPoints = std::vector<int>(members.begin(), members.end());  // those who have played before
        members.Add(result->AcquirePoint);
        result->NextCharaId = NextMember(event);
    }
    // Asked anew, since this play may have just brought the player to such a mission.
    response.AttractionResult->EnableRetry = !IsWonWithoutPlay(OpenMission(event));  // there is nothing to play for
    response.AttractionResult->EventItemResult = items;
    response.AttractionResult->EventResult->TotalPointEventResult = result;
}

static const EventKind TOTAL_POINT_KIND(Net::GameEventType::TotalPoint, [](EventKind& kind) {
    kind.begin = &BeginTotalPoint;
    kind.Also<Net::EventTopApi>(&ShowTotalPoint);
    kind.Also<Net::EventPrepareApi>(&PrepareTotalPoint);
    kind.Also<Net::EventFinishApi>(&FinishTotalPoint);
});

// ---- The house of snacks: points fill its shelf on the way to a mission, and behind that is the next house

constexpr int SNACKS_ON_THE_SHELF = 5;

static void ShowSnackHouse(RunningEvent& event, const Net::EventTopRequest&, Net::EventTopResponse& response) {
    // stage counts the missions won, begin is the place of the last of them and end that of the
    // next. This reads IsAcquired, so MarkWon has to run first.
    int stage = 0, begin = 0, end = 0;
    for (const Net::TotalPointEventReward& reward : WayOf(event)) {
        if (!reward.IsMission()) continue;
        end = reward.Point;
        if (!reward.IsAcquired) break;
        begin = end;
        ++stage;
    }
    // When the last mission is won, begin equals end, and the 1 keeps the division below from
    // zero. The clamp keeps points outside this stretch from giving less than none or more than a
    // full shelf.
    const int way = std::max(end - begin, 1), gained = std::clamp(event.player.Points - begin, 0, way);
    const char* direction = !NextOf(event) ? "Complete" : OpenMission(event) ? "Special" : "Normal";
    // Rounded down: with missions at 500 and 1000, the first one won, 700 points give 5 * 200 /
    // 500 = 2, so Normal|BgProgress1|ItemProgress2.
    response.DirectionBackgroundAsset =
        fmt::format("{}|BgProgress{}|ItemProgress{}", direction, stage, SNACKS_ON_THE_SHELF * gained / way);
    response.Event->BackgroundAsset = response.DirectionBackgroundAsset;
}

static const EventKind SNACK_HOUSE(10011, [](EventKind& kind) { kind.Also<Net::EventTopApi>(&ShowSnackHouse); });

}
