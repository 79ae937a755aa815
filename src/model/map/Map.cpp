/*
 * Serializes the map and its banners. Its real-time assets are looked up on each call rather than
 * read from the map's own fields, so a result may change between calls.
 */
#include "model/map/Map.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/TimeManager.h"

namespace Orbwell::Net {

SERIALIZER(Map, Banners, BackgroundAssetSuffix, Attractions, ScoreAttack, CurrentGuide, LatestLocationId,
           EventListAsset)
SERIALIZER(MapBanner, AssetName, AssetSuffix, Action, Attribute, ExpireAt, ExpireText, ExpireTextOutlineAsset,
           ExpireTextPosition, InfoText, Position)
SERIALIZER(MissionIconInfo, IsEffect, PickupRewardType, PickupRewardAssetName)

std::string Map::BackgroundRealTime() const { return Data().CurrentAttractionBackgroung().suffix; }

// Leaves the EventListAsset field unused.
std::string Map::EventAssetRealTime() const { return Data().CurrentAttractionBackgroung().eventlistAsset; }

// Not while the clock is being set.
bool MapBanner::IsExpire() const {
    const TimeManager& time = GlobalDataManager::I()->Time;
    // A banner without ExpireAt never expires; one due at noon has expired at noon exactly.
    return !time.IsStopCountDown && ExpireAt && *ExpireAt <= time.CurrentTime();
}

}
