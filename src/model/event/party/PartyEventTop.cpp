#include "model/event/party/PartyEventTop.h"

namespace Orbwell::Net {

SERIALIZER(PartyEventTop)

}
