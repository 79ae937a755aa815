#pragma once
#include "ui/screen/UI_Base.h"

namespace Orbwell {

// Points at something, above all scenes: at a place of the screen, or at what moves. It goes when that does.
class AssistantPointer : public UI_Base {
public:
    bool HasEscapeClose() const override { return false; }

    // It isn't seen before it has a place.
    void SetUp(Ref<Camera> camera, Vec2 offset, float rotation = 0);

    // ---- Where it points

    // Counts from the screen's lower edge, and from the left one of the design, which is in the middle of every screen.
    void SetScreenPosition(Vec2 place);
    void SetTrackTransform(Ref<Transform> newTarget);
    void SetOffset(Vec2 newOffset) { offset = newOffset; }

    // Sees what it follows in a scene. What is in a canvas is where the camera of that shows it.
    void SetReferenceCamera(Ref<Camera> camera) { referenceCamera = camera; }

    // Draws it, in place of the one above all others.
    void SetUICamera(Ref<Camera> camera);

protected:
    void OnLateFrame() override;
    void CloseAction(Action<> onComplete) override;  // and is no more

    Ref<RectTransform> pointer;

private:
    void Follow();

    Ref<Camera> referenceCamera;
    Vec2 offset{0};
    Ref<Transform> target;

    REFLECT(AssistantPointer, UI_Base, pointer)
};

}
