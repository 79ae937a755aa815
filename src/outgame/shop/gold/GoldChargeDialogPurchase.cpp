/*
 * Takes a purchase from the tap, through the order, to the notice and the scene of the sale.
 * Buying makes the action that the rows and the pack dialog call, and YbOnclickCreateOrder then
 * holds the purchase lock until its last step is done. After a success SellDiaAnimation plays and
 * refreshes the list itself. After an end other than Failed the list is just refreshed, and after
 * Failed it stays as it is.
 */
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "model/inbox/UserPresent.h"
#include "model/player/Badge.h"
#include "model/player/User.h"
#include "net/call/WaitForApi.h"
#include "outgame/shop/gold/GoldChargeDialog.h"
#include "outgame/shop/gold/GoldChargeItem.h"
#include "outgame/shop/gold/YbChargeDialog.h"
#include "ui/loading/Waiting.h"
#include "ui/message/WaitForCommonDialog.h"

// From the tap on something to what the player has then.
namespace Orbwell {

static std::string TextOf(Purchase::End end, bool isPack) {
    switch (end) {
        case Purchase::End::Paid: return isPack ? "购买成功,请到礼物箱领取奖励！" : "购买成功!";
        case Purchase::End::Failed: return "订单支付失败";
        default: return "订单发生错误，请联系\n客服";
    }
}

Action<> GoldChargeDialog::Buying(const std::string& productId, bool isPack) {
    // The check is made at the tap and not when the action is made, as another purchase may have
    // begun in between.
    return {this, [=, this] {
                if (TakesInput()) StartRoutine(YbOnclickCreateOrder(productId, isPack));
            }};
}

Routine GoldChargeDialog::YbOnclickCreateOrder(std::string productId, bool isPack) {
    using End = Purchase::End;
    const Guard lock = LockPurchase();
    // Read before the order, so that the label can later count up from the old amount.
    const int goldBefore = GlobalDataManager::I()->User().Gold;
    const auto closePack = [] { PackDialog().CloseSilently(); };
    const Purchase purchase = (co_await PurchaseManager::I()->CreateOrder(productId, {this, closePack})).value;
    closePack();  // it may no longer be on sale
    // Not waited for, so the inbox count is fetched while the notice is already on screen.
    if (purchase && isPack) StartRoutine(RequestPresentListApi());
    // With None there is nothing to tell, and no notice appears.
    if (purchase.end != End::None) {
        WaitForCommonDialog notice("", TextOf(purchase.end, isPack));
        co_await notice.DialogOK().EnableSE({}, SE_ID::TAP_CLOSE);
    }
    // What can still be bought, and for how much, may have changed.
    if (purchase) co_await SellDiaAnimation(isPack ? nullptr : FindGoldChargeItem(productId), goldBefore);
    else if (purchase.end != End::Failed) StartRoutine(RefreshGoldChargeItem());
}

// What was in a pack waits there.
Routine GoldChargeDialog::RequestPresentListApi() {
    Net::PresentListApi api;
    // Just the count is used here, for the badge.
    const auto presents = co_await Net::WaitForApi(api, &Waiting::Covered);
    if (presents) Badges().SetUserPresentCount(presents.value.PresentCount);
    else
        CommonUIManager::I()->OpenDialog(Dialog::ButtonType::OKAndCloseField, "",
                                         TextOf(Message::PRESENT_REFRESH_ERROR));
}

}
