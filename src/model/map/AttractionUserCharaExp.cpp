/*
 * Names the fields of a chara's experience gain to the serializer.
 */
#include "model/map/AttractionUserCharaExp.h"

namespace Orbwell::Net {

SERIALIZER(AttractionUserCharaExp, CharaId, BeforeExpPrev, BeforeExpNext, BeforeExp, CurrentExp, BeforeLevel,
           CurrentLevel, GetExp, Scores, Friend)

}
