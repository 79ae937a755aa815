/*
 * Sells a support item in two steps. The shop dialog lets the player choose a count, checks
 * diamonds, and passes the count to the action given to SetUp. The confirmation dialog shows the
 * total and sends the purchase. After a successful answer it saves the new user and item data,
 * tells its owner, and closes once the player has dismissed the notice.
 */
#include "events/globalranking/support/UIEventGlobalRankingSupportItemShopDialog.h"
#include "assets/sprite/LoadingImage.h"
#include "core/sound/PlaySE.h"
#include "core/text/InChinese.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserSupportItemData.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Selectable.h"
#include "events/globalranking/support/UIEventGlobalRankingSupportItemSelectDialog.h"
#include "model/player/User.h"
#include "model/shop/SupportItemPurchase.h"
#include "net/call/WaitForApi.h"
#include "outgame/shop/age/AgeInputDialog.h"
#include "result/SE_ID.h"
#include "ui/loading/Waiting.h"
#include "ui/message/MessageBox.h"

namespace Orbwell {

using Net::PurchaseType;

constexpr const char* ItemLimitDescriptionFormat = "上記アイテムは<color=red>{0}</color>です";
constexpr const char* purchaseCoinFormat = "コインx{0}枚";
constexpr const char* purchaseDiaFormat = "ダイアx{0}個";
constexpr const char* purchaseDescriptionFormat = "上記を使用して\n{0}x{1}を\n購入しますか?";
constexpr const char* BOUGHT = "アイテムを購入しました！";

// What the player has of the item's own currency; 0 for an item that isn't for sale.
static int BalanceFor(const Net::SupportItem& item) {
    const Net::User& user = GlobalDataManager::I()->User();
    switch (item.PurchaseType) {
        case PurchaseType::ByCoin: return user.Coin;
        case PurchaseType::ByGold: return user.Gold;
        default: return 0;
    }
}

// None where it isn't for sale.
static void ShowCurrency(Image& icon, PurchaseType type, Ref<Sprite> coin, Ref<Sprite> diamond) {
    icon.sprite = type == PurchaseType::ByCoin ? coin : type == PurchaseType::ByGold ? diamond : nullptr;
    // Without a sprite the image is turned off, rather than drawn blank.
    icon.SetEnabled(bool(icon.sprite));
}

// ---- How many

void UIEventGlobalRankingSupportItemShopDialog::SetUp(Shared<Net::SupportItem> item, Action<int> confirm) {
    supportItem = item;
    onConfirm = std::move(confirm);
    itemIcon->Load(Format("support_item_icon_{0}", item->Id));
    // The title is the name of the item's category, not of the item.
    itemName->text = UIEventGlobalRankingSupportItemSelectDialog::CategoryNameOf(*item);
    itemDescription->text = item->ValueDescription;
    itemLimitDescription->text = Format(InChinese(ItemLimitDescriptionFormat), item->UseDescription);
    ShowCurrency(*purchaseIcon, item->PurchaseType, coinSprite, goldSprite);
    // Comes last, as it reads the stored item for prices and balance.
    UpdateDialogDisplay();
}

// Diamonds are told also for what costs coins.
void UIEventGlobalRankingSupportItemShopDialog::UpdateDialogDisplay() {
    // Asks whether one more could be paid. With 500 in hand at a price of 100, a count of 4 still
    // allows plus (500 >= 500), but 5 doesn't (500 < 600).
    const bool canPayMore = BalanceFor(*supportItem) >= supportItem->Price * (buyCount + 1);
    plusButton->isInteractable = canPayMore && buyCount < buyLimitMax;
    minusButton->isInteractable = buyCount > 1;
    itemBuyCountText->text = std::to_string(buyCount);
    purchaseNum->text = Utility::FormatNumber(buyCount * supportItem->Price);
    nowHoldText->text = Utility::FormatNumber(GlobalDataManager::I()->User().Gold);
}

void UIEventGlobalRankingSupportItemShopDialog::ChangeCount(int by) {
    if (!TakeTap()) return;
    // Stays between 1 and buyLimitMax whatever the step: -1 at a count of 1 leaves 1. The balance
    // isn't looked at here, only through the plus button.
    buyCount = std::clamp(buyCount + by, 1, buyLimitMax);
    UpdateDialogDisplay();
}

// Too few coins are the server's business.
void UIEventGlobalRankingSupportItemShopDialog::OnClickBuyButton() {
    if (!TakeTap()) return;
    // At a price of 50, a count of 3 and 120 diamonds, 120 < 150 leads to the question about the
    // diamond shop. Exactly 150 is enough.
    const bool lacksDiamonds =
        supportItem->PurchaseType == PurchaseType::ByGold && BalanceFor(*supportItem) < supportItem->Price * buyCount;
    if (!lacksDiamonds) onConfirm(buyCount);
    else
        MessageBox::Confirm(TextOf(Message::TREASURE_USE_GLOD_NOT_ENOUGH),
                            {this, &UIEventGlobalRankingSupportItemShopDialog::OpenGoldShop});
}

void UIEventGlobalRankingSupportItemShopDialog::OnClickChrageButton() {
    if (TakeTap()) OpenGoldShop();
}

void UIEventGlobalRankingSupportItemShopDialog::OpenGoldShop() {
    // On the way back the count is kept, and only the buttons and numbers are worked out again.
    OpenGoldShopByAge(*this, {this, &UIEventGlobalRankingSupportItemShopDialog::UpdateDialogDisplay});
}

// ---- The purchase

void UIEventGlobalRankingSupportItemShopConfirmDialog::SetUp(Shared<Net::SupportItem> item, int count,
                                                             Action<> onBought) {
    supportItem = item;
    buyCount = count;
    onBuyItemSuccess = std::move(onBought);
    ShowCurrency(*purchaseUnitTypeIcon, item->PurchaseType, coinSprite, diaSprite);
    // ShowCurrency leaves no sprite for an item that isn't for sale, and the texts then stay as
    // they are.
    if (!purchaseUnitTypeIcon->sprite) return;
    const bool isCoin = item->PurchaseType == PurchaseType::ByCoin;
    // The total for all pieces: 3 at 50 each gives 150.
    purchaseText->text =
        Format(isCoin ? InChinese(purchaseCoinFormat) : InChinese(purchaseDiaFormat), count * item->Price);
    holdCountText->text = Utility::FormatNumber(BalanceFor(*item));
    purchaseDescriptionText->text = Format(InChinese(purchaseDescriptionFormat),
                                           UIEventGlobalRankingSupportItemSelectDialog::CategoryNameOf(*item), count);
}

void UIEventGlobalRankingSupportItemShopConfirmDialog::OnClickYes() {
    // While a purchase is running another tap must not restart the routine, which would send a
    // second request.
    if (!buying.IsRunning() && TakeTap()) RestartRoutine(buying, Buy());
}

Routine UIEventGlobalRankingSupportItemShopConfirmDialog::Buy() {
    Net::SupportItemPurchaseApi api;
    // Item and count come from the members that SetUp stored, so it has to run before the player
    // can confirm.
    api.Param.ItemId = supportItem->Id;
    api.Param.PurchaseCount = buyCount;
    // Made anew for each confirmed try, also when an earlier one failed.
    api.Param.Token = Utility::GenerateRandomString();
    const auto answer = co_await Net::WaitForApi(api, &Waiting::Shaded);
    // On failure nothing is saved and the owner isn't told. The dialog stays, and as the routine
    // has ended, the player can confirm again.
    if (!answer) co_return;
    // Each part is saved only if the answer brings it; otherwise the cached data stays.
    if (answer.value.User) SaveUser(answer.value.User);
    if (answer.value.UserSupportItem) Data<UserSupportItemData>().Save(answer.value.UserSupportItem);
    // Follows the saving, because the owner redraws items and diamonds from the caches. It also
    // precedes the closing, because the owner sets here which dialog comes back.
    onBuyItemSuccess();
    PlaySE(SE_ID::RESULT_RIDE_POMM0);
    // The dialog closes only when the notice is answered, whatever the result was.
    CommonUIManager::I()->OpenOKDialog(InChinese(BOUGHT), {this, [this](Dialog::Result) { CloseSilently(); }});
}

}
