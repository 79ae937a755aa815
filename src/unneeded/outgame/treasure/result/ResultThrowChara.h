#pragma once
#include "core/Game.h"

namespace Engine {
class Animator;
class AnimatorController;
}

namespace Orbwell {

// On the model of a pomm that carries things on its head, and throws them.
class ResultThrowChara : public Behaviour {
public:
    static constexpr const char *StateDeliver = "Deliver", *StateIdle = "Idle", *StateThrow = "Throw",
                                *StateLeave = "Leave";

    void Initialize(Ref<AnimatorController> controller, float scale, int layer);
    void HaveItObj(GameObject& object, Ref<GameObject> effect = {});  // which shows from the throw on
    void Throw(std::size_t index, Vec3 target, GameObject& newParent, Action<> onComplete = {});
    bool IsCompleteThrow() const;

    void Play(std::string_view state);
    bool IsPlaying(std::string_view state = {}) const;  // and not at its end; without a name, any

    Ref<GameObject> FollowJoint;

private:
    struct Held {
        Ref<GameObject> object, effect;
    };

    Ref<Animator> animator;
    std::vector<Held> held;

    REFLECT(ResultThrowChara, Behaviour)
};

}
