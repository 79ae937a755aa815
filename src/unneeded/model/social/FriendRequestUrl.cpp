/*
 * Gives the two messages of the link call their serializers; the request names no fields.
 */
#include "unneeded/model/social/FriendRequestUrl.h"

namespace Orbwell::Net {

SERIALIZER(FriendRequestGenerateUrlRequest)
SERIALIZER(FriendRequestGenerateUrlResponse, Url, ExpiresAt)

}
