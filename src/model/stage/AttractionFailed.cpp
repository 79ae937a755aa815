/*
 * Lists the serialized fields of the failure hint, the options to continue and the call that
 * retires from a stage.
 */
#include "model/stage/AttractionFailed.h"

namespace Orbwell::Net {

SERIALIZER(AttractionFailed, ImagePath, IconPath, HintText)
SERIALIZER(AttractionFailureOptionsRequest, StageId, SeqId)
SERIALIZER(AttractionFailureOptionsResponse, Type, Count, ProductId, CurrentGold, WillGetItems)
SERIALIZER(AttractionRetireRequest, PlayLog)
SERIALIZER(AttractionRetireResponse, User)

}
