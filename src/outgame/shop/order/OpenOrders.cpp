#include "outgame/shop/order/OpenOrders.h"
#include <algorithm>
#include "data/GlobalDataManager.h"
#include "model/account/TimeTopApi.h"
#include "model/player/User.h"
#include "net/call/WaitForApi.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

constexpr int TITLES_UNTIL_GONE = 2;
constexpr int SECONDS_TO_READ = 30;  // a refusal. Later the server may have opened again

// One that is paid for sure, and was never sent, can't be.
bool OpenOrder::IsGone() const { return sentToTitle >= TITLES_UNTIL_GONE && (!isPaid || unheard > 0); }

static OpenOrders Load() { return SaveData::GetData<OpenOrders>(OpenOrders::key, OpenOrders::subKey); }

std::vector<OpenOrder> OpenOrders::Of(const std::string& product) {
    OpenOrders orders = Load();
    std::erase_if(orders.all, [&](const OpenOrder& order) {
        const bool isOthers = order.userId != 0 && order.userId != GlobalDataManager::I()->User().Id;
        return order.product != product || isOthers;
    });
    return orders.all;
}

OpenOrders OpenOrders::OfKnownPlayers() {
    OpenOrders orders = Load();
    std::erase_if(orders.all, [](const OpenOrder& order) { return order.userId == 0; });
    return orders;
}

bool OpenOrders::Has(const std::string& id) { return std::ranges::count(Load().all, id, &OpenOrder::id) > 0; }

void OpenOrders::Keep(const OpenOrder& order) {
    End(order.id);
    OpenOrders orders = Load();
    orders.all.push_back(order);
    orders.all.back().userId = GlobalDataManager::I()->User().Id;
    orders.Save();
}

void OpenOrders::End(const std::string& id) {
    OpenOrders orders = Load();
    if (std::erase_if(orders.all, [&](const OpenOrder& order) { return order.id == id; }) > 0) orders.Save();
}

// ---- What requests tell of one

// One that was lost, or that nobody can read, says nothing.
static bool IsAnswer(const Net::Error& error) { return error.Message || error.Code != 0; }

// After these two the play goes on. All others speak of the server or of the program, not of the order.
bool OpenOrders::IsRefusal(const Net::Error& error) {
    const Net::ExceptionType type = error.ExceptionType();
    return IsAnswer(error) && (type == Net::ExceptionType::Notification || type == Net::ExceptionType::Custom);
}

void OpenOrders::Doubt(const std::string& id) {
    OpenOrders orders = Load();
    for (OpenOrder& order : orders.all)
        if (order.id == id) order.doubtedAt = DateTime::UtcNow().UnixSeconds();
    orders.Save();
}

void OpenOrders::CountTitle(const std::string& id, const Net::Error& error) {
    if (!IsAnswer(error) || error.ExceptionType() != Net::ExceptionType::BackToTitle) return;
    OpenOrders orders = Load();
    for (OpenOrder& order : orders.all)
        if (order.id == id) ++order.sentToTitle;
    orders.Save();
}

// Counted before anything can happen to the answer, or to the game.
void OpenOrders::OnSent(const std::string& id) {
    OpenOrders orders = Load();
    for (OpenOrder& order : orders.all)
        if (order.id == id) ++order.unheard;
    orders.Save();
}

// A server that is busy or closed has left the order alone this time, but says nothing of the times before.
void OpenOrders::OnError(const std::string& id, const Net::Error& error) {
    if (!IsAnswer(error)) return;
    OpenOrders orders = Load();
    bool mayBeUsedUp = false;
    for (OpenOrder& order : orders.all)
        if (order.id == id) mayBeUsedUp = --order.unheard > 0;
    orders.Save();
    if (mayBeUsedUp && IsRefusal(error)) Doubt(id);
    CountTitle(id, error);
}

// What anybody may ask tells whether the server is open.
Routine OpenOrders::EndIfDoubted(std::string id) {
    OpenOrders orders = Load();
    const auto order = std::ranges::find(orders.all, id, &OpenOrder::id);
    if (order == orders.all.end() || DateTime::UtcNow().UnixSeconds() - order->doubtedAt > SECONDS_TO_READ) co_return;
    Net::TimeTopApi api;
    api.ignoreError = true;
    if (co_await Net::WaitForApi(api, &Waiting::Shielded)) End(id);
}

}
