/*
 * Lets a camera draw into a texture, lays that on the mirror's material, and fits view size and
 * far plane each late frame to the world x scale of targetObject.
 */
#include "town/street/deco/StreetDecoMirrorCamera.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Model.h"
#include "engine/object/Transform.h"
#include "ui/filter/RenderTextureUtil.h"

namespace Orbwell {

constexpr int WIDTH = 200;
constexpr int HEIGHT = 256;

StreetDecoMirrorCamera::StreetDecoMirrorCamera() = default;
StreetDecoMirrorCamera::~StreetDecoMirrorCamera() = default;

void StreetDecoMirrorCamera::OnWake() {
    if (!targetCamera) return;
    if (!targetCamera->target) {
        renderTexture = RenderTextureUtil::GetOrCreate(WIDTH, HEIGHT);
        targetCamera->target = *renderTexture;
    }
    targetCamera->Object().SetActive(true);
    // Each frame multiplies these first values and not the last result, or scales would pile up: 5
    // at scale 2 stays 10.
    normalizeSize = targetCamera->orthographicSize;
    normalizeClippingPlanesFar = targetCamera->farPlane;
    if (!targetMirror) return;
    targetMirror->Object().SetActive(true);
    targetMirror->OwnMaterial().texture = targetCamera->target;
}

void StreetDecoMirrorCamera::OnLateFrame() {
    if (!targetCamera) return;
    const float scale = targetObject->Transform().WorldPlacement().scale.x;
    targetCamera->orthographicSize = scale * normalizeSize;
    targetCamera->farPlane = scale * normalizeClippingPlanesFar;
}

void StreetDecoMirrorCamera::OnDestroy() {
    // The camera loses only a texture that was made here; a target it came with stays.
    if (targetMirror) targetMirror->OwnMaterial().texture = nullptr;
    if (renderTexture && targetCamera) targetCamera->target = nullptr;
}

}
