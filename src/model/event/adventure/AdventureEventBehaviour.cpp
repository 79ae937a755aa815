/*
 * Lists the serialized fields of an adventure event's behaviour entry.
 */
#include "model/event/adventure/AdventureEventBehaviour.h"

namespace Orbwell::Net {

SERIALIZER(AdventureEventBehaviour, BehaviourType, IntParams, StringParams)

}
