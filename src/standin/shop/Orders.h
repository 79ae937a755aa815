#pragma once
#include <functional>
#include "core/Game.h"
#include "net/Model.h"

namespace Orbwell {

// Something that costs money.
struct Ware {
    std::string name;
    float price = 0;
    std::function<void()> deliver;
};

struct Order : Net::Model<Order> {
    std::string Id;
    std::string ProductId;
    bool IsPaid = false;
    DateTime PaidAt;
    int Searches = 0;
};

// What has been ordered at the publisher's. Each feature sells its own wares, and delivers them when they are paid:
//
//     static const Orders::Seller PASS_SELLER([](const std::string& productId) -> std::optional<Ware> { ... });
//
// What the search of a paid order tells of a feature, it adds with `Also<Net::YbPaymentsSearchOrderApi>`.
struct Orders : Net::Model<Orders> {
    static Orders& I();

    struct Seller {
        explicit Seller(std::optional<Ware> (*find)(const std::string& productId));
    };

    // The publisher has the money. Refuses it where the ware has gone meanwhile.
    static void Pay(const std::string& orderId);

    // Refuses the request that is being answered, unless that was paid for and hasn't been used yet.
    void Use(const std::string& orderId, const std::string& productId);

    Net::List<Order> All;
    float Spent = 0;  // in the month of the last payment
    DateTime LastPaidAt;
};

}
