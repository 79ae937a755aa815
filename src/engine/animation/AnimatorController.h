#pragma once
#include "engine/animation/AnimationClip.h"

namespace Engine {

// A graph of states, each playing a clip. As a file:
//
//     {
//         "parameters": [{"name": "isReady"}, {"name": "Jump", "kind": "Trigger"}],
//         "layers": [{"states": [
//             {"name": "Idle", "clip": "com_idle", "transitions": [
//                 {"to": "Jump", "seconds": 0.1, "conditions": [{"parameter": "Jump"}]}
//             ]},
//             {"name": "Jump", "clip": "com_jump", "transitions": [{"to": "Idle"}]}
//         ]}]
//     }
class AnimatorController : public Asset {
public:
    MEMBER_ENUM(Kind, int, Bool, Integer, Float, Trigger)
    MEMBER_ENUM(Test, int, IsSet, IsNotSet, Above, Below, Equals, Differs)

    struct Parameter {
        std::string name;
        Kind kind = Kind::Bool;
        float value = 0;  // at the start
        FIELDS(name, kind, value)
    };

    struct Condition {
        std::string parameter;
        Test test = Test::IsSet;
        float value = 0;
        FIELDS(parameter, test, value)
    };

    // Taken when all conditions hold; without any, when the clip has played once.
    struct Transition {
        std::string to;
        float seconds = 0;    // in which both clips blend
        float exitTime = -1;  // from 0: not before the clip has played that often
        std::vector<Condition> conditions;
        FIELDS(to, seconds, exitTime, conditions)
    };

    // One without a clip lasts a second and leaves everything as it is.
    struct State {
        std::string name;
        std::string tag;
        Ref<AnimationClip> clip;
        float speed = 1;
        bool loops = false;  // or the clip does
        std::vector<Transition> transitions;
        FIELDS(name, tag, Optional(clip), speed, loops, transitions)
    };

    // Starts with its first state. Later layers are laid over earlier ones.
    struct Layer {
        std::string name;
        float weight = 1;
        std::vector<State> states;
        std::vector<Transition> fromAnyState;
        FIELDS(name, weight, states, fromAnyState)
    };

    std::vector<Parameter> parameters;
    std::vector<Layer> layers;

    // Each once, in the order of the states.
    std::vector<Ref<AnimationClip>> Clips() const;

    REFLECT(AnimatorController, Asset, parameters, layers)
};

}
