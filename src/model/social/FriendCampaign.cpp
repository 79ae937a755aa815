#include "model/social/FriendCampaign.h"

namespace Orbwell::Net {

SERIALIZER(FriendCampaign, Id, CampaignType, RemainingCount, FinishFriendUserIds, BannerPath, PopupPath, WebUrl)
SERIALIZER(ExternalServiceFriendCampaignComebackRewardInfo, DialogMessages)

}
