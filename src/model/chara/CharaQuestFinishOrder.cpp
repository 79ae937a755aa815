/*
 * Names the fields of the calls that finish or pass on a pomm's order. The pairs for the player's
 * own street and for a friend's pomm differ in FriendUserId and OrderedFriend, and only the former
 * carries TutorialStep and YbUserCharaReward. A field added to a struct needs its name here too.
 */
#include "model/chara/CharaQuestFinishOrder.h"

namespace Orbwell::Net {

SERIALIZER(CharaQuestFinishOrderRequest, UserCharaId, BuildingId, BuyCount)
SERIALIZER(CharaQuestFinishOrderResponse, User, UserChara, TutorialStep, AddExp, AddParadePoint, UserParadePoint,
           YbUserCharaReward)
SERIALIZER(CharaQuestFinishFriendOrderRequest, UserCharaId, BuildingId, BuyCount, FriendUserId)
SERIALIZER(CharaQuestFinishFriendOrderResponse, User, UserChara, OrderedFriend, AddExp, AddParadePoint, UserParadePoint)
SERIALIZER(CharaQuestOrderToFriendRequest, FriendUserId, UserCharaId, UserFriendMessageSubmit)
SERIALIZER(CharaQuestOrderToFriendResponse, RequestCharaQuest, UserChara, IntervalFriend)
SERIALIZER(CharaQuestFinishOrderedToFriendRequest, FriendUserId)
SERIALIZER(CharaQuestFinishOrderedToFriendResponse, UserChara, AddExp, FulfilledByFriend, BuyBuildingId,
           BuyBuildingCategoryIds, AddParadePoint, UserParadePoint, CampaignRemainingCount, FriendCampaigns,
           PresentCount, UserFriendMessage, FriendMessageMiniBanner)

}
