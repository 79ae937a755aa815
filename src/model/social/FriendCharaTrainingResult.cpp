/*
 * Lists the serialized fields of a training play's result, the entry's state and the campaign, and
 * works out the campaign's expiry from the game's clock.
 */
#include "model/social/FriendCharaTrainingResult.h"
#include "data/GlobalDataManager.h"

namespace Orbwell::Net {

// The member names here have to follow the header.
SERIALIZER(FriendCharaTrainingResult, AssetName, CharaExp, FriendCharaExp, UserChara, PrevFriendPoint)
SERIALIZER(FriendCharaTrainingInfo, IsAccessable, NeedNotification)
SERIALIZER(FriendCharaTraining, CampaignId, EndAt, AccessEndAt, NewsUrl)

bool FriendCharaTraining::IsExpire() const { return (GlobalDataManager::I()->Now() - EndAt).TotalSeconds() >= 1; }

}
