/*
 * Serialises the passport effect list; its request has no fields.
 */
#include "model/shop/PassportEffectList.h"

namespace Orbwell::Net {

SERIALIZER(PassportEffectListRequest)
SERIALIZER(PassportEffectListResponse, PassportEffects)

}
