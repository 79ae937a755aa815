/*
 * Fills one row of the exchange list from an offer: its name, how often it can still be bought,
 * its icon and its price, and whether it is sold out or too dear. SetUp rewrites all of this and
 * the tap callback, so the same row can serve one offer after another.
 */
#include "outgame/shop/points/PaymentPointExchangeListItem.h"
#include "assets/sprite/LoadPicture.h"
#include "core/text/Amount.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Selectable.h"
#include "model/chara/Chara.h"
#include "model/player/Item.h"
#include "model/shop/PaymentPointItem.h"
#include "ui/appearance/MultiGraphicsColor.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

using Net::ItemType;

bool PaymentPointExchangeListItem::SetUp(const Net::PaymentPointItem& offer, std::uint32_t balance,
                                         const Net::PaymentPoint& point, Action<> onTap) {
    onClick = std::move(onTap);
    const Net::Item& item = *offer.Item;
    title->text = ItemToItemName(item);
    limit->text = offer.IsUnlimited ? "" : Format(limitFormat, offer.PurchaseLimit);
    limit->Object().SetActive(!offer.IsUnlimited);
    // Made once and kept; a later SetUp only changes what it shows.
    if (!itemIcon) itemIcon = ItemIcon::Create(*itemIconRoot);
    itemIcon->SetItem(item, ItemIcon::DEFAULT_ICON_SIZE, false);
    ShowChara(item);
    needCount->text = std::to_string(offer.RequiredPoint);
    LoadPicture(*needItemIcon, point.IconAssetName);

    // Whoever hasn't enough is told so when he taps.
    const bool isSoldOut = offer.IsSoldOut();
    // Sold out wins over lacking. With a balance of 50 and a price of 80 the row takes
    // disableColor and shows lackRoot but can be tapped; once sold out it shows hatching and
    // can't.
    const bool isLacking = !isSoldOut && std::int64_t(balance) < offer.RequiredPoint;
    hatching->SetActive(isSoldOut);
    button->isInteractable = !isSoldOut;
    lackRoot->SetActive(isLacking);
    exchangeButtonColor->SetColor(isSoldOut || isLacking ? disableColor : WHITE);
    return true;
}

std::string PaymentPointExchangeListItem::ItemToItemName(const Net::Item& item) {
    // These types show the bare name, whatever the Amount.
    const auto isOne = {ItemType::Chara, ItemType::Building, ItemType::RecoverableTicket, ItemType::Deco};
    return std::ranges::count(isOne, item.Type) ? item.Name : AmountText(item.Name, item.Amount);
}

void PaymentPointExchangeListItem::ShowChara(const Net::Item& item) {
    const bool isChara = item.Type == ItemType::Chara;
    // CharaId is asked of a Chara alone. Where the lookup gives null, rarityS stays off.
    const auto chara = isChara ? Data<CharaData>().Get(item.CharaId()) : nullptr;
    notPossesion->SetActive(isChara && !item.IsPossessionChara());
    shadow->SetActive(isChara);
    rarityS->SetActive(chara && chara->IsSRarity());
}

}
