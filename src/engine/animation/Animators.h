#pragma once
#include <set>
#include "engine/object/World.h"

namespace Engine {

class Animator;

// Moves all animators on, in the order in which they were first enabled.
class Animators : public Service {
public:
    Animators();
    static Animators& I() { return World::I().Get<Animators>(); }

    void Add(Animator& animator);

    // For what is wrong with content: many objects play the same clips, in each frame.
    void LogOnce(const std::string& text);

private:
    void Update();

    std::vector<Ref<Animator>> all;
    std::set<std::string> logged;
};

}
