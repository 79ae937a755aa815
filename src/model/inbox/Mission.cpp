/*
 * Names the fields of a mission and of its button to the serializer.
 */
#include "model/inbox/Mission.h"

namespace Orbwell::Net {

SERIALIZER(Mission, Id, EventId, Name, Type, CurrentCount, RequiredCount, Category, State, RewardItem, DisplayPriority,
           ExpireTimestamp, BackgroundAssetName, Action)
SERIALIZER(MissionAction, ButtonText, ButtonColor)

}
