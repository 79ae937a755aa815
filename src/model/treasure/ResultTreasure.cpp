/*
 * Lists the fields that travel for a result and for an opened treasure, including those that
 * OpenTreasure inherits from IGetCharaData.
 */
#include "model/treasure/ResultTreasure.h"

namespace Orbwell::Net {

SERIALIZER(ResultTreasure, HeaderAssetPath, EndAt, OpenTreasures, GetTreasures, DrawingTreasures)
SERIALIZER(OpenTreasure, Id, TreasureType, TreasureRarity, Type, Amount, CharaId, IsNew, PrevStackCount,
           CurrentStackCount, PrevSkillExp, CurrentSkillExp, PrevScore, CurrentScore, PrevCharaCrown, CurrentCharaCrown,
           ModelName)

}
