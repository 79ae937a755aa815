/*
 * Keeps track of the pomms that the player sends to his friends. SendToFriend enters an outing, a
 * return that is to be told and a rest for the friend, and the other handlers read these lists to
 * tell the game who is away and which friends can't be visited yet. End takes a pomm out of the
 * first two. Apart from that, the first visits to best friends are recorded here, as they bring
 * points and are shown as a campaign.
 */
#include "standin/chara/Outings.h"
#include "model/account/UserTop.h"
#include "model/chara/CharaQuest.h"
#include "model/chara/CharaQuestFinishOrder.h"
#include "model/player/UserChara.h"
#include "model/social/Friend.h"
#include "model/social/FriendCampaign.h"
#include "model/social/FriendList.h"
#include "model/town/StreetTop.h"
#include "standin/StandIn.h"
#include "standin/friendmessage/Messages.h"
#include "standin/phone/Pushes.h"
#include "standin/world/Kept.h"
#include "standin/world/Player.h"
#include "standin/world/Roster.h"

namespace Orbwell {

constexpr int SECONDS_WITH_A_FRIEND = 60;
constexpr int SECONDS_BETWEEN_VISITS = 600;
constexpr int REWARDED_VISITS = 3, POINTS_OF_A_FIRST_VISIT = 20;

SERIALIZER(RestingFriend, FriendUserId, Until)
SERIALIZER(Outings, Away, Resting, FirstVisits, Awaited)

Outings& Outings::I() { return StandIn::I().Kept<Outings>("outings"); }

// Both lists have to lose him: if he stayed in Awaited, a later outing would find him there twice.
// The friend's rest is left alone, so coming home early doesn't shorten it.
void Outings::End(int charaId) {
    Away.RemoveIf([=](const Net::RequestCharaQuest& outing) { return outing.CharaId == charaId; });
    Awaited.RemoveIf([=](int id) { return id == charaId; });
}

// Asking also records the host, so it must be called once for a visit: a second call for the same
// friend gives 0. Hosts who get nothing are not recorded and use up none of the 3 rewards, which
// make 60 points at most.
int Outings::PointsOfFirstVisit(const Net::Friend& host) {
    const bool isFirst = std::ranges::count(FirstVisits, host.UserId) == 0;
    if (!host.IsBestFriend || !isFirst || int(FirstVisits.size()) >= REWARDED_VISITS) return 0;
    FirstVisits.Add(host.UserId);
    return POINTS_OF_A_FIRST_VISIT;
}

static void TellWhoIsBack() {
    for (const Net::RequestCharaQuest& outing : Outings::I().Away) {
        const bool isAwaited = std::ranges::count(Outings::I().Awaited, outing.CharaId) > 0;
        if (!isAwaited || SecondsUntil(outing.ExpireDate) > 0) continue;
        // Taken out before the push, so that each return is told once. The outing itself stays in
        // Away, and the loop over that list isn't disturbed.
        Outings::I().Awaited.RemoveIf([&](int id) { return id == outing.CharaId; });
        const bool hasCard = bool(FriendMessages::I().BroughtFrom(outing.FriendUserId));
        SendPush(PushTopic::OwnText, hasCard ? "噗噗带着好友的卡片回来啦！" : "噗噗从好友的小镇回来啦！");
    }
}

// The file sends some whom a new player hasn't got: if he draws them later, they are at home.
static void TellOutings(const Net::UserTopRequest&, Net::UserTopResponse& response) {
    auto& away = Outings::I().Away;
    // This changes the kept list, not just the answer, so whoever is dropped here stays at home.
    away.RemoveIf([](const Net::RequestCharaQuest& outing) { return !ThePlayer().Owned(outing.CharaId); });
    for (const Net::RequestCharaQuest& outing : away) response.RequestCharaQuests.Add(outing);
}

// Also those with whom a pomm still is.
static void TellWhoRests(const Net::StreetTopRequest&, Net::StreetTopResponse& response) {
    // A time that has passed gives 0 seconds and is not told.
    const auto tell = [&](int friendUserId, DateTime until) {
        if (const int seconds = SecondsUntil(until))
            response.IntervalFriends.Add({.FriendUserId = friendUserId, .IntervalSec = seconds});
    };
    for (const Net::RequestCharaQuest& outing : Outings::I().Away)
        if (ThePlayer().Owned(outing.CharaId)) tell(outing.FriendUserId, outing.ExpireDate);
    auto& resting = Outings::I().Resting;
    resting.RemoveIf([](const RestingFriend& friendly) { return SecondsUntil(friendly.Until) == 0; });
    for (const RestingFriend& friendly : resting) tell(friendly.FriendUserId, friendly.Until);
}

// The first visits to best friends are rewarded.
constexpr auto TellFirstVisits = [](const auto&, auto& response) {
    Net::FriendCampaignsResponse now;
    StandIn::I().ReadFile("/api/friend/campaigns", now);
    // The file gives the campaign itself, and the record puts in the progress: after 2 first
    // visits, 1 remains. PointsOfFirstVisit stops recording at 3, which keeps the rest from
    // falling below 0.
    now.FriendCampaign->FinishFriendUserIds = Outings::I().FirstVisits;
    now.FriendCampaign->RemainingCount = REWARDED_VISITS - int(Outings::I().FirstVisits.size());
    response.FriendCampaigns.Add(now.FriendCampaign);
};

static void SendToFriend(const Net::CharaQuestOrderToFriendRequest& request,
                         Net::CharaQuestOrderToFriendResponse& response) {
    response.UserChara = FindKept(ThePlayer().UserCharas, request.UserCharaId);
    const int charaId = response.UserChara->CharaId;
    // An outing counts here until it is taken out of Away, even when its time is up. A friend's
    // rest, below, is judged by the clock. Both checks come before the first change, so a refusal
    // leaves the lists as they were.
    for (const Net::RequestCharaQuest& outing : Outings::I().Away)
        if (outing.CharaId == charaId) throw StandIn::Refusal{.message = "它已经在好友家了"};
    for (const RestingFriend& friendly : Outings::I().Resting)
        if (friendly.FriendUserId == request.FriendUserId && SecondsUntil(friendly.Until) > 0)
            throw StandIn::Refusal{.message = "这位好友家刚刚有噗噗去过"};
    const auto quest = std::make_shared<Net::RequestCharaQuest>();
    quest->CharaId = charaId;
    quest->ExpireSec = SECONDS_WITH_A_FRIEND;
    quest->ExpireDate = DateTime::Now().AddSeconds(SECONDS_WITH_A_FRIEND);
    quest->FriendUserId = request.FriendUserId;
    Outings::I().Away.Add(quest);
    Outings::I().Awaited.Add(charaId);
    response.RequestCharaQuest = quest;
    response.IntervalFriend = std::make_shared<Net::CharaQuestIntervalFriend>();
    response.IntervalFriend->FriendUserId = request.FriendUserId;
    response.IntervalFriend->IntervalSec = SECONDS_BETWEEN_VISITS;
    // The rest is counted from the departure: when the pomm's 60 s are over, the friend still
    // rests for 540 s.
    Outings::I().Resting.Add(RestingFriend{.FriendUserId = request.FriendUserId,
                                           .Until = DateTime::UtcNow().AddSeconds(SECONDS_BETWEEN_VISITS)});
    FriendMessages::I().LetBring(request.FriendUserId);
}

static const StandIn::Scripts OUTINGS_SCRIPTS([](StandIn& standIn) {
    standIn.Also<Net::UserTopApi>(&TellOutings);
    standIn.Also<Net::StreetTopApi>(&TellWhoRests);
    standIn.Also<Net::UserTopApi>(TellFirstVisits);
    standIn.Also<Net::FriendListApi>(TellFirstVisits);
    standIn.Also<Net::CharaQuestFinishOrderedToFriendApi>(TellFirstVisits);
    standIn.OnTime(&TellWhoIsBack);
    standIn.On<Net::CharaQuestOrderToFriendApi>(&SendToFriend);
});

}
