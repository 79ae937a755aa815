/*
 * Names the fields of what players send each other in an event. The answers to list, stats,
 * process and process-multi consist of a single EventCommunicateInfo; the answer to a send adds a
 * condition and its message.
 */
#include "model/event/EventCommunicate.h"
#include "model/event/EventPlay.h"

namespace Orbwell::Net {

// IntParams and StringParams occur both in a single entry and in EventCommunicateInfo, and the two
// levels are separate lists.
SERIALIZER(EventCommunicate, Id, IsProcessed, UserId, UserName, CharaId, CharaLevel, IsFriend, IsBestFriend, KoloId,
           IntParams, StringParams)
SERIALIZER(EventCommunicateInfo, EventCommunicates, IntParams, StringParams)
SERIALIZER(EventCommunicateListRequest, EventId, EventCommunicateType, IsNoDelay)
SERIALIZER(EventCommunicateListResponse, EventCommunicateInfo)
SERIALIZER(EventCommunicateStatsRequest, EventId, EventCommunicateType, IsNoDelay)
SERIALIZER(EventCommunicateStatsResponse, EventCommunicateInfo)
SERIALIZER(EventCommunicateProcessRequest, Id, EventId, EventCommunicateType)
SERIALIZER(EventCommunicateProcessResponse, EventCommunicateInfo)
SERIALIZER(EventCommunicateProcessMultiRequest, Ids, EventId, EventCommunicateType)
SERIALIZER(EventCommunicateProcessMultiResponse, EventCommunicateInfo)
SERIALIZER(EventCommunicateSendRequest, EventId, EventCommunicateType, ToUserId)
SERIALIZER(EventCommunicateSendResponse, EventCommunicateInfo, EventCondition, EventConditionMsg)

}
