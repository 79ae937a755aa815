#pragma once
#include "core/Game.h"
#include "engine/ui/RectTransform.h"

namespace Orbwell::Net {
struct OpeningDirection;
}
namespace Orbwell {

// Shows where the new thing of an opening direction lives: a copy of its button, which can't be pressed, stands over
// the real one and above the dimmed screen.
class HighlightObject : public UiBehaviour {
public:
    // Null where the direction has no button, or that isn't on the screen.
    static Ref<HighlightObject> Create(const Net::OpeningDirection& direction);

    void PlayStartAnimation() { Play("StartOpeningDirection"); }
    void PlayFinishAnimation() { Play("FinishOpeningDirection"); }

private:
    void Duplicate(GameObject& button, bool turnsWhite);
    void Play(const char* state);
    void OnLateFrame() override;

    Ref<RectTransform> place;  // of the copy, and of what points at it
    Ref<RectTransform> source, duplicatedObject;

    REFLECT(HighlightObject, UiBehaviour, place)
};

}
