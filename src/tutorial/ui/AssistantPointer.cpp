/*
 * Puts a pointer at a fixed place, or on a target that it follows in every late frame. SetUp hides
 * it and forgets the target, so a place or target must be given after it. Closing fades it out and
 * then destroys its object.
 */
#include "tutorial/ui/AssistantPointer.h"
#include "engine/draw/Camera.h"

namespace Orbwell {

void AssistantPointer::SetUp(Ref<Camera> camera, Vec2 newOffset, float rotation) {
    referenceCamera = camera;
    offset = newOffset;
    target = {};
    pointer->SetEulerAngles({0, 0, rotation});
    pointer->Object().SetActive(false);
}

void AssistantPointer::SetUICamera(Ref<Camera> camera) {
    CachedCanvas()->place = camera ? Canvas::Place::Camera : Canvas::Place::Overlay;
    CachedCanvas()->camera = camera;
}

void AssistantPointer::SetScreenPosition(Vec2 place) {
    // Dropped first, or the next late frame would move the pointer back to the target.
    target = {};
    pointer->Object().SetActive(true);
    // Moves the origin to the middle. With a design 1000 wide and a view 1600 high, (500, 800)
    // becomes (0, 0).
    pointer->SetAnchoredPosition(place - Vec2(CachedCanvas()->designSize.x, CachedCanvas()->ViewSize().y) / 2.f);
}

// ---- What moves

void AssistantPointer::SetTrackTransform(Ref<Transform> newTarget) {
    target = newTarget;
    if (target) Follow();
    else Close();
}

// The last in a frame, so that it never lags behind.
void AssistantPointer::OnLateFrame() {
    // A target that is gone tests as false, but WasSet still tells of it. The exchange empties it,
    // so that Close is called once.
    if (target) Follow();
    else if (std::exchange(target, {}).WasSet()) Close();
}

static Ref<Camera> CameraOfCanvas(const Transform& target) {
    const auto canvas = target.Object().FindComponentAbove<Canvas>();
    // A canvas that stands in the world gives null, and Follow then takes the reference camera.
    return canvas && canvas->Outermost().place != Canvas::Place::World ? canvas->ActiveCamera() : nullptr;
}

void AssistantPointer::Follow() {
    const Ref<Camera> own = CameraOfCanvas(*target), camera = own ? own : referenceCamera;
    // Without a camera the pointer stays as it was, hidden if it had no place yet.
    if (!camera) return;
    pointer->Object().SetActive(true);
    const Vec2 seen(camera->WorldToScreen(target->WorldPosition()));
    pointer->SetAnchoredPosition(ScreenToLocal(CachedCanvas()->Rectangle(), seen) + offset);
}

// ---- The end

void AssistantPointer::CloseAction(Action<> onComplete) {
    // Keeps late frames from moving the pointer, or closing it again, during the fade.
    target = {};
    FadeOut({this, [this, onComplete] {
                 onComplete();
                 Object().Destroy();
             }});
}

}
