/*
 * Gathers the clips of a controller by a walk through its layers and states, with a linear search
 * against duplicates.
 */
#include "engine/animation/AnimatorController.h"
#include <algorithm>

namespace Engine {

std::vector<Ref<AnimationClip>> AnimatorController::Clips() const {
    std::vector<Ref<AnimationClip>> clips;
    for (const Layer& layer : layers)
        for (const State& state : layer.states)
            if (state.clip && std::ranges::find(clips, state.clip) == clips.end()) clips.push_back(state.clip);
    return clips;
}

}
