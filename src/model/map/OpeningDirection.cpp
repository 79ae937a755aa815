#include "model/map/OpeningDirection.h"

namespace Orbwell::Net {

SERIALIZER(OpeningDirection, Id, EventId, DirectionType, AssetName, SoundId, JingleId, NewsUrl, StartAt, EndAt)
SERIALIZER(Bgm, BgmType, BgmId, EndAt)

}
