/*
 * Runs global ranking events on top of the shared event answers. The player's best score with each
 * leader is kept, the highest few are added up, and that total decides his tier, his place and the
 * rewards at the end. The deck travels through the progress: prepare stores it, a retry redraws it
 * around the same leader, and finish credits the score to its first pomm. The rankings put this
 * total in place of the player's shared standing and invent further players from their place
 * alone, so that the list and the detail view agree without storing them.
 */
#include <numeric>
#include "core/util/Collections.h"
#include "core/util/Utility.h"
#include "engine/base/Text.h"
#include "model/account/UserProfile.h"
#include "model/event/EventItemResult.h"
#include "model/event/EventPlay.h"
#include "model/event/EventPrepares.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/ranking/EventRankingApi.h"
#include "model/event/ranking/FixedTermRankingEntryInfo.h"
#include "model/event/ranking/FixedTermRankingEventTop.h"
#include "model/event/team/EventDeckChara.h"
#include "model/event/team/EventLotDeckCharas.h"
#include "model/map/AttractionTop.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "model/puzzle/InGameCharaInfo.h"
#include "model/puzzle/InGameData.h"
#include "model/puzzle/Puzzle.h"
#include "model/shop/UserSupportItem.h"
#include "model/stage/AttractionResult.h"
#include "standin/StandIn.h"
#include "standin/events/Calendar.h"
#include "standin/events/Posts.h"
#include "standin/inbox/Presents.h"
#include "standin/ingame/Deck.h"
#include "standin/profile/Profile.h"
#include "standin/world/Player.h"
#include "standin/world/Roster.h"

