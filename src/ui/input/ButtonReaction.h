#pragma once
#include "core/Game.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/RectTransform.h"

namespace Engine {
class Button;
}

namespace Orbwell {

// Lets a button swell under the finger and bounce back behind it. It changes the size of the pictures, not their scale,
// so that the borders of sliced ones stay as they are.
class ButtonReaction : public UiBehaviour, public IPointerDown, public IPointerExit, public IPointerClick {
public:
    // For a button that gets another size while it may still be moving.
    void UpdateBaseInitSize();

    void OnPointerDown(Pointer& pointer) override;
    void OnPointerExit(Pointer&) override { Release(); }
    void OnPointerClick(Pointer&) override { Release(); }

protected:
    void OnWake() override;

private:
    Tween Motion(Ease ease, std::function<Vec2(float)> factorAt);
    void Release();
    void SetFactor(Vec2 factor);

    Ref<RectTransform> baseImageTrans;  // none: its own
    Ref<Button> baseImageButton;        // none: the one on that image
    Ref<RectTransform> hilightImageTrans;
    Vec2 downedScale{1.05f, 1.05f};

    Vec2 baseInitSize{0};
    Vec2 hilightInitSize{0};
    Tween downSequence;
    Tween exitSequence;
    bool downed = false;

    REFLECT(ButtonReaction, UiBehaviour, Optional(baseImageTrans), Optional(baseImageButton),
            Optional(hilightImageTrans), downedScale)
};

}
