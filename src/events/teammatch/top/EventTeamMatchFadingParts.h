#pragma once
#include "engine/tween/Tween.h"
#include "events/framework/top/EventTopUiPartsBase.h"

namespace Engine {
class CanvasGroup;
}

namespace Orbwell {

// A part that comes and goes with what it tells of.
class EventTeamMatchFadingParts : public EventTopUiPartsBase {
protected:
    void Show(bool isShown);  // at once
    void FadeIn();
    void FadeOut();

private:
    Ref<CanvasGroup> canvasGroup;
    Tween fade;

    REFLECT(EventTeamMatchFadingParts, EventTopUiPartsBase, canvasGroup)
};

}
