/*
 * Lists the serialized members of standby bonuses, their parameters and the characters that carry
 * them.
 */
#include "model/map/StandbyBonus.h"

namespace Orbwell::Net {

SERIALIZER(StandbyBonus, Id, BonusTextFormat, TargetType, AssetSuffix, TeamBonusEffectTextFormat)
SERIALIZER(StandbyBonusParam, Id, Params)
SERIALIZER(StandbyChara, CharaId, StandyBonusParams)

}
