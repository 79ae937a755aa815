/*
 * Runs an event's shop: it asks the server for goods and holdings, fills the header and the rows,
 * and carries out exchanges. OpenRequest loads the shared texts and then calls Set, which fills
 * userEventItems and shopItems. The header, the rows' prices and the shortage check read these two
 * members. An exchange updates them from the server's answer and then sorts and redraws, so the
 * screen follows the members and not the other way round.
 */
#include "events/totalpoint/shop/UIEventShopDialog.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Collections.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "engine/base/Text.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Selectable.h"
#include "events/reward/UIEventItemGetDialog.h"
#include "model/event/EventTutorialFlag.h"
#include "model/player/Badge.h"
#include "model/player/Item.h"
#include "model/player/User.h"
#include "model/shop/ShopItem.h"
#include "net/call/WaitForApi.h"
#include "ui/loading/Waiting.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

constexpr int TEXTS_OF_SHOPS = 10002;
// Item i goes under root i / 3: items 0 to 2 under the first, 3 to 5 under the second.
constexpr std::size_t USER_EVENT_ITEM_SEPARATE_COUNT = 3;
constexpr Color ENOUGH = Utility::GetColor(0x19, 0x32, 0x6E), TOO_FEW{1, 0, 0, 1};

// This number is what a price and the player's holdings are matched by, not the item's own id.
static int EventItemIdOf(const Net::Item& item) { return LeadingNumber(item.Attribute); }

// ---- A count

void UIEventShopItem::Set(int newItemId, int amount, bool isEnough) {
    if (!itemIcon) itemIcon = ItemIcon::Create(*itemRoot);
    // The icon is set only when the id differs from the last one; a mere change of amount leaves
    // it alone.
    if (std::exchange(itemId, newItemId) != newItemId) itemIcon->SetEventShopItem(std::to_string(itemId), iconSize);
    amountText->text = std::to_string(amount);
    amountText->color = isEnough ? ENOUGH : TOO_FEW;
}

// ---- A row

bool UIEventShopListItem::Set(Shared<Net::ShopItem> newItem, const std::function<int(int)>& heldOf,
                              Action<int> onExchange) {
    // Has to be found out before shopItem is replaced; the result tells the caller whether the row
    // now stands for another item.
    const bool isAnother = !shopItem || shopItem->Id != newItem->Id;
    shopItem = newItem;
    exchange = std::move(onExchange);
    // Reads shopItem, so it comes after the assignment above.
    const bool isCovered = ShowPrice(heldOf);
    exchangeButton->isInteractable = isCovered && shopItem->IsExchangable();
    hatchingImage->SetActive(!shopItem->IsExchangable());
    // What is left, not the limit itself: with a limit of 5 and 2 purchased it says 3.
    exchangeLimiteText->text = shopItem->IsUnlimited
                                   ? ""
                                   : MessageManager::I()->GetSubMessage(Message_10002::NEW_YEAR_SHOP_LIMIT,
                                                                        shopItem->UpperLimit - shopItem->PurchasedNum);
    if (shopItem->DstItems.empty()) return isAnother;
    const Net::Item& goods = shopItem->DstItems[0];
    if (!itemIcon) itemIcon = ItemIcon::Create(*itemIconRoot);
    itemIcon->SetItem(goods, ItemIcon::DEFAULT_ICON_SIZE, true, ItemIcon::TextPlacement::Bottom);
    itemNameText->text = goods.Name;
    return isAnother;
}

bool UIEventShopListItem::ShowPrice(const std::function<int(int)>& heldOf) {
    bool isCovered = true;
    // Goes over the places, not the prices: spare places are hidden, and a price beyond the last
    // place is neither shown nor counted here. IsShortageAmount goes through all prices.
    for (std::size_t i = 0; i < items.size(); ++i) {
        const bool isUsed = i < shopItem->SrcItems.size();
        items[i]->Object().SetActive(isUsed);
        if (!isUsed) continue;
        const Net::Item& price = shopItem->SrcItems[i];
        const bool isEnough = heldOf(EventItemIdOf(price)) >= price.Amount;
        items[i]->Set(EventItemIdOf(price), price.Amount, isEnough);
        // Set comes before this and the loop doesn't stop at a shortage, so each shown price gets
        // its own colour.
        isCovered = isCovered && isEnough;
    }
    return isCovered;
}

void UIEventShopListItem::OnClickExchange() {
    if (shopItem) exchange(shopItem->Id);
}

// ---- Opening

// All shops share some texts, which come with the first event that had one.
Routine UIEventShopDialog::OpenRequest(int shopId) {
    Net::ShopTopApi api;
    api.Param.ShopId = shopId;
    const auto answer = co_await Net::WaitForApi(api, &Waiting::Shielded);
    if (!answer) co_return Object().Destroy();
    // Waits for the texts before Set, because the rows take their limit text from them.
    co_await Ask<>([](auto loaded) {
        MessageManager::I()->LoadParticularSubMessage(MessageManager::SubMessageType::Event, TEXTS_OF_SHOPS, loaded);
    });
    Set(answer.value);
}

