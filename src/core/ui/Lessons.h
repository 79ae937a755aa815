#pragma once
#include "core/Game.h"
#include "core/ui/MarkerName.h"
#include "engine/object/Singleton.h"
#include "model/account/TutorialStatus.h"

namespace Orbwell {

class LockableMarker;

// What every screen must know of the lessons: how far the player has come in them, and what the running one has locked.
// Who gives them derives from this.
class Lessons : public Behaviour {
public:
    static Ref<Lessons> Present() { return present; }
    static bool ArePlaying() { return present && present->IsTutorialPlaying; }
    static bool AreLocking();  // one that only waits for something keeps the player from nothing

    bool IsTutorialPlaying = false;  // or is being loaded

    // ---- How far the player has come

    int tutorialStep = 0;
    bool IsClearFirstTutorialStep() const { return tutorialStep > 10; }
    bool IsReleaseMainStreet() const { return tutorialStep > 29; }
    void SetTutorialStep(int step) { tutorialStep = step; }

    Net::TutorialTreasureStatus TutorialTreasure() const { return tutorialTreasure; }
    void SetTutorialTreasure(Net::TutorialTreasureStatus status) { tutorialTreasure = status; }
    bool IsTutorialTreasure() const { return tutorialTreasure == Net::TutorialTreasureStatus::Now; }

    Net::TutorialMissionStatus MissionTutorialStep() const { return missionTutorialStep; }
    void SetMissionTutorialStep(Net::TutorialMissionStatus status) { missionTutorialStep = status; }
    bool IsMissionTutorialNow() const { return missionTutorialStep == Net::TutorialMissionStatus::Now; }

    // ---- The locks that the running one has put on each marker, and gives back at its end

    void AddLock(LockableMarker& marker);
    void RemoveLock(LockableMarker& marker);
    void RemoveMarkerCurrentTutorialLock(const LockableMarker& marker);
    void ClearCurrentTutorialLock();

    // ---- Names under lock: what bears one comes up locked

    void AddLockList(MarkerName name);
    void RemoveLockList(MarkerName name);
    void AddAllLockList();
    void RemoveAllLockList();
    bool CheckIsLockMarkerNameType(MarkerName name) const;

protected:
    void OnWake() override {
        if (!present) present = this;
    }

    std::map<MarkerName, int> TutorialLockList;

private:
    struct MarkerLock {
        Ref<LockableMarker> marker;
        int count = 0;
    };

    inline static Ref<Lessons> present;

    Net::TutorialTreasureStatus tutorialTreasure{};
    Net::TutorialMissionStatus missionTutorialStep{};
    std::map<std::uint64_t, MarkerLock> currentTutorialLock;  // by the marker's instance id

    REFLECT(Lessons, Behaviour)
};

}
