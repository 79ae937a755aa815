#include "core/Game.h"
#include "model/player/User.h"
#include "model/player/UserBuilding.h"
#include "model/player/UserChara.h"
#include "model/town/BuildingCorrection.h"
#include "model/town/BuildingLevel.h"
#include "model/town/StreetBuild.h"
#include "standin/StandIn.h"
#include "standin/world/Kept.h"
#include "standin/world/Player.h"

// The player's houses.
namespace Orbwell {

static void PutAt(Net::UserBuilding& building, int location) {
    building.Location = std::int16_t(location);
    building.StockCnt = location < 0;
    building.IsNew = false;
}

// Whoever stands there gets the other's place, be it in stock.
static void Build(const Net::BuildingBuildRequest& request, Net::BuildingBuildResponse& response) {
    if (request.Location == 0 || request.Location < Net::IN_STOCK) throw StandIn::Refusal{.message = "这里不能盖房子"};
    const Player& player = ThePlayer();
    const auto built = FindKept(player.UserBuildings, request.UserBuidingId);
    for (std::size_t i = 0; i < player.UserBuildings.size(); ++i) {
        const auto other = player.UserBuildings.Share(i);
        if (request.Location < 0 || other == built || other->Location != request.Location) continue;
        PutAt(*other, built->Location);
        response.UserBuildings.Add(other);
    }
    PutAt(*built, request.Location);
    response.UserBuildings.Add(built);
    response.TutorialStep = player.TutorialStep;
}

// As much better as the one before was.
static Shared<Net::BuildingLevel> LevelAfter(const Net::BuildingLevel& before, const Net::BuildingLevel& now) {
    if (now.Level >= now.MaxLeval) return nullptr;
    Net::BuildingLevel next = now;
    next.Level = next.EvolveId = std::int16_t(now.Level + 1);
    next.AddExp += now.AddExp - before.AddExp;
    next.PurchasePrice += now.PurchasePrice - before.PurchasePrice;
    next.Corrections = nullptr;
    for (Net::BuildingCorrectionInfo better : now.Corrections) {
        const int step = better.Params.empty() ? 0 : better.Params[0] / std::max<int>(now.Level, 1);
        better.Params = better.Params.empty() ? Net::List<int>() : Net::List<int>{better.Params[0] + step};
        next.Corrections.Add(better);
    }
    return std::make_shared<Net::BuildingLevel>(next);
}

static void LevelUp(const Net::BuildingLevelUpRequest& request, Net::BuildingLevelUpResponse& response) {
    const auto building = FindKept(ThePlayer().UserBuildings, request.UserBuidingId);
    if (!building->Next || building->CurrentStar < building->MaxStar) throw StandIn::Refusal{.message = "还不能升级"};
    ThePlayer().Pay(Net::ItemType::Coin, building->Cost);
    const auto before = std::exchange(building->Now, building->Next);
    building->Next = LevelAfter(*before, *building->Now);
    response.UserBuilding = building;
}

static const StandIn::Scripts BUILDINGS_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::BuildingBuildApi>(&Build);
    standIn.On<Net::BuildingLevelUpApi>(&LevelUp);
});

}
