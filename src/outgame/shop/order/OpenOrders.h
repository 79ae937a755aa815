#pragma once
#include "data/save/SaveDataBase.h"
#include "model/shop/YbPayments.h"

namespace Orbwell {

struct OpenOrder {
    std::string product, id;
    bool isPaid = false;  // for sure

    FIELDS(product, id, isPaid)
};

// Orders for what another request uses up, such as a stage that goes on. One is open from its beginning until the
// server says that it is used up, whatever comes between: a refusal, a lost answer, money that takes its time, or the
// end of the game. So nobody pays for it again. PurchaseManager::RequestOrder gives one to use.
struct OpenOrders : SaveDataBase<OpenOrders, SaveData::Key::Common> {
    static constexpr std::string_view subKey = "open_orders";

    static std::vector<OpenOrder> Of(const std::string& product);
    static bool Has(const std::string& id);
    static void Keep(const OpenOrder& order);
    static void End(const std::string& id);

    // Listens to what the server says of the order: that it is used up, or, where the request uses it, that this is
    // done.
    template<class Api>
    static void EndWhenUsedUp(Api& api, const std::string& id) {
        api.onError.Add([id](const Net::Error& error) {
            if (error.Code == Net::ORDER_IS_USED_UP) End(id);
        });
    }
    template<class Api>
    static void EndBy(Api& api, const std::string& id) {
        EndWhenUsedUp(api, id);
        api.onSuccess.Add([id](const auto&) { End(id); });
    }

    std::vector<OpenOrder> all;

    FIELDS(all)
};

}
