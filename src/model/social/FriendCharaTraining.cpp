/*
 * Lists the serialized fields for lending charas between friends, from the campaign and its top
 * screen to setting a chara, taking it back and reading the history. The one piece of logic asks
 * the game's shared clock whether the campaign has ended.
 */
#include "model/social/FriendCharaTraining.h"
#include "data/GlobalDataManager.h"

namespace Orbwell::Net {

// The names given here must match the members in the header, so a renamed or added field has to be
// changed in both places. IsExpire is worked out from EndAt and the current time on each call, and
// so is not among them.
SERIALIZER(FriendCharaTraining, CampaignId, EndAt, AccessEndAt, NewsUrl)
SERIALIZER(FriendCharaTrainingInfo, IsAccessable, NeedNotification)
SERIALIZER(FriendCharaTrainingFriendChara, Friend, SkillLevel)
SERIALIZER(FriendCharaTrainingFriendPoint, Friend, BeforeFriendPoint)
SERIALIZER(FriendCharaTrainingHistory, Friend, Count)
SERIALIZER(FriendCharaTrainingResult, AssetName, CharaExp, FriendCharaExp, UserChara, PrevFriendPoint)
SERIALIZER(FriendCharaTrainingTopRequest)
SERIALIZER(FriendCharaTrainingTopResponse, CampaignInfo, CanPlayCount, CharaId, ReturnAt, NeedTimeSecond, Count,
           FriendRequestAutoSend, FriendList, NeedNotification, UserCharaIntervals)
SERIALIZER(FriendCharaTrainingSetCharaRequest, CampaignId, CharaId)
SERIALIZER(FriendCharaTrainingSetCharaResponse, ReturnAt, NeedNotification)
SERIALIZER(FriendCharaTrainingReturnCharaRequest, CampaignId, Force)
SERIALIZER(FriendCharaTrainingReturnCharaResponse, UserChara, Exp, FriendPointList, NeedNotification, UserCharaInterval)
SERIALIZER(FriendCharaTrainingHistoryRequest, CampaignId)
SERIALIZER(FriendCharaTrainingHistoryResponse, LendCharaHistories)

bool FriendCharaTraining::IsExpire() const { return GlobalDataManager::I()->IsOver(EndAt); }

}
