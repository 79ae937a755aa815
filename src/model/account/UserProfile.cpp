/*
 * Names the serialized fields of the profile and of the calls that show it or change its name and
 * introduction. Both change calls answer with a User, not with a profile.
 */
#include "model/account/UserProfile.h"

namespace Orbwell::Net {

SERIALIZER(UserProfile, Name, Introduction, CharaId, CharaLevel, CharaCrown, IsStartedLimitedTermItem, IsFriend,
           IsBestFriend, FriendPoint, ClearStarCount, HasCharaCount, HasBuildingCount, HasMedalCount, PlayStageCount,
           AcceptTicketRequestCount, FinishFriendOrderCount, ScoreAttackProfile)
SERIALIZER(UserProfileRequest, UserId)
SERIALIZER(UserProfileResponse, Profile)
SERIALIZER(UserChangeNameRequest, Name)
SERIALIZER(UserChangeNameResponse, User)
SERIALIZER(UserChangeIntroductionRequest, Introduction)
SERIALIZER(UserChangeIntroductionResponse, User)

}
