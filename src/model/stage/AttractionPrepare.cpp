/*
 * Lists the serialized fields for preparing, starting and continuing a stage, with the start token
 * marked Secret.
 */
#include "model/stage/AttractionPrepare.h"

namespace Orbwell::Net {

SERIALIZER(AttractionPrepareRequest, StageId, CharaId, UseSupportItemIds)
SERIALIZER(AttractionPrepareResponse, InGameData, Puzzle, TutorialId, LateTutorialId)
SERIALIZER(AttractionStartRequest, StageId, CharaId, IsRetry)
SERIALIZER(AttractionStartResponse, Secret(Token), InGameData, Puzzle, UserSupportItems)
SERIALIZER(AttractionProceedRequest, StageId, SeqId, Type, Count, OrderId)
SERIALIZER(AttractionProceedResponse, GotItems, User)

}
