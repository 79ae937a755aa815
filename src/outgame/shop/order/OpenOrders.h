#pragma once
#include "core/Game.h"
#include "data/save/SaveDataBase.h"
#include "net/Error.h"

namespace Orbwell {

struct OpenOrder {
    std::string product, id;
    bool isPaid = false;         // for sure
    int unheard = 0;             // requests to use it up that were sent, and whose answers nobody has heard
    int sentToTitle = 0;         // answers about it that have led there
    int userId = 0;              // whose it is
    bool isGivenUp = false;      // at the publisher's, who may get the money all the same
    std::int64_t doubtedAt = 0;  // by a refusal that can be about the order, or about all requests; in Unix seconds

    bool IsGone() const;

    FIELDS(product, id, isPaid, unheard, sentToTitle, userId, isGivenUp, doubtedAt)
};

// Orders for what another request uses up, such as a stage that goes on. One is open from its beginning until it is
// used up, whatever comes between: a refusal, a lost answer, money that takes its time, or the end of the game. So
// nobody pays for it again. PurchaseManager::RequestOrder gives one to use.
//
// After a lost answer it may be used up already. So the next refusal ends it, or it would be offered for ever. But a
// server that is closed may refuse everything with a notice, and then says nothing of the order. It may also send the
// player to the title where it doesn't know an order, as it does when it closes: only when that comes again, after a
// log-in and a whole stage, it was about the order.
struct OpenOrders : SaveDataBase<OpenOrders, SaveData::Key::Common> {
    static constexpr std::string_view subKey = "open_orders";

    static std::vector<OpenOrder> Of(const std::string& product);  // the player's own
    static bool Has(const std::string& id);
    static void Keep(const OpenOrder& order);
    static void End(const std::string& id);

    // After a request that has failed: ends an order that was just refused by a server that is open.
    static Routine EndIfDoubted(std::string id);

    // For when another account logs in: whoever has paid may come back to this phone.
    static OpenOrders OfKnownPlayers();

    // For the request that uses it up.
    template<class Api>
    static void EndBy(Api& api, const std::string& id) {
        api.onBeforeSend.Add([id] { OnSent(id); });
        api.onError.Add([id](const Net::Error& error) { OnError(id, error); });
        api.onSuccess.Add([id](const auto&) { End(id); });
    }

    // For one that only asks about it: a server that refuses that doesn't know the order.
    template<class Api>
    static void DoubtIfRefused(Api& api, const std::string& id) {
        api.onError.Add([id](const Net::Error& error) { IsRefusal(error) ? Doubt(id) : CountTitle(id, error); });
    }

    std::vector<OpenOrder> all;

    FIELDS(all)

private:
    static bool IsRefusal(const Net::Error& error);
    static void Doubt(const std::string& id);
    static void CountTitle(const std::string& id, const Net::Error& error);
    static void OnSent(const std::string& id);
    static void OnError(const std::string& id, const Net::Error& error);
};

}
