/*
 * Names the fields that the server exchanges; OwnScore isn't among them.
 */
#include "model/event/team/EventDeckChara.h"

namespace Orbwell::Net {

SERIALIZER(EventDeckChara, CharaId, Score)

}
