/*
 * Names the serialized fields of the bingo requests and responses. A field added to one of these
 * structs has to be added to its list here as well, or it stays out of the data.
 */
#include "model/event/bingo/BingoMissionApi.h"

namespace Orbwell::Net {

// CharaId goes along here alone; the other requests do without a partner.
SERIALIZER(EventBingoMissionsRequest, EventId, CharaId)
SERIALIZER(EventBingoMissionsResponse, Missions, ChallengingMission, RequestMissions)
SERIALIZER(EventChangeBingoSheetRequest, EventId)
SERIALIZER(EventChangeBingoSheetResponse, SheetCount, Missions, RequestedMissions, StandbyCharas, SheetChangeInfo)
SERIALIZER(EventRequestBingoMissionRequest, EventId, MissionId, ToUserId)
SERIALIZER(EventRequestBingoMissionResponse, RequestedMissions, Friends, SharedRequestReleaseAt,
           KoloMessageTemplateText)
SERIALIZER(EventCancelRequestedBingoMissionRequest, EventId, ToUserId, MissionId)
SERIALIZER(EventCancelRequestedBingoMissionResponse, RequestedMissions, CanceledMission)
SERIALIZER(EventBingoReceivedRequestsRequest, EventId)
SERIALIZER(EventBingoReceivedRequestsResponse, ReceivedMissions)
SERIALIZER(EventAcceptFriendBingoMissionRequest, EventId, FriendId, MissionId)
SERIALIZER(EventAcceptFriendBingoMissionResponse, ReceivedMissions, ChallengingMission, Message)

}
