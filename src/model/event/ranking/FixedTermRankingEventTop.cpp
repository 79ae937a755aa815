#include "model/event/ranking/FixedTermRankingEventTop.h"

namespace Orbwell::Net {

SERIALIZER(FixedTermRankingEventTop)

}
