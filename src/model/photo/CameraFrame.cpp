/*
 * Lists the members by which a camera frame is serialized.
 */
#include "model/photo/CameraFrame.h"

namespace Orbwell::Net {

SERIALIZER(CameraFrame, Id, DisplayName, IconName, AssetName)

}
