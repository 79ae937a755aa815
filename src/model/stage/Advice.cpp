/*
 * Lists the serialized fields of the advice texts and of the call that fetches them.
 */
#include "model/stage/Advice.h"

namespace Orbwell::Net {

SERIALIZER(Advice, Id, Type, SceneType, SceneTargetId, ConditionType, Weight, ImagePrefix, Text, EndAt)
SERIALIZER(AdviceListRequest)
SERIALIZER(AdviceListResponse, Advices)

}
