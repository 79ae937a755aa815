/*
 * Drives an animated object together with the effects, sounds and music that belong to it. It
 * wakes with its animator off, and PlayAnimation switches it on. Clip events are read ahead to
 * learn which sounds will be needed, and PlaySE and PlayBGM take such events to play them. One
 * looping sound and a list of single ones are kept, so that they can be faded together. While
 * there is a listener, a routine adjusts their volume to the distance until the last of them is
 * gone.
 */
#include "events/framework/kit/EventAnimatorGameObject.h"
#include "core/sound/AudioObject.h"
#include "core/sound/SoundManager.h"
#include "core/util/Utility.h"
#include "engine/base/Text.h"
#include "events/framework/kit/EventEffectController.h"

namespace Orbwell {

// A new loop fades in for as long as the old one fades out, so the two cross.
constexpr float SE_FADE_SECONDS = 0.5f;
constexpr float VOLUME_INTERVAL = 0.1f;

void EventAnimatorGameObject::OnWake() {
    StopAnimation();
    Init();
}

void EventAnimatorGameObject::Init() {
    if (const auto animator = AnimatorUnit()) animator->goesOnAfterInactivity = true;
    ScanAnimationEvent();
    Utility::SetActiveAllSceneObject(effectUnit, false);
    OnInit();
}

// ---- Motion

void EventAnimatorGameObject::PlayAnimation(StateName state, int layer, float normalizedTime) {
    const auto animator = AnimatorUnit();
    if (!animator) return;
    // Only an animator that was off is bound anew; one that is running goes straight on to the new
    // state.
    if (!animator->IsEnabled()) {
        animator->SetEnabled(true);
        animator->Rebind();
    }
    // A hash of 0 means that no state was named. If there is no start state either, 0 is handed on
    // to Play without asking HasState.
    if (state.hash == 0) state = animationStartState;
    // A caller who gives a time keeps it: 0.25 stays 0.25, and only 0 is replaced by chance.
    if (normalizedTime == 0 && IsAnimationRandomStart(state.hash))
        normalizedTime = Utility::NewRandom().Range(0.f, 1.f);
    if (state.hash == 0 || animator->HasState(state, layer)) animator->Play(state, layer, normalizedTime);
}

bool EventAnimatorGameObject::IsAnimationRandomStart(int stateHash) const {
    // When switched on without a list of names, it holds for all states.
    if (!animationRandomStart || animationRandomStartStateName.empty()) return animationRandomStart;
    const auto found = std::ranges::find(animationRandomStartStateName, stateHash, &AnimatorHash);
    // With a list, the state must be in it, and its first entry counts only if
    // IsFirstRandomStartMeant says so. Given idle and walk, walk starts at random either way, idle
    // only with that consent.
    return found != animationRandomStartStateName.end() &&
           (IsFirstRandomStartMeant() || found != animationRandomStartStateName.begin());
}

void EventAnimatorGameObject::PlayAnimationCrossFade(StateName state, int layer, float fadeTime, bool inheritsTime) {
    // Without a state or with a negative time there is nothing to blend, so it is a plain start.
    if (state.hash == 0 || fadeTime < 0) return PlayAnimation(state, layer);
    const auto animator = AnimatorUnit();
    if (!animator) return;
    // The offset is in seconds, so the share that has been played is multiplied by the length:
    // 0.25 of a state of 2 seconds makes 0.5.
    if (inheritsTime)
        animator->CrossFadeInFixedTime(state, fadeTime, 0,
                                       CurrentAnimatorStateNormalizedTime() * CurrentAnimatorStateLength());
    else animator->CrossFadeInFixedTime(state, fadeTime, -1);
}

void EventAnimatorGameObject::StopAnimation() {
    if (const auto animator = AnimatorUnit()) animator->SetEnabled(false);
}

bool EventAnimatorGameObject::IsPlayingTargetAnimationState(const std::string& state) const {
    return !state.empty() && AnimatorUnit() && AnimatorUnit()->CurrentState().IsName(state);
}

bool EventAnimatorGameObject::IsPlayingTargetTagState(const std::string& tag) const {
    return !tag.empty() && AnimatorUnit() && AnimatorUnit()->CurrentState().tag == tag;
}

bool EventAnimatorGameObject::IsAnimatorStatePlayOver(const std::string& state, float normalizedTime) const {
    // This turns false again once the animator has moved on to another state, so whoever polls it
    // must ask while the state is still current.
    return IsPlayingTargetAnimationState(state) && CurrentAnimatorStateNormalizedTime() > normalizedTime;
}

float EventAnimatorGameObject::CurrentAnimatorStateNormalizedTime() const {
    return AnimatorUnit() ? AnimatorUnit()->CurrentState().normalizedTime : 0;
}

float EventAnimatorGameObject::CurrentAnimatorStateLength() const {
    return AnimatorUnit() ? AnimatorUnit()->CurrentState().length : 0;
}

// ---- Effects

Ref<EventEffectController> EventAnimatorGameObject::GetEffect(std::string_view name) const {
    // Upper and lower case are the same here, and the first match wins.
    for (const auto& effect : effectUnit)
        if (effect && ToLower(effect->Object().name) == ToLower(name)) return effect;
    return nullptr;
}

bool EventAnimatorGameObject::IsEffectStop(std::string_view name) const {
    const auto effect = GetEffect(name);
    // An effect that doesn't exist counts as stopped, so waiting for its end doesn't hang.
    return !effect || !effect->IsPlayingEffect();
}

void EventAnimatorGameObject::PlayEffect(std::string name) { Utility::SetActiveSceneObject(GetEffect(name), true); }
void EventAnimatorGameObject::StopEffect(std::string name) { Utility::SetActiveSceneObject(GetEffect(name), false); }

// ---- Which sounds it will need

void EventAnimatorGameObject::ScanAnimationEvent() {
    BeforeScanAnimationEvent();
    // Set before the early return, so that an object without an animator or controller isn't
    // scanned again on each question.
    isScanned = true;
    const auto animator = AnimatorUnit();
    if (!animator || !animator->Controller()) return;
    for (const auto& clip : animator->Controller()->Clips())
        for (const ClipEvent& event : clip->events) OnScanAnimationEvent(event);
}

void EventAnimatorGameObject::OnScanAnimationEvent(const ClipEvent& event) {
    if (ToLower(event.method) == "playse" && event.number > 0) usedSEs.insert(std::uint32_t(event.number));
}

std::vector<std::uint32_t> EventAnimatorGameObject::GetUsedSE() {
    // The sounds may be asked for before Init has run.
    if (!isScanned) ScanAnimationEvent();
    for (const auto& effect : effectUnit)
        if (effect) usedSEs.insert(effect->GetUsedSE().begin(), effect->GetUsedSE().end());
    return {usedSEs.begin(), usedSEs.end()};
}

// ---- Playing them

// The first text may be the id; whatever else it says is an attribute, like the others.
void EventAnimatorGameObject::PlaySE(const ClipEvent& event) {
    // -1 stands for no id yet, which lets the text supply it.
    int id = event.number >= 1 ? event.number : -1;
    // A loop that already plays is left alone, so a clip that passes the same event again doesn't
    // restart it.
    if (!SoundManager::I() || (loopAudioObject && loopAudioObject->id == std::uint32_t(id))) return;
    std::set<std::string> attributes;
    if (!event.text.empty())
        for (const std::string& text : Split(event.text)) {
            // With no number in the event, a first text of 1203 becomes the id. If it can't be
            // read, the id is 0, so the texts after it are not tried. The id also lands among the
            // attributes, where it matches none of the words below.
            if (id == -1) id = ReadNumber<int>(Trim(text)).value_or(0);
            attributes.insert(ToLower(text));
        }

    const bool isEnvironmental = !attributes.contains("disenvironmental");
    // This is asked before the loop attribute, so an event that has both only stops.
    if (attributes.contains("stoploop")) return FadeOutLoopSE(SE_FADE_SECONDS);
    if (attributes.contains("loop")) {
        FadeOutLoopSE(SE_FADE_SECONDS);
        return AddLoopAudioData(Play(std::uint32_t(id), true, isEnvironmental));
    }
    // The insertion fails if the id is in the set already, so a second event with the same id
    // stays silent.
    if (attributes.contains("once") && !playedSEs.insert(std::uint32_t(id)).second) return;
    AddNewNormalAudioData(Play(std::uint32_t(id), false, isEnvironmental));
}

Ref<AudioObject> EventAnimatorGameObject::Play(std::uint32_t id, bool loops, bool isEnvironmental) const {
    return SoundManager::I()->PlaySE(id, GetPlaySEVolume(), 1, loops, isEnvironmental);
}

void EventAnimatorGameObject::AddLoopAudioData(Ref<AudioObject> sound) {
    // The field has to be set first: the routine that FollowDistance starts looks at it to see
    // whether there is anything to follow.
    loopAudioObject = sound;
    FollowDistance();
    FadeInLoopSE(SE_FADE_SECONDS);
}

void EventAnimatorGameObject::AddNewNormalAudioData(Ref<AudioObject> sound) {
    // Sounds that are gone are cleared out with each new one, so the list doesn't keep growing.
    std::erase_if(audioObjects, [](const auto& old) { return !old; });
    if (!sound) return;
    audioObjects.push_back(sound);
    FollowDistance();
}

void EventAnimatorGameObject::StopLoopSE() {
    if (const auto sound = std::exchange(loopAudioObject, nullptr)) sound->Stop();
}

void EventAnimatorGameObject::FadeOutLoopSE(float seconds) {
    // The field is emptied right away. The sound fades by itself, out of reach of SeAllSeVolume,
    // and the next loop can take its place.
    if (const auto sound = std::exchange(loopAudioObject, nullptr)) sound->FadeOut(seconds);
}

void EventAnimatorGameObject::FadeOutAllSE(float seconds) {
    // Left running, the fade-in would go on setting the volume of sounds that begin after this.
    seFadeInTweener.Kill();
    FadeOutLoopSE(seconds);
    for (const auto& sound : std::exchange(audioObjects, {}))
        if (sound) sound->FadeOut(seconds);
}

void EventAnimatorGameObject::FadeInLoopSE(float seconds) {
    if (!loopAudioObject) return;
    KillTweens(loopAudioObject);
    // The tween holds the sound itself, not the field, so it never touches a loop that has
    // replaced this one. Its goal is the volume for the distance at this moment.
    TweenFromTo(loopAudioObject, 0.f, GetPlaySEVolume(), seconds,
                [sound = loopAudioObject](const float& volume) { sound->SetVolume(volume); });
}

void EventAnimatorGameObject::FadeInAllSE(float seconds) {
    seFadeInTweener.Kill();
    seFadeInTweener =
        TweenFromTo(this, 0.f, GetPlaySEVolume(), seconds, [this](const float& volume) { SeAllSeVolume(volume); });
}

void EventAnimatorGameObject::SeAllSeVolume(float volume) {
    if (loopAudioObject) loopAudioObject->SetVolume(volume);
    for (const auto& sound : audioObjects)
        if (sound) sound->SetVolume(volume);
}

// ---- Sounds that come from afar

void EventAnimatorGameObject::SetSoundDistanceRefer(Ref<GameObject> listener, float falloff) {
    distanceReferObject = listener;
    distanceVolumeFalloff = falloff;
    FollowDistance();
}

float EventAnimatorGameObject::GetPlaySEVolume() const {
    if (!distanceReferObject || distanceVolumeFalloff < 0) return 1;
    const Vec3 way = Object().Transform().WorldPosition() - distanceReferObject->Transform().WorldPosition();
    // With a falloff of 0.1, a distance of 4 gives 0.6, and from 10 on nothing is heard. Without a
    // listener, or with a negative falloff, the volume is full.
    return std::max(0.f, 1 - glm::length(way) * distanceVolumeFalloff);
}

void EventAnimatorGameObject::FollowDistance() {
    // The routine ends when nothing sounds any more, so each new sound asks for it again; the
    // check keeps a second one from running beside it.
    if (distanceReferObject && !audioObjectManageRoutine.IsRunning())
        audioObjectManageRoutine = StartRoutine(AudioObjectManageThread());
}

Routine EventAnimatorGameObject::AudioObjectManageThread() {
    const auto isHeard = [](const Ref<AudioObject>& sound) { return bool(sound); };
    // Both conditions are looked at again after each pause, so losing the listener ends it as
    // well.
    while (distanceReferObject && (loopAudioObject || std::ranges::any_of(audioObjects, isHeard))) {
        co_await Seconds(VOLUME_INTERVAL);
        SeAllSeVolume(GetPlaySEVolume());
    }
}

// ---- Music

static std::optional<float> ReadFade(std::string_view text) {
    const auto seconds = ReadNumber<float>(Trim(text));
    // Text without a number gives nothing, a negative number gives the default, and others are
    // taken as they are: 0.5 stays 0.5, while -1 becomes the default.
    return seconds && *seconds < 0 ? SoundManager::DEFAULT_BGM_FADE_TIME : seconds;
}

void EventAnimatorGameObject::PlayBGM(const ClipEvent& event) {
    const auto sounds = SoundManager::I();
    const int id = event.number >= 1 ? event.number : -1;
    // Music that is already playing goes on without a new start.
    if (!sounds || id == sounds->CurrentBGMID()) return;
    const auto parts = Split(event.text);
    // The texts 1, 0.5 and true mean a second to fade out, half a second to fade in, and a
    // resource. All three must be readable, or none of them is used.
    if (parts.size() == 3) {
        const auto fadeOut = ReadFade(parts[0]), fadeIn = ReadFade(parts[1]);
        const std::string isResource = ToLower(Trim(parts[2]));
        if (fadeOut && fadeIn && (isResource == "true" || isResource == "false"))
            return sounds->PlayBGM(id, *fadeOut, *fadeIn, isResource == "true");
    }
    // An empty text is a normal call. A malformed one is reported, but the music still plays, with
    // its usual fades.
    if (!event.text.empty())
        LogError(
            "[EventAnimatorGameObject - PlayBGM] You must set stringParameter as "
            "[FadeOutTime,FadeInTime,IsResourcesAssets]");
    sounds->PlayBGM(id);
}

void EventAnimatorGameObject::StopBGM(std::string fadeOutTime) {
    const auto sounds = SoundManager::I();
    if (!sounds) return;
    const auto seconds = ReadFade(fadeOutTime);
    // Here too only a text that can't be read is reported; either way the music stops with the
    // default time.
    if (!seconds && !fadeOutTime.empty())
        LogError("[EventAnimatorGameObject - StopBGM] You must set stringParameter as [FadeOutTime]");
    sounds->StopBGM(seconds.value_or(SoundManager::DEFAULT_BGM_FADE_TIME));
}

void EventAnimatorGameObject::PauseBGM() {
    if (const auto sounds = SoundManager::I()) sounds->PauseBGM();
}

void EventAnimatorGameObject::UnpauseBGM() {
    if (const auto sounds = SoundManager::I()) sounds->UnpauseBGM();
}

}
