/*
 * Keeps how many buildings the player may have and the price of one more, and tells both to the
 * street. Extend raises the limit by one for coins, if he has enough stars; Tell then copies the
 * new state into the answer, as it does for the street.
 */
#include "core/Game.h"
#include "model/player/User.h"
#include "model/town/StreetBuild.h"
#include "model/town/StreetTop.h"
#include "standin/StandIn.h"
#include "standin/world/Player.h"

// How long the player's road is, and what more of it costs.
namespace Orbwell {

constexpr int MORE_COINS = 2000, MORE_STARS = 10;  // for each piece after the first

struct Road : Net::Model<Road> {
    static Road& I() { return StandIn::I().Kept<Road>("road"); }

    int BuildMaxCount = 0;
    int LocationCount = 0;
    int AddToBuildCountCoin = 0;
    int NextClearStarAmount = 0;
};
SERIALIZER(Road, BuildMaxCount, LocationCount, AddToBuildCountCoin, NextClearStarAmount)

template<class Response>
static void Tell(Response& response) {
    const Road& road = Road::I();
    response.BuildMaxCount = road.BuildMaxCount;
    response.LocationCount = road.LocationCount;
    response.AddToBuildCountCoin = road.AddToBuildCountCoin;
    response.NextClearStarAmount = road.NextClearStarAmount;
    response.NowClearStarAmount = ThePlayer().User->ClearStarAmount;
}

static void Extend(const Net::BuildingAddToBuildMaxCountRequest& request,
                   Net::BuildingAddToBuildMaxCountResponse& response) {
    Road& road = Road::I();
    // The request names the limit it was made for, so sending it twice raises it once: at 5, a
    // request with 5 leads to 6, and a second one with 5 is refused.
    const bool isNext = request.NowBuildMaxCount == road.BuildMaxCount && road.BuildMaxCount < road.LocationCount;
    if (!isNext || ThePlayer().User->ClearStarAmount < road.NextClearStarAmount)
        throw StandIn::Refusal{.message = "小镇还不能扩建"};
    // Paid before the price goes up: at 4000 he pays 4000, and the next piece costs 6000. Stars
    // are compared but not spent.
    ThePlayer().Pay(Net::ItemType::Coin, road.AddToBuildCountCoin);
    ++road.BuildMaxCount;
    road.AddToBuildCountCoin += MORE_COINS;
    road.NextClearStarAmount += MORE_STARS;
    Tell(response);
}

static const StandIn::Scripts ROAD_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::BuildingAddToBuildMaxCountApi>(&Extend);
    standIn.Also<Net::StreetTopApi>([](const auto&, Net::StreetTopResponse& response) { Tell(response); });
});

}
