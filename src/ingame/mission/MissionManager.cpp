/*
 * Picks the mission and the star targets of a stage and hands them to the recorder that counts
 * progress. With a party mission the plain recorder is replaced before its setup, because setup
 * ties the counting to the object it is called on. Once the targets are announced, a party
 * recorder also gets its bonus rate and the component that talks to the server.
 */
#include "ingame/mission/MissionManager.h"
#include "ingame/stage/InGameEventParam.h"
#include "ingame/stage/InGameParam.h"
#include "model/event/EventPrepares.h"
#include "model/event/party/PartyLobbyInfo.h"
#include "model/puzzle/InGameData.h"
#include "model/stage/StageClearMission.h"

namespace Orbwell {

// With fewer than three steps there is nothing to reach.
static Shared<Net::StageClearMission> ClearMissionOf(const Net::PartyEventMission& party) {
    // Steps 0 to 2 are read below, so a list of two must be turned away here. Steps after the
    // third are ignored.
    if (party.MissionSteps.size() < ProgressRecorder::MaxStarCount) return nullptr;
    const auto mission = std::make_shared<Net::StageClearMission>();
    mission->TargetValue1 = party.MissionSteps[0].TargetValue;
    mission->TargetValue2 = party.MissionSteps[1].TargetValue;
    mission->TargetValue3 = party.MissionSteps[2].TargetValue;
    mission->SetMissionInGame(party.StageMission);
    return mission;
}

Routine MissionManager::PrepareStage(Shared<InGameParam> param) {
    const Net::InGameData& stage = *param->inGameData;
    const auto partyMission =
        stage.IsMultiUserPlay() && param->eventParam ? param->eventParam->PartyMission() : nullptr;
    stageClearMission = partyMission ? ClearMissionOf(*partyMission) : stage.ClearMission;
    // The choice hangs on the party mission, not on its targets: a party with only two steps has
    // no targets, yet its own StageMission is still the one that counts.
    const auto mission = partyMission        ? partyMission->StageMission
                         : stageClearMission ? stageClearMission->Mission
                                             : stage.Mission;
    if (partyMission) {
        auto recorder = std::make_unique<MultiProgressRecorder>();
        // Taken while the concrete type is still at hand. The move below passes on ownership but
        // leaves the object where it is, so the reference stays good.
        party = *recorder;
        progressRecorder = std::move(recorder);
    }
    progressRecorder->Setup(stageClearMission, mission, stage.InitMissionValue);
    onUpdateMission(stageClearMission);
    if (!party) co_return;

    // A party exists only where eventParam was found above, so it needs no second check.
    const Net::PartyEventPrepare& prepare = *param->eventParam->partyEventPrepare;
    party->SetPommBonusPercentage(prepare.MissionBonusRate);
    party->SetupMultiMissionProgressUpdater(Object().AddComponent<MissionProgressUpdater>(), prepare);
}

}
