#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct ProgressValue;
struct StageClearMission;
struct StageMission;
struct TotalPointEventChallenge;
struct TotalPointEventParam;
struct TotalPointEventReward;
struct TotalPointEventStage;
struct TotalPointEventSubChallenge;
struct UserPointEventStatus;

struct TotalPointEventTop : Model<TotalPointEventTop> {
    int CurrentStageId = 0;
    Shared<Net::UserPointEventStatus> UserPointEventStatus;
    List<TotalPointEventReward> Rewards;  // the whole way, by points
    Shared<TotalPointEventReward> NextReward;
    List<ProgressValue> NextRewardProgressValues;  // towards it: one, or one for each condition of a mission
    Shared<StageMission> ChallengeMission;
    Shared<StageClearMission> ChallengeClearMission;
    bool EnableResetChallengeMission = false;

    // The boss of the player's present step, and those around it, where an event has bosses.
    Shared<TotalPointEventChallenge> PrevEventChallenge;
    List<TotalPointEventSubChallenge> PrevEventSubChallenges;
    int PrevClearedCharaId = 0;  // who beat it; 0: the one from the team
    Shared<TotalPointEventChallenge> EventChallenge;
    List<TotalPointEventSubChallenge> EventSubChallenges;
    Shared<TotalPointEventChallenge> NextEventChallenge;

    Shared<TotalPointEventParam> EventParam;

    bool isCompleteReward() const;              // the last one is the player's
    int GetRewardIndex(int targetPoint) const;  // of the first one beyond these points
    List<TotalPointEventReward> GetStageReward(const TotalPointEventStage& stage) const;

    // ---- Only other editions call these

    bool IsCompleteStageReward(const TotalPointEventStage& stage) const;
};

struct TotalPointEventParam : Model<TotalPointEventParam> {
    int ShopId = 0;
    int ResetCoinAmount = 0;        // what it costs to end a pomm's rest
    std::string CharaIntervalInfo;  // who rests, see UserEventTeam::SetBreakTimeParam
    List<int> DirectionCharaIds;    // who appears in what the event shows
    List<int> LockedCharaIds;       // who can't join the team
};

}
