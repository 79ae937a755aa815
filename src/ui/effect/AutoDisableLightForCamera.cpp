/*
 * Swaps lights around one camera's rendering: callbacks before culling and before rendering turn
 * the scene's light off and the own one on, and the callback after rendering turns them back.
 */
#include "ui/effect/AutoDisableLightForCamera.h"
#include "core/view/LightManager.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Model.h"

namespace Orbwell {

void AutoDisableLightForCamera::OnWake() {
    // Looked up only on waking. Without a manager it stays empty, and just the own light is
    // switched.
    if (LightManager::IsValid()) targetLight = LightManager::I()->DirectionalLight();
    if (ownLight) ownLight->SetEnabled(false);  // for all other cameras
    const Ref<Camera> camera = Object().GetComponent<Camera>();
    if (!camera) return;
    camera->onBeforeCull.Add(this, &AutoDisableLightForCamera::SwitchOff);
    camera->onBeforeRender.Add(this, &AutoDisableLightForCamera::SwitchOff);
    camera->onAfterRender.Add(this, &AutoDisableLightForCamera::SwitchOn);
}

void AutoDisableLightForCamera::SwitchOff() {
    if (!IsEnabled()) return;
    if (targetLight) targetLight->SetEnabled(false);
    if (ownLight) ownLight->SetEnabled(true);
}

void AutoDisableLightForCamera::SwitchOn() {
    if (!IsEnabled()) return;
    if (ownLight) ownLight->SetEnabled(false);
    if (targetLight) targetLight->SetEnabled(true);
}

}
