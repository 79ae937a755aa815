#include "model/social/FriendCharaTrainingResult.h"

namespace Orbwell::Net {

SERIALIZER(FriendCharaTrainingResult, AssetName, CharaExp, FriendCharaExp, UserChara, PrevFriendPoint)
SERIALIZER(FriendCharaTrainingInfo, IsAccessable, NeedNotification)
SERIALIZER(FriendCharaTraining, CampaignId, EndAt, AccessEndAt, NewsUrl)

}
