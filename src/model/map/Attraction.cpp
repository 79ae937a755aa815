#include "model/map/Attraction.h"

namespace Orbwell::Net {

SERIALIZER(Attraction, Id, Name, Position, Condition, UnlockDescription, OutGameBgmId, OutGameSubBgmId, Stages,
           LocationId, AttractionAssetSuffix, LocationAssetSuffix, FriendProgressBarAssetSuffix, PlayableVersion,
           SplitStageIds, SubClearStarId, RefAttractionId, StartAt)
SERIALIZER(AttractionPosition, IconPosition, ButtonPosition, CharaPosition)
SERIALIZER(UserLastPlayedAttraction, GuideId, AttractionId, LocationId)

}
