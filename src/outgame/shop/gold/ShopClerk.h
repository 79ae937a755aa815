#pragma once
#include "core/Game.h"

namespace Engine {
class AnimatorController;
}

namespace Orbwell {

// Who stands behind the shop's counter, and is glad of every sale. All shops that sell for money have one. He takes the
// stage of the out-game, so no pomm of the screen below stands before the shop.
class ShopClerk : public Behaviour {
public:
    static constexpr const char* USUAL_CLERK = "chara_mid_9005_2d6b867a";

    // When the counter has come up. Nobody comes where there is no such bundle, and nobody misses him.
    void Appear(std::string bundle = USUAL_CLERK);
    void Leave();

    void Play(std::string_view state) const;

private:
    Routine Come(std::string bundle);

    Ref<AnimatorController> clerkAnimatorController;
    Ref<GameObject> clerkChara;
    RoutineHandle coming;
    Guard stage;

    REFLECT(ShopClerk, Behaviour, clerkAnimatorController)
};

}
