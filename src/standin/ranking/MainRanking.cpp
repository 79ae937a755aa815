/*
 * Runs a weekly ranking by stars: its terms, the places in them and the rewards, collected or paid
 * out late. RankingNow makes the terms anew for each question from a file, moved to the current
 * week, while RankingWeek keeps what has to last, such as the rewards collected and the final
 * stars. The answers find their term with TermOf, order the players with PlacesIn and pick the
 * player out with OwnPlace. Two timed jobs keep this going: PassRankingWeek pays what was left and
 * moves the week on, and CloseTerms holds on to the stars of terms that have ended.
 */
#include "core/util/Collections.h"
#include "engine/base/DateTime.h"
#include "engine/base/Format.h"
#include "model/player/Badge.h"
#include "model/player/Item.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "model/ranking/MainRankingConfig.h"
#include "standin/StandIn.h"
#include "standin/world/Kept.h"
#include "standin/world/Player.h"
#include "standin/world/Roster.h"
#include "standin/world/Terms.h"

// The terms of the main ranking, in which all who play stand by their stars, and what their places bring. This week's
// is last week's when that is over, whose reward can be collected.
namespace Orbwell {

using namespace Net;

constexpr const char* RANKING_FILE = "/records/main_ranking";
// The dates in the file count from the fourth day of a week, three days after its first: in a week
// that begins on the 1st, from the 4th.
static const Term RANKING_TERM{.name = "main_ranking", .days = 7, .daysBefore = 3};

struct RankingTerm : Model<RankingTerm> {
    Shared<MainRankingConfig> Config;
    DateTime DrawStaredAt, DrawEndedAt;
    // In the file, false marks a term that had no place for the player. RankingOf drops such a
    // term for those who were there, and then sets this for the rest by when he came.
    bool HasPlayer = false;  // if he was there
};

struct RankingReward : Model<RankingReward> {
    // The list has to be in rising order of this, since RewardFor takes the first one that reaches
    // far enough.
    int LastPlace = 0;  // that it is for
    List<Item> Items;
};

struct MainRanking : Model<MainRanking> {
    List<RankingTerm> Terms;
    List<RankingReward> Rewards;
};

struct FinalStars : Model<FinalStars> {
    // With the week already added, as RankingOf gives it, so that it stays the id of one certain
    // term.
    int EventId = 0;
    int Stars = 0;
};

struct RankingWeek : Model<RankingWeek> {
    static RankingWeek& I() { return StandIn::I().Kept<RankingWeek>("ranking_week"); }

