#include "model/puzzle/PuzzleStartDirection.h"

namespace Orbwell::Net {

SERIALIZER(PuzzleStartDirection, Id, EventId, Type, AssetPath, Priority, Attribute)
SERIALIZER(PuzzleSupportEffectList, TriggerType, List)
SERIALIZER(PuzzleSupportEffect, Type, DirectionType, TriggerCount, ItemId, ItemCount, TriggerAttribute, DestAmount,
           DestType, DestItem, DestChara, EffectDataAsset)
SERIALIZER(PuzzleSupportItem, ItemId)
SERIALIZER(PuzzleSupportChara, CharaId, SkillPointRate)

}
