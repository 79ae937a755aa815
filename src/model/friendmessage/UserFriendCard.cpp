/*
 * Names the serialized fields of a friend card and of its senders.
 */
#include "model/friendmessage/UserFriendCard.h"

namespace Orbwell::Net {

SERIALIZER(UserFriendCard, FriendMessageLayoutId, CardName, AssetName, Status, IsNew, Amount, ReleaseAt, CardSenders)
SERIALIZER(CardSender, UserId, Amount)

}
