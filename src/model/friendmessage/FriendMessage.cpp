/*
 * Names the serialized fields of the campaigns, their layouts and phrases, and the requests and
 * answers of the four calls. Each list repeats the member names of its struct in the header, so a
 * renamed member has to be changed here too, and IsBestFreind has to be spelt as it is there.
 */
#include "model/friendmessage/FriendMessage.h"

namespace Orbwell::Net {

SERIALIZER(FriendMessage, Id, Type, ListUiAsset, TemplateUiAsset, ListBannerAsset, ReceiveDialogAsset, NewsUrl, StartAt,
           EndAt, AccessEndAt)
SERIALIZER(FriendMessageLayout, Id, BackgroundAssetName, MessageBoxAssetSuffix)
SERIALIZER(FriendMessagePhrase, Id, MessageAsset)
SERIALIZER(FriendMessageListRequest, FriendMessageId)
SERIALIZER(FriendMessageListResponse, FriendMessage, Friends, UserFriendMessages, UserFriendCards, CurrentAmount,
           CollectableAmount, LastReleasedAt, NextReleasedAt)
SERIALIZER(FriendMessageReadRequest, IsTutorial, UserFriendMessageId)
SERIALIZER(FriendMessageReadResponse, UserFriendMessage, FriendMessageMiniBanner)
SERIALIZER(FriendMessageShowRequest, FriendMessageLayoutId)
SERIALIZER(FriendMessageShowResponse, UserFriendCard, FriendMessageMiniBanner)
SERIALIZER(FriendMessageTemplatesRequest, FriendMessageId, ToUserId)
SERIALIZER(FriendMessageTemplatesResponse, IsBestFreind, FriendMessageLayouts, FriendMessagePhrases, UserFriendCards)

}
