/*
 * Runs an event in which the points of a play wear down a villain's hit points. Progress is kept
 * for each event in a TowerProgress, while the villains are read from their file whenever one is
 * needed and then filled in with that progress. The finish handler moves the progress on and, once
 * the villain is beaten, closes the mission with ClearMission. The top handler shows how the fight
 * stands and tells of a defeat afterwards.
 */
#include "model/event/EventItemResult.h"
#include "model/event/EventPlay.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/event/totalpoint/TotalPointEventResult.h"
#include "model/event/totalpoint/TotalPointEventTop.h"
#include "model/player/User.h"
#include "model/puzzle/InGameData.h"
#include "model/puzzle/PuzzlePlayLog.h"
#include "model/puzzle/PuzzleStartDirection.h"
#include "model/puzzle/StageMissionInGame.h"
#include "model/stage/AttractionResult.h"
#include "standin/StandIn.h"
#include "standin/events/Calendar.h"
#include "standin/events/TotalPoint.h"
#include "standin/world/Player.h"

// The tower (10009, 10014), whose missions are fights. A mission's "challengeId" is the number of its villain in
// content/server/records/tower.json. The points of a play hurt him, and more for each prisoner who is free.
namespace Orbwell {

constexpr int ROOF = 4;

struct TowerVillain : Net::Model<TowerVillain> {
    Shared<Net::TotalPointEventChallenge> Challenge;
    Net::List<Net::TotalPointEventSubChallenge> Prisoners;
};
SERIALIZER(TowerVillain, Challenge, Prisoners)

struct TowerVillains : Net::Model<TowerVillains> {
    Net::List<TowerVillain> Villains;
};
SERIALIZER(TowerVillains, Villains)

struct TowerProgress : Net::Model<TowerProgress> {
    int Damage = 0;           // of the villain who is there now
    Net::List<int> Missions;  // what is done for each of his prisoners
    // A challenge id, or 0 when there is nothing to tell.
    int Beaten = 0;           // whose defeat the top hasn't told yet
    int Winner = 0;
};
SERIALIZER(TowerProgress, Damage, Missions, Beaten, Winner)

static TowerProgress& TowerOf(const RunningEvent& event) {
    // The event's id is part of the key, so each event has progress of its own. Callers write
    // through the reference to change what is kept.
    return StandIn::I().Kept<TowerProgress>(fmt::format("tower_{}", event.Id()));
}

// A file may begin in the middle of a fight.
static void BeginTower(const RunningEvent& event) {
    // Emptied first, so that the missions added below begin at index 0, in the order of the
    // prisoners.
    TowerProgress& progress = TowerOf(event) = {};
    const Net::TotalPointEventTop& start = *event.plan.Top->TotalPointEvent;
    if (start.EventChallenge) progress.Damage = start.EventChallenge->HpProgressValue->CurrentValue;
    for (const auto& prisoner : start.EventSubChallenges)
        progress.Missions.Add(prisoner.MissionProgressValue->CurrentValue);
}

// ---- How the fight stands

static void Stand(Net::ProgressValue& value, int reached) {
    // Both values are set alike, which means no gain yet. Add later raises only CurrentValue, and
    // the gap between the two is what the play has brought.
    value.PreviousValue = value.CurrentValue = std::min(reached, value.MaxValue);
}

static Shared<TowerVillain> VillainOf(int challengeId) {
    TowerVillains all;
    StandIn::I().ReadFile("/records/tower", all);
    // Ids count from 1 and the list from 0, so id 3 takes index 2. An id of 0 gives null, which
    // stands for "no villain" with all callers.
    return challengeId > 0 ? all.Villains.Share(std::size_t(challengeId) - 1) : nullptr;
}

static Shared<TowerVillain> VillainNow(const RunningEvent& event) {
    const auto mission = OpenMission(event);
    const auto villain = mission ? VillainOf(mission->ChallengeId) : nullptr;
    if (!villain) return nullptr;
    const TowerProgress& progress = TowerOf(event);
    Stand(*villain->Challenge->HpProgressValue, progress.Damage);
    // Starts at 1 and grows by the ratio of each prisoner whose mission is full: two free
    // prisoners with 0.5 and 0.25 make 1.75.
    villain->Challenge->DamageRatio = 1;
    for (std::size_t i = 0; i < villain->Prisoners.size(); ++i) {
        Net::TotalPointEventSubChallenge& prisoner = villain->Prisoners[i];
        // After a victory Missions is empty, so the prisoners of the next villain start from 0.
        Stand(*prisoner.MissionProgressValue, i < progress.Missions.size() ? progress.Missions[i] : 0);
        if (prisoner.MissionProgressValue->CurrentValue == prisoner.MissionProgressValue->MaxValue)
            villain->Challenge->DamageRatio += prisoner.DamageRatio;
    }
    return villain;
}

// Takes the first reward with a villain whose Point isn't below the player's points. With villains
// at 100 and 300, a player with 100 points gets the first and one with 101 the second. This is the
// nearest one only as long as the rewards are sorted by Point.
static int NextChallenge(const RunningEvent& event) {
    for (const auto& reward : event.plan.Top->TotalPointEvent->Rewards)
        if (reward.ChallengeId > 0 && reward.Point >= event.player.Points) return reward.ChallengeId;
    return 0;
}

static bool HasVillains(const RunningEvent& event) {
    return std::ranges::any_of(event.plan.Top->TotalPointEvent->Rewards,
                               [](const auto& reward) { return reward.ChallengeId > 0; });
}

// ---- The top

static void ShowTower(RunningEvent& event, const Net::EventTopRequest&, Net::EventTopResponse& response) {
    if (!HasVillains(event)) return;
    Net::TotalPointEventTop& top = *response.TotalPointEvent;
    // Cleared first, because the branches below fill in either the present villain or the next
    // one, and sometimes neither.
    top.EventChallenge = top.NextEventChallenge = nullptr;
    top.EventSubChallenges = {};
    const auto villain = VillainNow(event);
    if (villain) {
        top.EventChallenge = villain->Challenge;
        top.EventSubChallenges = villain->Prisoners;
    } else if (const auto next = VillainOf(NextChallenge(event))) {
        top.NextEventChallenge = next->Challenge;
    }
    TowerProgress& progress = TowerOf(event);
    // Reading Beaten also sets it back to 0, so a defeat is told by one top only.
    if (const auto beaten = VillainOf(std::exchange(progress.Beaten, 0))) {
        top.PrevEventChallenge = beaten->Challenge;
        top.PrevEventSubChallenges = beaten->Prisoners;
        top.PrevClearedCharaId = progress.Winner;
    }
    const bool isRoof = villain && villain->Challenge->BossStep == ROOF;
    // The order of the cases matters: a roof fight is also a fight, so it has to be asked for
    // before the plain one, and a completed reward goes before both.
    response.Event->BackgroundAsset = top.isCompleteReward() ? "event_10009_complete|event_10009_party"
                                      : isRoof               ? "event_10009_roof|event_10009_storm"
                                      : villain              ? "event_10009_battle"
                                                             : "event_10009_tower";
    response.DirectionBackgroundAsset = event.player.Points == 0 ? "event_10009_opening"
                                        : isRoof                 ? "event_10009_roof_enter"
                                        : villain                ? "event_10009_enter"
                                                                 : "";
}

// ---- A play. Where villains play tricks in the stage, it's he who waits for the player

static void PrepareTower(RunningEvent& event, const Net::EventPrepareRequest&, Net::EventPrepareResponse& response) {
    // Looked up by points and not by the open mission, so a villain to whom the player is still on
    // his way is found too.
    const auto villain = VillainOf(NextChallenge(event));
    Net::List<Net::PuzzleStartDirection>& directions = response.InGameData->PuzzleStartDirections;
    const auto isTrickster = [](const auto& direction) { return direction.AssetPath == "direction_trickster"; };
    // Has to come before the loop: without a villain no trickster is left in the list, and so the
    // loop never reaches for his BossId.
    if (!villain) directions.RemoveIf(isTrickster);  // all are beaten
    for (Net::PuzzleStartDirection& direction : directions)
        if (isTrickster(direction)) direction.Attribute = std::to_string(villain->Challenge->BossId);
}

// What one play adds to a prisoner's mission. Any type other than score, skill and shot counts
// what was broken, summed over all target ids.
static int CountFor(const Net::StageMissionInGame& mission, const Net::EventFinishRequest& request) {
    const auto log = request.PlayLog;
    if (mission.Type == Net::PuzzleTargetType::Score) return request.Score;
    if (mission.Type == Net::PuzzleTargetType::Skill) return log ? log->SkillCount : 0;
    if (mission.Type == Net::PuzzleTargetType::Shot) return log ? log->ShootCount : 0;
    int broken = 0;
    for (const int id : mission.TargetIds) broken += BrokenIn(log, id);
    return broken;
}

// Counts from PreviousValue, so a second call would replace the first gain instead of adding to
// it. With 80 of 100 before and 30 gained, CurrentValue becomes 100 and PreviousValue stays 80.
static void Add(Net::ProgressValue& value, int gained) {
    value.CurrentValue = std::min(value.PreviousValue + gained, value.MaxValue);
}

static void FightVillain(RunningEvent& event, const Net::EventFinishRequest& request,
                         Net::EventFinishResponse& response) {
    Net::TotalPointEventResult& result = *response.AttractionResult->EventResult->TotalPointEventResult;
    const auto mission = OpenMission(event);
    const auto villain = mission && mission->Id == result.NextRewardId ? VillainNow(event) : nullptr;
    if (!villain || event.IsOver()) return;  // or the play has only led to him
    int points = 0;
    for (const auto& part : result.AcquiredPoints) points += int(part.Point);
    Net::ProgressValue& hp = *villain->Challenge->HpProgressValue;
    // The product is cut to a whole number: 1001 points at a ratio of 1.5 do 1501 damage. The
    // ratio was set by VillainNow before this play's missions are counted, so a prisoner freed by
    // this play helps only from the next one on.
    Add(hp, int(float(points) * villain->Challenge->DamageRatio));
    TowerProgress& progress = TowerOf(event);
    progress.Damage = hp.CurrentValue;
    // Built anew in the order of the prisoners, since VillainNow matches them by index.
    progress.Missions = {};
    for (Net::TotalPointEventSubChallenge& prisoner : villain->Prisoners) {
        Add(*prisoner.MissionProgressValue, CountFor(*prisoner.StageMission, request));
        progress.Missions.Add(prisoner.MissionProgressValue->CurrentValue);
    }
    result.EventChallenge = villain->Challenge;
    result.EventSubChallenges = villain->Prisoners;
    // Equal values tell of no gain in points, as this play went into the damage.
    result.PreviousPoint = result.Point = event.player.Points;
    if (hp.CurrentValue < hp.MaxValue) return;
    // The reset must come before the two lines below, or it would wipe Beaten and Winner. It also
    // leaves no damage for the next villain to start with.
    progress = {};
    progress.Beaten = mission->ChallengeId;
    progress.Winner = event.leaderId;
    ClearMission(event, result);
}

static void AddTower(EventKind& kind) {
    kind.begin = &BeginTower;
    // These handlers write into parts of the response that they don't create, such as
    // TotalPointEvent, so whatever fills those has to run earlier.
    kind.Also<Net::EventTopApi>(&ShowTower);
    kind.Also<Net::EventPrepareApi>(&PrepareTower);
    kind.Also<Net::EventFinishApi>(&FightVillain);
}

static const EventKind TOWER(10009, &AddTower), TOWER_AGAIN(10014, &AddTower);

}
