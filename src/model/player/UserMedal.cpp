#include "model/player/UserMedal.h"

namespace Orbwell::Net {

SERIALIZER(UserMedal, Id, EventId, EventType, EventBgmId, EventCharaIds, MedalId, MedalOrder, Name, Rank, Description,
           DisplaySpriteAssetName, FramePrefabAssetName, LogoSpriteAssetName, EventRecord, IsNew)

}
