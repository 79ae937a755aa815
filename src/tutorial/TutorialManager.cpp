#include "tutorial/TutorialManager.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Drawing.h"

namespace Orbwell {

// Some cameras see its layer, and look at another place.
static bool Sees(const Camera& camera, const Transform& target) {
    const Vec2 seen(camera.WorldToViewport(target.WorldPosition()));
    return camera.layerMask >> target.Object().layer & 1 && Rect{{0, 0}, Vec2(1)}.Contains(seen);
}

Ref<Camera> TutorialManager::PickUpCamera() const {
    if (!pickUp) return Camera::Main();
    Ref<Camera> front;
    for (const Ref<Camera>& camera : Drawing::I().Cameras())
        if (Sees(*camera, *pickUp) && (!front || camera->depth > front->depth)) front = camera;
    return front;
}

}
