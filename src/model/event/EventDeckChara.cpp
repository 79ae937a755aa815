/*
 * Names the fields of a deck chara's event score.
 */
#include "model/event/EventDeckChara.h"

namespace Orbwell::Net {

SERIALIZER(EventDeckChara, CharaId, Score)

}
