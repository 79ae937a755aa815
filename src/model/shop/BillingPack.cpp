/*
 * Gives the serializer the packs on sale and the billing menus, including the extra items of a
 * menu.
 */
#include "model/shop/BillingPack.h"

namespace Orbwell::Net {

SERIALIZER(BillingPack, YbBillingMenu, Detail, PackId, BillingMenu, ImagePath, IconPath, HeaderImagePath, LimitDate,
           EndAt, Name, Subtitle, LinkUrl, Description, Enabled, PurchaseCount, ProductType, OriginalPrice)
SERIALIZER(BillingMenu, ProductId, GoldCount, FreeGoldCount, Price, PriceTaxInclude, AddBonusTicketCount, NoticeText,
           ExtraItems)

}
