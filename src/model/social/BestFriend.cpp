/*
 * Serialises the life of a best friend code: generate it, expire it, or register a friend with it.
 */
#include "model/social/BestFriend.h"

namespace Orbwell::Net {

SERIALIZER(BestFriendGenerateUrlRequest)
SERIALIZER(BestFriendGenerateUrlResponse, Url, ExpiresAt)
SERIALIZER(BestFriendExpireCodeRequest, Code)
SERIALIZER(BestFriendExpireCodeResponse)
SERIALIZER(BestFriendRegisterRequest, Code)
SERIALIZER(BestFriendRegisterResponse, Friend)

}
