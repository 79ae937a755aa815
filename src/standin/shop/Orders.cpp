/*
 * Keeps each order from its creation through the payment to its use. Features register sellers,
 * and checking, creating and paying all ask these for the ware by product ID, so the price and the
 * delivery are looked up afresh each time. Pay marks the order, adds to the sum of the month and
 * delivers. The search then reports the payment, and Use takes the order off the list.
 */
#include "standin/shop/Orders.h"
#include "model/player/Item.h"
#include "model/player/User.h"
#include "model/shop/PaymentsApi.h"
#include "model/shop/YbPayments.h"
#include "standin/StandIn.h"
#include "standin/world/Player.h"

namespace Orbwell {

constexpr int SEARCHES_UNTIL_FOUND = 2;
constexpr int SECONDS_UNTIL_FOUND = 10;  // where nobody could search
constexpr float REMINDER = 50000;        // a month, as the options say

SERIALIZER(Order, Id, ProductId, IsPaid, PaidAt, Searches)
SERIALIZER(Orders, All, Spent, LastPaidAt)

Orders& Orders::I() { return StandIn::I().Kept<Orders>("orders"); }

// The list lives inside the function because sellers are static objects in several files, whose
// order of construction isn't fixed. It has to exist when the first of them registers.
static auto& Sellers() {
    static std::vector<std::optional<Ware> (*)(const std::string&)> sellers;
    return sellers;
}

Orders::Seller::Seller(std::optional<Ware> (*find)(const std::string&)) { Sellers().push_back(find); }

// The first seller with an answer wins. A seller may also throw its own refusal, and then the
// others aren't asked.
static Ware FindWare(const std::string& productId) {
    for (const auto find : Sellers())
        if (auto ware = find(productId)) return *ware;
    throw StandIn::Refusal{.message = "商品已经下架了"};
}

static Order* FindOrder(const std::string& id) {
    for (Order& order : Orders::I().All)
        if (order.Id == id) return &order;
    return nullptr;
}

// One that has been used is gone.
static Order& ExistingOrder(const std::string& id) {
    Order* const order = FindOrder(id);
    if (!order) throw StandIn::Refusal{.message = "这个订单已经用过了"};
    return *order;
}

// Nothing resets Spent when a month ends. A sum last added to on 31 January simply counts as 0
// from 1 February, by the local calendar.
static float SpentThisMonth() {
    const auto month = [](DateTime date) { return date.ToLocal().ToText("yyyyMM"); };
    const Orders& orders = Orders::I();
    return month(orders.LastPaidAt) == month(DateTime::UtcNow()) ? orders.Spent : 0;
}

static void Check(const Net::PaymentsCanPurchaseRequest& request, Net::PaymentsCanPurchaseResponse& response) {
    // Only a sum above REMINDER stops: 49000 spent and a ware for 1000 still pass.
    response.IsStopper = SpentThisMonth() + FindWare(request.ProductId.value_or("")).price > REMINDER;
}

static void Create(const Net::YbPaymentsCreateOrderRequest& request, Net::YbPaymentsCreateOrderResponse& response) {
    const Ware ware = FindWare(request.ProductId);
    response.OrderId = fmt::format("order-{}", ThePlayer().NewId());
    response.ProductId = request.ProductId;
    response.ProductName = ware.name;
    response.Price = ware.price;
    response.NotifyUrl = "/api/yb-payments/notify";
    Orders::I().All.Add(Order{.Id = response.OrderId, .ProductId = request.ProductId});
}

// They can be exchanged in the gold shop.
static void GivePoints(int count) {
    Net::Item points;
    points.Type = Net::ItemType::PaymentPoint;
    points.Attribute = "1";
    points.Amount = count;
    ThePlayer().Give(points);
}

// Paying the same order twice delivers once, and an unknown ID does nothing.
void Orders::Pay(const std::string& orderId) {
    StandIn::I().Prepare([&] {
        Order* const order = FindOrder(orderId);
        if (!order || order->IsPaid) return;
        // This may refuse, so it comes before the order is changed.
        const Ware ware = FindWare(order->ProductId);
        order->IsPaid = true;
        // Must come before LastPaidAt moves on, since SpentThisMonth reads it to tell whether the
        // old sum still counts.
        I().Spent = SpentThisMonth() + ware.price;
        I().LastPaidAt = order->PaidAt = DateTime::UtcNow();
        ware.deliver();
        // Fractions are cut off: a price of 6.8 brings 6 points.
        GivePoints(int(ware.price));
    });
}

// The money takes its time.
static void Search(const Net::YbPaymentsSearchOrderRequest& request, Net::YbPaymentsSearchOrderResponse& response) {
    Order& order = ExistingOrder(request.OrderId);
    const bool hadTime = (DateTime::UtcNow() - order.PaidAt.ToUtc()).TotalSeconds() > SECONDS_UNTIL_FOUND;
    // The counter stands first so that it grows with each search, those before the payment
    // included. A paid order is found at the second search, or at the first when more than 10
    // seconds have passed since PaidAt.
    response.PayResult = (++order.Searches >= SEARCHES_UNTIL_FOUND || hadTime) && order.IsPaid;
    response.GoldNum = ThePlayer().User->Gold;
    response.UserInstructionItems = ThePlayer().UserInstructionItems;
}

void Orders::Use(const std::string& orderId, const std::string& productId) {
    const Order& used = ExistingOrder(orderId);
    if (used.ProductId != productId || !used.IsPaid) throw StandIn::Refusal{.message = "订单还没有支付"};
    // Compared by address, so that just the order found above goes. The reference is dead
    // afterwards.
    All.RemoveIf([&](const Order& order) { return &order == &used; });
}

static const StandIn::Scripts ORDER_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::PaymentsCanPurchaseApi>(&Check);
    standIn.On<Net::YbPaymentsCreateOrderApi>(&Create);
    standIn.On<Net::YbPaymentsSearchOrderApi>(&Search);
});

}
