/*
 * Names the fields of an adventure event's behaviour for serializing.
 */
#include "model/event/AdventureEventBehaviour.h"

namespace Orbwell::Net {

SERIALIZER(AdventureEventBehaviour, BehaviourType, IntParams, StringParams)

}
