#pragma once
#include "core/Game.h"

namespace Engine {
class Image;
}

namespace Orbwell {

// A caption in two rows of picture letters, which zooms in and out.
class UIClearBonus : public Behaviour {
public:
    Routine ZoomIn(float duration);
    Routine ZoomOut(float duration);
    void Hide() { SetShown(false); }

    // Side by side, to the right of their parent's origin and above it.
    static void BuildText(const std::vector<Ref<Image>>& texts);

protected:
    void OnWake() override;

private:
    void SetShown(bool isShown);

    std::vector<Ref<Image>> upperTexts, lowerTexts;
    Ref<GameObject> upperTextParent, lowerTextParent;

    REFLECT(UIClearBonus, Behaviour, upperTexts, lowerTexts, upperTextParent, lowerTextParent)
};

}
