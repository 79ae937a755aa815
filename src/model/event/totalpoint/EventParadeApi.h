#pragma once
#include "net/Api.h"

// A parade over the top of an event, and all that it brings the player.
namespace Orbwell::Net {

struct Badge;
struct Item;
struct ParadeScene;
struct UserUpdateResource;

// The float that leads it.
ENUM(VehicleState, int, NoonFloat1, NoonFloat2, NoonFloat3, NoonFloat4, NoonFloat5, NightFloat1, NightFloat2,
     NightFloat3, NightFloat4, NightFloat5)

struct EventParadeRequest : Model<EventParadeRequest> {
    int EventId = 0;
};

struct EventParadeResponse : Model<EventParadeResponse> {
    bool CanSkip = false;
    std::string BgAssetName;
    std::string VehicleType;  // by its name
    int BgmId = 0;
    Shared<Net::UserUpdateResource> UserUpdateResource;
    List<Item> Rewards;
    List<ParadeScene> SceneInfo;
    Shared<Net::Badge> Badge;

    Net::VehicleState VehicleState() const;  // throws where no float is called so
};

ENDPOINT(EventParadeApi, EventParadeRequest, EventParadeResponse, Post, "/api/event/parade", authorize)

}
