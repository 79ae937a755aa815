/*
 * Gives the serializer the record of a play.
 */
#include "model/puzzle/PuzzlePlayLog.h"

namespace Orbwell::Net {

SERIALIZER(PuzzlePlayLog, PlayTime, ShootCount, SkillCount, BubbleItemInvokes, GimmickInvokes, PlayInfoSequence,
           CharaDrops)

}
