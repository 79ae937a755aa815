#include "model/event/teammatch/TeamMatchEventTop.h"

namespace Orbwell::Net {

SERIALIZER(TeamMatchEventTop, EventCommunicateInfo)

}
