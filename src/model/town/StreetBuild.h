/*
 * Defines five authorized posts that place or upgrade an object or extend the road. A request
 * names its building or decoration by a 64-bit id, and a placement adds the location. Placements
 * answer with a list, as one move can shift other objects, while an upgrade answers with the one
 * object.
 */
#pragma once
#include "net/Api.h"

// What changes the street: buildings and decorations that are placed or upgraded, and a longer road.
namespace Orbwell::Net {

struct User;
struct UserBuilding;
struct UserChara;
struct UserDeco;

// Differs from 0, the default of Location, so a request whose location was never set doesn't mean
// the stock.
constexpr int IN_STOCK = -1;  // as a location

struct BuildingBuildRequest : Model<BuildingBuildRequest> {
    std::uint64_t UserBuidingId = 0;
    int Location = 0;
};

struct BuildingBuildResponse : Model<BuildingBuildResponse> {
    List<UserBuilding> UserBuildings;  // all that have moved
    int TutorialStep = 0;
    List<UserChara> UserCharas;
};

struct BuildingLevelUpRequest : Model<BuildingLevelUpRequest> {
    std::uint64_t UserBuidingId = 0;
};

struct BuildingLevelUpResponse : Model<BuildingLevelUpResponse> {
    // Net:: reaches the type, which the member of the same name hides here.
    Shared<Net::UserBuilding> UserBuilding;
    Shared<Net::User> User;
    List<UserChara> UserCharas;
};

// Both values are the present state, not an amount to add.
struct BuildingAddToBuildMaxCountRequest : Model<BuildingAddToBuildMaxCountRequest> {
    int NowCoin = 0;
    int NowBuildMaxCount = 0;
};

// Brings the price of the next piece along with the new limits, so that it can be shown without
// another call.
struct BuildingAddToBuildMaxCountResponse : Model<BuildingAddToBuildMaxCountResponse> {
    int AddToBuildCountCoin = 0;  // for the next piece of road
    int BuildMaxCount = 0;
    int LocationCount = 0;
    int NowClearStarAmount = 0;
    int NextClearStarAmount = 0;
    Shared<Net::User> User;
};

// The counterpart of BuildingBuildRequest. Decorations have ids and endpoints of their own, so the
// two can't stand in for each other.
struct DecoBuildRequest : Model<DecoBuildRequest> {
    std::uint64_t UserDecoId = 0;
    int Location = 0;
};

// Unlike the answer for buildings, it brings no tutorial step and no pomms.
struct DecoBuildResponse : Model<DecoBuildResponse> {
    List<UserDeco> UserDecos;  // all that have moved
};

struct DecoLevelUpRequest : Model<DecoLevelUpRequest> {
    std::uint64_t UserDecoId = 0;
};

// Brings the decoration alone, while a building's upgrade also returns the user and pomms.
struct DecoLevelUpResponse : Model<DecoLevelUpResponse> {
    Shared<Net::UserDeco> UserDeco;
};

// Not tied to any of the endpoints below.
struct CreateItemResult : Model<CreateItemResult> {
    std::uint64_t UserBuildingId = 0;
    int RequestAmount = 0;
    int NowAmount = 0;
};

ENDPOINT(BuildingBuildApi, BuildingBuildRequest, BuildingBuildResponse, Post, "/api/building/build", authorize)
ENDPOINT(BuildingLevelUpApi, BuildingLevelUpRequest, BuildingLevelUpResponse, Post, "/api/building/level-up", authorize)
ENDPOINT(BuildingAddToBuildMaxCountApi, BuildingAddToBuildMaxCountRequest, BuildingAddToBuildMaxCountResponse, Post,
         "/api/building/add-to-build-max-count", authorize)
ENDPOINT(DecoBuildApi, DecoBuildRequest, DecoBuildResponse, Post, "/api/deco/build", authorize)
ENDPOINT(DecoLevelUpApi, DecoLevelUpRequest, DecoLevelUpResponse, Post, "/api/deco/level-up", authorize)

}
