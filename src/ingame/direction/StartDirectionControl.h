#pragma once
#include "core/sound/HoldSE.h"

namespace Orbwell {

namespace Net {
struct PuzzleStartDirection;
}

struct InGameEventParam;
struct InGameParam;

// A small show that the server attaches to a stage. They play one after the other before the first shot, and many stay
// on the screen and follow the play. Its template chooses the class, and tells how long it takes.
class StartDirectionControl : public Behaviour {
public:
    // ---- Its life, in this order

    // While the stage loads and its own object is still inactive. The stage waits for the routine, however that ends.
    RoutineHandle Setup(Shared<const Net::PuzzleStartDirection> direction, Shared<InGameParam> param);

    // The stage is prepared, and no direction has played yet.
    virtual void OnStartDirectionEventStart() {}

    void Play(GameObject& host);
    void Stop();  // the next one may play
    void Hide();

    // Not when the player gives up.
    virtual void ToResult() {}

    bool IsPlayEnd() const { return isPlayEnd; }
    bool WaitPlayBGM() const { return waitPlayBgm; }
    const Net::PuzzleStartDirection& CachedDirection() const { return *cachedDirection; }

    // ---- For a dialog of its own

    void PauseGame();
    void ResumeGame();
    bool IsPausedGame() const { return isPausedGame; }

    // ---- For the events of its clips

    void PlaySE(std::uint32_t id);
    void PlayJingle(std::uint32_t id);

protected:
    virtual Routine OnSetup() { return {}; }
    virtual void OnPlay() {}  // before it is seen
    virtual void OnStop() {}
    virtual void OnHide() {}

    // It has nothing to show, and stays hidden when its turn comes.
    void SwitchOff() { isSwitchedOff = true; }
    bool IsSwitchedOff() const { return isSwitchedOff; }

    const InGameParam& Stage() const { return *stage; }
    const InGameEventParam& EventParam() const;      // empty, where the stage is no event's
    std::uint32_t SoundId(std::size_t index) const;  // of `audioData`; 0 where there is none

    float endTime = 0;  // for so long the next one waits

private:
    RoutineHandle CallAfter(float seconds, Action<> action);

    float lifeTime = 0;  // after which it hides; 0: it stays
    std::vector<Ref<AudioData>> audioData;
    bool waitPlayBgm = false;  // the stage's music begins only after the last direction

    Shared<const Net::PuzzleStartDirection> cachedDirection;
    Shared<InGameParam> stage;
    std::vector<HeldSE> sounds;
    RoutineHandle endTimer, lifeTimer;
    bool isSwitchedOff = false;
    bool isPlayEnd = false;
    bool isPausedGame = false;

    REFLECT(StartDirectionControl, Behaviour, endTime, lifeTime, audioData, waitPlayBgm)
    METHODS(Stop, Hide, PlaySE, PlayJingle)
};

}
