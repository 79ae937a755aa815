/*
 * Gives the serializer the requests, responses and records of the main ranking. The requests for
 * the list, the rewards and the receipt carry just an EventId, while the one for the configs
 * carries Op. The two responses that hold a draw period both spell its start DrawStaredAt.
 */
#include "model/ranking/MainRankingConfig.h"

namespace Orbwell::Net {

SERIALIZER(MainRankingConfigRequest, Op)
SERIALIZER(MainRankingListRequest, EventId)
SERIALIZER(MainRankingRewardRequest, EventId)
SERIALIZER(MainRankingReceiveRequest, EventId)
SERIALIZER(MainRankingConfigResponse, RankingConfig)
SERIALIZER(MainRankingListResponse, RankingUsers, FriendRankingUsers, MyRanking, DrawStaredAt, DrawEndedAt, EndedAt,
           IsReceiveReward)
SERIALIZER(MainRankingRewardResponse, RankingConfig, MyRanking, DrawStaredAt, DrawEndedAt, IsReceiveReward)
SERIALIZER(MainRankingReceiveResponse, IsReceived, UserUpdateResource)
SERIALIZER(MainRankingConfig, EventId, Name, StartedAt, EndedAt)
SERIALIZER(MainRankingUser, UserId, UserName, Number, CharaId, CharaLevel, CharaStackCnt, Score, Reward, IsFriend,
           IsBestFriend)
SERIALIZER(MyRanking, Number, Score, Reward)
SERIALIZER(UserRankingInfo, UserId, UserName, Rank, EventId, Score, CharaId)

}
