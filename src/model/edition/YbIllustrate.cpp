/*
 * Names the fields by which a series and its charas are read and written.
 */
#include "model/edition/YbIllustrate.h"

namespace Orbwell::Net {

SERIALIZER(YbIllustrate, Id, CharaId, Name, CharaNum, UserCharaNum, HasUnlockChara, Charas, YbIllustrateCharas)
SERIALIZER(YbIllustrateChara, Id, Name, UserHasChara, IsNeedUnlock, Skill, MovieName, MovieImage)

}
