/*
 * Runs the visits between the player's street and those of his friends. Guests wait in a queue,
 * stay in Here until their time is over or they are served, and then go home, which starts the
 * wait for the next one. His own pomms are away in Outings until WelcomeBack ends their trip. Both
 * ways end alike: experience with friend bonuses goes through Teach, the friend gains points, and
 * parade points are added.
 */
#include "model/banner/MiniBanner.h"
#include "model/chara/CharaQuest.h"
#include "model/chara/CharaQuestFinishOrder.h"
#include "model/chara/CharaTop.h"
#include "model/friendmessage/UserFriendMessageSubmit.h"
#include "model/player/Badge.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "model/social/Friend.h"
#include "model/social/FriendList.h"
#include "model/town/ResponseCharaQuest.h"
#include "model/town/StreetTop.h"
#include "model/town/UserSpecialParadeTicket.h"
#include "standin/StandIn.h"
#include "standin/chara/Outings.h"
#include "standin/friendmessage/Messages.h"
#include "standin/phone/Pushes.h"
#include "standin/town/Shopping.h"
#include "standin/town/StreetLessons.h"
#include "standin/world/Changes.h"
#include "standin/world/Kept.h"
#include "standin/world/Player.h"
#include "standin/world/Roster.h"

// Friends' pomms come to the player's street, and his own come back from theirs.
namespace Orbwell {

using namespace Net;

constexpr std::size_t MOST_GUESTS = 3;
constexpr double SECONDS_TO_NEXT_GUEST = 180;
constexpr int EXP_OF_A_TRIP = 120;
constexpr int BEST_FRIEND_PERCENT = 20, MOST_POINT_PERCENT = 50;
constexpr int MORE_FRIEND_POINTS = 10;
constexpr int PARADE_POINTS = 8;

struct Stay : Net::Model<Stay> {
    // Holds the friend and the wish; its ExpireSec is the full length of the stay, while Until is
    // when it ends.
    Shared<ResponseCharaQuest> Quest;
    DateTime Until;
};

struct Visits : Net::Model<Visits> {
    List<ResponseCharaQuest> Guests;    // what they wish for, in turn, and for how long they stay
    List<RequestCharaQuest> Returning;  // who is on his way home when the player first comes to the town
    List<Stay> Here;
    int Turn = 0;                 // of those whom the file doesn't name
    DateTime NextAt;              // some time after one has left
    bool IsNextExpected = false;  // he has been announced
};
SERIALIZER(Stay, Quest, Until)
SERIALIZER(Visits, Guests, Returning, Here, Turn, NextAt, IsNextExpected)

static Visits& TheVisits() { return StandIn::I().Kept<Visits>("visits"); }

// Gives the roster's own entry, not a copy, so that friend points added by the callers last.
static Friend& FriendOf(int userId) {
    OtherPlayer* const player = Roster::I().Find(userId);
    if (!player) throw StandIn::Refusal{.message = "找不到这位好友"};
    return *player->Who;
}

// ---- Who is here

static void LetLeave(auto isLeaving) {
    Visits& visits = TheVisits();
    const std::size_t before = visits.Here.size();
    visits.Here.RemoveIf(isLeaving);
    // Only a real departure starts the wait. SendGuestsHome runs again and again, and without the
    // comparison it would keep putting off the next guest.
    if (visits.Here.size() < before) visits.NextAt = DateTime::UtcNow().AddSeconds(SECONDS_TO_NEXT_GUEST);
}

// Whose time is over, or whose owner is no friend any more.
static void SendGuestsHome() {
    LetLeave([](const Stay& visit) {
        return SecondsUntil(visit.Until) == 0 || !Roster::I().IsFriend(visit.Quest->FriendUserId);
    });
}

// A friend can have one guest here at a time, which lets ServeGuest find the visit by the friend
// alone.
static bool CanCome(int friendId) {
    const auto isHis = [=](const Stay& visit) { return visit.Quest->FriendUserId == friendId; };
    return Roster::I().IsFriend(friendId) && std::ranges::none_of(TheVisits().Here, isHis);
}

static bool CanAnybodyCome() {
    return TheVisits().Here.size() < MOST_GUESTS &&
           std::ranges::any_of(Roster::I().Friends(), &CanCome, &Friend::UserId);
}

static void AnnounceNextGuest() {
    // The time is asked for last, so it is left alone while the street is full or no friend is
    // free.
    if (!CanAnybodyCome() || !TakeDue(TheVisits().NextAt)) return;
    TheVisits().IsNextExpected = true;
    SendPush(PushTopic::GuestInTown);
}

// The first ones are those of the file. After that any friend may have their wishes.
static void LetNextGuestCome() {
    Visits& visits = TheVisits();
    visits.IsNextExpected = false;
    // Also makes sure that the loop below has somebody to find.
    if (!CanAnybodyCome()) return;
    const auto next = std::make_shared<ResponseCharaQuest>(visits.Guests[0]);
    // The address is taken before the removal begins, so that just the first entry goes, even if
    // others are equal to it.
    visits.Guests.RemoveIf([first = &visits.Guests[0]](const auto& guest) { return &guest == first; });
    // A named friend who can't come, or an entry without a name, is replaced by the next friend in
    // turn. Turn is kept, so the next search goes on from there; the wish itself stays the same.
    while (!CanCome(next->FriendUserId)) {
        const auto who = Roster::I().InTurn(visits.Turn++);
        next->FriendUserId = who->UserId;
        next->CharaId = who->CharaId;
        next->CharaCrown = who->CharaCrown;
    }
    // The same wish comes round again, so each visit gets an id of its own.
    next->QuestId = int(ThePlayer().NewId());
    visits.Here.Add(Stay{.Quest = next, .Until = DateTime::UtcNow().AddSeconds(next->ExpireSec)});
    // The entry goes to the end of the queue as a copy. Its friend is then cleared there, while
    // the guest in Here keeps his, so that next time the wish can come with somebody else.
    visits.Guests.Add(*next);
    visits.Guests[visits.Guests.size() - 1].FriendUserId = 0;
    FriendMessages::I().LetBring(next->FriendUserId);
}

// The answers for the street and for a look at its guests have these in common.
template<class Response>
static void TellGuests(Response& response) {
    for (const Stay& visit : TheVisits().Here) {
        // A copy, because ExpireSec becomes what is left of the stay: 200 seconds into one of 600,
        // the answer says 400.
        ResponseCharaQuest quest = *visit.Quest;
        quest.ExpireSec = SecondsUntil(visit.Until);
        response.ResponseCharaQuests.Add(quest);
        response.OrderedFriends.Add(FriendOf(quest.FriendUserId));
        if (const auto message = FriendMessages::I().BroughtFrom(quest.FriendUserId))
            response.AcceptableUserFriendMessages.Add(*message);
    }
}

// Only those who can have been away: neither the partner nor whoever comes to the player later.
static void LetReturn() {
    // The list is emptied as it is read, so this happens once; those who don't fit are dropped,
    // not kept for later.
    for (const RequestCharaQuest& outing : std::exchange(TheVisits().Returning, {}))
        if (ThePlayer().Owned(outing.CharaId) && outing.CharaId != ThePlayer().User->CharaId)
            Outings::I().Away.Add(outing);
}

static void TellPommsOnTheirWay(StreetTopResponse& response) {
    // Comes first, so that those just added are in this same answer.
    LetReturn();
    for (RequestCharaQuest outing : Outings::I().Away) {
        if (!ThePlayer().Owned(outing.CharaId)) continue;
        outing.ExpireSec = SecondsUntil(outing.ExpireDate);
        // Set on the copy; the kept outing is judged by its ExpireDate.
        if (outing.ExpireSec == 0) outing.Status = UserRequestCharaQuestStatus::Complete;
        outing.HasMessage = bool(FriendMessages::I().BroughtFrom(outing.FriendUserId));
        response.RequestCharaQuests.Add(outing);
        response.OrderedFriends.Add(FriendOf(outing.FriendUserId));
    }
}

static int PommsThatAreBack() {
    return int(std::ranges::count_if(Outings::I().Away, [](const RequestCharaQuest& outing) {
        // The same conditions as in WelcomeBack, so that the badge counts those who can be
        // welcomed.
        return ThePlayer().Owned(outing.CharaId) && SecondsUntil(outing.ExpireDate) == 0;
    }));
}

// ---- What they bring

static int BestFriendPercent(const Friend& who) { return who.IsBestFriend ? BEST_FRIEND_PERCENT : 0; }
// One percent for ten points: 237 points give 23, and from 500 on it stays at 50.
static int FriendPointPercent(const Friend& who) { return std::min(who.FriendPoint / 10, MOST_POINT_PERCENT); }

static void AddFriendBonuses(CharaQuestAddExp& learned, const Friend& who) {
    const auto add = [&](AddBonusExpType type, int percent) {
        // Taken from the plain experience, without the category bonus: 400 from a best friend with
        // 237 points gets 80 and 92 more.
        learned.AddBonusExpList.Add(AddBonusExp{
            .Exp = learned.AddExp * percent / 100, .Percent = std::int16_t(percent), .Type = std::int16_t(type)});
    };
    if (who.IsBestFriend) add(AddBonusExpType::BestFriend, BestFriendPercent(who));
    add(AddBonusExpType::FriendPoint, FriendPointPercent(who));
}

static void ServeGuest(const CharaQuestFinishFriendOrderRequest& request,
                       CharaQuestFinishFriendOrderResponse& response) {
    auto& here = TheVisits().Here;
    const auto visit =
        std::ranges::find_if(here, [&](const Stay& one) { return one.Quest->FriendUserId == request.FriendUserId; });
    if (visit == here.end()) throw StandIn::Refusal{.message = "好友的噗噗已经回家了"};
    // Copied before the guest leaves, as his entry is gone from Here after that.
    const ResponseCharaQuest wish = *(*visit).Quest;
    LetLeave([&](const Stay& one) { return one.Quest->FriendUserId == request.FriendUserId; });

    const auto partner = FindKept(ThePlayer().UserCharas, request.UserCharaId);
    Friend& who = FriendOf(request.FriendUserId);
    // The percentages are those AddFriendBonuses uses below, so that the number of useful pieces
    // fits what is taught. For the first guest served the goods are a present.
    response.AddExp =
        BuyGoods(*partner, request.BuildingId, request.BuyCount, {wish.QuestParam1, wish.QuestParam2, wish.QuestParam3},
                 BestFriendPercent(who) + FriendPointPercent(who), !HasServedGuests());
    // Has to come between BuyGoods and Teach, which adds up the list. The friend's points rise
    // afterwards, so they count from the next time on.
    AddFriendBonuses(*response.AddExp, who);
    Teach(*partner, *response.AddExp);
    response.UserChara = partner;
    who.FriendPoint += MORE_FRIEND_POINTS;
    response.OrderedFriend = std::make_shared<Friend>(who);
    response.AddParadePoint = PARADE_POINTS;
    response.UserParadePoint = GiveParadePoints(PARADE_POINTS);
}

static void WelcomeBack(const CharaQuestFinishOrderedToFriendRequest& request,
                        CharaQuestFinishOrderedToFriendResponse& response) {
    auto& away = Outings::I().Away;
    const auto outing = std::ranges::find_if(away, [&](const RequestCharaQuest& one) {
        // The pomm must be back and still belong to the player; with several from one friend, the
        // first in the list is taken.
        return one.FriendUserId == request.FriendUserId && SecondsUntil(one.ExpireDate) == 0 &&
               ThePlayer().Owned(one.CharaId);
    });
    if (outing == away.end()) throw StandIn::Refusal{.message = "它还在好友家玩"};
    // Copied before the outing is ended, as the iterator points into the list of those away.
    const RequestCharaQuest trip = *outing;
    Outings::I().End(trip.CharaId);

    UserChara* const pomm = ThePlayer().Owned(trip.CharaId);
    Friend& who = FriendOf(request.FriendUserId);
    response.AddExp = std::make_shared<CharaQuestAddExp>();
    response.AddExp->CharaId = trip.CharaId;
    response.AddExp->AddExp = EXP_OF_A_TRIP;
    // Half as much again if there was a wish. With a best friend of 237 points the trip brings 120
    // + 60 + 24 + 27 = 231.
    response.AddExp->AddCategoryBonusExp = trip.QuestParam1 ? EXP_OF_A_TRIP / 2 : 0;
    AddFriendBonuses(*response.AddExp, who);
    Teach(*pomm, *response.AddExp);
    response.UserChara = std::make_shared<UserChara>(*pomm);
    response.BuyBuildingCategoryIds = {trip.QuestParam1};
    // Added after the bonuses were worked out, so this trip is still rewarded by the old points.
    who.FriendPoint += MORE_FRIEND_POINTS + Outings::I().PointsOfFirstVisit(who);
    response.FulfilledByFriend = std::make_shared<Friend>(who);
    response.AddParadePoint = PARADE_POINTS;
    response.UserParadePoint = GiveParadePoints(PARADE_POINTS);
    response.UserFriendMessage = FriendMessages::I().BroughtFrom(request.FriendUserId);
    response.FriendMessageMiniBanner = FriendMessages::I().Banner();
    response.PresentCount = Changes::CountBadges()->PresentCount;
}

static const StandIn::Scripts VISITORS_SCRIPTS([](StandIn& standIn) {
    standIn.OnTime(&SendGuestsHome);
    standIn.OnTime(&AnnounceNextGuest);
    standIn.OnCount([](Badge& badge) {
        // Two guests here, one announced and one pomm back make 4. Whether anybody can come is
        // asked again, since the street or the friends may have changed since the announcement.
        badge.FriendCharaQuestBadgeCount = std::int16_t(
            int(TheVisits().Here.size()) + (TheVisits().IsNextExpected && CanAnybodyCome()) + PommsThatAreBack());
    });
    standIn.Also<StreetTopApi>([](const auto&, StreetTopResponse& response) {
        // An empty street gets a guest at once, without waiting for NextAt; otherwise one comes if
        // he was announced.
        if (TheVisits().Here.empty() || TheVisits().IsNextExpected) LetNextGuestCome();
        TellGuests(response);
        TellPommsOnTheirWay(response);
    });
    standIn.On<StreetFriendCharaQuestApi>([](const auto&, StreetFriendCharaQuestResponse& response) {
        // Tries for another guest without an announcement; with three here or no friend free, the
        // list is just told again.
        LetNextGuestCome();
        TellGuests(response);
    });
    standIn.On<CharaQuestFinishFriendOrderApi>(&ServeGuest);
    standIn.On<CharaQuestFinishOrderedToFriendApi>(&WelcomeBack);
});

}
