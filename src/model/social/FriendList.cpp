/*
 * Lists the serialized fields for the calls that fetch, delete, search and recommend friends;
 * requests without parameters have empty lists.
 */
#include "model/social/FriendList.h"

namespace Orbwell::Net {

SERIALIZER(FriendListRequest)
SERIALIZER(FriendListResponse, Friends, FriendCampaigns, MaxFollowableCount, Badge)
SERIALIZER(FriendDeleteRequest, ToUserId)
SERIALIZER(FriendDeleteResponse)
SERIALIZER(FriendSearchRequest, Name)
SERIALIZER(FriendSearchResponse, Friends)
SERIALIZER(FriendRecommendRequest)
SERIALIZER(FriendRecommendResponse, Friends)

}
