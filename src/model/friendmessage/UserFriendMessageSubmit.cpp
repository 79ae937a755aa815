/*
 * Names the serialized fields of a message on its way to a friend and of one received.
 */
#include "model/friendmessage/UserFriendMessageSubmit.h"

namespace Orbwell::Net {

SERIALIZER(UserFriendMessageSubmit, CharaId, ToUserId, FriendMessageId, FriendMessageLayoutId, FriendMessagePhraseId,
           Status)
SERIALIZER(UserFriendMessage, Id, FriendMessageId, FriendMessageLayoutId, FriendMessagePhraseId, IsNewItem, FromUserId,
           CharaId, BackgroundAssetName, MessageAsset)

}
