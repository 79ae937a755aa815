/*
 * Lists the serialized fields for finishing a stage. The token in the request is marked Secret, as
 * it is in the answer that starts a stage.
 */
#include "model/stage/AttractionFinish.h"

namespace Orbwell::Net {

SERIALIZER(AttractionFinishRequest, StageId, Score, Secret(Token), MissionValue, MaxCombo, PlayLog)
SERIALIZER(AttractionFinishResponse, IsClear, User, UserCharas, UserCharaExp, AttractionResult, AttractionFailed,
           UserBuildings, TutorialStep, TutorialTreasure, TutorialMission, FriendCharaQuestBadgeCount,
           AttractionDirection, Rewards, IsOpenCastleDialog, IsRemindReview, GotStageReward, ResultRewardCharas,
           MaxStageId, UserUpdateResource)

}
