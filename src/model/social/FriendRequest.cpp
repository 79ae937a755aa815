/*
 * Lists the serialized fields for sending, answering, cancelling and listing friend requests, and
 * for the two steps by code. Four of the answers have no fields, so for those a caller learns only
 * how the call itself went.
 */
#include "model/social/FriendRequest.h"

namespace Orbwell::Net {

SERIALIZER(FriendRequestAutoSend, IsShow, ImageAssetPath, SendCount, DescriptionText)
SERIALIZER(FriendRequestSendRequest, ToUserId)
SERIALIZER(FriendRequestSendResponse)
SERIALIZER(FriendRequestAcceptRequest, FromUserId)
SERIALIZER(FriendRequestAcceptResponse, Friend)
SERIALIZER(FriendRequestRejectRequest, FromUserId)
SERIALIZER(FriendRequestRejectResponse)
SERIALIZER(FriendRequestCancelRequest, ToUserId)
SERIALIZER(FriendRequestCancelResponse)
SERIALIZER(FriendRequestReceivedRequest)
SERIALIZER(FriendRequestReceivedResponse, Friends)
SERIALIZER(FriendRequestSentRequest)
SERIALIZER(FriendRequestSentResponse, Friends)
SERIALIZER(FriendRequestConfirmByCodeRequest, Code)
SERIALIZER(FriendRequestConfirmByCodeResponse, TargetUserId, Profile)
SERIALIZER(FriendRequestRegisterByCodeRequest, Code)
SERIALIZER(FriendRequestRegisterByCodeResponse)

}
