/*
 * Lists the serialized fields of a friend message.
 */
#include "model/social/FriendMessage.h"

namespace Orbwell::Net {

SERIALIZER(FriendMessage, Id, Type, ListUiAsset, TemplateUiAsset, ListBannerAsset, ReceiveDialogAsset, NewsUrl, StartAt,
           EndAt, AccessEndAt)

}
