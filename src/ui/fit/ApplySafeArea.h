#pragma once
#include "core/Game.h"
#include "engine/ui/RectTransform.h"

namespace Orbwell {

// Keeps a rectangle that fills the screen clear of what notches and round corners hide.
class ApplySafeArea : public Behaviour {
public:
    // One of them is enough: whichever comes first.
    void ApplyCanvasAnchor();
    void ApplyCanvasOffset();

protected:
    void OnWake() override;

private:
    bool Begin();

    Ref<RectTransform> rootInCanvas;
    bool applyAnchorOnAwake = false;
    bool applyOffsetOnAwake = true;
    bool isApplied = false;

    REFLECT(ApplySafeArea, Behaviour, Optional(rootInCanvas), applyAnchorOnAwake, applyOffsetOnAwake)
};

// The same for something that hangs at the upper or lower edge: moves it once.
class ApplySafeAreaAnchoredPosBase : public UiBehaviour {
public:
    void Apply();

protected:
    void OnWake() override;

    // Towards the middle of the screen.
    virtual float Inset() const = 0;

private:
    bool executeOnAwake = true;
    bool additional = true;  // on top of where it is
    bool applied = false;

    REFLECT(ApplySafeAreaAnchoredPosBase, UiBehaviour, executeOnAwake, additional)
};

class ApplySafeAreaAnchoredPosTop : public ApplySafeAreaAnchoredPosBase {
    float Inset() const override;
    REFLECT(ApplySafeAreaAnchoredPosTop, ApplySafeAreaAnchoredPosBase)
};

class ApplySafeAreaAnchoredPosBottom : public ApplySafeAreaAnchoredPosBase {
    float Inset() const override;
    REFLECT(ApplySafeAreaAnchoredPosBottom, ApplySafeAreaAnchoredPosBase)
};

}
