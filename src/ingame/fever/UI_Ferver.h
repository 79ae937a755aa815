#pragma once
#include "ingame/fever/FerverManager.h"

namespace Engine {
class Animator;
}

namespace Orbwell {

// What the HUD shows for as long as a fever runs.
class UI_Ferver : public Behaviour {
protected:
    void OnFirstFrame() override;

private:
    void StageChange(FerverManager::State state);

    Ref<Animator> finishAni;

    REFLECT(UI_Ferver, Behaviour, finishAni)
};

}
