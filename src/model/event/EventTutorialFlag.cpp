/*
 * Lists the serialized fields of three small event models for SERIALIZER.
 */
#include "model/event/EventTutorialFlag.h"

namespace Orbwell::Net {

SERIALIZER(EventTutorialFlag, EventId, Values)
SERIALIZER(EventMiniBanner, GameEvent, Message, ExpireAt, BadgeCount)
SERIALIZER(UserEventItem, EventId, ItemId, Amount)

}
