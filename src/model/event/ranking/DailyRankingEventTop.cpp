#include "model/event/ranking/DailyRankingEventTop.h"

namespace Orbwell::Net {

SERIALIZER(DailyRankingEventTop)

}
