/*
 * Lists the travelling fields of the banners, the bubble and the delete terms. The header only
 * declares GameAction and AdMission, so their full types are needed here.
 */
#include "model/treasure/TreasureBanner.h"
#include "model/gacha/BubbleBox.h"
#include "model/mission/AdMission.h"

namespace Orbwell::Net {

SERIALIZER(TreasureBanner, Image, RedirectUrl, BannerType, NextExtraRewardShotCount, ExtraRewardText)
SERIALIZER(TreasureButtonBanner, Image, Type)
SERIALIZER(PickupCharaBubble, PickupCount, TreasureType, TreasureRarity, ModelName)
SERIALIZER(TreasureDeleteAnytime, GameAction, AdMission)

}
