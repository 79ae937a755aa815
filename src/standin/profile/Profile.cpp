/*
 * Makes the cards of players and answers the requests that show or change them. The player's own
 * card comes from his account and from the counters in Deeds, which the listeners at the end raise
 * as he plays. Those of others come from the roster, where the stars and friend points have to
 * yield the figures that nobody counts. Requests by user id take an id that the roster doesn't
 * find for the player himself.
 */
#include "standin/profile/Profile.h"
#include "model/account/UserProfile.h"
#include "model/chara/CharaQuestFinishOrder.h"
#include "model/player/MedalList.h"
#include "model/player/User.h"
#include "model/player/UserBuilding.h"
#include "model/player/UserChara.h"
#include "model/player/UserMedal.h"
#include "model/ranking/ScoreAttack.h"
#include "model/ranking/ScoreAttackLotDeckCharas.h"
#include "model/social/ExternalAccount.h"
#include "model/social/TicketRequest.h"
#include "standin/StandIn.h"
#include "standin/ingame/EachStage.h"
#include "standin/map/Map.h"
#include "standin/scoreattack/Castle.h"
#include "standin/world/Catalogue.h"
#include "standin/world/Player.h"
#include "standin/world/Roster.h"

namespace Orbwell {

// ---- The player's own

struct Deeds : Net::Model<Deeds> {
    // The one way to the counters, so that the listeners raise the same object that OwnProfile
    // reads.
    static Deeds& I() { return StandIn::I().Kept<Deeds>("deeds"); }

