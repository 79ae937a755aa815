#pragma once
#include "core/Game.h"
#include "core/util/Listeners.h"
#include "events/bingo/BingoMissionEvaluator.h"
#include "model/event/bingo/BingoEventResult.h"

namespace Orbwell {

// How far a mission has come with this play. Only for the player's eyes: what counts is what the server says in the
// end.
class BingoMissionProgress {
public:
    MEMBER_ENUM(ActionType, int, PuzzleClear = 11001, UseSkill, AllCharaDrop = 11004, Score, Combo, MyCharaDrop,
                BreakItemOrGimmickBubble = 12001)
    MEMBER_ENUM(CountType, int, OnePlay = 1, Sum)
    using Param = BingoMissionEvaluator::Param;

    BingoMissionProgress(const Net::BingoEventMission& mission, int bonusPercentage, const BingoPlayer& player);

    const Net::BingoEventMission& Mission() const { return mission; }  // as it was before the play
    Net::ProgressType MissionProgressType() const { return missionProgressType; }
    int BaseProgressCount() const;
    int BonusProgressCount() const;

    void SetProgressCount(int count, const Param& param);  // it never falls
    void AddProgressCount(int count, const Param& param) { SetProgressCount(currentProgressCount + count, param); }

private:
    Net::BingoEventMission mission;
    BingoMissionEvaluator bingoMissionEvaluator;
    Net::ProgressType missionProgressType;
    int missionBonusPercentage;
    int currentProgressCount = 0;
};

// Follows the stage that is being played, for all missions of a card.
class BingoMissionProgressManager : public Referable {
public:
    BingoMissionProgressManager(const Net::List<Net::BingoEventMission>& missions, int bonusPercentage);

    Event<int> onUpdateAchievedMission;  // how many this play has achieved
    LISTENERS(UpdateAchievedMission)

    // Writes into the mission how far it is now.
    void Update(Net::BingoEventMission& mission, bool isChallengingMission) const;

private:
    using ActionType = BingoMissionProgress::ActionType;
    using Way = void (BingoMissionProgress::*)(int, const BingoMissionProgress::Param&);

    void Listen();
    void Count(ActionType action, Way way, int count, const BingoMissionProgress::Param& param = {});

    std::vector<BingoMissionProgress> progresses;
    int achievedMissionCount = 0;
};

}
