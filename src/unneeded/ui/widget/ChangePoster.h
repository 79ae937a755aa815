#pragma once
#include "core/Game.h"

namespace Engine {
class Button;
}

namespace Orbwell {

// Three posters beside each other, the middle one first, and arrows to go from one to the next.
class ChangePoster : public Behaviour {
public:
    void NextPage() { Turn(1); }
    void PrevPage() { Turn(-1); }

private:
    void Turn(int pages);

    Ref<Button> listArrowLeft;
    Ref<Button> listArrowRight;
    Ref<Transform> contentParent;
    int turn = 0;  // -1, 0 or 1

    REFLECT(ChangePoster, Behaviour, listArrowLeft, listArrowRight, contentParent)
    METHODS(NextPage, PrevPage)
};

}
