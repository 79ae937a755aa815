#pragma once
#include "model/player/Item.h"
#include "net/Model.h"

namespace Orbwell::Net {

struct Attraction;
struct Guide;
struct MapBanner;
struct Position;
struct ScoreAttack;

struct Map : Model<Map> {
    List<MapBanner> Banners;
    std::string BackgroundAssetSuffix;
    List<Attraction> Attractions;
    Shared<Net::ScoreAttack> ScoreAttack;
    Shared<Guide> CurrentGuide;
    int LatestLocationId = 0;
    std::string EventListAsset;

    // By day or by night, as the player's clock has it. What the server says of this counts for nothing.
    std::string EventAssetRealTime() const;

    // ---- Only other editions call these

    std::string BackgroundRealTime() const;
};

struct MapBanner : Model<MapBanner> {
    std::string AssetName;
    std::string AssetSuffix;
    std::string Action;
    std::string Attribute;
    std::optional<DateTime> ExpireAt;
    std::string ExpireText;
    std::string ExpireTextOutlineAsset;
    Shared<Net::Position> ExpireTextPosition;
    std::string InfoText;
    Shared<Net::Position> Position;

    bool IsExpire() const;
};

struct MissionIconInfo : Model<MissionIconInfo> {
    bool IsEffect = false;
    ItemType PickupRewardType{};
    std::string PickupRewardAssetName;
};

}
