/*
 * Names the fields of the calls for supporting pomms. Requests without fields have their line too,
 * and each answer carries the Score anew.
 */
#include "model/chara/CharaSupport.h"

namespace Orbwell::Net {

SERIALIZER(CharaSupportListRequest)
SERIALIZER(CharaSupportListResponse, YbUserCharaSupportLists, Score)
SERIALIZER(CharaSupportOneKeyRequest)
SERIALIZER(CharaSupportOneKeyResponse, YbUserCharaSupportLists, Score)
SERIALIZER(CharaSupportJoinRequest, CharaIdIn, CharaIdOut)
SERIALIZER(CharaSupportJoinResponse, CharaId, Score)
SERIALIZER(CharaSupportOutRequest, CharaId)
SERIALIZER(CharaSupportOutResponse, CharaId, Score)

}
