#pragma once
#include "engine/animation/AnimatedPose.h"
#include "engine/animation/Animator.h"

namespace Engine {

// A controller at work on one object: where each of its layers is, and what its clips move there.
class AnimatorPlayback {
public:
    AnimatorPlayback(GameObject& object, Ref<AnimatorController> controller);

    // A state on its way. A pass is once through its clip.
    struct Run {
        int state = 0;
        int pass = 0;
        double time = 0;         // in this pass
        double toldUntil = -1;   // later events are still to come
        bool waitsFrame = true;  // what starts in a frame moves from the next one on
    };

    struct Request {
        Run run;
        float fadeSeconds = 0;
    };

    struct Layer {
        const AnimatorController::Layer& plan;
        float weight;
        std::vector<int> values{};  // that any of its clips moves
        Run current{};
        std::optional<Run> next{};  // while both blend
        float fadeTime = 0;
        float fadeSeconds = 0;
        std::vector<Request> requests{};
        AnimatedPose::Values shown{};
        AnimatedPose::Values frozen{};  // what an interrupted transition showed, in place of the present clip
    };

    const Ref<AnimatorController> controller;
    std::vector<Layer> layers;
    std::vector<float> parameters;

    // -1 and a word in the log where there is none.
    int FindParameter(std::string_view name) const;

    // ---- States by name. One that is missing gives nothing and a word in the log.
    struct Place {
        int layer;
        int state;
    };
    std::optional<Place> Find(const StateName& name, int layer) const;
    bool Has(const StateName& name, int layer) const;
    bool HasLayer(int layer) const { return layer >= 0 && layer < int(layers.size()); }
    Place PresentOf(int layer) const { return {layer, layers[layer].current.state}; }
    float LengthOf(Place place) const;
    AnimatorState Describe(int layer, const Run& run) const;
    std::vector<Ref<AnimationClip>> ClipsOf(int layer) const;

    // ---- Playing
    void Ask(Place place, double start, float fadeSeconds);

    // Goes on, writes the values and gives the events that were passed.
    std::vector<ClipEvent> Advance(float seconds, bool isByHand);

    // Starts the first states anew.
    void Reset();

    // Gives everything back the value that it had before.
    void Restore() const { pose.Restore(); }

private:
    using State = AnimatorController::State;
    using Transition = AnimatorController::Transition;
    struct Change {
        const Transition& transition;
        double seconds;  // until then
    };

    void Begin(Layer& layer, const Request& request);
    void Move(Layer& layer, double seconds, std::vector<ClipEvent>& events);
    std::optional<Change> NextChange(const Layer& layer, double seconds) const;
    double SecondsUntil(const Layer& layer, const Transition& transition) const;
    bool Holds(const AnimatorController::Condition& condition) const;
    bool IsTriggered(const Transition& transition) const;
    void Take(Layer& layer, const Transition& transition);
    void Show();
    void Blend(Layer& layer);
    void Sample(const Layer& layer, const Run& run, AnimatedPose::Values& sampled) const;

    AnimatedPose pose;
    AnimatedPose::Values values;
};

}
