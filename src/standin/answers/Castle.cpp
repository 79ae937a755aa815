/*
 * Answers for the score attack: the player's best score with its title, the ranking among friends,
 * and what a finished run has brought. Titles are looked up by score in the title file, while the
 * player's own best score and rank are in the record that StandInMap::Castle gives. The ranking is
 * built anew for each request from the file's friends and the player, and his place is written
 * back to that record. Honour compares a run with the friends' file alone.
 */
#include "standin/answers/Castle.h"
#include "model/map/Map.h"
#include "model/player/User.h"
#include "model/ranking/ScoreAttack.h"
#include "model/ranking/ScoreAttackRankingUser.h"
#include "model/ranking/ScoreAttackTop.h"
#include "model/social/Friend.h"
#include "standin/StandIn.h"
#include "standin/answers/Map.h"
#include "standin/answers/Player.h"

// The week of the score attack, in which the player's best score takes its place among those that the files give.
namespace Orbwell {

// The last title within reach wins, so the file must list them by rising score. With titles at
// 100, 500 and 1000, a score of 700 first finds 100, then 500, and keeps that. Below the first
// one, or without a file, the result is null.
static Shared<Net::ScoreAttackTitle> TitleFor(int score) {
    Net::ScoreAttackTitleResponse all;
    StandIn::I().ReadFile("/api/score-attack/title", all);
    Shared<Net::ScoreAttackTitle> earned;
    for (std::size_t i = 0; i < all.Titles.size(); ++i)
        if (all.Titles[i].RequiredScore <= score) earned = all.Titles.Share(i);
    return earned;
}

std::string StandInCastle::TitleNameFor(int highScore) {
    const auto title = TitleFor(highScore);
    return title ? title->Name : "";
}

static void GiveTop(const Net::ScoreAttackTopRequest&, Net::ScoreAttackTopResponse& response) {
    response.HighScore = StandInMap::Castle().HighScore;
    response.ScoreAttackTitle = TitleFor(response.HighScore);
}

static void GiveRanking(const Net::ScoreAttackWeekRequest&, Net::ScoreAttackFriendRankingResponse& response) {
    // A copy, since the response's own list is emptied and filled again below.
    std::vector<Net::ScoreAttackRankingUser> entries(response.RankingUsers.begin(), response.RankingUsers.end());
    const Net::User& user = *ThePlayer().User;
    // A best score of 0 means that he has no place yet. He is left out, and his stored rank stays
    // as it was.
    if (const int best = StandInMap::Castle().HighScore) {
        const auto self =
            std::make_shared<Net::Friend>(Net::Friend{.UserId = user.Id, .Name = user.Name, .CharaId = user.CharaId});
        entries.push_back({.User = self, .Score = best, .CharaId = user.CharaId});
    }
    // The sort doesn't keep the order of equal scores, so which of two equals comes first is open.
    std::ranges::sort(entries, std::greater(), &Net::ScoreAttackRankingUser::Score);

    response.RankingUsers = nullptr;
    for (Net::ScoreAttackRankingUser& entry : entries) {
        // The rank is the place in the list, counted from 1. Equal scores don't share one: 900,
        // 700 and 700 become 1, 2 and 3.
        entry.Rank = int(response.RankingUsers.size()) + 1;
        entry.User->ScoreAttackTitle = TitleFor(entry.Score);
        if (entry.User->UserId == user.Id) StandInMap::Castle().Rank = entry.Rank;
        response.RankingUsers.Add(entry);
    }
}

void StandInCastle::Honour(Net::ScoreAttackResult& outcome) {
    outcome.PrevScoreAttackTitle = TitleFor(outcome.PrevHighScore);
    // The better of the two scores counts, so a poor run never costs a title.
    outcome.ScoreAttackTitle = TitleFor(std::max(outcome.Score, outcome.PrevHighScore));

    Net::ScoreAttackFriendRankingResponse friends;
    StandIn::I().ReadFile("/api/score-attack/friend-ranking", friends);
    // Friends with the same score count as ahead, so drawing level overtakes nobody. With friends
    // at 900, 700 and 500, a score of 700 ranks third and 800 second.
    const auto rankOf = [&](int score) {
        return 1 + int(std::ranges::count_if(friends.RankingUsers, [=](auto& other) { return other.Score >= score; }));
    };
    const int before = rankOf(outcome.PrevHighScore), now = rankOf(outcome.Score);
    // Without a better place Ranking stays as it came.
    if (now >= before) return;
    // The best friend overtaken now stands right behind the player. With the friends above, going
    // from 600 to 800 moves him from 3 to 2, and index 1 is the one with 700. The index is in
    // range, because now is less than before, which is at most the number of friends plus one.
    const Net::ScoreAttackRankingUser& overtaken = friends.RankingUsers[now - 1];  // the file has the best first
    outcome.Ranking = std::make_shared<Net::ScoreAttackResultRanking>(
        Net::ScoreAttackResultRanking{.PrevUserRanking = before,
                                      .FriendRanking = now,
                                      .FriendCharaId = overtaken.CharaId,
                                      .FriendHighScore = overtaken.Score,
                                      .FriendName = overtaken.User->Name});
}

static const StandIn::Scripts CASTLE_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::ScoreAttackTopApi>(&GiveTop);
    standIn.On<Net::ScoreAttackFriendRankingApi>(&GiveRanking);
});

}
