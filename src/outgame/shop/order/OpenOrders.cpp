#include "outgame/shop/order/OpenOrders.h"
#include <algorithm>

namespace Orbwell {

static OpenOrders Load() { return SaveData::GetData<OpenOrders>(OpenOrders::key, OpenOrders::subKey); }

std::vector<OpenOrder> OpenOrders::Of(const std::string& product) {
    OpenOrders orders = Load();
    std::erase_if(orders.all, [&](const OpenOrder& order) { return order.product != product; });
    return orders.all;
}

bool OpenOrders::Has(const std::string& id) { return std::ranges::count(Load().all, id, &OpenOrder::id) > 0; }

void OpenOrders::Keep(const OpenOrder& order) {
    End(order.id);
    OpenOrders orders = Load();
    orders.all.push_back(order);
    orders.Save();
}

void OpenOrders::End(const std::string& id) {
    OpenOrders orders = Load();
    if (std::erase_if(orders.all, [&](const OpenOrder& order) { return order.id == id; }) > 0) orders.Save();
}

}
