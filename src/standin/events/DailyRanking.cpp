/*
 * Answers the requests of daily ranking events and keeps the score of the day. Joining enters the
 * player for the present day; a finished play then updates his best score, his points and the
 * damage to the enemy in that day's record. The group and its ranks aren't kept but worked out
 * from that record and the plan's rivals whenever they are asked for. Once a day's phase lies
 * behind the player, NewRewards turns its record into rewards and marks it, whether the top, the
 * map or the end of the event asks first.
 */
#include "standin/events/DailyRanking.h"
#include "core/util/Collections.h"
#include "events/totalpoint/SE_ID.h"
#include "model/chara/Chara.h"
#include "model/event/EventItemResult.h"
#include "model/event/EventPlay.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/ranking/DailyRankingApi.h"
#include "model/event/ranking/DailyRankingEventTop.h"
#include "model/event/ranking/DailyRankingReceivedReward.h"
#include "model/event/team/EventJoinGroup.h"
#include "model/event/team/EventLotDeckCharas.h"
#include "model/map/AttractionTop.h"
#include "model/mission/Mission.h"
#include "model/player/Item.h"
#include "model/player/RewardData.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "model/puzzle/InGameCharaInfo.h"
#include "model/puzzle/InGameData.h"
#include "model/ranking/ScoreAttackRankingUser.h"
#include "model/stage/AttractionResult.h"
#include "standin/StandIn.h"
#include "standin/events/Calendar.h"
#include "standin/events/Posts.h"
#include "standin/ingame/Deck.h"
#include "standin/scoreattack/Castle.h"
#include "standin/world/Catalogue.h"
#include "standin/world/Kept.h"
#include "standin/world/Player.h"
#include "standin/world/Roster.h"
#include "standin/world/Terms.h"

