#include "outgame/shop/order/PurchaseManager.h"
#include "core/scene/SceneManager.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/time/Time.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/UserSupportItemData.h"
#include "engine/base/Format.h"
#include "model/edition/YbUserInstructionItem.h"
#include "model/shop/PaymentsApi.h"
#include "net/call/WaitForApi.h"
#include "outgame/account/PasswordInputDialog.h"
#include "outgame/option/UserSettingRequest.h"
#include "outgame/shop/order/OpenOrders.h"
#include "platform/native/Native.h"
#include "platform/sdk/YbSdkManager.h"
#include "ui/loading/Waiting.h"
#include "ui/message/WaitForCommonDialog.h"
#include "ui/message/WaitingDialog.h"

namespace Orbwell {

using End = Purchase::End;

constexpr int SEARCHES = 21;          // and a second between two of them
constexpr int SECONDS_OF_PEACE = 30;  // after a notice. On a dead network the searches would take minutes

// Diamonds and packs bring these. Of the season pass and a paid continue the answer needn't tell any balance.
static void SavePlayer(const Net::YbPaymentsSearchOrderResponse& order) {
    ServerDataManager& data = Data();
    if (order.GoldNum > 0) data.SetUserGold(order.GoldNum);
    data.UserYbInstructionData.Save(order.UserInstructionItems);
}

// Screens come and go, but nobody asks for an order any more when the player has gone back to the title.
static void PlayWithScene(Routine routine) { SceneManager::I()->CurrentScene()->StartRoutine(std::move(routine)); }

Ask<Purchase> PurchaseManager::RequestPurchase(std::string productId, Action<> onCreated) {
    return Ask<Purchase>(
        [&](Reply<Purchase> reply) { PlayWithScene(TellOfOrder(std::move(productId), std::move(onCreated), reply)); });
}

Ask<Purchase> PurchaseManager::RequestOrder(std::string productId) {
    return Ask<Purchase>([&](Reply<Purchase> reply) { PlayWithScene(FindOpenOrder(std::move(productId), reply)); });
}

Ask<Purchase> PurchaseManager::CreateOrder(std::string productId, Action<> onCreated) {
    return Ask<Purchase>(
        [&](Reply<Purchase> reply) { PlayWithScene(PlaceOrder(std::move(productId), std::move(onCreated), reply)); });
}

Routine PurchaseManager::TellOfOrder(std::string productId, Action<> onCreated, Reply<Purchase> reply) {
    const Purchase purchase = (co_await CreateOrder(productId, onCreated)).value;
    if (purchase.end == End::Failed || purchase.end == End::Unknown) {
        WaitForCommonDialog notice("", purchase.end == End::Failed ? "订单支付失败" : "发生错误，请联系\n客服");
        co_await notice.DialogOK().EnableSE({}, SE_ID::TAP_CLOSE);
    }
    reply(purchase);
}

// ---- An order

// Whoever waits for the order may open something else then.
static auto ErrorIsRead() {
    return Until([] { return !CommonUIManager::I()->IsOpenNetworkErrorDialog(); });
}

// The publisher knows nothing of the password that parents have set.
static Routine AskParents(Reply<std::string> allow) {
    if (!StoredUserSetting().IsParentPassword) co_return allow();
    const auto password = co_await AskForParentPassword();
    if (!password) co_return;
    Net::UserSettingCheckParentalPasswordApi api;
    api.Param.Password = password.value;
    const auto answer = co_await Net::WaitForApi(api, &Waiting::Shielded);
    if (!answer) {
        co_await ErrorIsRead();
        co_return;
    }
    if (answer.value.Check) co_return allow(password.value);
    WaitForCommonDialog notice("", "密码不正确");
    co_await notice.DialogOK().EnableSE({}, SE_ID::TAP_CLOSE);
}

static Routine AskPlayer(std::string productId, std::string parentPassword, Reply<bool> reply) {
    Net::PaymentsCanPurchaseApi api;
    api.Param.ProductId = productId;
    api.Param.PurchaseType = Native::GetPurchaseType();
    api.Param.Password = parentPassword;
    const auto check = co_await Net::WaitForApi(api, &Waiting::Shielded);
    if (!check) {
        co_await ErrorIsRead();
        co_return;
    }
    if (!check.value.IsStopper) co_return reply(true);
    WaitForCommonDialog question("", TextOf(Message::PURCHASE_OVER_USE_STOPPER));
    co_await question.DialogYesNo().EnableSE({}, {}, SE_ID::APPEAR_MENU_WINDOW, SE_ID::TAP_CLOSE);
    reply(question.Result() == Dialog::Result::Yes);
}

Ask<bool> PurchaseManager::CanPurchase(std::string productId, std::string parentPassword) {
    return Ask<bool>([&](Reply<bool> reply) { PlayWithScene(AskPlayer(productId, parentPassword, reply)); });
}

// The publisher has one place for each outcome, and answers whoever was the last to set them.
static Ask<End> ShowPayView(const Net::YbPaymentsCreateOrderResponse& order) {
    return Ask<End>([&](Reply<End> reply) {
        const auto answer = [&](End end) { return [reply, end](const std::string&) { reply(end); }; };
        YbSdkManager& publisher = YbSdkManager::Instance();
        publisher.SetOnPurchaseProductSucceed(answer(End::Paid));
        publisher.SetOnPurchaseProductFailed(answer(End::Failed));
        publisher.SetOnPurchaseProductUnknow(answer(End::Unknown));
        publisher.ShowPayView(order.OrderId, order.ProductId, order.ProductName, ToText(order.Price), "",
                              order.NotifyUrl);
    });
}

Routine PurchaseManager::PlaceOrder(std::string productId, Action<> onCreated, Reply<Purchase> reply) {
    const auto password = co_await Ask<std::string>([](Reply<std::string> allow) { PlayWithScene(AskParents(allow)); });
    if (!password) co_return;
    if (StoredUserSetting().IsStopper && !(co_await CanPurchase(productId, password.value)).value) co_return;
    Net::YbPaymentsCreateOrderApi api;
    api.Param.ProductId = productId;
    api.HoldWhileSent(&Waiting::Shielded);  // or a second product could be chosen
    const auto order = co_await Net::WaitForApi(api);
    if (!order) {
        co_await ErrorIsRead();
        co_return;
    }
    currentOrderId = order.value.OrderId;
    onCreated();

    const End payment = (co_await ShowPayView(order.value)).value;
    if (payment != End::Paid) co_return reply({payment});
    co_await YbSearchOrder(order.value.OrderId, reply);
}

static Guard HoldWaitingDialog() {
    CommonUIManager::I()->OpenWaitingDialog("购买中，请稍候...");
    return Guard([] {
        if (CommonUIManager::IsValid()) CommonUIManager::I()->CloseWaitingDialog();
    });
}

// A search without an answer is one that hasn't found the payment.
Routine PurchaseManager::YbSearchOrder(std::string orderId, Reply<Purchase> reply) {
    const Guard waiting = HoldWaitingDialog();
    Net::YbPaymentsSearchOrderApi api;
    api.Param.OrderId = orderId;
    double quietUntil = 0;
    for (int search = 0; search < SEARCHES; ++search) {
        if (search > 0) co_await Seconds(1);
        api.ignoreError = Time::Now() < quietUntil;  // he has read why, and needn't again each second
        const auto found = co_await Net::WaitForApi(api);
        if (!found && !api.ignoreError) quietUntil = Time::Now() + SECONDS_OF_PEACE;
        if (!found || !found.value.PayResult) continue;
        SavePlayer(found.value);
        co_return reply({.end = End::Paid, .order = found.value});
    }
    reply({End::Unconfirmed});
}

// ---- An order that a request uses up

// The server may have heard of its payment meanwhile. Where it doesn't answer, nobody knows whether he would pay twice.
Routine PurchaseManager::FindOpenOrder(std::string productId, Reply<Purchase> reply) {
    for (OpenOrder order : OpenOrders::Of(productId)) {
        if (order.IsGone()) {
            OpenOrders::End(order.id);
            continue;
        }
        if (!order.isPaid) {
            Net::YbPaymentsSearchOrderApi api;
            api.Param.OrderId = order.id;
            api.ignoreError = order.isGivenUp;  // he has hardly paid: whatever is wrong with it, he can try anew
            OpenOrders::DoubtIfRefused(api, order.id);
            const auto found = co_await Net::WaitForApi(api, &Waiting::Shielded);
            if (!found) {
                co_await OpenOrders::EndIfDoubted(order.id);
                co_await ErrorIsRead();
            }
            if (!found && !order.isGivenUp && OpenOrders::Has(order.id)) co_return;
            order.isPaid = found && found.value.PayResult;
        }
        if (!order.isPaid) continue;
        OpenOrders::Keep(order);
        currentOrderId = order.id;
        co_return reply({.end = End::Paid, .wasOpen = true});
    }

    const auto keep = [this, productId](bool isPaid) { OpenOrders::Keep({productId, currentOrderId, isPaid}); };
    const Purchase purchase = (co_await RequestPurchase(productId, {this, [keep] { keep(false); }})).value;
    if (purchase) keep(true);
    if (purchase.end == End::Failed) {  // only the last one is searched again: he waits for each
        for (const OpenOrder& order : OpenOrders::Of(productId))
            if (order.isGivenUp) OpenOrders::End(order.id);
        OpenOrders::Keep({.product = productId, .id = currentOrderId, .isGivenUp = true});
    }
    reply(purchase);
}

}
