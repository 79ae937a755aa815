/*
 * Names the serialized fields of a bubble box and of the action that empties the treasure shelf,
 * one list for each struct.
 */
#include "model/gacha/BubbleBox.h"
#include "model/player/UserBuilding.h"
#include "model/treasure/TreasureBanner.h"

namespace Orbwell::Net {

SERIALIZER(GameAction, Name, LimitText, RemainCount, RequiredItemType, RequiredItemAmount, ResetAt)
SERIALIZER(BubbleBox, BoxId, UseGold, UseGoldForOne, RequiredTicket, PickUpCharaIds, EndDate, RainbowCount, NormalCount,
           PickupCharaBubbles, UserBubbleBoxTickets, Banner, ListImage, ListDateDispFlag, BgModel, BgSprite)

}
