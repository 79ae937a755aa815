#pragma once
#include "core/Game.h"

namespace Orbwell {

// Sells products through the publisher's payment. Where there is none, nothing that costs money is offered.
class PurchaseManager : public Singleton<PurchaseManager> {
public:
    // `onFailure`: the order was not paid in time. `onComplete`: the pay view gave up, and has said why; it may come
    // twice.
    virtual void RequestPurchase(const std::string& productId, Action<> onSuccess, Action<> onFailure,
                                 Action<> onComplete) = 0;

    std::string currentOrderId;  // of the last purchase

    REFLECT(PurchaseManager, Behaviour)
};

}
