/*
 * Plays the part of the other players: they log in, answer the player's requests, ask him
 * themselves and hold up a code to his camera. A player's Relation in the Roster says how he
 * stands to the user, and the handlers and the timed functions move it. FriendNews keeps what must
 * outlast such a move: partings, refusals and the time of the next request. Handlers look a player
 * up through Known, which refuses unknown ids, or through Welcome, which also refuses one who has
 * just left.
 */
#include "core/BuildSettings.h"
#include "core/util/Utility.h"
#include "engine/content/Assets.h"
#include "engine/draw/Texture.h"
#include "model/account/UserProfile.h"
#include "model/player/Badge.h"
#include "model/player/Item.h"
#include "model/social/BestFriend.h"
#include "model/social/FriendList.h"
#include "model/social/FriendRequest.h"
#include "model/social/TicketRequest.h"
#include "model/town/StreetTop.h"
#include "platform/native/NativeReceiver.h"
#include "standin/StandIn.h"
#include "standin/inbox/Presents.h"
#include "standin/phone/Phone.h"
#include "standin/phone/Pushes.h"
#include "standin/world/Kept.h"
#include "standin/world/Newcomer.h"
#include "standin/world/Roster.h"

// The player's friends, and how he wins others. Some whom he asks say yes after a while.
namespace Orbwell {

using namespace Net;

constexpr double SECONDS_TO_ACCEPT = 60;
constexpr double SECONDS_TO_NEXT_REQUEST = 300;
constexpr double CODE_SECONDS = 60;
constexpr float SECONDS_TO_ANSWER = 1.5f;
constexpr double SECONDS_TO_HOLD = 20;
constexpr double HOURS_APART = 24;                   // as the game tells who leaves a friend
constexpr const char* STRANGERS_CODE = "meet30017";  // of somebody whom the player can meet at any time
constexpr int STRANGER = 30017;
constexpr int STRANGERS_TO_OFFER = 3;
constexpr int LEVEL_OF_DAILY_PLAYERS = 16;
constexpr int DAYS_BETWEEN_VISITS = 3;  // of all others

// ---- What the others do by themselves

struct Parting : Model<Parting> {
    int UserId = 0;
    DateTime Until;  // they can't be friends again before
};
SERIALIZER(Parting, UserId, Until)

struct FriendNews : Model<FriendNews> {
    static FriendNews& I() { return StandIn::I().Kept<FriendNews>("friend_news"); }
    bool HasOffered = false;  // several strangers at once
    DateTime NextRequestAt;   // from a stranger, some time after the player has answered one
    // Entries stay after their date has passed, because SaysYes looks for anyone who has ever
    // left. Whoever asks about the present has to compare Until, as HasJustLeft does.
    List<Parting> Partings;
    List<int> Refused;  // they don't ask again
};
SERIALIZER(FriendNews, HasOffered, NextRequestAt, Partings, Refused)

// Each at his own hour.
static void LetOthersLogIn() {
    for (OtherPlayer& player : Roster::I().Players) {
        DateTime& last = player.Who->LastLoginAt;
        const int days = player.Who->CharaLevel >= LEVEL_OF_DAILY_PLAYERS ? 1 : DAYS_BETWEEN_VISITS;
        // Counts whole visits only, which keeps each player's hour. With 3 days between visits and
        // 7.5 days gone, that's 2 visits: the login moves on by 6 days and lies 1.5 days back.
        const double visits = std::floor((DateTime::UtcNow() - last.ToUtc()).TotalDays() / days);
        // The number is negative for a login that lies ahead, and the date then moves back: half a
        // day ahead at one visit a day gives -1, so it ends up half a day ago.
        if (visits != 0) last = last.AddDays(visits * days);
    }
}

static bool HasJustLeft(int userId) {
    return std::ranges::any_of(FriendNews::I().Partings, [=](const Parting& parting) {
        return parting.UserId == userId && parting.Until.ToUtc() > DateTime::UtcNow();
    });
}

static List<Friend> Strangers() {
    List<Friend> strangers = Roster::I().Those(Relation::Stranger);
    strangers.RemoveIf([](const Friend& who) { return HasJustLeft(who.UserId); });
    return strangers;
}

// Each second one, and whoever has been a friend or has asked to be one: parting and refusing can be undone.
static bool SaysYes(const Friend& who) {
    const FriendNews& past = FriendNews::I();
    // By id alone, 1002 agrees and 1003 doesn't, unless he is found in one of the two lists.
    return who.UserId % 2 == 0 || std::ranges::count(past.Partings, who.UserId, &Parting::UserId) > 0 ||
           std::ranges::count(past.Refused, who.UserId) > 0;
}

static void LetOthersAnswer() {
    // AskToBeFriend sets AskedAt together with the relation, so a request without a time didn't
    // come from there and stays open. So does one to a player who doesn't say yes, until it's
    // cancelled.
    for (OtherPlayer& player : Roster::I().Players)
        if (player.Relation == Relation::WeAsk && player.AskedAt != DateTime() && SaysYes(*player.Who) &&
            player.AskedAt.AddSeconds(SECONDS_TO_ACCEPT) < DateTime::Now()) {
            player.Befriend();
            SendPush(PushTopic::NewFriend);
        }
}

static void LetStrangerAsk() {
    // The next time isn't set here but by ExpectNextRequest, when the player accepts or refuses
    // somebody. So a request that he leaves alone brings no further ones.
    if (!TakeDue(FriendNews::I().NextRequestAt)) return;
    for (const Friend& who : Strangers()) {
        if (std::ranges::count(FriendNews::I().Refused, who.UserId)) continue;
        // The relation belongs to the Roster's player and not to the Friend in this list, so he is
        // looked up again. The return ends the loop: one stranger asks at a time.
        Roster::I().Find(who.UserId)->Relation = Relation::AsksUs;
        return SendPush(PushTopic::FriendRequest);
    }
}

static void ExpectNextRequest() {
    FriendNews::I().NextRequestAt = DateTime::UtcNow().AddSeconds(SECONDS_TO_NEXT_REQUEST);
}

// ---- Who there is

static OtherPlayer& Known(int userId) {
    OtherPlayer* const player = Roster::I().Find(userId);
    if (!player) throw StandIn::Refusal{.message = "找不到这位玩家"};
    return *player;
}

// Who may become a friend now.
static OtherPlayer& Welcome(int userId) {
    if (HasJustLeft(userId)) throw StandIn::Refusal{.message = "24小时内不能再次成为好友"};
    return Known(userId);
}

static void ListFriends(const FriendListRequest&, FriendListResponse& response) {
    response.Friends = Roster::I().Friends();
}

// The tickets that he has sent come all the same.
static void EndFriendship(const FriendDeleteRequest& request, FriendDeleteResponse&) {
    OtherPlayer& leaving = Known(request.ToUserId);
    // All accepted requests go into one present: three of them make an Amount of 3, none makes no
    // present.
    if (const auto sent = leaving.Who->AcceptedTicketRequests.size())
        Presents::I().Send({.Type = ItemType::Ticket, .Amount = int(sent), .Name = "门票"}, "好友送的门票");
    leaving.Forget();
    // For 24 hours this keeps him out of Strangers and makes Welcome refuse him. After that,
    // SaysYes has him agree to a new request whatever his id.
    FriendNews::I().Partings.Add({.UserId = request.ToUserId, .Until = DateTime::UtcNow().AddHours(HOURS_APART)});
}

static void FindByName(const FriendSearchRequest& request, FriendSearchResponse& response) {
    // A part of the name is enough, but upper and lower case must match. Friends are left out.
    for (const OtherPlayer& player : Roster::I().Players)
        if (!player.IsFriend() && player.Who->Name.find(request.Name.value_or("")) != std::string::npos)
            response.Friends.Add(player.Who);
}

// ---- Requests

// Two who ask each other are friends at once.
static void AskToBeFriend(const FriendRequestSendRequest& request, FriendRequestSendResponse&) {
    OtherPlayer& player = Welcome(request.ToUserId);
    if (player.Relation == Relation::AsksUs) {
        player.Befriend();
        return SendPush(PushTopic::NewFriend);
    }
    // A friend, or somebody who has been asked already, stays as he is. Asking twice therefore
    // doesn't set AskedAt anew and prolong the wait.
    if (player.Relation != Relation::Stranger) return;
    player.Relation = Relation::WeAsk;
    player.AskedAt = DateTime::Now();
}

static void AcceptFriend(const FriendRequestAcceptRequest& request, FriendRequestAcceptResponse& response) {
    OtherPlayer& player = Known(request.FromUserId);
    player.Befriend();
    response.Friend = player.Who;
    ExpectNextRequest();
}

static void RefuseFriend(const FriendRequestRejectRequest& request, FriendRequestRejectResponse&) {
    Known(request.FromUserId).Forget();
    // LetStrangerAsk passes him over from now on, but SaysYes has him agree if the player asks him
    // later.
    FriendNews::I().Refused.Add(request.FromUserId);
    ExpectNextRequest();
}

// ---- Several at once: offered in the town, once, to who has answered all that asked him

static void OfferStrangers(const StreetTopRequest&, StreetTopResponse& response) {
    // Three at most, fewer if there aren't as many strangers, and with 0 there is no offer.
    const int count = std::min(int(Strangers().size()), STRANGERS_TO_OFFER);
    if (!count || !Roster::I().Those(Relation::AsksUs).empty()) return;
    // Comes after the other tests because it marks the offer as made: a visit at which nothing
    // could be offered doesn't use it up.
    if (std::exchange(FriendNews::I().HasOffered, true)) return;
    response.FriendRequestAutoSend = std::make_shared<FriendRequestAutoSend>();
    response.FriendRequestAutoSend->IsShow = true;
    response.FriendRequestAutoSend->ImageAssetPath = "friend_offer";
    response.FriendRequestAutoSend->SendCount = count;
    response.FriendRequestAutoSend->DescriptionText = "向{0}位玩家发送好友申请吧";
}

// ---- Codes: ours, for somebody else's camera, and that of a player who is near

struct FriendCode : Model<FriendCode> {
    static FriendCode& I() { return StandIn::I().Kept<FriendCode>("friend_code"); }
    std::string Own;
    DateTime ExpiresAt;
};
SERIALIZER(FriendCode, Own, ExpiresAt)

// Who is near has read the player's code, and holds up his in return.
static Routine HoldUpCode() {
    // As a coroutine this waits without holding up the answer to the request that started it.
    co_await Seconds(SECONDS_TO_ANSWER);
    if (const auto drawn = Assets::I().Find<Sprite>("camera_code"))
        Phone::I().ShowToCamera(false, drawn->texture->Read(), SECONDS_TO_HOLD);
}

static void ExpireFriendCode(const BestFriendExpireCodeRequest&, BestFriendExpireCodeResponse&) {
    FriendCode::I() = {};
    const auto phone = NativeReceiver::I();
    // Asks what Welcome would ask, so that he doesn't hold up a code that would then be refused.
    // To a best friend he has nothing more to show.
    if (phone && !Known(STRANGER).Who->IsBestFriend && !HasJustLeft(STRANGER)) phone->StartRoutine(HoldUpCode());
}

static void ShowFriendCode(const BestFriendGenerateUrlRequest&, BestFriendGenerateUrlResponse& response) {
    FriendCode& code = FriendCode::I();
    // Each request replaces the code before it with a new one of at most 12 characters.
    code.Own = Utility::GenerateRandomString().substr(0, 12);
    code.ExpiresAt = response.ExpiresAt = DateTime::Now().AddSeconds(CODE_SECONDS);
    response.Url = fmt::format("https://{}/r/ow/bf?code={}", BuildSettings::I().Get("friends.validHost"), code.Own);
}

static OtherPlayer& OwnerOf(const std::optional<std::string>& code) {
    // An empty optional is unequal to any string, so a missing code is refused just like a wrong
    // one.
    if (code != STRANGERS_CODE) throw StandIn::Refusal{.message = "这个二维码已失效"};
    return Welcome(STRANGER);
}

static void MeetInPerson(const BestFriendRegisterRequest& request, BestFriendRegisterResponse& response) {
    OtherPlayer& player = OwnerOf(request.Code);
    // Somebody who is a friend already skips this step and is only raised to best friend.
    if (!player.IsFriend()) player.Befriend();
    player.Who->IsBestFriend = true;
    response.Friend = player.Who;
    Phone::I().ShowToCamera(false, {}, 0);  // he puts his own away
}

static void TellOwnerOfCode(const FriendRequestConfirmByCodeRequest& request,
                            FriendRequestConfirmByCodeResponse& response) {
    // Only tells who he is. The friendship itself begins with the request to register by code.
    const Friend& who = *OwnerOf(request.Code).Who;
    response.TargetUserId = who.UserId;
    response.Profile = std::make_shared<UserProfile>();
    response.Profile->Name = who.Name;
    response.Profile->Introduction = who.Introduction;
    response.Profile->CharaId = who.CharaId;
    response.Profile->CharaLevel = who.CharaLevel;
}

static const StandIn::Scripts FRIENDS_SCRIPTS([](StandIn& standIn) {
    // A newcomer hasn't asked anybody yet, so open requests of his are withdrawn. Those that
    // others have sent him stay.
    ForNewcomers(standIn, [] {
        for (OtherPlayer& player : Roster::I().Players)
            if (player.Relation == Relation::WeAsk) player.Forget();
    });
    standIn.OnTime(&LetOthersLogIn);
    standIn.OnTime(&LetOthersAnswer);
    standIn.OnTime(&LetStrangerAsk);
    standIn.On<FriendListApi>(&ListFriends);
    standIn.On<FriendDeleteApi>(&EndFriendship);
    standIn.On<FriendSearchApi>(&FindByName);
    standIn.On<FriendRecommendApi>([](const auto&, auto& response) { response.Friends = Strangers(); });

    standIn.On<FriendRequestReceivedApi>(
        [](const auto&, auto& response) { response.Friends = Roster::I().Those(Relation::AsksUs); });
    standIn.On<FriendRequestSentApi>(
        [](const auto&, auto& response) { response.Friends = Roster::I().Those(Relation::WeAsk); });
    standIn.On<FriendRequestSendApi>(&AskToBeFriend);
    standIn.On<FriendRequestAcceptApi>(&AcceptFriend);
    standIn.On<FriendRequestRejectApi>(&RefuseFriend);
    // Unlike a refusal, this leaves no entry in FriendNews, so the player may still ask by himself
    // later.
    standIn.On<FriendRequestCancelApi>([](const auto& request, auto&) { Known(request.ToUserId).Forget(); });

    standIn.Also<StreetTopApi>(&OfferStrangers);

    standIn.On<BestFriendGenerateUrlApi>(&ShowFriendCode);
    standIn.On<BestFriendExpireCodeApi>(&ExpireFriendCode);
    standIn.On<BestFriendRegisterApi>(&MeetInPerson);
    standIn.On<FriendRequestConfirmByCodeApi>(&TellOwnerOfCode);
    // The code is checked as in MeetInPerson, but this makes him a friend and not a best friend.
    standIn.On<FriendRequestRegisterByCodeApi>([](const auto& request, auto&) { OwnerOf(request.Code).Befriend(); });

    // Counted from the Roster each time, so no handler has to keep the badge up to date.
    standIn.OnCount([](Badge& badge) { badge.FriendRequestCount = int(Roster::I().Those(Relation::AsksUs).size()); });
});

}
