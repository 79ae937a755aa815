/*
 * Gets what the points are and the player's balance, then the offers for these points, and opens
 * the dialog with them. It ends at the first step that fails, or if there is no PaymentPoint.
 */
#include "outgame/shop/points/PointExchange.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "model/shop/BillingPack.h"
#include "model/shop/PaymentsApi.h"
#include "model/shop/PaymentsDeposit.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/shop/points/PaymentPointExchangeDialog.h"
#include "platform/native/Native.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

Routine OpenPointExchange() {
    Net::PaymentsListApi payments;
    payments.Param.PurchaseType = Native::GetPurchaseType();
    const auto own = co_await WaitForApi(payments, &Waiting::Shielded);
    if (!own || !own.value.PaymentPoint) co_return;
    ServerDataManager& data = Data();
    // Saved before the dialog is opened, since its OpenDialog reads PaymentPoint from Data() and
    // is handed nothing but the list.
    data.PaymentPoint = own.value.PaymentPoint;
    data.SetUserPaymentPoint(own.value.UserPaymentPoint);

    Net::PaymentPointTopApi offers;
    offers.Param.PaymentPointId = data.PaymentPoint->Id;
    const auto list = co_await WaitForApi(offers, &Waiting::Shielded);
    if (!list) co_return;
    const auto dialog = co_await OutGameUI::I()->OutgameDialog()->Brought<PaymentPointExchangeDialog>("paymentpoint");
    if (dialog) dialog.value->OpenDialog(list.value);
}

}