    int Number = 0;  // each begins its terms with the next ids
    List<int> Collected;
    List<FinalStars> Ended;  // what he wins later counts for the next terms
    DateTime NextDay = DateTime::UNIX_EPOCH;
};
SERIALIZER(RankingTerm, Config, DrawStaredAt, DrawEndedAt, HasPlayer)
SERIALIZER(RankingReward, LastPlace, Items)
SERIALIZER(MainRanking, Terms, Rewards)
SERIALIZER(FinalStars, EventId, Stars)
SERIALIZER(RankingWeek, Number, Collected, Ended, NextDay)

// As of a week whose first day that was. Nobody has a place in what was over before he came, nor is he told later of
// one that had no place for him.
static MainRanking RankingOf(int week, DateTime begin) {
    MainRanking ranking;
    const DateTime fourthDay = begin.AddDays(RANKING_TERM.daysBefore);
    StandIn::I().ReadFile(RANKING_FILE, ranking, fourthDay);
    for (RankingTerm& term : ranking.Terms)
        for (DateTime* date : {&term.Config->StartedAt, &term.Config->EndedAt, &term.DrawStaredAt, &term.DrawEndedAt})
            *date = fourthDay + (date->ToUtc() - fourthDay);  // at midnight, also where clocks have changed in between
    // Goes back to the fourth day of week 0, in which he came: in week 2 that is 3 - 7 * 2 = -11
    // days from the first day of this one. A term that ended by then had no place for him, unless
    // he is a veteran.
    const DateTime arrival = begin.AddDays(RANKING_TERM.daysBefore - RANKING_TERM.days * week);
    const auto wasThere = [&](const RankingTerm& term) {
        return ThePlayer().IsVeteran || term.Config->EndedAt.ToUtc() > arrival;
    };
    // This needs the mark from the file, which the loop below overwrites, so the order matters.
    ranking.Terms.RemoveIf([&](const RankingTerm& term) { return wasThere(term) && !term.HasPlayer; });
    for (RankingTerm& term : ranking.Terms) {
        term.HasPlayer = wasThere(term);
        // If the file has 10 for last week's term and 11 for this week's, then 11 in week 0 is the
        // same term as 11 in week 1, where it is last week's. What Collected and Ended remember
        // therefore still fits after a week has passed.
        term.Config->EventId += week;
    }
    return ranking;
}

static MainRanking RankingNow() { return RankingOf(RankingWeek::I().Number, RANKING_TERM.BeganAt()); }

// Who has left the ranking open into the next week asks for one that has passed.
static RankingTerm TermOf(int eventId) {
    // Returned as a copy, because the list that it is found in lasts no longer than this loop.
    for (const RankingTerm& term : RankingNow().Terms)
        if (term.Config->EventId == eventId) return term;
    throw StandIn::Refusal{.message = "新的一周开始啦！\n没领取的奖励在礼物箱里"};
}

static bool IsNow(DateTime start, DateTime end) {
    const DateTime now = DateTime::UtcNow();
    return now >= start.ToUtc() && now <= end.ToUtc();
}

// ---- Who stands where

constexpr int POINTS_OF_A_STAR = 1000;

// Null as long as CloseTerms hasn't closed the term.
static Shared<FinalStars> FinalStarsOf(const RankingTerm& term) {
    return Find(RankingWeek::I().Ended, [&](const FinalStars& each) { return each.EventId == term.Config->EventId; });
}

static MainRankingUser OwnEntry(const RankingTerm& term) {
    Player& player = ThePlayer();
    const User& user = *player.User;
    // In a term that is closed, the stars of that time count, so later ones don't move him up in
    // it. Until then his present stars do.
    const auto ended = FinalStarsOf(term);
    const UserChara* const partner = player.Owned(user.CharaId);
    return {.UserId = user.Id,
            .UserName = user.Name,
            .Number = (ended ? ended->Stars : user.ClearStarAmount) * POINTS_OF_A_STAR,
            .CharaId = user.CharaId,
            .CharaLevel = partner ? partner->Level : 1};
}

static MainRankingUser EntryOf(const OtherPlayer& other) {
    const Friend& who = *other.Who;
    return {.UserId = who.UserId,
            .UserName = who.Name,
            .Number = who.ClearStarCount * POINTS_OF_A_STAR,
            .CharaId = who.CharaId,
            .CharaLevel = who.CharaLevel,
            .IsFriend = other.IsFriend(),
            .IsBestFriend = who.IsBestFriend};
}

static List<Item> RewardFor(int place) {
    // With rewards up to places 1, 10 and 100, place 7 passes the first and gets the second. Place
    // 101 gets nothing.
    for (const RankingReward& reward : RankingNow().Rewards)
        if (place <= reward.LastPlace) return reward.Items;
    return {};
}

// The best first.
static List<MainRankingUser> PlacesIn(const RankingTerm& term) {
    std::vector<MainRankingUser> entries;
    if (term.HasPlayer) entries.push_back(OwnEntry(term));
    for (const OtherPlayer& other : Roster::I().Players) entries.push_back(EntryOf(other));
    // More points come first, and of equals the one with the lower id: for 3 and 8, -3 is the
    // greater. So the order doesn't change from one request to the next.
    std::ranges::sort(entries, std::greater(),
                      [](const auto& entry) { return std::pair(entry.Number, -entry.UserId); });

    List<MainRankingUser> places;
    for (MainRankingUser& entry : entries) {
        // Number holds the points until here and the place from here on: 12000 turns into the text
        // of the score, and Number into 1 for the first. The sorting must be done by now, and the
        // reward below needs the place.
        entry.Score = Format("{0:#,0}分", std::exchange(entry.Number, int(places.size()) + 1));
        entry.Reward = RewardFor(entry.Number);
        places.Add(entry);
    }
    return places;
}

static bool IsCollected(const RankingTerm& term) {
    return std::ranges::count(RankingWeek::I().Collected, term.Config->EventId) > 0;
}

static Shared<MyRanking> OwnPlace(const RankingTerm& term, const List<MainRankingUser>& places) {
    // Null if he has no place in the term. Collect and PayOutTerm use the result untested, as they
    // have made sure of HasPlayer first.
    for (const MainRankingUser& place : places)
        if (place.UserId == ThePlayer().User->Id)
            return std::make_shared<MyRanking>(MyRanking{.Number = place.Number,
                                                         .Score = place.Score,
                                                         .Reward = IsCollected(term) ? List<Item>() : place.Reward});
    return nullptr;
}

// ---- Answers

static void GiveTerms(const MainRankingConfigRequest& request, MainRankingConfigResponse& response) {
    // The op "list" gets the terms that are still running, too; anything else gets only those that
    // have ended.
    for (const RankingTerm& term : RankingNow().Terms)
        if (request.Op == "list" || DateTime::UtcNow() > term.Config->EndedAt.ToUtc())
            response.RankingConfig.Add(*term.Config);
}

static void GivePlaces(const MainRankingListRequest& request, MainRankingListResponse& response) {
    const RankingTerm& term = TermOf(request.EventId);
    response.RankingUsers = PlacesIn(term);
    response.FriendRankingUsers = {};
    // Friends keep their places among all players, so the first of them may well be third.
    for (std::size_t i = 0; i < response.RankingUsers.size(); ++i)
        if (response.RankingUsers[i].IsFriend) response.FriendRankingUsers.Add(response.RankingUsers.Share(i));
    response.MyRanking = OwnPlace(term, response.RankingUsers);
    response.EndedAt = term.Config->EndedAt;
}

static void GiveReward(const MainRankingRewardRequest& request, MainRankingRewardResponse& response) {
    const RankingTerm& term = TermOf(request.EventId);
    // Only tells what there is to collect. The reward itself is given by Collect.
    response.MyRanking = OwnPlace(term, PlacesIn(term));
    response.DrawStaredAt = term.DrawStaredAt;
    response.DrawEndedAt = term.DrawEndedAt;
}

// Collect and the badge both ask this, so the badge counts just what he can really get.
static bool CanCollect(const RankingTerm& term) {
    return term.HasPlayer && !IsCollected(term) && IsNow(term.DrawStaredAt, term.DrawEndedAt);
}

static void Collect(const MainRankingReceiveRequest& request, MainRankingReceiveResponse& response) {
    const RankingTerm term = TermOf(request.EventId);
    if (!CanCollect(term)) return;
    // Must come before the id goes into Collected, because OwnPlace shows an empty reward after
    // that. The id then stops a second request at CanCollect.
    const auto place = OwnPlace(term, PlacesIn(term));
    ThePlayer().Give(place->Reward);
    RankingWeek::I().Collected.Add(term.Config->EventId);
    response.IsReceived = true;
}

static void PayOutTerm(const RankingTerm& term) {
    if (!term.HasPlayer || IsCollected(term)) return;
    const auto place = OwnPlace(term, PlacesIn(term));
    for (const Item& item : place->Reward) PayOut(item, "排名奖励：" + term.Config->Name);
}

// What could be collected until now and can't any more. Who has been away for longer gets that of his own last week,
// too, as the next one calls it.
static void PassRankingWeek() {
    const int weeks = RANKING_TERM.Passed();
    if (!weeks) return;
    const int week = RankingWeek::I().Number;
    // The end of the last week that he saw, not of the latest: if three have passed and the
    // present one began on the 22nd, this is the 8th.
    const DateTime end = RANKING_TERM.BeganAt().AddDays(-RANKING_TERM.days * (weeks - 1));
    // Terms whose rewards could be collected right up to that end. RankingOf takes the first day
    // of the week, so that is seven days earlier.
    for (const RankingTerm& term : RankingOf(week, end.AddDays(-RANKING_TERM.days)).Terms)
        if (term.DrawStaredAt.ToUtc() < end && end <= term.DrawEndedAt.ToUtc()) PayOutTerm(term);
    // The term of his own last week could be collected from that end on, and that week has gone by
    // as well. If only one week has passed, he can still collect it himself.
    if (weeks > 1)
        for (const RankingTerm& term : RankingOf(week + 1, end).Terms)
            if (term.DrawStaredAt.ToUtc() == end) PayOutTerm(term);
    RankingWeek::I().Number += weeks;
}

static void CloseTerms() {
    RankingWeek& week = RankingWeek::I();
    // The user is tested first, so that no day is begun before there is somebody whose stars can
    // be kept.
    if (!ThePlayer().User || !BeginsDay(week.NextDay)) return;
    // A term that has its final stars is left alone, so the first count stands: closed with 40, it
    // stays at 40 when he wins 5 more, and the next term shows 45.
    for (const RankingTerm& term : RankingNow().Terms)
        if (term.Config->EndedAt.ToUtc() <= DateTime::UtcNow() && !FinalStarsOf(term))
            week.Ended.Add({.EventId = term.Config->EventId, .Stars = ThePlayer().User->ClearStarAmount});
}

static const StandIn::Scripts MAIN_RANKING_SCRIPTS([](StandIn& standIn) {
    // Comes before CloseTerms, which goes by the number of the week that this one raises.
    standIn.OnTime(&PassRankingWeek);
    standIn.OnTime(&CloseTerms);
    standIn.On<MainRankingConfigApi>(&GiveTerms);
    standIn.On<MainRankingListApi>(&GivePlaces);
    standIn.On<MainRankingRewardApi>(&GiveReward);
    standIn.On<MainRankingReceiveApi>(&Collect);
    standIn.OnCount([](Badge& badge) {
        // Kept in a variable, since begin and end must belong to the same list and each call of
        // RankingNow makes another.
        const auto terms = RankingNow().Terms;
        badge.MainRankingUnCollectRewardCount = int(std::count_if(terms.begin(), terms.end(), &CanCollect));
    });
});

}
