/*
 * Wraps a BillingPack with its deadline, the seconds left and a display flag.
 */
#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct BillingPack;

struct YbLimitedBillingPack : Model<YbLimitedBillingPack> {
    Shared<BillingPack> YbBillingPack;
    DateTime LimitedPayTime;
    int LeftSeconds = 0;
    bool ShowDetail = false;
};

}
