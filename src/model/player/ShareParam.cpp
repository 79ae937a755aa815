/*
 * Lists the serialized members of share parameters and timeline posts.
 */
#include "model/player/ShareParam.h"

namespace Orbwell::Net {

SERIALIZER(ShareParam, Message, FileName, KoloTimeLine)
SERIALIZER(KoloTimeLine, Type, TextParams)

}