// Global rankings. The event's file has the tiers, and may say what the player has reached before he begins. A long
// ranking is filled up with players whom nobody knows.
namespace Orbwell {

using BestCharas = Net::List<Net::UserFixedTermRankingEventChara>;

// An invented player's id is this number plus his place, and TellOfPlayer subtracts it again to
// find him. The roster is asked first, so its ids must stay clear of this range.
constexpr int FIRST_UNKNOWN = 700000;
// Each invented player stands SCORE_BETWEEN below the one before him, until SCORE_OF_THE_LAST is
// reached.
constexpr int SCORE_OF_THE_LAST = 100, SCORE_BETWEEN = 37;
constexpr const char* NAMES[] = {"棉花云", "小橘子", "星星糖", "阿波", "布丁",
                                 "薄荷绿", "团子",   "汽水",   "年糕", "小雨"};

// Kept for each event under its id, and replaced as a whole when the ranking begins.
struct RankingProgress : Net::Model<RankingProgress> {
    BestCharas Best;      // each pomm's best play, the best first
    Net::List<int> Deck;  // of the last play, whose leader a retry doesn't name
    int Games = 0;        // that have begun: each brings another team
    bool IsRewarded = false;
};
SERIALIZER(RankingProgress, Best, Deck, Games, IsRewarded)

static RankingProgress& ProgressOf(const RunningEvent& event) {
    return StandIn::I().Kept<RankingProgress>(fmt::format("ranking_{}", event.Id()));
}

// Both pointers are read unchecked, so an event of this kind must have a top with a ranking in it.
static const Net::FixedTermRankingEventTop& PlanOf(const RunningEvent& event) {
    return *event.plan.Top->FixedTermRankingEvent;
}

// ---- How the player stands

static BestCharas CountedOf(const RunningEvent& event) {
    // Best is sorted, so its first AggregationCount entries are the highest. With a count of 3 and
    // five pomms played, the last two add nothing.
    BestCharas counted;
    for (const auto& chara : ProgressOf(event).Best)
        if (int(counted.size()) < PlanOf(event).AggregationCount) counted.Add(chara);
    return counted;
}

static int TotalOf(const BestCharas& charas) {
    return std::accumulate(charas.begin(), charas.end(), 0,
                           [](int sum, const auto& one) { return sum + one.HighScore; });
}

static Shared<Net::FixedTermRankingEventRank> TierFor(const RunningEvent& event, int total) {
    // The first border that the total reaches wins, so the tiers must be listed from the highest
    // down. With borders of 10,000 and 5,000, a total of 7,200 misses the first and gets the
    // second. A border that can't be read counts as 0. Below all borders there is no tier, and
    // callers have to check for that.
    return Find(PlanOf(event).Ranks,
                [=](const auto& rank) { return total >= ReadGroupedNumber(rank.BorderScore).value_or(0); });
}

static std::vector<RunningEvent::Standing> StandingsOf(const RunningEvent& event) {
    // The shared standings don't know the total of the best pomms, so the player's own score is
    // replaced before sorting. Players with equal scores have no fixed order among themselves, as
    // this sort isn't stable.
    auto all = event.Standings();
    const int own = ThePlayer().User->Id, total = TotalOf(CountedOf(event));
    for (auto& [userId, score] : all)
        if (userId == own) score = total;
    std::ranges::sort(all, std::greater(), &RunningEvent::Standing::score);
    return all;
}

static int PlayersIn(const RunningEvent& event) {
    // The first of IntParams says how many players the ranking pretends to have. It never falls
    // below the number of those who really stand in it.
    const Net::List<int>& sizes = PlanOf(event).IntParams;
    return std::max(int(event.Standings().size()), sizes.empty() ? 0 : sizes[0]);
}

// Nothing before the first play, not even an empty tier. While places are counted there is none, either.
static Shared<Net::UserFixedTermRankingEventStatus> StatusOf(const RunningEvent& event) {
    const auto status = std::make_shared<Net::UserFixedTermRankingEventStatus>();
    status->TopScoreCharas = CountedOf(event);
    const int total = TotalOf(status->TopScoreCharas);
    // The score text stays empty here, and FinishRanking recognizes a status without plays by
    // that.
    if (total == 0) return status;
    status->FormattedTotalScore = Utility::FormatNumber(total);
    status->Rank = TierFor(event, total);
    const auto all = StandingsOf(event);
    const int place =
        int(std::ranges::find(all, ThePlayer().User->Id, &RunningEvent::Standing::userId) - all.begin()) + 1;
    // The place as a percentage with one decimal: place 3 of 7 gives 428.57, rounded to 429, and
    // so 42.9.
    status->RankRate = std::round(1000 * float(place) / float(PlayersIn(event))) / 10;
    if (event.IsOver() && !PlanOf(event).IsAggregating) status->FixedNumber = place;
    return status;
}

// ---- What his tier brings at the end

static void SendRewards(const RunningEvent& event) {
    const auto tier = TierFor(event, TotalOf(CountedOf(event)));
    // The order of the two checks matters: without a tier nothing is marked, and with one the
    // exchange marks the rewards as sent and tells whether they already were. The top, the map and
    // the end of the event can therefore all call this, and the presents go out once.
    if (!tier || std::exchange(ProgressOf(event).IsRewarded, true)) return;
    for (const Net::Item& item : tier->Items)
        Presents::I().Send(item, fmt::format("{}{}的奖励", event.plan.Event->Name, tier->Name));
}

static void BeginRanking(const RunningEvent& event) {
    const auto& start = PlanOf(event).UserFixedTermRankingEventStatus;
    // Deck, Games and IsRewarded go back to their defaults along with the scores. The scores in
    // the event's file must stand best first, since CountedOf takes them as they come.
    ProgressOf(event) = {.Best = start ? start->TopScoreCharas : BestCharas()};
}

// ---- The deck: the leader, and four who are drawn

static Net::List<int> DrawDeck(const RunningEvent& event, int leaderId) {
    // Games is raised only when a play starts, not when a deck is shown or prepared.
    return StandInPlay::DrawDeck(leaderId, event.plan.Puzzle, ProgressOf(event).Games);
}

static Net::List<Net::EventDeckChara> WithScores(const RunningEvent& event, const Net::List<int>& deck) {
    Net::List<Net::EventDeckChara> charas;
    // The scores are read from the stage data that the deck would get in a play, so the plan must
    // have a Prepare with InGameData. CharaInfos has to follow the order of the deck, as both are
    // read with the same index.
    const auto stage = StandInPlay::WithDeck(*event.plan.Prepare->InGameData, deck);
    for (std::size_t i = 0; i < deck.size(); ++i)
        charas.Add(Net::EventDeckChara{.CharaId = deck[i], .Score = stage->CharaInfos[i].Score});
    return charas;
}

static void ShowRanking(RunningEvent& event, const Net::EventTopRequest&, Net::EventTopResponse& response) {
    // The rewards don't depend on the answer, so they are sent before it is filled in.
    if (event.IsOver()) SendRewards(event);
    Net::FixedTermRankingEventTop& top = *response.FixedTermRankingEvent;
    top.UserFixedTermRankingEventStatus = StatusOf(event);
    // A fixed place exists only once the event is over and places are no longer being counted, so
    // the post about it can't appear earlier.
    if (const int place = top.UserFixedTermRankingEventStatus->FixedNumber; place > 0)
        top.KoloTimeLine = PostAbout(Net::KoloTimelineType::FixedTermRankingFixedNumber, std::to_string(place));
    top.LastUpdatedAt = DateTime::UtcNow();
    top.EventDeckCharas = WithScores(event, DrawDeck(event, ThePlayer().User->CharaId));
}

static void LotDeck(RunningEvent& event, const Net::EventLotDeckCharasRequest& request,
                    Net::EventLotDeckCharasResponse& response) {
    // The drawn deck is only offered here. It becomes the deck of the play when the client sends
    // it back in its prepare request.
    response.EventDeckCharas = WithScores(event, DrawDeck(event, request.MyCharaId));
}

// ---- A play

// Who has led the last one, with others.
static Net::List<int> DeckOfRetry(const RunningEvent& event) {
    // This is a reference into the progress, so the new draw is also stored, and FinishRanking
    // later finds the right leader there. An empty deck is returned as it is, which lets DeckOf go
    // on to its default.
    Net::List<int>& deck = ProgressOf(event).Deck;
    if (!deck.empty()) deck = DrawDeck(event, deck[0]);
    return deck;
}

static void PrepareRanking(RunningEvent& event, const Net::EventPrepareRequest& request,
                           Net::EventPrepareResponse& response) {
    RankingProgress& progress = ProgressOf(event);
    // A retry sends no pomms. Its deck has already been stored by DeckOfRetry, which DeckOf calls
    // before this runs.
    if (!request.CharaIds.empty()) progress.Deck = request.CharaIds;
    const int leader = progress.Deck.empty() ? request.CharaId : progress.Deck[0];
    const auto best = Find(progress.Best, [=](const auto& chara) { return chara.CharaId == leader; });
    response.FixedTermRankingEvent = std::make_shared<Net::FixedTermRankingEventPrepare>(
        Net::FixedTermRankingEventPrepare{.DisplayCharaId = leader, .HighScore = best ? best->HighScore : 0});
}

// Keeps one entry for each pomm and the list sorted, which CountedOf relies on. If 1001 has 900
// and 1002 has 500, a 950 with 1002 replaces its entry and moves it to the front. An equal or
// lower score changes nothing, so the entry keeps the level and stack of the play that set it. A
// pomm the player doesn't own is noted with level 1 and stack 0.
static void Count(BestCharas& best, int charaId, int score) {
    const Net::UserChara* const own = ThePlayer().Owned(charaId);
    const int level = own ? own->Level : 1, stacked = own ? own->StackCnt : 0;
    const auto known = Find(best, [=](const auto& chara) { return chara.CharaId == charaId; });
    if (known && known->HighScore >= score) return;
    std::vector<Net::UserFixedTermRankingEventChara> all;
    for (const auto& chara : best)
        if (chara.CharaId != charaId) all.push_back(chara);
    all.push_back({.CharaId = charaId, .CharaLevel = level, .CharaStackCnt = stacked, .HighScore = score});
    std::ranges::sort(all, std::greater(), &Net::UserFixedTermRankingEventChara::HighScore);
    best = {};
    for (const auto& chara : all) best.Add(chara);
}

static void FinishRanking(RunningEvent& event, const Net::EventFinishRequest& request,
                          Net::EventFinishResponse& response) {
    RankingProgress& progress = ProgressOf(event);
    const auto result = std::make_shared<Net::FixedTermRankingEventResult>();
    result->IsAggregating = PlanOf(event).IsAggregating;
    result->Ranks = PlanOf(event).Ranks;
    // This status has to be taken before Count changes the list. On a first play it is left out,
    // so that there is nothing to compare with.
    if (!progress.Best.empty() || event.IsOver()) result->BeforeUserFixedTermRankingEventStatus = StatusOf(event);
    if (!event.IsOver())
        Count(progress.Best, progress.Deck.empty() ? ThePlayer().User->CharaId : progress.Deck[0], request.Score);
    result->UserFixedTermRankingEventStatus = StatusOf(event);
    // The condition above has made a status from before for this case too, so both can be read.
    // The loop copies only the pointers, and the text is written into the statuses themselves.
    if (event.IsOver())  // a first play, which the end has overtaken, is no new record
        for (const auto& status :
             {result->BeforeUserFixedTermRankingEventStatus, result->UserFixedTermRankingEventStatus})
            if (status->FormattedTotalScore.empty()) status->FormattedTotalScore = "0";
    // FinishEvent has created the EventResult before it calls the kinds.
    response.AttractionResult->EventResult->FixedTermRankingEventResult = result;
}

// ---- The others. Those of the roster come first, and behind them whoever fills the list

static Net::FixedTermRankingEventUser UnknownAt(const RunningEvent& event, int place) {
    auto known = StandingsOf(event);
    // Players with a score of 0 aren't listed, so counting starts behind the last one who has
    // scored. There must be at least one such player, because his score is the starting point.
    std::erase_if(known, [](const auto& standing) { return standing.score == 0; });
    // With 4 known players, the last at 1000, place 6 is 2 behind and gets 1000 - 74 = 926. Far
    // down, the score stops at 100, but it never exceeds the last known one: if that is 60,
    // everyone behind him has 60.
    const int below = SCORE_BETWEEN * (place - int(known.size()));
    const int score = std::min(known.back().score, std::max(SCORE_OF_THE_LAST, known.back().score - below));
    const auto tier = TierFor(event, score);
    // Everything here follows from the place, so the same place gives the same player as long as
    // the standings don't change. Place 12 gets id 700012, the second name, pomm 1002 and level 3.
    return {.UserId = FIRST_UNKNOWN + place,
            .UserName = NAMES[std::size_t(place - 1) % std::size(NAMES)],
            .Number = place,
            .RankId = tier ? tier->RankId : 0,
            .CharaId = 1001 + (place - 1) % 5,
            .CharaLevel = 1 + (place - 1) % 9,
            .FormattedTotalScore = Utility::FormatNumber(score)};
}

static void RankAll(RunningEvent& event, const Net::EventTopRankingRequest&, Net::EventTopRankingResponse& response) {
    // The rows from the shared answer are reused for their names and pomms, but their order is out
    // of date once the player's own total is put in. Both lists are therefore emptied and built
    // again.
    const auto known = response.RankingUsers;
    response.RankingUsers = {};
    response.FriendRankingUsers = {};
    const auto all = StandingsOf(event);
    for (std::size_t i = 0; i < all.size(); ++i) {
        auto row = Find(known, [&](const auto& user) { return user.UserId == all[i].userId; });
        if (!row) continue;
        row->Number = int(i) + 1;
        row->FormattedTotalScore = Utility::FormatNumber(all[i].score);
        const auto tier = TierFor(event, all[i].score);
        row->RankId = tier ? tier->RankId : 0;
        // Whoever hasn't scored is left out of the full list but still appears among friends.
        if (all[i].score > 0) response.RankingUsers.Add(row);
        if (row->IsFriend || row->UserId == ThePlayer().User->Id) response.FriendRankingUsers.Add(row);
    }
    // The next place is the number of rows plus one. With 8 standings, 2 of them at 0, and a size
    // of 50, six rows are known and 44 are invented, beginning at place 7.
    while (int(response.RankingUsers.size()) < PlayersIn(event))
        response.RankingUsers.Add(UnknownAt(event, int(response.RankingUsers.size()) + 1));
}

// Three pomms that have reached so much together.
static BestCharas BestOf(const Net::UserProfile& player, int total) {
    // The third part is whatever is left, so rounding loses nothing: 1001 becomes 500, 300 and
    // 201. The list grows inside the loop, so its size picks another pomm each time: a player with
    // partner 1003 gets 1004, 1005 and 1001.
    const int first = total / 2, second = total * 3 / 10;
    BestCharas best;
    for (const int score : {first, second, total - first - second})
        best.Add({.CharaId = 1001 + (player.CharaId + int(best.size())) % 5,
                  .CharaLevel = player.CharaLevel,
                  .HighScore = score});
    return best;
}

static void TellOfPlayer(RunningEvent& event, const Net::EventUserScoreDetailRequest& request,
                         Net::EventUserScoreDetailResponse& response) {
    const auto profile = std::make_shared<Net::UserProfile>();
    // The response shares this profile, so what is filled in below shows up there.
    response.Profile = profile;
    if (request.UserId == ThePlayer().User->Id) {
        *profile = OwnProfile();
        response.TopScoreCharas = CountedOf(event);
    } else if (const OtherPlayer* const other = Roster::I().Find(request.UserId)) {
        *profile = ProfileOf(*other);
        const auto all = StandingsOf(event);
        const auto standing = std::ranges::find(all, request.UserId, &RunningEvent::Standing::userId);
        // A player of the roster who isn't in the standings is shown with three scores of 0.
        response.TopScoreCharas = BestOf(*profile, standing == all.end() ? 0 : standing->score);
    } else {
        // The row is built again from the place in the id, so name, pomm and score match what
        // RankAll has listed.
        const auto row = UnknownAt(event, request.UserId - FIRST_UNKNOWN);
        *profile = {.Name = row.UserName, .CharaId = row.CharaId, .CharaLevel = row.CharaLevel};
        response.TopScoreCharas = BestOf(*profile, ReadGroupedNumber(row.FormattedTotalScore).value_or(0));
    }
    // The total is added up from the pomms shown, so the two can't disagree.
    response.FormattedTotalScore = Utility::FormatNumber(TotalOf(response.TopScoreCharas));
}

// These run after the shared part of each answer, except for the lottery and the score details,
// where there is none. Raising Games at the start is what makes the next draw bring another team.
static const EventKind GLOBAL_RANKING_KIND(Net::GameEventType::FixedTermRanking, [](EventKind& kind) {
    kind.begin = &BeginRanking;
    kind.end = &SendRewards;
    kind.deckOfRetry = &DeckOfRetry;
    kind.Also<Net::EventTopApi>(&ShowRanking);
    kind.Also<Net::EventLotDeckCharasApi>(&LotDeck);
    kind.Also<Net::EventPrepareApi>(&PrepareRanking);
    kind.Also<Net::EventStartApi>([](RunningEvent& event, const auto&, auto&) { ++ProgressOf(event).Games; });
    kind.Also<Net::EventFinishApi>(&FinishRanking);
    kind.Also<Net::EventTopRankingApi>(&RankAll);
    kind.Also<Net::EventUserScoreDetailApi>(&TellOfPlayer);
    kind.Also<Net::AttractionTopApi>([](RunningEvent& event, const auto&, auto&) {
        if (event.IsOver()) SendRewards(event);
    });
});

}
