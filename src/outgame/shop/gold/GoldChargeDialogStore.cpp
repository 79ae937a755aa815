/*
 * Sells an item through the native store. A tap starts BuyInStore, which asks for the parents'
 * password, lets PurchaseManager check the product, and waits for the native answer under a
 * waiting dialog. A result with the code Ok goes on to OnSuccessPurchase, which books it, tells
 * the player and runs the animation. The purchase lock is held until all of that has ended.
 */
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/OutGameUtil.h"
#include "data/GlobalDataManager.h"
#include "model/player/User.h"
#include "model/shop/BillingPack.h"
#include "model/shop/PaymentsDeposit.h"
#include "outgame/account/PasswordInputDialog.h"
#include "outgame/shop/gold/GoldChargeDialog.h"
#include "outgame/shop/gold/GoldChargeItem.h"
#include "platform/native/Native.h"
#include "platform/native/NativeReceiver.h"
#include "ui/message/WaitForCommonDialog.h"
#include "ui/message/WaitingDialog.h"

// The way through the phone's store, which hands the payment to the server by itself.
namespace Orbwell {

void GoldChargeDialog::OnClickBillingItemAction(const Net::BillingMenu& product) {
    if (TakesInput()) StartRoutine(BuyInStore(product.ProductId));
}

static Ask<std::string> BuyNatively(const std::string& productId) {
    return Ask<std::string>([&](Reply<std::string> reply) {
        // There is one handler, so each purchase replaces the last one's. It is set before the
        // request, or an early answer could be missed.
        NativeReceiver::I()->OnCompletePurchaseAction = [reply](bool isComplete, const std::string& result) {
            isComplete ? reply(result) : reply.Fail();
        };
        Native::RequestPurchase(productId, GlobalDataManager::I()->UserHash);
    });
}

Routine GoldChargeDialog::BuyInStore(std::string productId) {
    const Guard lock = LockPurchase();
    const auto password = co_await AskForParentPassword();
    if (!password) co_return;

    const auto isWanted = co_await PurchaseManager::CanPurchase(productId, password.value);
    // Only a check that brought no answer refreshes the items; a plain no just ends the purchase.
    if (!isWanted) co_await RefreshGoldChargeItem();
    if (!isWanted.value) co_return;

    WaitForPurchaseDialog& waiting = CommonUIManager::I()->Common<WaitForPurchaseDialog>();
    waiting.OpenDialog();
    const auto deposit = co_await BuyNatively(productId);
    waiting.CloseDialog();
    if (!deposit) co_return;
    const auto result = OutGameUtil::DeserializePurchaseDepositResult(deposit.value);
    if (result->Code == Net::PaymentResult::Ok) co_await OnSuccessPurchase(result);
}

// Of all that was bought at once, a pack is what counts.
Routine GoldChargeDialog::OnSuccessPurchase(Shared<const Net::PaymentsAndroidDepositResponse> result) {
    // Read before the result is booked: with 300 before and 900 in the result, the notice tells of
    // 600.
    const int goldBefore = GlobalDataManager::I()->User().Gold;
    Ref<GoldChargeItem> item;
    for (const Net::BillingMenu& menu : result->BillingMenus) {
        // For diamonds, a pack and diamonds again, the pack stays. Without a pack the last item
        // found is taken, and products without an item are passed over.
        if (item && item->IsPack()) break;
        if (const auto found = FindGoldChargeItem(menu.ProductId)) item = found;
    }
    const auto text =
        item && item->IsPack() ? Message::GOLD_CHARGE_NOTIFY_PURCHASE_RESULT : Message::CHARGE_GOLD_COMPLETE;
    GlobalDataManager::I()->ReflectUserPurchaseResult(*result);
    WaitForCommonDialog notice("", TextOf(text, result->Gold - goldBefore));
    co_await notice.DialogOK().EnableSE({}, SE_ID::TAP_CLOSE);
    co_await SellDiaAnimation(item, goldBefore);
}

}
