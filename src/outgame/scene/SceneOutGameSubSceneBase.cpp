/*
 * Gives the scenes inside the out-game their common set-up and lets them rest while a panel covers
 * them. PrepareSetting ties cameras, light, mixer and sounds to the scene around the base class's
 * own preparation. OnOpenTreasure notes what it switches off, and OnCloseTreasure switches on only
 * what was noted.
 */
#include "outgame/scene/SceneOutGameSubSceneBase.h"
#include "core/sound/SoundManager.h"
#include "engine/draw/Camera.h"
#include "engine/particles/ParticleSystem.h"
#include "engine/ui/Canvas.h"
#include "outgame/hub/OutGameUI.h"
#include "ui/fit/FlexibleScreen.h"

namespace Orbwell {

Routine SceneOutGameSubSceneBase::PrepareSetting(Setting setting) {
    // Without the out-game UI the scene keeps its own camera. With it, canvases that have a camera
    // already are left alone.
    if (const auto hub = OutGameUI::I()) {
        if (flexibleScreen) flexibleScreen->SetCamera(hub->UiCamera());
        if (editorUICamera) editorUICamera->Object().SetActive(false);
        if (setting.bindsCanvases)
            for (const Ref<Canvas>& canvas : Object().FindComponents<Canvas>())
                if (!canvas->camera) canvas->camera = hub->UiCamera();
    }
    if (setting.light) LightManager::I()->ChangeSceneLight(*setting.light);
    SoundManager::I()->ChangeMixer(setting.mixer);
    sounds = setting.sounds;
    // Started before the base preparation and awaited after it, so the two loads overlap and
    // neither is missing at the end.
    const RoutineHandle loading = StartRoutine(LoadSE(sounds));
    co_await SceneAbstract::PrepareSync();
    co_await loading;
}

void SceneOutGameSubSceneBase::UnloadSE() {
    SceneAbstract::UnloadSE();
    SoundManager::I()->UnloadSEs(sounds);
}

// ---- Below a panel

static Ref<ITreasureAvoidAction> AvoiderOn(const Behaviour& part) {
    return part.Object().GetComponent<ITreasureAvoidAction>();
}

void SceneOutGameSubSceneBase::OnOpenTreasure() {
    for (const Ref<Behaviour>& part : Object().FindComponents<Behaviour>(Inactive::Include)) {
        const bool isCanvas = CastTo<Canvas>(*part);
        // What is disabled already is skipped and not noted; otherwise closing the panel would
        // switch on parts that were off before.
        if (!part->IsEnabled() || (!isCanvas && !CastTo<Camera>(*part))) continue;
        part->SetEnabled(false);
        resting.push_back(part);
        // Only canvases pass the call on, so an object with both a canvas and a camera gets it
        // once.
        if (const auto avoider = AvoiderOn(*part); avoider && isCanvas) avoider->OpenTreasureAction();
    }
    for (const Ref<ParticleSystem>& particles : Object().FindComponents<ParticleSystem>()) {
        particles->Object().SetActive(false);
        restingParticles.push_back(particles->Object());
    }
}

void SceneOutGameSubSceneBase::OnCloseTreasure() {
    // The list is emptied before the loop, so a second close without an open does nothing.
    for (const Ref<Behaviour>& part : std::exchange(resting, {})) {
        // Parts may have been destroyed while the panel was open.
        if (!part) continue;
        if (const auto avoider = AvoiderOn(*part); avoider && CastTo<Canvas>(*part)) avoider->CloseTreasureAction();
        part->SetEnabled(true);
    }
    for (const Ref<GameObject>& particles : std::exchange(restingParticles, {}))
        if (particles) particles->SetActive(true);
}

void SceneOutGameSubSceneBase::SetBarsAfterTreasure(bool header, bool footer) {
    OutGameUI::I()->IsOpenHeaderOnCloseTreasure = header;
    OutGameUI::I()->IsOpenFooterOnCloseTreasure = footer;
}

}
