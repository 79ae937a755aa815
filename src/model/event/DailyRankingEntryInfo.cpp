/*
 * Names the fields of a daily ranking entry for serializing.
 */
#include "model/event/DailyRankingEntryInfo.h"

namespace Orbwell::Net {

SERIALIZER(DailyRankingEntryInfo, IsOpened, IsEntry, Rank, ExpireAt)

}
