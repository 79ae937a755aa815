/*
 * Moves the layers of a controller through their states and writes the mixed result to the object.
 * Ask only queues a request; Advance begins the queued ones, moves each layer by the elapsed time
 * and through the transitions that fall into it, and then has Show sample, blend and write. A run
 * keeps its time in clip seconds, to which the state's speed has already been applied. Layer plans
 * are references into the controller, so its layers must stay in place while the playback lives,
 * and parameters match the controller's by index.
 */
#include "engine/animation/AnimatorPlayback.h"
#include "engine/animation/Animators.h"

namespace Engine {

namespace {

// What has no clip lasts a second, and a clip that is only a pose lasts a frame.
constexpr float NO_CLIP = 1;
// Must be above 0: Ask and Describe divide by the length, and MoveRun would never finish a looping
// pass of length 0.
constexpr float SHORTEST_CLIP = 1 / 60.f;

// Controllers whose transitions lead in circles must not hang the frame.
constexpr int MOST_CHANGES_AT_ONCE = 8;

// Stands in for a layer without states, so that state 0 exists in each layer. It outlives the
// playbacks that refer to it.
const AnimatorController::Layer EMPTY_LAYER{"", 1, {AnimatorController::State()}, {}};

using State = AnimatorController::State;

const State& StateOf(const AnimatorPlayback::Layer& layer, const AnimatorPlayback::Run& run) {
    return layer.plan.states[run.state];
}

float SecondsOf(const State& state) { return state.clip ? std::max(state.clip->length, SHORTEST_CLIP) : NO_CLIP; }
bool Loops(const State& state) { return state.loops || (state.clip && state.clip->loops); }

// Gives the events that lie on the way, in their order.
void MoveRun(const State& state, AnimatorPlayback::Run& run, double seconds, std::vector<ClipEvent>& events) {
    if (seconds <= 0) return;
    // A negative speed counts as 0, so runs never go backwards.
    run.time += seconds * std::max(state.speed, 0.f);
    const float length = SecondsOf(state);
    for (;;) {
        // Each round handles one pass. With a length of 1, a looping run at 0.9 that moves by 0.3
        // tells the events after 0.9 up to 1, then starts pass 1 and tells those up to 0.2. A run
        // that doesn't loop keeps counting beyond its length.
        const bool endsPass = Loops(state) && run.time > length;
        const double until = endsPass ? length : run.time;
        // Sorting starts here, so events of earlier passes, runs and layers stay in front. Those
        // with equal times keep the clip's order.
        const auto first = std::ptrdiff_t(events.size());
        if (state.clip)
            for (const ClipEvent& event : state.clip->events)
                if (event.time > run.toldUntil && event.time <= until)
                    events.insert(std::ranges::upper_bound(events.begin() + first, events.end(), event.time, {},
                                                           &ClipEvent::time),
                                  event);
        run.toldUntil = until;
        if (!endsPass) return;
        ++run.pass;
        run.time -= length;
        // Below 0, so that an event at time 0 is told again in the new pass.
        run.toldUntil = -1;
    }
}

}

AnimatorPlayback::AnimatorPlayback(GameObject& object, Ref<AnimatorController> controller) : controller(controller) {
    for (const AnimatorController::Layer& plan : controller->layers) {
        Layer& layer = layers.emplace_back(Layer{plan.states.empty() ? EMPTY_LAYER : plan, plan.weight});
        std::set<int> moved;
        for (const State& state : layer.plan.states)
            if (state.clip) moved.merge(pose.Bind(object, state.clip));
        // The set has merged what the clips share, so each index occurs once, and Show blends it
        // once per layer.
        layer.values.assign(moved.begin(), moved.end());
    }
    Reset();
}

// Needs a living controller. It drops waiting requests and fades too, but writes nothing to the
// object; that happens with the next Show.
void AnimatorPlayback::Reset() {
    parameters.clear();
    for (const AnimatorController::Parameter& parameter : controller->parameters) parameters.push_back(parameter.value);
    for (Layer& layer : layers) {
        layer.current = {};
        layer.next.reset();
        layer.frozen.clear();
        layer.requests.clear();
    }
}

int AnimatorPlayback::FindParameter(std::string_view name) const {
    const auto found = std::ranges::find(controller->parameters, name, &AnimatorController::Parameter::name);
    if (found != controller->parameters.end()) return int(found - controller->parameters.begin());
    Animators::I().LogOnce(controller->name + " has no parameter " + std::string(name));
    return -1;
}

// ---- States by name

namespace {

int PlaceIn(const AnimatorPlayback::Layer& layer, const StateName& name) {
    // Hash 0 asks for the present state, which is how a state can be started again without its
    // name.
    if (name.hash == 0) return layer.current.state;
    const auto& states = layer.plan.states;
    const auto found =
        std::ranges::find(states, name.hash, [](const State& state) { return AnimatorHash(state.name); });
    return found == states.end() ? -1 : int(found - states.begin());
}

}

std::optional<AnimatorPlayback::Place> AnimatorPlayback::Find(const StateName& name, int layer) const {
    for (int i = 0; i < int(layers.size()); ++i)
        if (layer == i || layer == -1)
            if (const int state = PlaceIn(layers[i], name); state >= 0) return Place{i, state};
    const std::string asked = name.name.empty() ? std::to_string(name.hash) : std::string(name.name);
    Animators::I().LogOnce(controller->name + " has no state " + asked + " on layer " + std::to_string(layer));
    return {};
}

bool AnimatorPlayback::Has(const StateName& name, int layer) const {
    // Unlike Find, this logs nothing and takes neither the present state nor layer -1.
    return name.hash != 0 && HasLayer(layer) && PlaceIn(layers[layer], name) >= 0;
}

float AnimatorPlayback::LengthOf(Place place) const { return SecondsOf(layers[place.layer].plan.states[place.state]); }

AnimatorState AnimatorPlayback::Describe(int layer, const Run& run) const {
    const State& state = StateOf(layers[layer], run);
    const float length = SecondsOf(state);
    // The length is in real seconds, so a clip of 2 seconds at speed 2 gives 1. The normalized
    // time uses the clip's own length: pass 2 at 0.5 of 2 seconds gives 2.25.
    return {.name = state.name,
            .tag = state.tag,
            .hash = AnimatorHash(state.name),
            .length = state.speed > 0 ? length / state.speed : length,
            .normalizedTime = float(run.pass + run.time / length),
            .loops = Loops(state)};
}

std::vector<Ref<AnimationClip>> AnimatorPlayback::ClipsOf(int layer) const {
    std::vector<Ref<AnimationClip>> clips;
    for (const auto& run : {std::optional(layers[layer].current), layers[layer].next})
        if (run && StateOf(layers[layer], *run).clip) clips.push_back(StateOf(layers[layer], *run).clip);
    return clips;
}

void AnimatorPlayback::Ask(Place place, double start, float fadeSeconds) {
    Run run{place.state};
    const State& state = StateOf(layers[place.layer], run);
    const float length = SecondsOf(state);
    // A start at 2.5 in a looping clip of 1 second becomes pass 2 at 0.5. Without looping, the
    // pass stays 0 and the time stays 2.5.
    if (Loops(state)) run.pass = int(start / length);
    run.time = start - run.pass * double(length);
    run.toldUntil = run.time - 1e-6;  // what lies exactly there is still to come
    layers[place.layer].requests.push_back({run, fadeSeconds});
}

// ---- Going on

std::vector<ClipEvent> AnimatorPlayback::Advance(float seconds, bool isByHand) {
    std::vector<ClipEvent> events;
    for (Layer& layer : layers) {
        for (const Request& request : std::exchange(layer.requests, {})) Begin(layer, request);
        // The exchange comes first so that the flag is cleared in any case. A state that was just
        // started thus shows its starting pose for one frame, unless time is advanced by hand or a
        // fade runs.
        const bool waits = std::exchange(layer.current.waitsFrame, false) && !isByHand && !layer.next;
        Move(layer, waits ? 0 : seconds, events);
    }
    Show();
    return events;
}

void AnimatorPlayback::Begin(Layer& layer, const Request& request) {
    layer.frozen.clear();
    if (request.fadeSeconds <= 0) {
        layer.current = request.run;
        layer.next.reset();
        return;
    }
    // A fade is interrupted: the mixture last shown is kept as the picture to fade from, and the
    // state that was coming in counts as the present one.
    if (layer.next) {
        layer.frozen = layer.shown;
        layer.current = *layer.next;
    }
    layer.next = request.run;
    // This run later becomes the current one in the middle of a step, where waiting would cost it
    // a frame.
    layer.next->waitsFrame = false;
    layer.fadeTime = 0;
    layer.fadeSeconds = request.fadeSeconds;
}

void AnimatorPlayback::Move(Layer& layer, double seconds, std::vector<ClipEvent>& events) {
    // Each round spends part of the time. With 0.02 seconds of a fade left and a step of 0.05,
    // both runs move by 0.02 and the new state alone by the other 0.03. Until a fade is over, no
    // transitions are looked at; only requests can interrupt it.
    for (int changes = 0;; ++changes) {
        if (layer.next) {
            const double step = std::min(seconds, double(layer.fadeSeconds - layer.fadeTime));
            MoveRun(StateOf(layer, layer.current), layer.current, step, events);
            MoveRun(StateOf(layer, *layer.next), *layer.next, step, events);
            layer.fadeTime += float(step);
            seconds -= step;
            if (layer.fadeTime < layer.fadeSeconds) return;
            // The request copies the run before Begin resets next. Its fade of 0 makes the run
            // current at once.
            Begin(layer, {*layer.next});
        }
        // Asked even with 0 seconds left, as transitions may be due at once. After too many
        // changes, the remaining time goes to the present state.
        const auto change = changes < MOST_CHANGES_AT_ONCE ? NextChange(layer, seconds) : std::nullopt;
        const double step = change ? change->seconds : seconds;
        MoveRun(StateOf(layer, layer.current), layer.current, step, events);
        if (!change) return;
        seconds -= step;
        Take(layer, change->transition);
    }
}

// The first that comes within these seconds; of several at once, those from any state go first.
std::optional<AnimatorPlayback::Change> AnimatorPlayback::NextChange(const Layer& layer, double seconds) const {
    std::optional<Change> next;
    const auto consider = [&](const Transition& transition) {
        if (!std::ranges::all_of(transition.conditions, [&](const auto& condition) { return Holds(condition); }))
            return;
        const double until = SecondsUntil(layer, transition);
        // The strict comparison keeps the earlier candidate when two are due at the same moment.
        if (until <= seconds && (!next || until < next->seconds)) next.emplace(transition, until);
    };
    const State& present = StateOf(layer, layer.current);
    // A transition into the present state needs a trigger, which Take uses up. A switch that stays
    // set would restart the state again and again.
    for (const Transition& transition : layer.plan.fromAnyState)
        if (transition.to != present.name || IsTriggered(transition)) consider(transition);
    for (const Transition& transition : present.transitions) consider(transition);
    return next;
}

double AnimatorPlayback::SecondsUntil(const Layer& layer, const Transition& transition) const {
    if (transition.exitTime < 0 && !transition.conditions.empty()) return 0;
    const State& state = StateOf(layer, layer.current);
    const double length = SecondsOf(state);
    const double exit = (transition.exitTime < 0 ? 1 : transition.exitTime) * length;
    double rest = exit - layer.current.pass * length - layer.current.time;
    // With a length of 2, an exit at 1.5 and a run in pass 3 at 1, rest is -5.5; fmod leaves -1.5,
    // and adding 2 gives 0.5, which leads to 1.5 in this pass.
    if (rest < 0 && Loops(state)) rest = std::fmod(rest, length) + length;  // in this pass or the next
    if (rest <= 0) return 0;
    // Turns clip seconds into real ones. A state that stands still never reaches its exit.
    return state.speed > 0 ? rest / state.speed : INFINITY;
}

bool AnimatorPlayback::Holds(const AnimatorController::Condition& condition) const {
    using Test = AnimatorController::Test;
    const int index = FindParameter(condition.parameter);
    // An unknown parameter fails each test, even IsNotSet, so its transition is never taken.
    if (index < 0) return false;
    const float value = parameters[index];
    switch (condition.test) {
        case Test::IsSet: return value != 0;
        case Test::IsNotSet: return value == 0;
        case Test::Above: return value > condition.value;
        case Test::Below: return value < condition.value;
        case Test::Equals: return value == condition.value;
        case Test::Differs: return value != condition.value;
    }
    return false;
}

bool AnimatorPlayback::IsTriggered(const Transition& transition) const {
    return std::ranges::any_of(transition.conditions, [&](const AnimatorController::Condition& condition) {
        const int index = FindParameter(condition.parameter);
        return index >= 0 && controller->parameters[index].kind == AnimatorController::Kind::Trigger;
    });
}

// Uses up its triggers.
void AnimatorPlayback::Take(Layer& layer, const Transition& transition) {
    for (const AnimatorController::Condition& condition : transition.conditions) {
        // Not checked for -1, as NextChange only offers transitions whose conditions all passed
        // Holds.
        const auto index = FindParameter(condition.parameter);
        if (controller->parameters[index].kind == AnimatorController::Kind::Trigger) parameters[index] = 0;
    }
    // The layer must be an element of layers, as its index comes from its address. The new run
    // doesn't wait, since Move still has the rest of the step to spend on it.
    if (const auto place = Find(transition.to, int(&layer - layers.data())))
        Begin(layer, {{.state = place->state, .waitsFrame = false}, transition.seconds});
}

// ---- What it looks like

// Later layers are laid over earlier ones, and all of them over what was there before.
void AnimatorPlayback::Show() {
    values = pose.Initial();
    std::vector<bool> isMoved(values.size());
    for (Layer& layer : layers) {
        // A layer that plays no clip at the moment covers nothing, so the layers below show
        // through.
        if (!StateOf(layer, layer.current).clip && !(layer.next && StateOf(layer, *layer.next).clip)) continue;
        Blend(layer);
        // Goes through what any clip of the layer moves; where the present clip has no track,
        // shown still holds the value from below.
        for (const int index : layer.values) {
            values[index] = pose.Blend(index, values[index], layer.shown[index], layer.weight);
            isMoved[index] = true;
        }
    }
    // What no layer moved isn't written, which leaves it to other code.
    for (int index = 0; index < int(values.size()); ++index)
        if (isMoved[index]) pose.Write(index, values[index]);
}

void AnimatorPlayback::Blend(Layer& layer) {
    layer.shown = layer.frozen.empty() ? values : layer.frozen;
    if (layer.frozen.empty()) Sample(layer, layer.current, layer.shown);
    if (!layer.next) return;
    // Starts from the layers below as well, so a fade into a state without a clip leads back to
    // them.
    AnimatedPose::Values next = values;
    Sample(layer, *layer.next, next);
    // Begin sets next only with a fade above 0, so the division holds: 0.05 of 0.2 seconds gives a
    // share of 0.25.
    const float share = layer.fadeTime / layer.fadeSeconds;
    for (const int index : layer.values) layer.shown[index] = pose.Blend(index, layer.shown[index], next[index], share);
}

void AnimatorPlayback::Sample(const Layer& layer, const Run& run, AnimatedPose::Values& sampled) const {
    const State& state = StateOf(layer, run);
    if (state.clip) pose.Sample(state.clip, float(run.time), sampled);
}

}
