#include "standin/chara/Outings.h"
#include "model/account/UserTop.h"
#include "model/chara/CharaQuest.h"
#include "model/chara/CharaQuestFinishOrder.h"
#include "model/player/UserChara.h"
#include "standin/StandIn.h"
#include "standin/world/Kept.h"
#include "standin/world/Player.h"

namespace Orbwell {

constexpr int SECONDS_WITH_A_FRIEND = 180;
constexpr int SECONDS_BETWEEN_VISITS = 600;

SERIALIZER(Outings, Away)

Outings& Outings::I() { return StandIn::I().Kept<Outings>("outings"); }

void Outings::End(int charaId) {
    Away.RemoveIf([=](const Net::RequestCharaQuest& outing) { return outing.CharaId == charaId; });
}

// The file sends some whom a new player hasn't got.
static void TellOutings(const Net::UserTopRequest&, Net::UserTopResponse& response) {
    for (const Net::RequestCharaQuest& outing : Outings::I().Away)
        if (ThePlayer().Owned(outing.CharaId)) response.RequestCharaQuests.Add(outing);
}

static void SendToFriend(const Net::CharaQuestOrderToFriendRequest& request,
                         Net::CharaQuestOrderToFriendResponse& response) {
    response.UserChara = FindKept(ThePlayer().UserCharas, request.UserCharaId);
    const int charaId = response.UserChara->CharaId;
    for (const Net::RequestCharaQuest& outing : Outings::I().Away)
        if (outing.CharaId == charaId) throw StandIn::Refusal{.message = "它已经在朋友家了"};
    const auto quest = std::make_shared<Net::RequestCharaQuest>();
    quest->CharaId = charaId;
    quest->ExpireSec = SECONDS_WITH_A_FRIEND;
    quest->ExpireDate = DateTime::Now().AddSeconds(SECONDS_WITH_A_FRIEND);
    quest->FriendUserId = request.FriendUserId;
    Outings::I().Away.Add(quest);
    response.RequestCharaQuest = quest;
    response.IntervalFriend = std::make_shared<Net::CharaQuestIntervalFriend>();
    response.IntervalFriend->FriendUserId = request.FriendUserId;
    response.IntervalFriend->IntervalSec = SECONDS_BETWEEN_VISITS;
}

static const StandIn::Scripts OUTINGS_SCRIPTS([](StandIn& standIn) {
    standIn.Also<Net::UserTopApi>(&TellOutings);
    standIn.On<Net::CharaQuestOrderToFriendApi>(&SendToFriend);
});

}
