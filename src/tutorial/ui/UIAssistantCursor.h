#pragma once
#include "tutorial/ui/AssistantPointer.h"

namespace Orbwell {

// An arrow, or a hand that shows how to drag.
class UIAssistantCursor : public AssistantPointer {
public:
    void SetDragType(bool isDrag);
    void SetScale(Vec3 scale) { pointer->scale = scale; }
    void SetEulerAngle(Vec3 degrees) { pointer->SetEulerAngles(degrees); }
    void SetZ(float z) { pointer->position.z = z; }

    // Another look, from that bundle.
    void ChangeNewMaterial(const std::string& bundle);

    // ---- Only other editions call these

    Tween LinearMove(Vec2 start, Vec2 end, float seconds, Ease ease);

protected:
    float CanvasGroupFadeOutDuration() const override { return 0; }

private:
    Ref<GameObject> cursorImageObject, dragImageObject;
    Ref<Image> cursorRenderer;

    REFLECT(UIAssistantCursor, AssistantPointer, cursorImageObject, dragImageObject, cursorRenderer)
};

// The same with a hand that taps.
class UIAssistantCursorHand : public UIAssistantCursor {
    REFLECT(UIAssistantCursorHand, UIAssistantCursor)
};

}
