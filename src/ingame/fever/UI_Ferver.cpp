/*
 * Switches the animated object on and plays its clip when the fever's state becomes Runing, and
 * hides it at None; another state leaves it as it was.
 */
#include "ingame/fever/UI_Ferver.h"
#include "engine/animation/Animator.h"

namespace Orbwell {

constexpr const char* aniName = "FinishBonusAni";

void UI_Ferver::OnFirstFrame() {
    if (const auto fever = FerverManager::I()) fever->onStateChange.Add(this, &UI_Ferver::StageChange);
}

void UI_Ferver::StageChange(FerverManager::State state) {
    if (state == FerverManager::State::None) finishAni->Object().SetActive(false);
    if (state != FerverManager::State::Runing) return;
    finishAni->Object().SetActive(true);
    finishAni->Play(aniName, -1, 0);
}

}