    int StagesPlayed = 0;
    int TicketsSent = 0;
    int OrdersOfFriends = 0;
};
SERIALIZER(Deeds, StagesPlayed, TicketsSent, OrdersOfFriends)

// He has some stars from before anything was counted.
static int StagesPlayedAtLeast(int stars) { return (stars + 2) / 3; }

// Needs a player who has his User already. The stages played are the larger of the count and what
// his stars prove: 10 stars take at least (10 + 2) / 3 = 4 stages at three stars each, so a count
// of 2 is shown as 4.
Net::UserProfile OwnProfile() {
    Player& player = ThePlayer();
    const Net::User& user = *player.User;
    Net::UserProfile profile{
        .Name = user.Name,
        .Introduction = user.Introduction,
        .CharaId = user.CharaId,
        .ClearStarCount = user.ClearStarAmount,
        .HasCharaCount = int(player.UserCharas.size()),
        .HasBuildingCount = int(player.UserBuildings.size()),
        .HasMedalCount = int(player.UserMedals.size()),
        .PlayStageCount = std::max(Deeds::I().StagesPlayed, StagesPlayedAtLeast(user.ClearStarAmount)),
        .AcceptTicketRequestCount = Deeds::I().TicketsSent,
        .FinishFriendOrderCount = Deeds::I().OrdersOfFriends,
        .ScoreAttackProfile = StandInCastle::ProfileFor(StandInMap::Castle().HighScore)};
    // If the pomm on his card isn't among his own, level and crown stay at their defaults.
    if (const Net::UserChara* const partner = player.Owned(user.CharaId)) {
        profile.CharaLevel = partner->Level;
        profile.CharaCrown = partner->CharaCrown;
    }
    return profile;
}

// ---- Somebody else's. Whoever has more stars has played more, and owns more, too

static Net::List<Net::UserMedal> MedalsOf(const OtherPlayer& player) {
    const auto all = Catalogue::Medals();
    Net::List<Net::UserMedal> own;
    // One medal for every six full stars, from the start of the catalogue and at most as many as
    // it has: 20 stars give the first three. The same stars thus show the same medals each time.
    for (std::size_t i = 0; i < all.size() && int(i) < player.Who->ClearStarCount / 6; ++i) own.Add(all.Share(i));
    return own;
}

// Nothing here is random, so a card stays the same until the stars or friend points change. 30
// stars make 13 pomms and 120 plays; 25 friend points make 5 tickets and 2 orders. The medals are
// counted from MedalsOf, so that the number agrees with the list that GiveMedals sends.
Net::UserProfile ProfileOf(const OtherPlayer& player) {
    const Net::Friend& who = *player.Who;
    return {.Name = who.Name,
            .Introduction = who.Introduction,
            .CharaId = who.CharaId,
            .CharaLevel = who.CharaLevel,
            .CharaCrown = who.CharaCrown,
            .IsFriend = player.IsFriend(),
            .IsBestFriend = who.IsBestFriend,
            .FriendPoint = who.FriendPoint,
            .ClearStarCount = who.ClearStarCount,
            .HasCharaCount = 3 + who.ClearStarCount / 3,
            .HasBuildingCount = who.HasBuildingAmount,
            .HasMedalCount = int(MedalsOf(player).size()),
            .PlayStageCount = who.ClearStarCount * 4,
            .AcceptTicketRequestCount = who.FriendPoint / 5,
            .FinishFriendOrderCount = who.FriendPoint / 10,
            .ScoreAttackProfile = StandInCastle::ProfileFor(StandInCastle::ScoreOf(player))};
}

static void GiveProfile(const Net::UserProfileRequest& request, Net::UserProfileResponse& response) {
    // Null means the player himself, so an id that nobody in the roster has gets his own card and
    // no refusal.
    const OtherPlayer* const other = Roster::I().Find(request.UserId);
    response.Profile = std::make_shared<Net::UserProfile>(other ? ProfileOf(*other) : OwnProfile());
}

static void GiveProfileOfKolo(const Net::ExternalAccountProfileRequest& request,
                              Net::ExternalAccountProfileResponse& response) {
    for (const OtherPlayer& other : Roster::I().Players)
        if (!other.Who->KoloId.empty() && other.Who->KoloId == request.TargetExternalServiceUserId) {
            response.UserId = other.Who->UserId;
            response.Prorfile = std::make_shared<Net::UserProfile>(ProfileOf(other));
            return;
        }
    // Here the player himself is no way out, unlike in GiveProfile: the response also names a
    // UserId, which must belong to the account asked for.
    throw StandIn::Refusal{.message = "没有找到这位玩家"};
}

static void GiveMedals(const Net::MedalListRequest& request, Net::MedalListResponse& response) {
    const OtherPlayer* const other = Roster::I().Find(request.UserId);
    // As in GiveProfile, whoever isn't in the roster is the player, and he gets the medals that he
    // really has.
    response.UserMedals = other ? MedalsOf(*other) : ThePlayer().UserMedals;
}

static const StandIn::Scripts PROFILE_SCRIPTS([](StandIn& standIn) {
    using namespace Net;
    standIn.On<UserProfileApi>(&GiveProfile);
    standIn.On<ExternalAccountProfileApi>(&GiveProfileOfKolo);
    standIn.On<MedalListApi>(&GiveMedals);
    // This and the next two only count. They look at neither request nor response, so each call is
    // worth one, whatever it was about.
    AfterEachPlay(standIn, [](const auto&, const auto&) { ++Deeds::I().StagesPlayed; });
    standIn.Also<TicketRequestAcceptApi>([](const auto&, const auto&) { ++Deeds::I().TicketsSent; });
    standIn.Also<CharaQuestFinishFriendOrderApi>([](const auto&, const auto&) { ++Deeds::I().OrdersOfFriends; });
    // A request without a name leaves him with an empty one, and the introduction below goes the
    // same way.
    standIn.On<UserChangeNameApi>([](const UserChangeNameRequest& request, UserChangeNameResponse&) {
        ThePlayer().User->Name = request.Name.value_or("");
    });
    standIn.On<UserChangeIntroductionApi>(
        [](const UserChangeIntroductionRequest& request, UserChangeIntroductionResponse&) {
            ThePlayer().User->Introduction = request.Introduction.value_or("");
        });
});

}
