/*
 * Names the fields of an attraction's result to the serializer.
 */
#include "model/map/AttractionResult.h"

namespace Orbwell::Net {

SERIALIZER(AttractionResult, BaseScore, Coin, Treasure, ClearStarAmount, PrevClearStarAmount, EventItemResult,
           ScoreAttackResult, EventResult, EnableRetry, KoloTimeLine)

}
