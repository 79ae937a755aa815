/*
 * Lists the fields by which the entry info is serialized.
 */
#include "model/event/ranking/DailyRankingEntryInfo.h"

namespace Orbwell::Net {

SERIALIZER(DailyRankingEntryInfo, IsOpened, IsEntry, Rank, ExpireAt)

}
