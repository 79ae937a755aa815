/*
 * Makes a button of a gate that stands in the world: a touch darkens it, leaving it restores it,
 * and a click counts only if the press has lasted. Such a click opens the list of events or,
 * before that is unlocked, a message. isClickGameEvent and clickTweemer carry the press from one
 * handler to the next, and Release ends both.
 */
#include "outgame/map/attraction/EventGate.h"
#include "assets/AssetBundleLoader.h"
#include "core/scene/SceneManager.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "engine/base/Text.h"
#include "engine/draw/Renderer.h"
#include "outgame/banner/UIMiniBanner.h"
#include "outgame/hub/Features.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/scene/EventSceneParams.h"
#include "tutorial/marker/MapMarkers.h"

namespace Orbwell {

constexpr float PRESSED_BRIGHTNESS = 0.75f;
constexpr float PRESS_SECONDS = 0.5f;

// ---- Its look

Routine EventGate::SetupGateImage() {
    const std::string name = ToLower(Data().EventGateIcon);
    // With no name from the server the gate keeps the sprite it has.
    if (name.empty()) co_return;
    // A name of "Gate_A" would load the asset "gate_a" from the bundle "gate_a_png".
    gateImage->sprite = (co_await AssetBundleLoader::I()->LoadSync<Sprite>(name + "_png", {.assetName = name})).value;
}

void EventGate::SetShown(bool isShown) {
    Release();
    Object().GetComponent<Entrance>()->SetWanted(isShown);
    eventMarker->ResetGraphics();
}

// Its own animator makes it seen.
void EventGate::CheckAndShowEffect() {
    if (!Object().IsActive() || !OutGameUI::I()->MiniBanner()->NeedShowEventGateEffect()) return;
    effectImage->Object().SetActive(true);
    effectImage->color.a = 0;
}

void EventGate::StopEffect() { effectImage->Object().SetActive(false); }

// All three channels are equal, which is why the press can read its current brightness from red
// alone.
void EventGate::SetBrightness(float value) { gateImage->color = eventTextImage->color = {Vec3(value), 1}; }

// ---- The finger

void EventGate::OnPointerDown(Pointer&) {
    if (!canClick || !isClickEnabled) return;
    isClickGameEvent = true;
    clickTweemer.Kill(true);
    clickTweemer = TweenValue<float>(
        this, [this] { return gateImage->color.r; }, [this](float value) { SetBrightness(value); }, PRESSED_BRIGHTNESS,
        PRESS_SECONDS);
}

void EventGate::OnPointerExit(Pointer&) { Release(); }

void EventGate::OnPointerClick(Pointer&) {
    // Release clears the flag, so it has to be read before.
    const bool wasPressed = isClickGameEvent;
    Release();
    // Asked again, because the permission may have gone since the finger came down.
    if (!wasPressed || !canClick || !isClickEnabled) return;
    if (OutGameUI::I()->CurrentPanelType() != OutGameUI::Panel::None) return;

    eventMarker->Click();
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    if (GlobalDataManager::I()->UnlockGameEvent) OpenEventList();
    else CommonUIManager::I()->OpenOKDialog(TextOf(Message::EVENT_OPEN_REQUIRE));
}

void EventGate::Release() {
    isClickGameEvent = false;
    // The tween goes first, or it would darken the gate again after the reset.
    clickTweemer.Kill();
    SetBrightness(1);
}

void EventGate::OpenEventList(int eventId, SceneType parentScene) {
    const auto list = std::make_shared<SceneEventParam>();
    list->eventId = eventId;
    list->parentScene = parentScene;
    SceneManager::I()->Dispatch(SceneType::OutGame, "OpenEvent", Shared<SceneParam>(list));
}

}
