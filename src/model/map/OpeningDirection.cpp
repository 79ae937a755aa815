/*
 * Serializes opening directions and music; a direction still runs at EndAt itself and expires only
 * after it.
 */
#include "model/map/OpeningDirection.h"
#include "data/GlobalDataManager.h"

namespace Orbwell::Net {

SERIALIZER(OpeningDirection, Id, EventId, DirectionType, AssetName, SoundId, JingleId, NewsUrl, StartAt, EndAt)
SERIALIZER(Bgm, BgmType, BgmId, EndAt)

bool OpeningDirection::IsExpire() const { return EndAt < GlobalDataManager::I()->Now(); }

}
