#include "model/event/bingo/BingoEventTop.h"

namespace Orbwell::Net {

SERIALIZER(BingoEventTop)

}
