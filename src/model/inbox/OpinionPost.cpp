/*
 * Names the fields of an opinion and its answer to the serializer.
 */
#include "model/inbox/OpinionPost.h"

namespace Orbwell::Net {

SERIALIZER(OpinionPostRequest, Message)
SERIALIZER(OpinionPostResponse, Posted)

}
