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

// ---- What requests tell of one

// An answer that was lost, or that nobody can read, says nothing; nor does one that asks for another attempt.
bool OpenOrders::IsRefusal(const Net::Error& error) {
    return error.ExceptionType() != Net::ExceptionType::Retryable && (error.Message || error.Code != 0);
}

// Counted before anything can happen to the answer, or to the game.
void OpenOrders::OnSent(const std::string& id) {
    OpenOrders orders = Load();
    for (OpenOrder& order : orders.all)
        if (order.id == id) ++order.unheard;
    orders.Save();
}

void OpenOrders::OnError(const std::string& id, const Net::Error& error) {
    if (!IsRefusal(error)) return;
    OpenOrders orders = Load();
    std::erase_if(orders.all, [&](const OpenOrder& order) { return order.id == id && order.unheard > 1; });
    for (OpenOrder& order : orders.all)
        if (order.id == id) order.unheard = 0;
    orders.Save();
}

}
