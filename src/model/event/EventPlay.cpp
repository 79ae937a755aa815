/*
 * Names the fields of the four steps of an event stage: prepare, start, finish and retire.
 * StageResultType.h is included because the header merely declares that enum.
 */
#include "model/event/EventPlay.h"
#include "model/stage/StageResultType.h"

namespace Orbwell::Net {

// Requests differ in how they name the stage: prepare sends both StageId and EventStageId, start
// has StageId alone, finish has both again and retire has EventStageId alone. Token is wrapped in
// Secret both where the start answer brings it and where the finish request returns it, so the two
// have to change together.
SERIALIZER(EventPrepareRequest, EventId, StageId, CharaId, CharaIds, DailyEventId, EventStageId, UseSupportItemIds)
SERIALIZER(EventPrepareResponse, InGameData, InGameUIAsset, Puzzle, ResultBgmId, ConsumeNormalTicketAmount,
           ConsumeEventTicketAmount, EventCondition, EventConditionMsg, TutorialId, LateTutorialId, TotalPointEvent,
           AdventureEvent, BattleEvent, GuideEvent, BingoEvent, FixedTermRankingEvent, PartyEvent, JigsawEvent,
           TeamMatchEvent)
SERIALIZER(EventStartRequest, EventId, StageId, CharaId, CharaIds, DailyEventId, IsRetry)
SERIALIZER(EventStartResponse, Secret(Token), EventId, EventStageId, UserSupportItems)
SERIALIZER(EventFinishRequest, EventId, StageId, DailyEventId, EventStageId, Score, Secret(Token), MissionValue,
           MaxCombo, PlayLog)
SERIALIZER(GuideEventFinish, UserBuildings, UserDecos, FriendCharaQuestBadgeCount, TeamPoints, StageResultType,
           UserUpdateResource, ClearReward)
SERIALIZER(EventFinishResponse, IsClear, User, UserCharas, UserCharaExp, AttractionResult, AttractionFailed,
           TutorialStep, TutorialTreasure, TutorialMission, AttractionDirection, Rewards, IsRemindReview, GuideEvent)
SERIALIZER(EventRetireRequest, EventId, EventStageId, PlayLog, DailyEventId)
SERIALIZER(EventRetireResponse, User)

}
