/*
 * Lists the members that travel for the effects and their list.
 */
#include "unneeded/model/shop/LimitedTermItemEffect.h"

namespace Orbwell::Net {

SERIALIZER(LimitedTermItemEffect, IconAssetName, Descriptions)
SERIALIZER(LimitedTermItemEffectListRequest)
SERIALIZER(LimitedTermItemEffectListResponse, LimitedTermItemEffects)

}
