#pragma once
#include "core/Game.h"
#include "engine/flow/Answer.h"
#include "model/shop/YbPayments.h"

namespace Orbwell {

struct Purchase {
    MEMBER_ENUM(End, int,
                None,         // no order was made; the player has been told why
                Paid,         //
                Unconfirmed,  // the player may have paid, but the server hasn't heard of it in time
                Failed,       // the player hasn't paid
                Unknown)      // the publisher doesn't know whether he has

    End end = End::None;
    bool wasOpen = false;                           // it has been paid before, and not been used up since
    Net::YbPaymentsSearchOrderResponse order = {};  // of a paid one: what the player has now

    explicit operator bool() const { return end == End::Paid; }
};

// Sells whatever costs money. The server makes an order, the player pays at the publisher's, and then the server is
// asked until it knows: it credits everything by itself, and the client knows the new balance before the caller does.
//
//     const Purchase purchase = (co_await PurchaseManager::I()->RequestPurchase(productId)).value;
//     if (purchase) Show(purchase.order);
//     else if (purchase.end == Purchase::End::Unconfirmed) Apologize();
//
// What the server doesn't credit by itself is ordered for a request that uses the order up:
//
//     if (!(co_await PurchaseManager::I()->RequestOrder(productId)).value) co_return;
//     api.Param.OrderId = PurchaseManager::I()->currentOrderId;
//     OpenOrders::EndBy(api, *api.Param.OrderId);
//
// An order goes on to its end whatever becomes of the screen that has asked for it.
class PurchaseManager : public Singleton<PurchaseManager> {
public:
    // Tells the player why he hasn't got it. Only what to say of an unconfirmed order is up to the caller.
    Ask<Purchase> RequestPurchase(std::string productId, Action<> onCreated = {});

    // The same, but for an order that is still open (OpenOrders.h) he doesn't pay again.
    Ask<Purchase> RequestOrder(std::string productId);

    // As RequestPurchase, and tells him nothing. `onCreated` comes before the publisher's page.
    Ask<Purchase> CreateOrder(std::string productId, Action<> onCreated = {});

    // Whether he wants to buy that, also where it goes beyond what he meant to spend in a month. No answer where the
    // server refuses.
    static Ask<bool> CanPurchase(std::string productId, std::string parentPassword);

    std::string currentOrderId;  // of the last one that was made or found

private:
    Routine TellOfOrder(std::string productId, Action<> onCreated, Reply<Purchase> reply);
    Routine FindOpenOrder(std::string productId, Reply<Purchase> reply);
    Routine PlaceOrder(std::string productId, Action<> onCreated, Reply<Purchase> reply);
    Routine YbSearchOrder(std::string orderId, Reply<Purchase> reply);

    REFLECT(PurchaseManager, Behaviour)
};

}
