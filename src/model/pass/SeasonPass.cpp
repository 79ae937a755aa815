/*
 * Lists the serialized members of the season pass, its levels, their rewards and the products. A
 * level nests its normal and its luxury reward as models of their own.
 */
#include "model/pass/SeasonPass.h"

namespace Orbwell::Net {

SERIALIZER(PassManage, Id, Name, StartAt, EndAt, RewardEndAt, CanPayLevel, PassRank, LevelNumAll, LevelNumUser,
           ScoreUser, CurrentWeek, AchieveMissionNum, AchieveRewardNum)
SERIALIZER(PassLevel, Level, Score, DisplayPriority, PassNormalLevel, PassLuxuryLevel)
SERIALIZER(PassSimpleLevel, Id, Level, Type, Description, RewardItem, DisplayPriority, Score, IsReceived)
SERIALIZER(PassProduct, ProductId, ProductName, Price, Type, Comment)

}
