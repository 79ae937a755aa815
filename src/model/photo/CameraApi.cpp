/*
 * Lists the serialized members of the photo camera's requests and responses.
 */
#include "model/photo/CameraApi.h"
#include "model/player/Badge.h"

namespace Orbwell::Net {

SERIALIZER(CameraTopRequest)
SERIALIZER(CameraTopResponse, ShareText, AssetName)
SERIALIZER(CameraExecRequest, CharaIds, FrameId)
SERIALIZER(CameraExecResponse, Badge)

}
