#pragma once
#include "core/Game.h"
#include "core/ui/MarkerName.h"
#include "model/account/TutorialStatus.h"

namespace Orbwell {

class LockableMarker;

// Plays the tutorials.
class TutorialManager : public Singleton<TutorialManager> {
public:
    bool IsTutorialPlaying = false;
    int tutorialStep = 0;  // how far the player has come
    bool IsClearFirstTutorialStep() const { return tutorialStep > 10; }
    bool IsReleaseMainStreet() const { return tutorialStep > 29; }
    void SetTutorialStep(int step) { tutorialStep = step; }

    Net::TutorialTreasureStatus TutorialTreasure() const { return tutorialTreasure; }
    void SetTutorialTreasure(Net::TutorialTreasureStatus status) { tutorialTreasure = status; }
    Net::TutorialMissionStatus MissionTutorialStep() const { return missionTutorialStep; }
    void SetMissionTutorialStep(Net::TutorialMissionStatus status) { missionTutorialStep = status; }

    bool IsTutorialTreasure() const { return tutorialTreasure == Net::TutorialTreasureStatus::Now; }
    bool IsMissionTutorialNow() const { return missionTutorialStep == Net::TutorialMissionStatus::Now; }
    bool CheckEventTutorial() const { return IsTutorialTreasure(); }  // one is due on the map, before any event

    // ---- The draws, while the player learns about them

    bool IsTutorialGacha() const { return tutorialGachaFlag; }
    void SetTutorialGachaFlag(bool isTutorialGacha) { tutorialGachaFlag = isTutorialGacha; }
    bool IsTutorialGachaFreeLottery() const {
        return IsTutorialPlaying && isTutorialGachaFreeLottery && tutorialGachaFlag;
    }
    void SetTutorialGachaFreeLottery(bool isFree) { isTutorialGachaFreeLottery = isFree; }

    // ---- The server's copy of which tutorials were seen

    static std::span<const std::string_view> GetDomainKeyList();  // where it is kept, a bit for each tutorial
    void TutorialDataSave();
    void UpdateTutorialDateSave();  // the same, unless that was done in the last hours
    void TutorialDataRestore();     // takes over what this device knows nothing of

    // ---- The locks that the running tutorial has put on each marker, and gives back at its end

    void AddLock(LockableMarker& marker);
    void RemoveLock(LockableMarker& marker);
    void RemoveMarkerCurrentTutorialLock(const LockableMarker& marker);
    void ClearCurrentTutorialLock();

    // ---- Names under lock: what bears one comes up locked

    void AddLockList(MarkerName name);
    void RemoveLockList(MarkerName name);
    bool CheckIsLockMarkerNameType(MarkerName name) const;

private:
    struct MarkerLock {
        Ref<LockableMarker> marker;
        int count = 0;
    };

    Net::TutorialTreasureStatus tutorialTreasure{};
    Net::TutorialMissionStatus missionTutorialStep{};
    bool tutorialGachaFlag = false;
    bool isTutorialGachaFreeLottery = false;
    std::map<std::uint64_t, MarkerLock> currentTutorialLock;  // by the marker's instance id
    std::map<MarkerName, int> TutorialLockList;

    REFLECT(TutorialManager, Behaviour)
};

}
