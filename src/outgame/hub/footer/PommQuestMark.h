#pragma once
#include "core/Game.h"

namespace Engine {
class Image;
}

namespace Orbwell {

// Over the partner's button in the town: the faces of the first pomms that are with friends, and a caption that hops.
class PommQuestMark : public Behaviour {
public:
    void Refresh();

private:
    void OnEnable() override { StartRoutine(Hop()); }
    Routine Hop();

    std::vector<Ref<Image>> pommIcon;
    Ref<GameObject> pommTextMark;  // with a child for each letter
    int refreshes = 0;

    REFLECT(PommQuestMark, Behaviour, pommIcon, pommTextMark)
};

}
