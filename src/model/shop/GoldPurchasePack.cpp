/*
 * Gives the gift box model and its list and purchase messages their serialised fields. The header
 * only declares Item, User and the rest, so the full types are included here, where the field
 * lists need them.
 */
#include "model/shop/GoldPurchasePack.h"
#include "model/player/Item.h"
#include "model/player/RewardData.h"
#include "model/player/User.h"
#include "model/player/UserUpdateResource.h"

namespace Orbwell::Net {

SERIALIZER(GoldPurchasePack, Id, UseGold, Name, SubName, NewsUrl, BannerAsset, InformationText, PurchaseLimit,
           CurrentPurchaseCount, Rewards, EndAt)
SERIALIZER(GoldPurchasePackListRequest, NoDelay)
SERIALIZER(GoldPurchasePackListResponse, TitleBannerAsset, GoldPurchasePacks)
SERIALIZER(GoldPurchasePackPurchaseRequest, GoldPurchasePackId, NowGold, UseGold, Amount, Token)
SERIALIZER(GoldPurchasePackPurchaseResponse, User, UserUpdateResource, UserPresentCount, ResultRewardCharas,
           RewardItems, DialogMessage)

}
