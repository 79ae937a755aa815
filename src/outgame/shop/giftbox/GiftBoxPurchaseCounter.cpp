/*
 * Keeps the chosen number of packs and decides which of the three buttons can be used, from the
 * pack's limit, its price and the player's gold. Setup must come first, as it sets the price,
 * limit and callbacks. Taps pass through UpdateNum, which limits the number, redraws and then
 * tells the owner.
 */
#include "outgame/shop/giftbox/GiftBoxPurchaseCounter.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "core/text/InChinese.h"
#include "data/GlobalDataManager.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Selectable.h"
#include "model/player/User.h"
#include "model/shop/GoldPurchasePack.h"

namespace Orbwell {

constexpr const char* SOLD_OUT = "<color=#fe3c93>購入上限です</color>";
constexpr const char* REMAINING = "あと<color=#fe3c93>{0}個</color>購入可能";

void GiftBoxPurchaseCounter::Setup(const Net::GoldPurchasePack& pack, int count, Action<int> onUpdate,
                                   Action<int> onPurchase) {
    useDia = pack.UseGold;
    limit = pack.Remaining();
    currentPurchaseNum = count;
    onUpdateNum = std::move(onUpdate);
    onClickPurchase = std::move(onPurchase);
    noticeText->text = limit < 1 ? InChinese(SOLD_OUT) : Format(InChinese(REMAINING), limit);
    numTextCover->SetActive(limit < 1);
    UpdateUI();
}

void GiftBoxPurchaseCounter::UpdateUI() {
    const auto canPay = [this](int count) {
        // Widened before the multiplication, so that a large total doesn't overflow an int.
        return GlobalDataManager::I()->User().Gold >= std::int64_t(count) * useDia;
    };
    const int count = currentPurchaseNum;
    // With a limit of 5, a price of 300 and 700 gold, a count of 2 can be bought for 600 but not
    // raised, since 3 would cost 900.
    countUpButton->isInteractable = count < limit && canPay(count + 1);
    countDownButton->isInteractable = count >= 2 && canPay(1);
    purchaseButton->isInteractable = count <= limit && canPay(count);
    purchaseNumText->text = std::to_string(count);
    requiredDiaCountText->text = Format("{0:#,0}", std::int64_t(count) * useDia);
}

void GiftBoxPurchaseCounter::UpdateNum(int count) {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    // std::clamp needs an upper bound that isn't below the lower one, hence the max for a negative
    // limit.
    count = std::clamp(count, 0, std::max(limit, 0));
    // The exchange yields the old number, so a tap that changes nothing isn't reported.
    const bool isNew = std::exchange(currentPurchaseNum, count) != count;
    UpdateUI();
    if (isNew) onUpdateNum(count);
}

void GiftBoxPurchaseCounter::OnClickPurchase() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    onClickPurchase(currentPurchaseNum);
}

}
