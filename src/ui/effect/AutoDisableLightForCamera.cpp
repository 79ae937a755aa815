#include "ui/effect/AutoDisableLightForCamera.h"
#include "core/view/LightManager.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Model.h"

namespace Orbwell {

void AutoDisableLightForCamera::OnWake() {
    if (LightManager::IsValid()) targetLight = LightManager::I()->DirectionalLight();
    const Ref<Camera> camera = Object().GetComponent<Camera>();
    if (!camera) return;
    camera->onBeforeCull.Add(this, &AutoDisableLightForCamera::SwitchOff);
    camera->onBeforeRender.Add(this, &AutoDisableLightForCamera::SwitchOff);
    camera->onAfterRender.Add(this, &AutoDisableLightForCamera::SwitchOn);
}

void AutoDisableLightForCamera::SwitchOff() {
    if (targetLight && IsEnabled()) targetLight->SetEnabled(false);
}

void AutoDisableLightForCamera::SwitchOn() {
    if (targetLight && IsEnabled()) targetLight->SetEnabled(true);
}

}
