/*
 * Serialises a billing pack that is offered for a limited time.
 */
#include "model/shop/YbLimitedBillingPack.h"

namespace Orbwell::Net {

SERIALIZER(YbLimitedBillingPack, YbBillingPack, LimitedPayTime, LeftSeconds, ShowDetail)

}
