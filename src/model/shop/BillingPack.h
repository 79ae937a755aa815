/*
 * Describes a pack on sale and the billing menu that it may refer to, with the product id, the
 * price and the amounts of gold.
 */
#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct BillingMenu;
struct Item;
struct YbBillingMenu;

struct BillingPack : Model<BillingPack> {
    Shared<Net::YbBillingMenu> YbBillingMenu;
    List<Item> Detail;
    int PackId = 0;
    Shared<Net::BillingMenu> BillingMenu;
    std::string ImagePath;
    std::string IconPath;
    std::string HeaderImagePath;
    /* Text, while EndAt is a DateTime, so only EndAt can be compared with the clock directly. */
    std::string LimitDate;
    DateTime EndAt;
    std::string Name;
    std::string Subtitle;
    std::string LinkUrl;
    std::string Description;
    bool Enabled = false;
    int PurchaseCount = 0;
    std::int16_t ProductType = 0;
    float OriginalPrice = 0;
};

struct BillingMenu : Model<BillingMenu> {
    std::string ProductId;
    std::int16_t GoldCount = 0;
    std::int16_t FreeGoldCount = 0;
    /* Like the other amounts here it has 16 bits and ends at 32767; 40000 would not fit. */
    std::int16_t Price = 0;
    std::int16_t PriceTaxInclude = 0;
    std::int16_t AddBonusTicketCount = 0;
    std::string NoticeText;
    List<Item> ExtraItems;
};

}
