#include "model/event/jigsaw/JigsawEventTop.h"

namespace Orbwell::Net {

SERIALIZER(JigsawEventTop, CharaIntervalInfo, CharaIntervalResetCoinAmount)

}
