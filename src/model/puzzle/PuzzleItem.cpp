/*
 * Gives the serializer items, gimmicks, the places of gimmicks and item exchanges. Items and
 * gimmicks share many members but have separate lists, so a field added to both must be entered
 * twice.
 */
#include "model/puzzle/PuzzleItem.h"

namespace Orbwell::Net {

SERIALIZER(PuzzleItem, Id, TagIds, EffectType, EffectParams, ShotCollideReactionType, IsStopShot, Hp, DamageTypeSet,
           ResourceAssetSuffix, EffectAssetSuffix, OuterImageAsset, EffectIconAsset)
SERIALIZER(PuzzleGimmick, Id, TagIds, EffectType, EffectParams, RotateParams, ShotCollideReactionType, IsStopShot, Hp,
           FixedReceiveDamage, DamageTypeSet, ResourceAssetSuffix, EffectAssetSuffix, OuterImageAsset, EffectIconAsset,
           Name)
SERIALIZER(PuzzleGimmickPosition, X, Y, Id)
SERIALIZER(PuzzleItemExchange, PuzzleItemId, Item)

}
