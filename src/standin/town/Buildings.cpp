/*
 * Moves houses and decorations between the street and the stock, and raises their levels. Both
 * kinds share one way of moving, in which a negative location means stock. Levelling shifts Next
 * into Now and works out a new Next, for houses from the last two levels and for decorations from
 * the last one alone. A house also needs stars, which CountStars copies from its guide and LevelUp
 * compares, while a decoration uses up one from stock.
 */
#include "standin/town/Buildings.h"
#include "core/Game.h"
#include "model/account/UserTop.h"
#include "model/inbox/UserPresent.h"
#include "model/map/Guide.h"
#include "model/player/User.h"
#include "model/player/UserBuilding.h"
#include "model/player/UserChara.h"
#include "model/stage/AttractionFinish.h"
#include "model/town/BuildingCorrection.h"
#include "model/town/BuildingLevel.h"
#include "model/town/DecoLevel.h"
#include "model/town/StreetBuild.h"
#include "standin/StandIn.h"
#include "standin/map/Map.h"
#include "standin/tutorial/LessonStep.h"
#include "standin/world/Kept.h"
#include "standin/world/Player.h"

// The player's houses and decorations.
namespace Orbwell {

// ---- Where they stand

template<class T>
static void PutAt(T& record, int location) {
    // Adds 1 on the way into stock, takes 1 on the way out and changes nothing otherwise: from -1
    // to 5 it is 0 - 1. It reads the old location, so it has to come before the next line.
    record.StockCnt = std::int16_t(record.StockCnt + (location < 0) - (record.Location < 0));
    record.Location = std::int16_t(location);
    record.IsNew = false;
}

// Whoever stands there gets the other's place, be it in stock. Tells of both.
template<class T>
static Net::List<T> Place(const Net::List<T>& all, std::uint64_t id, int location) {
    if (location == 0 || location < Net::IN_STOCK) throw StandIn::Refusal{.message = "这里什么也放不下"};
    const auto placed = FindKept(all, id);
    Net::List<T> moved;
    for (std::size_t i = 0; i < all.size(); ++i) {
        const auto other = all.Share(i);
        // Stock has room for many, so nobody has to make way there. The placed one itself is
        // skipped, or it would be told of twice when put where it already stands.
        if (location < 0 || other == placed || other->Location != location) continue;
        // Must happen while the placed one still has its old location. If A goes from 3 to 7, B
        // moves from 7 to 3 first, and then A takes 7.
        PutAt(*other, placed->Location);
        moved.Add(other);
    }
    PutAt(*placed, location);
    moved.Add(placed);
    return moved;
}

static void Build(const Net::BuildingBuildRequest& request, Net::BuildingBuildResponse& response) {
    response.UserBuildings = Place(ThePlayer().UserBuildings, request.UserBuidingId, request.Location);
    // The larger step wins, so building again later doesn't throw the tutorial back.
    ThePlayer().TutorialStep = std::max(ThePlayer().TutorialStep, LessonStep::FIRST_HOUSE);
    response.TutorialStep = ThePlayer().TutorialStep;
}

static void BuildDeco(const Net::DecoBuildRequest& request, Net::DecoBuildResponse& response) {
    response.UserDecos = Place(ThePlayer().UserDecos, request.UserDecoId, request.Location);
}

// ---- Better ones: each by as much as the one before

constexpr int GOODS_FOR_NEXT = 2;  // of its own, in coins
constexpr int STARS_FOR_NEXT = 3;  // more than for the level before

// Houses look for the stars of a guide.
static void CountStars() {
    for (Net::UserBuilding& building : ThePlayer().UserBuildings)
        building.CurrentStar = StandInMap::GuideOf(building.GuideId).CurrentClearStarAmount;
}

static Net::List<Net::BuildingCorrectionInfo> Better(const Net::List<Net::BuildingCorrectionInfo>& now, int level) {
    Net::List<Net::BuildingCorrectionInfo> next;
    for (Net::BuildingCorrectionInfo better : now) {
        // A value that grew evenly up to this level holds one share for each level, and gets one
        // more: 30 at level 3 becomes 30 + 30 / 3 = 40. The max keeps level 0 from dividing by
        // zero. Only the first parameter is carried over, and an empty list stays empty.
        if (!better.Params.empty()) better.Params = {better.Params[0] + better.Params[0] / std::max(level, 1)};
        next.Add(better);
    }
    return next;
}

// Repeats the last step: prices of 100 and 150 are followed by 200, and AddExp goes the same way.
// What isn't set here is taken over from the present level. Null at the highest level means that
// no further one can be had.
static Shared<Net::BuildingLevel> LevelAfter(const Net::BuildingLevel& before, const Net::BuildingLevel& now) {
    if (now.Level >= now.MaxLeval) return nullptr;
    Net::BuildingLevel next = now;
    next.Level = next.EvolveId = std::int16_t(now.Level + 1);
    next.AddExp += now.AddExp - before.AddExp;
    next.PurchasePrice += now.PurchasePrice - before.PurchasePrice;
    next.Corrections = Better(now.Corrections, now.Level);
    return std::make_shared<Net::BuildingLevel>(next);
}

void MakeBetter(Net::UserBuilding* building) {
    if (!building->Next) return;
    // The old level is held here because LevelAfter needs it for the difference. Now must be set
    // wherever Next is.
    const auto before = std::exchange(building->Now, building->Next);
    building->Next = LevelAfter(*before, *building->Now);
    building->Cost = GOODS_FOR_NEXT * building->Now->PurchasePrice;  // without which the game doesn't let him try
    // Capped at what the guide can give, or the level could never be reached: from 10 stars with
    // 12 in the guide, it asks for 12 and not 13.
    building->MaxStar =
        std::min(building->MaxStar + STARS_FOR_NEXT, StandInMap::GuideOf(building->GuideId).TotalClearStarAmount);
}

static void LevelUp(const Net::BuildingLevelUpRequest& request, Net::BuildingLevelUpResponse& response) {
    const auto building = FindKept(ThePlayer().UserBuildings, request.UserBuidingId);
    if (!building->Next || building->CurrentStar < building->MaxStar) throw StandIn::Refusal{.message = "还不能升级"};
    // Paid before the change, since MakeBetter replaces Cost with that of the following level.
    ThePlayer().Pay(Net::ItemType::Coin, building->Cost);
    MakeBetter(building.get());
    response.UserBuilding = building;
}

// Takes another one of the same kind.
static void LevelUpDeco(const Net::DecoLevelUpRequest& request, Net::DecoLevelUpResponse& response) {
    const auto deco = FindKept(ThePlayer().UserDecos, request.UserDecoId);
    if (!deco->Next || deco->StockCnt < 1) throw StandIn::Refusal{.message = "还不能升级"};
    --deco->StockCnt;
    // Next is emptied on the way and stays so at the last level, which makes the check above
    // refuse another try.
    const Net::DecoLevel now = *(deco->Now = std::exchange(deco->Next, nullptr));
    if (now.Level < deco->MaxLevel) {
        // A new object, so that raising its level leaves the one in Now as it is.
        deco->Next = std::make_shared<Net::DecoLevel>(now);
        deco->Next->Level = deco->Next->EvolveId = std::int16_t(now.Level + 1);
        deco->Next->Corrections = Better(now.Corrections, now.Level);
    }
    response.UserDeco = deco;
}

static const StandIn::Scripts BUILDINGS_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::BuildingBuildApi>(&Build);
    standIn.On<Net::BuildingLevelUpApi>(&LevelUp);
    standIn.On<Net::DecoBuildApi>(&BuildDeco);
    standIn.On<Net::DecoLevelUpApi>(&LevelUpDeco);
    // A stage and a present may bring a house, too.
    const auto count = [](const auto&, const auto&) { CountStars(); };
    standIn.Also<Net::UserTopApi>(count);
    standIn.Also<Net::AttractionFinishApi>(count);
    standIn.Also<Net::PresentReceiveApi>(count);
});

}