// Daily rankings. A day is a phase with a message, in which the player competes with the rivals of the event's file;
// one without an id is the server's own. What a day has brought is told once, with the map or with the top.
namespace Orbwell {

constexpr std::size_t FIRST_MEMBERS = 12;  // who are there when the player comes; the others come after him
constexpr std::size_t DECK_SIZE = 5;
constexpr int COACH = 1004;
constexpr const char* COACH_NAME = "小镇教练";
constexpr int HP_MORE = 50;  // per cent of the first enemy's, for each further level
// How often the enemy can be beaten in a day; after that EnemyNow reports it as complete.
constexpr int LEVELS = 3;
constexpr int SCORE_OF_A_CLEAR = 40'000;  // of a rival

// Event 30001 has 300011 for its first day and 300013 for its third. Ids of neighbouring events
// stay apart for up to ten phases. JoinGroup compares this id with the one in the request.
static int DayId(const RunningEvent& event, int phase) { return event.Id() * 10 + phase + 1; }

// Phases without a message are no days. The number also serves as a bound for phase indices, so
// the days have to stand before the other phases in the sheet.
static int DaysOf(const RunningEvent& event) {
    return int(std::ranges::count_if(event.plan.Phases, [](const EventPhase& each) { return !each.Message.empty(); }));
}

static EventDay* FindDay(const RunningEvent& event, int phase) {
    for (EventDay& day : event.player.Days)
        if (day.Phase == phase) return &day;
    return nullptr;
}

// The one that the player has last seen. A stage that he has begun before midnight still counts for it, and doesn't
// enter him for the next one.
static EventDay& DayOfPlayer(const RunningEvent& event) {
    const int phase = event.player.PhaseOfTop;
    if (!FindDay(event, phase)) {
        // Merely asking for the day creates it, so callers that only want to look use FindDay
        // instead. Damage is one number for the whole event and not part of the day, so it has to
        // start again here.
        event.player.Days.Add(EventDay{.Phase = phase});
        event.player.Damage = 0;
    }
    return *FindDay(event, phase);
}

// These points stand beside those for the rank and don't change the score. After the event is over
// they are dropped.
void AddRankingPoints(int eventId, int points) {
    const RunningEvent event = FindEvent(eventId);
    if (!event.IsOver()) DayOfPlayer(event).Points += points;
}

// ---- The group, in the order in which it has come

// Who draws level with the player stands behind him, but for the coach, whom he has to outdo.
static std::pair<int, int> StandingOf(const Net::DailyRankingEventUser& user) {
    // Compared as a pair, the greater one stands higher. At 5000 each, the coach has (5000, 2),
    // the player (5000, 1) and a rival (5000, 0), in this order.
    return {user.Score, user.IsNpc ? 2 : user.UserId == ThePlayer().User->Id};
}

static Net::List<Net::DailyRankingEventUser> GroupOf(const RunningEvent& event, const EventDay& day) {
    const Net::User& self = *ThePlayer().User;
    // The player has to be the first entry: RankOf reads his rank from there.
    Net::List<Net::DailyRankingEventUser> group{{.UserId = self.Id,
                                                 .Name = self.Name,
                                                 .CharaId = self.CharaId,
                                                 .Score = day.Score,
                                                 .EnemyClearCount = day.Clears}};
    for (const EventRival& rival : event.plan.Rivals) {
        // Rivals gain with the player's plays of that day, so his own playing moves them on. Their
        // clears are guessed from the starting score: 100,000 gives 2, and from 120,000 on it
        // stays at 3. Name and pomm are the coach's until the roster knows better.
        Net::DailyRankingEventUser user{.UserId = rival.UserId,
                                        .Name = COACH_NAME,
                                        .CharaId = COACH,
                                        .Score = rival.Score + rival.Pace * day.Plays,
                                        .EnemyClearCount = std::min(rival.Score / SCORE_OF_A_CLEAR, LEVELS),
                                        .IsNpc = rival.UserId == 0};
        if (const OtherPlayer* other = Roster::I().Find(rival.UserId)) {
            user.Name = other->Who->Name;
            user.CharaId = other->Who->CharaId;
            user.IsFriend = other->IsFriend();
            user.IsBestFriend = other->Who->IsBestFriend;
        }
        group.Add(user);
    }
    // Needs the complete group, hence the second loop. A rank is one more than the number of those
    // who stand higher, without the coach. With 7000 and 5000 for two rivals, 6000 for the coach
    // and 5000 for the player, the player is second and the rival level with him third. The coach,
    // and whoever has no score, has rank 0.
    for (Net::DailyRankingEventUser& user : group)
        user.Rank =
            user.IsNpc || user.Score < 1
                ? 0
                : 1 + int(std::ranges::count_if(
                          group,
                          [&](const auto& other) { return !other.IsNpc && StandingOf(other) > StandingOf(user); }));
    return group;
}

static int RankOf(const RunningEvent& event, const EventDay& day) { return GroupOf(event, day)[0].Rank; }

// Whom the player's best score of the day has overtaken, if it is a new one.
static Shared<Net::ScoreAttackResultRanking> OvertakenIn(const RunningEvent& event, const EventDay& day,
                                                         int scoreBefore) {
    std::vector<Net::ScoreAttackRankingUser> others;
    // The coach is left out, as he holds no rank that could be taken. The rivals' scores already
    // include the play just finished, because FinishPlay counts it before it calls this.
    for (const Net::DailyRankingEventUser& user : GroupOf(event, day))
        if (!user.IsNpc && user.UserId != ThePlayer().User->Id)
            others.push_back({.User = std::make_shared<Net::Friend>(Net::Friend{.Name = user.Name}),
                              .Score = user.Score,
                              .CharaId = user.CharaId});
    std::ranges::sort(others, std::greater(), &Net::ScoreAttackRankingUser::Score);
    return StandInCastle::Overtaken(others, scoreBefore, day.Score);
}

static bool HasBeatenCoach(const RunningEvent& event, const EventDay& day) {
    // A coach with the same score isn't beaten. If the group has no coach, this is true.
    return std::ranges::none_of(GroupOf(event, day),
                                [&](const auto& user) { return user.IsNpc && user.Score >= day.Score; });
}

// A rank that the sheet doesn't list brings nothing.
static int PointsFor(const RunningEvent& event, int rank) {
    for (const Net::DailyRankingEventRankingPoint& point : event.plan.Top->DailyRankingEvent->RankingPoints)
        if (point.Rank == rank) return point.RankingPoint;
    return 0;
}

// The others come while the player looks on. Who has thought it over for too long finds that his day has ended.
static void JoinGroup(RunningEvent& event, const Net::EventJoinGroupRequest& request,
                      Net::EventJoinGroupResponse& response) {
    // Whoever opened the top before midnight sends the id of yesterday's day, which no longer
    // matches the present phase, and is refused.
    if (event.IsOver() || request.DailyEventId != DayId(event, event.player.Phase))
        throw StandIn::Refusal{.type = Net::ExceptionType::Custom, .message = "今天的排名赛已经结束了"};
    // Has to be asked before DayOfPlayer below, which creates the day and would make the answer
    // false for everybody.
    const bool isNew = !FindDay(event, event.player.Phase);
    // DayOfPlayer goes by this phase, so setting it is what enters the player for the new day
    // instead of the one he saw last.
    event.player.PhaseOfTop = event.player.Phase;
    // On first joining, the answer stops at the first twelve; a later request gets the whole
    // group. The player is among them, since he is the first of it.
    for (const auto& user : SharesOf(GroupOf(event, DayOfPlayer(event))))
        if (!isNew || response.RankingUsers.size() < FIRST_MEMBERS) response.RankingUsers.Add(user);
}

static void RankGroup(const Net::EventGroupRankingRequest& request, Net::EventGroupRankingResponse& response) {
    const RunningEvent event = FindEvent(request.EventId);
    auto users = SharesOf(GroupOf(event, DayOfPlayer(event)));
    // Sorted by standing and not by rank, so that the coach, whose rank is 0, appears at the place
    // that his score gives him.
    std::ranges::sort(users, std::greater(), [](const auto& user) { return StandingOf(*user); });
    for (const auto& user : users) response.RankingUsers.Add(user);
}

// ---- The enemy, or the craft in its place: it grows with each that is done, and after the last one there is none
// until the next day, which has rewards for them again

static Shared<Net::DailyRankingEventEnemy> EnemyNow(const RunningEvent& event, int clears, int damageBefore,
                                                    int damage) {
    const auto& pattern = event.plan.Top->DailyRankingEvent->DailyRankingEventEnemy;
    if (!pattern) return nullptr;
    // A copy, because the pattern belongs to the plan and what follows changes it.
    const auto enemy = std::make_shared<Net::DailyRankingEventEnemy>(*pattern);
    // The number of clears decides the strength: with 1000 for the first enemy, the second has
    // 1500 and the third 2000. The level shown is 1, 2, 3, or 10, 20, 30 for a stacked one. More
    // clears than LEVELS don't make it grow further.
    const int level = std::min(clears, LEVELS);
    enemy->Level = (level + 1) * (enemy->IsStacked ? 10 : 1);
    enemy->MaxHp += enemy->MaxHp * HP_MORE * level / 100;
    // Both values stop at 0: with 1500 in all, 1200 done before and 1700 after, it falls from 300
    // to 0.
    enemy->PrevHp = std::max(enemy->MaxHp - damageBefore, 0);
    enemy->CurrentHp = std::max(enemy->MaxHp - damage, 0);
    enemy->IsComplete = clears >= LEVELS;
    // Makes its entrance just while it is untouched, and not once the last one is done.
    enemy->IsAppearance = !enemy->IsComplete && damage == 0;
    return enemy;
}

static Shared<Net::DailyRankingEventEnemy> EnemyOnTop(const RunningEvent& event) {
    // After the last day the phase may lie beyond the days; the top then goes on showing the enemy
    // of the last one.
    const EventDay* day = FindDay(event, std::min(event.player.Phase, DaysOf(event) - 1));
    const int damage = day ? event.player.Damage : 0;  // else it is that of another day
    // The same damage twice, so that the top shows no loss of strength.
    return EnemyNow(event, day ? day->Clears : 0, damage, damage);
}

// ---- What the days have brought

static void AddReward(Net::DailyRankingReceivedReward& told, const Net::List<Net::DailyRankingReward>& rewards,
                      auto isReached) {
    // Adds at most one reward of the list, the one that Find yields, so the order in the sheet
    // matters where several borders are reached.
    const auto reward = Find(rewards, [&](const auto& each) { return isReached(each.RequireBorder); });
    if (reward) told.Items.Add(reward);
}

// Each is told once.
static Net::List<Net::DailyRankingReceivedReward> NewRewards(const RunningEvent& event) {
    Net::List<Net::DailyRankingReceivedReward> rewards;
    const Net::DailyRankingEventTop& top = *event.plan.Top->DailyRankingEvent;
    int rankingPoints = 0, missionPoints = 0;
    for (EventDay& day : event.player.Days) {
        const int rank = RankOf(event, day);
        // Summed before days are skipped, because the final message needs the points of days told
        // long ago as well.
        rankingPoints += PointsFor(event, rank);
        missionPoints += day.Points;
        // The order of the tests matters. A day that still runs leaves the loop before it is
        // marked, so it can be told later. A finished one is marked even if it has no score, and
        // then brings nothing.
        if (day.Phase >= event.player.Phase || std::exchange(day.IsTold, true) || day.Score < 1) continue;
        Net::DailyRankingReceivedReward told{
            .EventId = event.Id(),
            .DailyEventId = DayId(event, day.Phase),
            .Type = 1,
            .Day = day.Phase + 1,
            .Score = day.Score,
            .Rank = rank,
            .EnemyClearCount = day.Clears,
            .DailyRankingEventEnemy = top.DailyRankingEventEnemy,
            .RankingPoint = PointsFor(event, rank),
            .AdditionalRankingPoint = day.Points,
            .SeId = SE_ID::EVENT_COMPLETE,
            .KoloTimeLine = PostAbout(Net::KoloTimelineType::DailyRankingFixedRank, std::to_string(rank))};
        // Here a border is the worst rank that still gets the reward: 3 covers the ranks 1 to 3.
        // For scores and clears below it is the least that is needed.
        AddReward(told, top.RankingRewards, [rank](int border) { return border >= rank; });
        AddReward(told, top.HighscoreRewards, [&](int border) { return day.Score >= border; });
        AddReward(told, top.EnemyClearRewards, [&](int border) { return day.Clears >= border; });
        // The border is ignored: what counts is whether the coach has been outdone that day.
        AddReward(told, top.NpcBorderRewards, [&](int) { return HasBeatenCoach(event, day); });
        rewards.Add(told);
    }
    // The final sum comes once the event is over, and only for a player who has entered at least
    // one day. A record for the present phase means that it has been told already.
    if (!event.IsOver() || event.player.Days.empty() || FindDay(event, event.player.Phase)) return rewards;
    // This record is the mark that the test above finds next time. It has no score and no points,
    // so it changes no sum. It must not be added inside the loop, which goes over the same list.
    event.player.Days.Add(EventDay{.Phase = event.player.Phase, .IsTold = true});
    Net::DailyRankingReceivedReward told{.EventId = event.Id(),
                                         .Type = 2,
                                         .RankingPoint = rankingPoints,
                                         .AdditionalRankingPoint = missionPoints,
                                         .SeId = SE_ID::EVENT_COMPLETE,
                                         .KoloTimeLine = PostAbout(Net::KoloTimelineType::DailyRankingPoint,
                                                                   std::to_string(rankingPoints + missionPoints))};
    // Unlike the daily lists, this gives every reward whose border is reached: 120 points get
    // those at 50 and 100, but not the one at 200.
    for (const auto& reward : SharesOf(top.RankingPointRewards))  // the top has told of one after the other
        if (rankingPoints + missionPoints >= reward->RequireBorder) told.Items.Add(reward);
    rewards.Add(told);
    return rewards;
}

static Net::List<Net::DailyRankingReceivedReward> TakeRewards(const RunningEvent& event) {
    const auto rewards = NewRewards(event);
    for (Net::DailyRankingReceivedReward& told : rewards)
        for (const Net::DailyRankingReward& reward : told.Items)
            for (const auto& chara : SharesOf(ThePlayer().Give(reward.Items))) told.ResultRewardCharas.Add(chara);
    return rewards;
}

// Who has been away until nobody could look at them any more.
static void SendDayRewards(const RunningEvent& event) {
    // Runs as the end hook. EndEvent has moved the player on to a phase that has ended, or to the
    // last, so the days before it count as finished here and are paid out with the event's name.
    for (const Net::DailyRankingReceivedReward& told : NewRewards(event))
        for (const Net::DailyRankingReward& reward : told.Items)
            for (const Net::Item& item : reward.Items) PayOut(item, event.plan.Event->Name);
}

// ---- The top

static Net::DailyRankingRecord RecordOf(const RunningEvent& event, int phase) {
    using Status = Net::DailyRankingEventEntryStatus;
    Net::DailyRankingRecord record{
        .DailyEventId = DayId(event, phase), .Day = phase + 1, .EntryStatus = Status::NoEntry};
    const EventDay* day = FindDay(event, phase);
    if (!day) return record;
    // The present day is still being played, whatever its score. An earlier one has a result if
    // something was scored, and otherwise counts as entered without a score.
    record.EntryStatus = phase == event.player.Phase ? Status::Playing
                         : day->Score > 0            ? Status::Result
                                                     : Status::NoScore;
    record.Rank = day->Score > 0 ? RankOf(event, *day) : 0;
    record.Score = day->Score;
    record.EnemyClearCount = day->Clears;
    // The rank may still change while the day runs, so its points are shown only after that; the
    // points of missions are shown at once.
    record.RankingPoint = record.EntryStatus == Status::Result ? PointsFor(event, record.Rank) : 0;
    record.AdditionalRankingPoint = day->Points;
    return record;
}

static void ShowTop(RunningEvent& event, const Net::EventTopRequest&, Net::EventTopResponse& response) {
    // The response needs its DailyRankingEvent already in place; this fills in the parts that
    // depend on the player.
    Net::DailyRankingEventTop& top = *response.DailyRankingEvent;
    top.EventDays = DaysOf(event);
    top.DailyEventId = event.IsOver() ? 0 : DayId(event, event.player.Phase);
    top.DailyEndAt = NextMidnight();
    top.EndAt = event.plan.Event->EndAt.value_or(NextMidnight());
    // Goes up to the present day, and not into phases that are no days once the event has moved
    // past them.
    for (int phase = 0; phase < top.EventDays && phase <= event.player.Phase; ++phase)
        top.Records.Add(RecordOf(event, phase));
    // Opening the top is what hands out the rewards of finished days, so this call changes what
    // the player owns.
    top.DailyRankingReceivedRewards = TakeRewards(event);
    top.DailyRankingEventEnemy = EnemyOnTop(event);
}

static void TellDay(const Net::EventDailyRankingInfoRequest& request, Net::EventDailyRankingInfoResponse& response) {
    const RunningEvent event = FindEvent(request.EventId);
    if (event.IsOver()) return;
    // Whether he has entered is looked up with FindDay, so that the question alone doesn't enter
    // him. After the event is over the response stays without this part.
    response.DailyRankingEvent = std::make_shared<Net::DailyRankingEvent>(
        Net::DailyRankingEvent{.DailyEventId = DayId(event, event.player.Phase),
                               .Day = event.player.Phase + 1,
                               .EndAt = NextMidnight(),
                               .RankingFixAt = NextMidnight(),
                               .IsEntry = FindDay(event, event.player.Phase) != nullptr,
                               .EntrySheetAsset = "dailyranking_sheet",
                               .EntrySheetDayFrameAsset = "dailyranking_dayframe",
                               .EntrySheetTextColor = "3a2747",
                               .EntrySheetTextOutlineColor = "fff8ea"});
}

// ---- A play

// The partner first, then others in turn, and the event's own pomm last; each as strong as he will be in the stage.
static void DrawDeck(RunningEvent& event, const Net::EventLotDeckCharasRequest& request,
                     Net::EventLotDeckCharasResponse& response) {
    const int fixed = event.plan.Top->DailyRankingEvent->FixDeckCharaId;
    std::vector<int> ids;
    // The partner and the event's own pomm are left out, because they get their places below and
    // would otherwise appear twice.
    for (const Net::Chara& chara : Catalogue::Charas())
        if (chara.Id != request.MyCharaId && chara.Id != fixed) ids.push_back(chara.Id);
    // Starts further along with each play: after 7 plays with 20 candidates, the one at index 7
    // comes first. The remainder brings it round to the front again after 20.
    std::ranges::rotate(ids, ids.begin() + event.player.Plays % int(ids.size()));
    ids.insert(ids.begin(), request.MyCharaId);
    ids.resize(DECK_SIZE);
    // The fifth place goes to the event's own pomm, unless he is the partner and already stands
    // first.
    if (fixed != request.MyCharaId) ids.back() = fixed;
    // Builds the stage with this deck just to read how strong the pomms are in it; the stage
    // itself is dropped afterwards.
    const auto stage = StandInPlay::WithDeck(*event.plan.Prepare->InGameData, ids);
    for (const Net::InGameCharaInfo& pomm : stage->CharaInfos)
        response.DeckCharas.Add(Net::DailyRankingDeckChara{
            .CharaId = pomm.Id, .Order = int(response.DeckCharas.size()) + 1, .Score = pomm.Score});
}

static void TellBestScore(RunningEvent& event, const Net::EventPrepareRequest&, Net::EventPrepareResponse& response) {
    // Uses FindDay, so that preparing a stage doesn't enter the player. Without a day the best
    // score is 0.
    const auto day = FindDay(event, event.player.Phase);
    response.InGameData->ScoreAttack =
        std::make_shared<Net::InGameScoreAttack>(Net::InGameScoreAttack{.HighScore = day ? day->Score : 0});
}

static void FinishPlay(RunningEvent& event, const Net::EventFinishRequest& request,
                       Net::EventFinishResponse& response) {
    const auto record = std::make_shared<Net::ScoreAttackResult>();
    // Equal at first, which is how it stays once the event is over: such a play shows no gain over
    // an earlier score.
    record->Score = record->PrevHighScore = request.Score;
    response.AttractionResult->ScoreAttackResult = record;
    if (event.IsOver()) {  // the ranks are fixed
        response.AttractionResult->EventResult->DailyRankingEventResult =
            std::make_shared<Net::DailyRankingEventResult>();
        return;
    }
    EventDay& day = DayOfPlayer(event);
    // Has to be read before the day's best is raised below, or the result would compare the new
    // best with itself.
    record->PrevHighScore = day.Score;

    const int damageBefore = event.player.Damage;
    // Taken before the clears are counted, so the answer shows the enemy that was fought and not
    // the next one.
    const auto enemy = EnemyNow(event, day.Clears, damageBefore, damageBefore + request.Score);
    event.player.Damage += request.Score;
    // One play beats one enemy at the most, and what goes beyond its strength is lost. With 1000
    // in all and 700 done, a score of 500 adds a clear and sets the damage to 0; the 200 left over
    // don't hit the next one.
    if (enemy && !enemy->IsComplete && enemy->CurrentHp == 0) {
        ++day.Clears;
        event.player.Damage = 0;
    }
    day.Score = std::max(day.Score, request.Score);
    day.Points += event.plan.PointsOfAPlay;
    ++day.Plays;
    // Comes after the best score and the number of plays are updated, since the group is worked
    // out from both.
    record->Ranking = OvertakenIn(event, day, record->PrevHighScore);
    // The first entry stands for the play itself and has no mission. The loop lists the missions
    // that reward event points; it reports their amounts and adds nothing to the day.
    Net::List<Net::DailyRankingMission> achieved{{.RankingPoint = event.plan.PointsOfAPlay}};
    for (const auto& mission : SharesOf(event.achieved))
        if (mission->RewardItem->Type == Net::ItemType::EventPoint)
            achieved.Add({.Mission = mission, .RankingPoint = mission->RewardItem->Amount});
    response.AttractionResult->EventResult->DailyRankingEventResult = std::make_shared<Net::DailyRankingEventResult>(
        Net::DailyRankingEventResult{.DailyEndAt = NextMidnight(),
                                     .RankingFixAt = NextMidnight(),
                                     .RankingPoint = PointsFor(event, RankOf(event, day)),
                                     .DailyRankingEventEnemy = enemy,
                                     .AdditionalRankingPoint = day.Points,
                                     .AchievedMissions = achieved});
}

static const EventKind DAILY_RANKING_KIND(Net::GameEventType::DailyRanking, [](EventKind& kind) {
    // EndEvent calls this before the progress is cleared, the last chance to pay for days that
    // nobody has asked about.
    kind.end = &SendDayRewards;
    kind.Also<Net::EventJoinGroupApi>(&JoinGroup);
    kind.Also<Net::EventTopApi>(&ShowTop);
    kind.Also<Net::EventLotDeckCharasApi>(&DrawDeck);
    kind.Also<Net::EventPrepareApi>(&TellBestScore);
    kind.Also<Net::EventFinishApi>(&FinishPlay);
    kind.Also<Net::AttractionTopApi>([](RunningEvent& event, const auto&, Net::AttractionTopResponse& response) {
        for (const auto& reward : SharesOf(TakeRewards(event))) response.DailyRankingReceivedRewards.Add(reward);
    });
});

// These two get no event handed in, unlike the additions above, and look it up by the id in the
// request.
static const StandIn::Scripts DAILY_RANKING_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::EventDailyRankingInfoApi>(&TellDay);
    standIn.On<Net::EventGroupRankingApi>(&RankGroup);
});

}