void UIEventShopDialog::Set(const Net::ShopTopResponse& response) {
    userEventItems = response.UserEventItems;
    shopItems = SharesOf(response.ShopItems);
    SortItems();
    SetUserEventItem();
    // The callbacks look into the members each time they run, so a later Refresh shows the new
    // order and amounts without another Init.
    scrollView->Init(int(shopItems.size()), [this](int index, UIEventShopListItem& row) {
        return row.Set(shopItems[std::size_t(index)], [this](int id) { return GetUserEventItemAmount(id); },
                       {this, &UIEventShopDialog::OnClickExchange});
    });
}

// What is sold out comes last.
void UIEventShopDialog::SortItems() {
    // False sorts before true, then the lower Id comes first: 1, 3 and 5 with 3 sold out become 1,
    // 5, 3.
    std::ranges::sort(shopItems, {}, [](const auto& item) { return std::pair(!item->IsExchangable(), item->Id); });
}

void UIEventShopDialog::SetUserEventItem() {
    for (const auto& old : std::exchange(eventShopItems, {})) old->Object().Destroy();
    // Two roots give six places; items beyond them get no counter, but GetUserEventItemAmount
    // still finds them.
    const std::size_t places = USER_EVENT_ITEM_SEPARATE_COUNT * userEventItemRoots.size();
    for (std::size_t i = 0; i < std::min(userEventItems.size(), places); ++i) {
        UIEventShopItem& held =
            userShopHeaderItemResource.Instantiate(*userEventItemRoots[i / USER_EVENT_ITEM_SEPARATE_COUNT]);
        held.Set(userEventItems[i].ItemId, userEventItems[i].Amount);
        eventShopItems.push_back(held);
    }
}

int UIEventShopDialog::GetUserEventItemAmount(int itemId) const {
    const auto held = Find(userEventItems, [=](const Net::UserEventItem& item) { return item.ItemId == itemId; });
    return held ? held->Amount : 0;
}

// ---- An exchange

bool UIEventShopDialog::IsShortageAmount(const Net::ShopItem& item) const {
    return std::ranges::any_of(item.SrcItems, [this](const Net::Item& price) {
        return GetUserEventItemAmount(EventItemIdOf(price)) < price.Amount;
    });
}

void UIEventShopDialog::OnClickExchange(int id) {
    const auto item = Find(shopItems, [=](const auto& each) { return each->Id == id; });
    // One exchange at a time: while one is running, further clicks do nothing, not even a sound.
    if (!item || !IsOpened() || exchanging.IsRunning()) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    const auto messages = MessageManager::I();
    if (IsShortageAmount(*item)) {
        CommonUIManager::I()->OpenDialog(Dialog::ButtonType::OK, "", messages->GetSubMessage(shortageMessage));
        return;
    }
    // The callback holds a share of the item, so the record stays alive until the player answers,
    // even if the list has changed by then.
    CommonUIManager::I()->OpenDialog(Dialog::ButtonType::YesNo, "", messages->GetSubMessage(exchangeMessage),
                                     {this, [this, item](Dialog::Result answer) {
                                          const bool isNo = answer == Dialog::Result::No;
                                          PlaySE(isNo ? SE_ID::TAP_CLOSE : SE_ID::APPEAR_MENU_WINDOW);
                                          if (!isNo) RestartRoutine(exchanging, Exchange(item));
                                      }});
}

// A refusal changes nothing. What the player gets goes to the present box, and is shown above the shop.
Routine UIEventShopDialog::Exchange(Shared<Net::ShopItem> item) {
    Net::ShopPurchaseApi api;
    api.Param.ShopIdItemId = item->Id;
    api.Param.Amount = 1;
    const auto answer = co_await Net::WaitForApi(api, &Waiting::Shaded);
    if (!answer) co_return;
    const Net::ShopPurchaseResponse& response = answer.value;
    if (response.User) SaveUser(response.User);
    // Each purchase is for one, so the present badge grows by one.
    Badges().AddUserPresentCount(api.Param.Amount);
    // The answer brings the new amounts, not differences, so they replace the held ones.
    for (const Net::UserEventItem& changed : response.UserEventItems)
        for (Net::UserEventItem& held : userEventItems)
            if (held.ItemId == changed.ItemId) held.Amount = changed.Amount;
    // Looks for the very share that was clicked and puts the server's new record in its place.
    // This comes before sorting, as the purchase may have used up the limit and sent the item to
    // the end.
    if (response.ShopItem) std::ranges::replace(shopItems, item, response.ShopItem);
    SortItems();
    SetUserEventItem();
    scrollView->Refresh(int(shopItems.size()));
    if (response.ShopItem && !response.ShopItem->DstItems.empty())
        Beside<UIEventItemGetDialog>().Open(UIEventItemGetDialog::RewardOf(response.ShopItem->DstItems[0]), {});
}

}
