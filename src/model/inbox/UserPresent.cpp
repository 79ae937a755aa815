/*
 * Serializes the present box and its calls; a present's Type, Name, Amount and Attribute are
 * inherited, not its own.
 */
#include "model/inbox/UserPresent.h"

namespace Orbwell::Net {

SERIALIZER(UserPresent, Id, Type, Name, Comment, Amount, Attribute, ExpireAt, ConfirmMessage)
SERIALIZER(PresentListRequest)
SERIALIZER(PresentListResponse, Presents, PresentCount)
SERIALIZER(PresentReceiveRequest, Ids)
SERIALIZER(PresentReceiveResponse, UserUpdateResource, ReceivedMessage, ReceivedIds)

}
