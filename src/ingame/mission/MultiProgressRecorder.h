#pragma once
#include "ingame/mission/ProgressRecorder.h"
#include "ingame/stage/GameManager.h"

namespace Orbwell {

namespace Net {
struct Error;
struct InGameUpdateProgressResponse;
struct PartyEventPrepare;
struct PartyLobbyInfo;
struct PartyProgress;
}

// Tells the server again and again how far the player is, and learns how far the others of the party are.
class MissionProgressUpdater : public Behaviour {
public:
    void Setup(const Net::PartyEventPrepare& prepare);  // with a first exchange
    void StartCronUpdate();
    void StopCronUpdate() { cronUpdateJob.Stop(); }

    bool HasAllUserFinished() const { return hasAllUserFinished; }
    bool HasFailedToConnect() const { return hasFailedToConnect; }  // the party goes on without the player
    bool ShouldFetchProgress() const { return partyLobbyInfo && !hasAllUserFinished && !hasFailedToConnect; }

    Event<const Net::PartyProgress&> UpdateProgress;

private:
    Routine CronUpdate();
    Routine FetchProgress();
    void OnSuccess(Net::InGameUpdateProgressResponse& response);
    void OnError(Net::Error& error);
    Routine StartOpenNotificationDialog(std::string message);

    float updateInterval = 0;
    Shared<Net::PartyLobbyInfo> partyLobbyInfo;
    RoutineHandle cronUpdateJob;
    bool hasFailedToConnect = false;
    bool hasAllUserFinished = false;

    REFLECT(MissionProgressUpdater, Behaviour)
};

// The members of a party play for one mission: the player's value, with its bonus, is added to those of the others.
class MultiProgressRecorder : public ProgressRecorder {
public:
    void SetupMultiMissionProgressUpdater(MissionProgressUpdater& updater, const Net::PartyEventPrepare& prepare);
    Ref<MissionProgressUpdater> MultiMissionProgressUpdater() const { return multiMissionProgressUpdater; }

    void SetPommBonusPercentage(int percentage) { pommBonusPercentage = percentage; }
    int BonusProgressCount() const;
    int TargetValue() const { return GetTargetValue(MaxStarCount); }

    int CurrentMyMissionValue() const override;
    int CurrentTotalMissionValue() const override { return CurrentMyMissionValue() + currentOthersMissionValueSum; }
    bool HasRequestError() const override;
    int GetClearedStarCount() const override { return 0; }

private:
    void SwitchMissionProgressUpdaterActive(GameManager::Mode mode);
    void UpdateOthersMissionValueSum(const Net::PartyProgress& progress);

    Ref<MissionProgressUpdater> multiMissionProgressUpdater;
    int currentOthersMissionValueSum = 0;
    int pommBonusPercentage = 0;
};

}
