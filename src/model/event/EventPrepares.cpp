/*
 * Names the fields of what prepare brings for each kind of event. EventPrepareResponse holds one
 * slot for each of these models.
 */
#include "model/event/EventPrepares.h"

namespace Orbwell::Net {

// IntParams and StringParams belong to the total point, adventure, battle and jigsaw models; the
// others have named fields alone.
SERIALIZER(TotalPointEventPrepare, PuzzleSupportEffectLists, IntParams, StringParams)
SERIALIZER(AdventureEventPrepare, Behaviours, IntParams, StringParams)
SERIALIZER(BattleEventPrepare, UserBattleEventStatus, VirtualScoreLeadRate, IntParams, StringParams)
SERIALIZER(GuideEventPrepare, SubClearStarId)
SERIALIZER(BingoEventPrepare, Missions, ChallengingMission, RequestMissions, MissionBonusRate)
SERIALIZER(FixedTermRankingEventPrepare, DisplayCharaId, HighScore)
SERIALIZER(PartyEventPrepare, PartyLobbyInfo, UpdateIntervalSec, MissionBonusRate, PuzzleSupportEffectLists)
SERIALIZER(JigsawEventPrepare, PuzzleSupportEffectLists, IntParams, StringParams)
SERIALIZER(TeamMatchEventPrepare, RankUsers, EventCommunicate)

}
