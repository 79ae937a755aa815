/*
 * Registers the opinion's text and the answer's Posted flag.
 */
#include "model/account/OpinionPost.h"

namespace Orbwell::Net {

SERIALIZER(OpinionPostRequest, Message)
SERIALIZER(OpinionPostResponse, Posted)

}
