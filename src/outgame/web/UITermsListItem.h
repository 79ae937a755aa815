#pragma once
#include "core/Game.h"

namespace Orbwell {

// The pages that tell what buying means, linked from wherever diamonds are sold or spent. A layout may show any of
// them.
class UITermsListItem : public Behaviour {
public:
    void OnClickCurrency();
    void OnClickCommercialTransaction();
    void OnClickPaymentServiceButton();
    void OnClickShopTerms();

    REFLECT(UITermsListItem, Behaviour)
    METHODS(OnClickCurrency, OnClickCommercialTransaction, OnClickPaymentServiceButton, OnClickShopTerms)
};

}
