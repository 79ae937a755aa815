/*
 * Shows the parade's name and the key that skips the parade. The name's place, turn and size all
 * hang on the fade's value through MoveLogoRoot, while the key comes and goes with the events of
 * ParadeManager.
 */
#include "town/parade/ParadeScreens.h"
#include "core/sound/PlaySE.h"
#include "core/time/Time.h"
#include "engine/ui/RectTransform.h"
#include "town/SE_ID.h"
#include "town/parade/ParadeManager.h"

namespace Orbwell {

constexpr double EFFECT_TIME = 3.5;
constexpr float LogoStartY = 100;
constexpr float LogoStartRot = -5, LogoEndRot = 10;

// ---- The name

void UI_ParadeStart::Init() {
    SetGroupAlpha(0);
    MoveLogoRoot(0);
    logoEffect->SetActive(false);
}

void UI_ParadeStart::OpenAction(Action<> onComplete) {
    PlaySE(SE_ID::PARADE_START_LOGO);
    logoEffect->SetActive(true);
    showEffTime = Time::Now();
    SetActionOnUpdateFade({this, &UI_ParadeStart::MoveLogoRoot});
    FadeIn(std::move(onComplete));
}

// The square makes it start slowly, and the clamp holds it at 1 where OutBack overshoots. A value
// of 0.5 gives a way of 0.25: height 75, turn -1.25, scale about 0.25.
void UI_ParadeStart::MoveLogoRoot(float value) {
    const float way = std::clamp(value * value, 0.f, 1.f);
    logoRoot->SetAnchoredPosition({0, glm::mix(LogoStartY, 0.f, way)});
    logoRoot->rotation = Turned(glm::mix(LogoStartRot, LogoEndRot, way));
    logoRoot->scale = Vec3(Vec2(glm::mix(0.001f, 1.f, way)), 1);
}

// Counts from OpenAction, not from this call, so a late caller waits only for what is left of the
// 3.5 seconds.
Routine UI_ParadeStart::WaitEffTime() {
    co_await Until([this] { return Time::Now() > showEffTime + EFFECT_TIME; });
}

void UI_ParadeStart::CloseAction(Action<> onComplete) {
    FadeOut({this, [this, onComplete] {
                 logoEffect->SetActive(false);
                 onComplete();
             }});
}

// ---- The key

void UI_ParadeSkip::OnWake() {
    DisableSkipButton();
    ParadeManager::I()->OnStartEffectComplete.Add(this, &UI_ParadeSkip::EnableSkipButton);
    ParadeManager::I()->OnBeforeResult.Add(this, &UI_ParadeSkip::DisableSkipButton);
}

void UI_ParadeSkip::EnableSkipButton() { skipButton->SetActive(ParadeManager::I()->CanSkip()); }

void UI_ParadeSkip::OnClickSkipButton() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    // Hidden before Skip, so that a second press can't follow.
    DisableSkipButton();
    ParadeManager::I()->Skip();
}

}
