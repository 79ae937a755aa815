/*
 * Names the serialized fields of the jigsaw assist calls. JigsawEventUser.h is included for the
 * full user and returned assist records, which the header of these calls only declares.
 */
#include "model/event/jigsaw/JigsawAssistApi.h"
#include "model/event/jigsaw/JigsawEventUser.h"

namespace Orbwell::Net {

// Each list has to keep up with its struct: a field missing here isn't carried over.
SERIALIZER(EventJigsawAssistInfoRequest, EventId)
SERIALIZER(EventJigsawAssistInfoResponse, Friends, CanSendAssistCount, SendAssistReturnAtList)
SERIALIZER(EventJigsawAssistStatsRequest, EventId)
SERIALIZER(EventJigsawAssistStatsResponse, SentUsers, ReceivedUsers)
SERIALIZER(EventJigsawSendAssistToFriendRequest, EventId, ToUserId)
SERIALIZER(EventJigsawSendAssistToFriendResponse, CanSendAssistCount, ReturnAt, IntervalAt, EventMissionClearCount)
SERIALIZER(EventJigsawSendAssistRandomlyRequest, EventId)
SERIALIZER(EventJigsawSendAssistRandomlyResponse, CanSendAssistCount, SentAssistUserNameList, SentAssistUserCount,
           ReturnAt, EventMissionClearCount)
SERIALIZER(EventJigsawReceiveReturnedAssistsAllRequest, EventId)
SERIALIZER(EventJigsawReceiveReturnedAssistsAllResponse, SendAssistReturnAtList, ReturnedAssistInfo, UserPresentCount)

}
