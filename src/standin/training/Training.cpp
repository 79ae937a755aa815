/*
 * Runs a campaign that comes round by term: the player lends one pomm to his friends for two
 * minutes, fetches it with the experience it has gained, and may play a few times a day with a
 * friend's pomm. All of it works on the one kept Training record, while friend points go straight
 * into the roster's entries. PassTraining renews the campaign and the day as time goes on.
 * BeginPlay notes the friend of a play and EndPlay forgets him again, so Partner has an answer
 * only between the two.
 */
#include "standin/training/Training.h"
#include "model/banner/MiniBanner.h"
#include "model/map/AttractionTop.h"
#include "model/map/Map.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "model/ranking/ScoreAttack.h"
#include "model/ranking/ScoreAttackTop.h"
#include "model/social/Friend.h"
#include "model/social/FriendRequest.h"
#include "model/stage/AttractionUserCharaExp.h"
#include "standin/StandIn.h"
#include "standin/hub/NewsPage.h"
#include "standin/map/Map.h"
#include "standin/scoreattack/Castle.h"
#include "standin/world/Kept.h"
#include "standin/world/Player.h"
#include "standin/world/Roster.h"
#include "standin/world/Terms.h"

namespace Orbwell {

constexpr int DAYS_OF_LENDING = 9;
constexpr int DAYS_TO_COME_HOME = 3;  // after the campaign
// The 9 days of lending and the 3 to come home fill these 12, so a change to one of them calls for
// a change to another.
static const Term TRAINING_TERM{.name = "training", .days = 12};
constexpr int PLAYS_A_DAY = 3;
constexpr int SECONDS_AWAY = 120;
// A pomm that stays away for the full 120 seconds gets 120 / 25 = 4 plays; the 20 seconds left
// over bring nothing.
constexpr int SECONDS_FOR_A_PLAY = 25;
constexpr int SECONDS_TO_REST = 60;
constexpr int EXP_OF_A_PLAY = 150;
constexpr int POINTS_OF_A_PLAY = 5;
constexpr int SKILL_LEVEL = 3;
constexpr int FRIENDS_TO_OFFER = 3;

SERIALIZER(Training, CampaignId, EndAt, PlaysLeft, NextDay, CharaId, ReturnAt, Resting, Histories, FriendInPlay,
           HasOffered)

Training& Training::I() { return StandIn::I().Kept<Training>("training"); }

// Worked out from the clock alone, so nothing has to be stored while the pomm is away. With 50
// seconds left, 70 have passed, and 70 / 25 gives 2 plays. The clamp holds the count at 4 however
// late the player comes.
int Training::PlaysWithOurs() const {
    const double left = std::clamp((ReturnAt - DateTime::Now()).TotalSeconds(), 0.0, double(SECONDS_AWAY));
    return CharaId && !Roster::I().Friends().empty() ? int(SECONDS_AWAY - left) / SECONDS_FOR_A_PLAY : 0;
}

// ---- The campaign

// Once, to a player without friends: nobody could play with his pomms.
static void OfferFriends(Net::FriendCharaTrainingTopResponse& response) {
    Training& now = Training::I();
    // The list is asked first, so the flag is raised only for a player without friends. The caller
    // must have filled FriendList before this.
    if (!response.FriendList.empty() || std::exchange(now.HasOffered, true)) return;
    response.FriendRequestAutoSend = std::make_shared<Net::FriendRequestAutoSend>();
    response.FriendRequestAutoSend->IsShow = true;
    response.FriendRequestAutoSend->SendCount = FRIENDS_TO_OFFER;
    response.FriendRequestAutoSend->ImageAssetPath = "friend_offer";
}

static Shared<Net::FriendCharaTraining> CampaignOf(const Training& now) {
    const auto campaign = std::make_shared<Net::FriendCharaTraining>();
    campaign->CampaignId = now.CampaignId;
    campaign->EndAt = now.EndAt;
    campaign->AccessEndAt = now.EndAt.AddDays(DAYS_TO_COME_HOME);
    campaign->NewsUrl = "/web/campaign/training";
    return campaign;
}

// Once this is false, TakeCharaBack no longer waits for ReturnAt.
static bool IsRunning(const Training& now) { return DateTime::UtcNow() < now.EndAt.ToUtc(); }

// Somebody has come back, or can be sent.
static bool HasNews(const Training& now) {
    // While one is away only its ReturnAt counts, even when the campaign is over by then. With
    // none away, there must be both time left and a friend to send it to.
    return now.CharaId ? now.ReturnAt <= DateTime::Now() : IsRunning(now) && !Roster::I().Friends().empty();
}

static const NewsPart TRAINING_NEWS("training", [] { return IsRunning(Training::I()); });

// While none of the player's pomms is away: also when one has come back and waits for him.
static void InviteOverTheMap(const Net::AttractionTopRequest&, Net::AttractionTopResponse& response) {
    const Training& now = Training::I();
    // HasNews alone would not do, as it stays true for a returned pomm after the campaign has
    // ended.
    if (!HasNews(now) || !StandInMap::Castle().CanPlay || !StandInCastle::IsOpen() || !IsRunning(now)) return;
    response.MiniBannerLeft = std::make_shared<Net::MiniBanner>();
    response.MiniBannerLeft->FriendCharaTraining = CampaignOf(now);
    response.MiniBannerLeft->AssetName = "mini_banner_training";
    response.MiniBannerLeft->ExpireAt = now.EndAt;
}

static void GiveTrainingTop(const Net::FriendCharaTrainingTopRequest&, Net::FriendCharaTrainingTopResponse& response) {
    const Training& now = Training::I();
    response.CampaignInfo = CampaignOf(now);
    response.CanPlayCount = now.PlaysLeft;
    response.CharaId = now.CharaId;
    response.ReturnAt = now.ReturnAt;
    response.NeedTimeSecond = SECONDS_AWAY;
    response.Count = now.PlaysWithOurs();
    response.UserCharaIntervals = now.Resting;
    response.NeedNotification = HasNews(now);
    for (const OtherPlayer& other : Roster::I().Players)
        if (other.IsFriend()) response.FriendList.Add({.Friend = other.Who, .SkillLevel = SKILL_LEVEL});
    OfferFriends(response);
}

static void LendChara(const Net::FriendCharaTrainingSetCharaRequest& request,
                      Net::FriendCharaTrainingSetCharaResponse& response) {
    Training& now = Training::I();
    // One at a time: CharaId is both the mark that somebody is away and the pomm's id, with 0 for
    // nobody.
    if (now.CharaId || !ThePlayer().Owned(request.CharaId)) throw StandIn::Refusal{.message = "现在不能派它去"};
    if (Roster::I().Friends().empty()) throw StandIn::Refusal{.message = "还没有好友，\n先去结识新朋友吧"};
    now.CharaId = request.CharaId;
    // The clock is read once, so the record and the answer hold the same moment.
    response.ReturnAt = now.ReturnAt = DateTime::Now().AddSeconds(SECONDS_AWAY);
}

// Keeps one entry for each friend, found by UserId: the first play adds it with 1, and later ones
// only count it up.
static void CountPlay(const Shared<Net::Friend>& player) {
    Training& now = Training::I();
    for (Net::FriendCharaTrainingHistory& entry : now.Histories)
        if (entry.Friend->UserId == player->UserId) return void(++entry.Count);
    now.Histories.Add({.Friend = player, .Count = 1});
}

// Nobody stays away longer than the campaign. The friends take turns.
static void TakeCharaBack(const Net::FriendCharaTrainingReturnCharaRequest& request,
                          Net::FriendCharaTrainingReturnCharaResponse& response) {
    Training& now = Training::I();
    Net::UserChara* const chara = ThePlayer().Owned(now.CharaId);
    const bool isAway = IsRunning(now) && now.ReturnAt > DateTime::Now();
    // Force skips the wait, and then only the time that has passed counts: fetched after 60
    // seconds, the pomm brings 2 plays.
    if (!chara || (!request.Force && isAway)) throw StandIn::Refusal{.message = "它还没有回来"};
    for (int i = 0; i < now.PlaysWithOurs(); ++i) {
        const Shared<Net::Friend> other = Roster::I().InTurn(i);
        // Each friend's earlier points are told once, in the first round. With 3 friends and 4
        // plays, i = 3 adds points but no further entry. They must be read before the line that
        // raises them.
        if (i < int(Roster::I().Friends().size()))
            response.FriendPointList.Add({.Friend = other, .BeforeFriendPoint = other->FriendPoint});
        other->FriendPoint += POINTS_OF_A_PLAY;
        CountPlay(other);
    }
    // CharaId must still be set here, as PlaysWithOurs gives 0 without it. Four plays make 600.
    // The copy for the answer is taken afterwards, so that it includes this.
    response.Exp = Player::GiveExperience(*chara, EXP_OF_A_PLAY * now.PlaysWithOurs()).GetExp;
    response.UserChara = std::make_shared<Net::UserChara>(*chara);
    response.UserCharaInterval = std::make_shared<Net::UserCharaInterval>();
    response.UserCharaInterval->UserCharaId = chara->Id;
    response.UserCharaInterval->RefleshAt = DateTime::Now().AddSeconds(SECONDS_TO_REST);
    now.Resting.Add(*response.UserCharaInterval);
    // HasNews below relies on this: with nobody away, it tells whether the next one can be sent.
    now.CharaId = 0;
    response.NeedNotification = HasNews(now);
}

// ---- The next day, and the next campaign. Who is still away then can be fetched in that, and a play goes on

static void PassTraining() {
    Training& now = Training::I();
    if (TRAINING_TERM.Passed()) {
        // BeginAnew gets this very record to start over, so what must outlast the campaign is
        // copied out first.
        const Training before = now;
        BeginAnew(now, "training");
        now.CharaId = before.CharaId;
        now.ReturnAt = before.ReturnAt;
        now.FriendInPlay = before.FriendInPlay;
    }
    // Derived again on each run from the beginning of the term, so it moves along with a new term
    // by itself.
    now.EndAt = TRAINING_TERM.BeganAt().AddDays(DAYS_OF_LENDING);
    // Plays left over from the day before don't add up: the count is set to 3, not raised by 3.
    if (BeginsDay(now.NextDay)) now.PlaysLeft = PLAYS_A_DAY;
}

// ---- A play

void Training::RequirePlay() const {
    if (PlaysLeft < 1) throw StandIn::Refusal{.message = "今天的特训次数已经用完了"};
}

// RequirePlay throws before anything is changed, so a refused play costs nothing.
void Training::BeginPlay(int friendUserId) {
    RequirePlay();
    --PlaysLeft;
    FriendInPlay = friendUserId;
}

// Also null when the friend of the play is no longer on the roster.
Shared<Net::Friend> Training::Partner() const {
    const OtherPlayer* const other = Roster::I().Find(FriendInPlay);
    return other ? other->Who : nullptr;
}

Shared<Net::FriendCharaTrainingResult> Training::EndPlay() {
    // Cleared as it is read, so one play can't be rewarded twice. That holds even if the friend is
    // gone from the roster and there is no result.
    const OtherPlayer* const other = Roster::I().Find(std::exchange(FriendInPlay, 0));
    if (!other) return nullptr;
    // The pomm that learns here is the one that leads for the player, not one he has lent. He has
    // to own it, as the pointer is followed at once.
    Net::UserChara& own = *ThePlayer().Owned(ThePlayer().User->CharaId);
    const auto result = std::make_shared<Net::FriendCharaTrainingResult>();
    result->AssetName = "friendcharatraining/result_default";
    result->PrevFriendPoint = other->Who->FriendPoint;
    // Raises the roster's own entry through the shared pointer, which is why the points before
    // were noted first.
    other->Who->FriendPoint += POINTS_OF_A_PLAY;
    result->CharaExp = std::make_shared<Net::AttractionUserCharaExp>(Player::GiveExperience(own, EXP_OF_A_PLAY));
    result->FriendCharaExp = std::make_shared<Net::AttractionUserCharaExp>();
    result->FriendCharaExp->Friend = other->Who;
    result->UserChara = std::make_shared<Net::UserChara>(own);
    return result;
}

static const StandIn::Scripts TRAINING_SCRIPTS([](StandIn& standIn) {
    standIn.OnTime(&PassTraining);
    standIn.On<Net::FriendCharaTrainingTopApi>(&GiveTrainingTop);
    standIn.On<Net::FriendCharaTrainingSetCharaApi>(&LendChara);
    standIn.On<Net::FriendCharaTrainingReturnCharaApi>(&TakeCharaBack);
    standIn.On<Net::FriendCharaTrainingHistoryApi>(
        [](const auto&, auto& response) { response.LendCharaHistories = Training::I().Histories; });
    standIn.Also<Net::AttractionTopApi>(&InviteOverTheMap);
    standIn.Also<Net::ScoreAttackTopApi>([](const auto&, auto& response) {
        response.FriendCharaTrainingInfo = std::make_shared<Net::FriendCharaTrainingInfo>();
        response.FriendCharaTrainingInfo->IsAccessable = true;
        response.FriendCharaTrainingInfo->NeedNotification = HasNews(Training::I());
    });
});

}
