/*
 * Names the fields that the banner, pickup footer and portal records carry when they are
 * serialized, and tells when a portal has ended. That test asks GlobalDataManager, so it follows
 * the manager's clock.
 */
#include "model/banner/MiniBanner.h"
#include "data/GlobalDataManager.h"

namespace Orbwell::Net {

SERIALIZER(MiniBanner, GameEvent, Portal, FriendCharaTraining, FriendMessage, Message, ExpireAt, BadgeCount, AssetName,
           EffectAsset)
SERIALIZER(PickupFooter, Id, Image, EndAt, Type)
SERIALIZER(Portal, Id, AssetName, StartAt, EndAt, ReloadAt, PortalCategories)
SERIALIZER(PortalCategory, Name, PortalItems)
SERIALIZER(PortalItem, BannerAsset, Action, ExpireAt, ExpireText, ExpireTextPosition, ExpireTextOutlineAsset, Cleared,
           ClearedText, BadgeMark)

bool Portal::IsExpire() const { return GlobalDataManager::I()->IsOver(EndAt); }

}
