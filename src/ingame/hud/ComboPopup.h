#pragma once
#include "ingame/stage/GameManager.h"

namespace Engine {
class Label;
}

namespace Orbwell {

// Tells where a chain broke how large the combo is now, and flies to its counter. When it arrives, the combo lasts
// longer.
class ComboPopup : public Behaviour {
public:
    void Show(const ComboEvaluation& evaluation, float waitTime);
    void Egress() { StartRoutine(EgressAnimation()); }

    bool IsWait() const { return isWait; }  // it may not leave yet
    bool IsIdle() const { return isIdle; }
    float GetRestTime() const { return restTime; }  // of its flight

protected:
    void OnWake() override { Idle(); }

private:
    Routine Wait(float seconds);
    Routine EgressAnimation();
    void RepairCombo() const;
    void Idle();

    Ref<Label> countText, praiseText;
    ComboEvaluation shown;
    bool isIdle = true;
    bool isWait = false;
    float restTime = 0;

    REFLECT(ComboPopup, Behaviour, countText, praiseText)
};

}
