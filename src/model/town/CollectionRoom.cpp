/*
 * Lists the fields of the collection room's models and messages for the serializer. A new member
 * of a struct has to be added here as well. The requests without fields are listed by their type
 * alone.
 */
#include "model/town/CollectionRoom.h"

namespace Orbwell::Net {

SERIALIZER(DecoReward, CharaId, DecoId, RecoverAt)
SERIALIZER(TutorialCollectionRoom, IsDecoRewardReceived, IsMedalRoomVisited)
SERIALIZER(CollectionRoomTopRequest)
SERIALIZER(CollectionRoomTopResponse, DecoRewards, RoomBgmId, DecoBgmId, IsMedalRoomReleased, MedalRoomBgmId,
           UserMedals, EventMiniBanner, MiniBanner)
SERIALIZER(CollectionRoomShowMedalRequest, UserMedalIds)
SERIALIZER(CollectionRoomShowMedalResponse, UserMedalIds)
SERIALIZER(CollectionRoomReceiveDecoRewardRequest)
SERIALIZER(CollectionRoomReceiveDecoRewardResponse, Reward, UserPresentCount)

}
