#include "model/map/Map.h"

namespace Orbwell::Net {

SERIALIZER(Map, Banners, BackgroundAssetSuffix, Attractions, ScoreAttack, CurrentGuide, LatestLocationId,
           EventListAsset)
SERIALIZER(MapBanner, AssetName, AssetSuffix, Action, Attribute, ExpireAt, ExpireText, ExpireTextOutlineAsset,
           ExpireTextPosition, InfoText, Position)
SERIALIZER(MissionIconInfo, IsEffect, PickupRewardType, PickupRewardAssetName)

}
