/*
 * Turns calls on an animator into work for a playback that is made on demand, and drives the
 * animators once a frame. Requests and parameters reach the playback through Current and steer its
 * states only at the next Update. Animators calls Update when World signals onAnimators; Advance
 * calls it by hand. Update first lets the playback move and write its values, then calls the clip
 * events that it gives back.
 */
#include "engine/animation/Animator.h"
#include "engine/animation/AnimatorPlayback.h"
#include "engine/animation/Animators.h"

namespace Engine {

// FNV-1a in 32 bits. The cast to an unsigned byte keeps the hash the same whether char is signed
// or not.
int AnimatorHash(std::string_view name) {
    if (name.empty()) return 0;
    std::uint32_t hash = 2166136261u;
    for (const char letter : name) hash = (hash ^ std::uint8_t(letter)) * 16777619u;
    return hash == 0 ? 1 : int(hash);
}

// ---- What it plays

std::shared_ptr<AnimatorPlayback> Animator::Current() const {
    // A playback whose controller is gone is dropped before it can be read. The result may be
    // null, so callers check it.
    if (playback && !playback->controller) playback.reset();
    if (!playback && controller) playback = std::make_shared<AnimatorPlayback>(Object(), controller);
    return playback;
}

// Restores the old values first, so that the next playback, made later by Current, doesn't start
// from animated ones.
void Animator::SetController(Ref<AnimatorController> newController) {
    Rebind();
    controller = newController;
}

void Animator::Rebind() {
    if (const auto old = std::exchange(playback, nullptr)) old->Restore();
}

void Animator::OnEnable() { Animators::I().Add(*this); }

void Animator::OnDisable() {
    // Reset reads the controller, hence the check. If the object is still active, only the
    // component was disabled and the states stay.
    if (playback && playback->controller && !goesOnAfterInactivity && !Object().IsActiveInHierarchy())
        playback->Reset();
}

// ---- States

void Animator::Play(StateName state, int layer, float normalizedTime) {
    const auto playing = Current();
    if (!playing) return;
    // A normalizedTime of 0.5 in a clip of 2 seconds asks for a start at 1 second. The fade of 0
    // makes it a cut.
    if (const auto place = playing->Find(state, layer))
        playing->Ask(*place, normalizedTime * playing->LengthOf(*place), 0);
}

void Animator::CrossFade(StateName state, float normalizedDuration, int layer, float normalizedTime) {
    const auto playing = Current();
    if (!playing) return;
    // The fade is a share of the present state's length, not of the new one's: 0.25 during a clip
    // of 2 seconds gives 0.5 seconds. The layer comes from place, as the argument may be -1.
    if (const auto place = playing->Find(state, layer))
        playing->Ask(*place, normalizedTime * playing->LengthOf(*place),
                     normalizedDuration * playing->LengthOf(playing->PresentOf(place->layer)));
}

void Animator::CrossFadeInFixedTime(StateName state, float seconds, int layer, float offset) {
    const auto playing = Current();
    if (!playing) return;
    if (const auto place = playing->Find(state, layer)) playing->Ask(*place, offset, seconds);
}

Routine Animator::PlayOnce(StateName state, float more) {
    Play(state);
    return OnePass(more);
}

// It counts from the next frame on. The length is asked for a frame later: by then the state is current, however late
// in the frame it was started.
Routine Animator::OnePass(float more, int layer) {
    const Clock& clock = World::I().clock;
    co_await NextFrame();
    const double start = clock.Time();
    co_await NextFrame();
    const double end = start + (CurrentState(layer).length + more);
    while (clock.Time() < end) co_await NextFrame();
}

bool Animator::HasState(StateName state, int layer) const {
    const auto playing = Current();
    return playing && playing->Has(state, layer);
}

AnimatorState Animator::CurrentState(int layer) const {
    const auto playing = Current();
    return playing && playing->HasLayer(layer) ? playing->Describe(layer, playing->layers[layer].current)
                                               : AnimatorState();
}

AnimatorState Animator::NextState(int layer) const {
    // IsInTransition has already gone through Current and found next, so both can be used
    // unchecked.
    return IsInTransition(layer) ? playback->Describe(layer, *playback->layers[layer].next) : AnimatorState();
}

bool Animator::IsInTransition(int layer) const {
    const auto playing = Current();
    return playing && playing->HasLayer(layer) && playing->layers[layer].next;
}

std::vector<Ref<AnimationClip>> Animator::CurrentClips(int layer) const {
    const auto playing = Current();
    return playing && playing->HasLayer(layer) ? playing->ClipsOf(layer) : std::vector<Ref<AnimationClip>>();
}

int Animator::LayerCount() const {
    const auto playing = Current();
    return playing ? int(playing->layers.size()) : 0;
}

// ---- Parameters

void Animator::SetFloat(std::string_view name, float value) {
    const auto playing = Current();
    if (!playing) return;
    if (const int index = playing->FindParameter(name); index >= 0) playing->parameters[index] = value;
}

float Animator::GetFloat(std::string_view name) const {
    const auto playing = Current();
    const int index = playing ? playing->FindParameter(name) : -1;
    return index < 0 ? 0 : playing->parameters[index];
}

std::vector<AnimatorController::Parameter> Animator::Parameters() const {
    const auto playing = Current();
    if (!playing) return {};
    auto parameters = controller->parameters;
    for (std::size_t i = 0; i < parameters.size(); ++i) parameters[i].value = playing->parameters[i];
    return parameters;
}

// ---- Going on

void Animator::Advance(float seconds) { Update(seconds, true); }

void Animator::Update(float seconds, bool isByHand) {
    const auto playing = Current();  // an event may bring another controller
    if (!playing) return;
    // An event may also destroy this animator; self is then empty and the remaining events are
    // dropped.
    const Ref<Animator> self = this;
    for (const ClipEvent& event : playing->Advance(seconds * speed, isByHand))
        if (self) CallEvent(event);
}

void Animator::CallEvent(const ClipEvent& event) {
    Argument argument(event.number);
    argument.Or(event.text).Or(event);
    if (!Object().CallAll(event.method, argument))
        Animators::I().LogOnce("nothing on " + Object().name + " takes the clip event " + event.method);
}

// ---- All of them

Animators::Animators() {
    World::I().onAnimators.Add([this] { Update(); });
}

// Runs at each OnEnable, while disabling leaves the entry in place; the search keeps an animator
// from moving twice a frame.
void Animators::Add(Animator& animator) {
    if (std::ranges::find(all, &animator, &Ref<Animator>::Get) == all.end()) all.push_back(animator);
}

void Animators::LogOnce(const std::string& text) {
    if (logged.insert(text).second) LogError(text);
}

void Animators::Update() {
    const float step = World::I().clock.Step();
    // Events may add animators meanwhile, which can move the vector's storage: hence indexes and a
    // copy of the Ref. The count taken beforehand leaves new ones to the next frame.
    for (std::size_t i = 0, count = all.size(); i < count; ++i)
        if (const Ref<Animator> animator = all[i];
            animator && animator->IsEnabled() && animator->Object().IsActiveInHierarchy())
            animator->Update(step, false);
    std::erase_if(all, [](const Ref<Animator>& animator) { return !animator; });
}

}
