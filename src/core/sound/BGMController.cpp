/*
 * Plays music on two sources, of which one is heard while the other takes the next piece.
 * RequestBGM only notes what is wanted; the endless routine PlayRequests picks it up, and Change
 * loads the piece and fades between the sources. The fade settings are shared with the running
 * fades, so a request can alter them midway. SubBGMController replaces the fade-in, so that its
 * volume can be steered from outside.
 */
#include "core/sound/BGMController.h"
#include "assets/AssetBundleLoader.h"
#include "core/sound/AudioMixerControl.h"
#include "core/sound/SoundBundles.h"
#include "core/sound/SoundLog.h"
#include "core/time/Time.h"
#include "engine/base/Log.h"
#include "engine/content/Bundle.h"
#include "engine/sound/Sound.h"

namespace Orbwell {

constexpr float FADE_IN_START = 0.5f;
constexpr float CUT = 0.25f;  // what is left of a fade that is cut short

void BGMController::OnWake() {
    for (Track& track : tracks) {
        track.source = Object().AddComponent<AudioSource>();
        track.source->loops = true;
        track.source->volume = 0;
    }
    StartRoutine(PlayRequests());
}

// Needs the sources that OnWake adds.
void BGMController::Connect(const AudioMixerGroup& group) {
    for (const Track& track : tracks) group.Connect(*track.source);
}

void BGMController::RequestBGM(int id, float fadeOutTime, float fadeInTime, bool isResourcesAssets, bool keepTime,
                               bool interruptFade) {
    if (id != requestId) LogSound(id == INVALID_BGM_ID ? "silence" : BGMBundleName(id));
    requestId = id;
    isRequestIdFromResoucesAssets = isResourcesAssets;
    isKeepTime = keepTime;
    // These overwrite the times of a fade under way. The cut is asked for only during a change, as
    // otherwise there is nothing to hurry.
    fadeOut = {fadeOutTime, interruptFade && isChanging};
    fadeIn = {fadeInTime, interruptFade && isChanging};
}

// ---- From one piece to the next

Routine BGMController::PlayRequests() {
    for (;;) {
        co_await Until([this] { return requestId != currentId || isReplayClossFade; });
        isReplayClossFade = false;
        // Requests during the change touch requestId alone. Afterwards the two differ again and
        // the loop goes on to the latest, skipping those in between.
        currentId = requestId;
        isChanging = true;
        co_await Change();
        // A cut that came after its fade had ended would otherwise shorten the next one.
        isChanging = fadeOut.isCut = fadeIn.isCut = false;
    }
}

Routine BGMController::Change() {
    const int previous = current;
    const int next = 1 - current;
    const bool isSilence = currentId == INVALID_BGM_ID;
    if (!isSilence) co_await Load(next);
    const Ref<AudioSource> source = tracks[next].source;
    // Since currentId is already set, the failed piece isn't tried again until another request or
    // a replay.
    if (!isSilence && !source->clip) co_return;  // the old piece goes on

    // Has to be read before current changes, as Current() would then be the new source.
    const float startTime = isKeepTime ? Current()->Time() : 0;
    current = next;
    const RoutineHandle ending = StartRoutine(FadeOut(previous));
    if (!isSilence) {
        source->Play();
        // If the old piece is at 130 seconds and the new one lasts 60, it starts at 10.
        source->SetTime(std::fmod(startTime, source->clip->Length()));
        co_await FadeIn(source);
    }
    // FadeOut clears the clip of the old track, which is the one the next change loads into.
    // Without this wait it could wipe out a new piece.
    co_await ending;
}

Routine BGMController::Load(int track) {
    const std::string name = BGMBundleName(currentId);
    Ref<AudioClip>& clip = tracks[track].source->clip;
    if (isRequestIdFromResoucesAssets) {
        clip = Resources::Load<AudioClip>("Audio/" + name);
    } else {
        const auto bundle =
            co_await AssetBundleLoader::I()->LoadSync(name, {.unloadAllLoadedObjects = true, .isOptional = true});
        tracks[track].bundle = bundle.value;
        clip = nullptr;
        if (bundle) {  // some megabytes, which the background reads
            const auto loaded = co_await Ask<RefBase>(
                [&](auto reply) { bundle.value->LoadAssetAsync(AudioClip::StaticClass(), name, reply); });
            clip = Ref<AudioClip>::From(loaded.value);
        }
        if (!clip) LogError("BGM Error Path = " + name);
    }
    // Playing needs the length and the data. A clip that vanishes ends the wait, too, and Change
    // then finds none.
    if (clip) co_await Until([&clip] { return !clip || clip->IsLoaded(); });
}

// ---- Fades

Routine BGMController::Blend(Ref<AudioSource> source, float from, float to, Fade BGMController::* fade) {
    Fade& now = this->*fade;
    for (float elapsed = 0; elapsed < now.duration;) {
        elapsed += Time::DeltaTime();
        source->volume = std::lerp(from, to, std::min(elapsed / now.duration, 1.f));
        co_await NextFrame();
        if (!std::exchange(now.isCut, false)) continue;
        // Shrinking both keeps the progress, so the volume doesn't jump: 0.4 of 0.8 seconds
        // becomes 0.1 of 0.2, and 0.1 seconds remain instead of 0.4.
        elapsed *= CUT;
        now.duration *= CUT;
    }
    // Also covers a duration of 0, for which the loop never runs.
    source->volume = to;
}

Routine BGMController::FadeOut(int track) {
    const Ref<AudioSource> source = tracks[track].source;
    // Starts from the present volume, which FadeVolume may have lowered.
    co_await Blend(source, source->volume, 0, &BGMController::fadeOut);
    source->Stop();
    source->clip = nullptr;
    tracks[track].bundle = nullptr;
}

Routine BGMController::FadeIn(Ref<AudioSource> source) {
    return Blend(source, FADE_IN_START, 1, &BGMController::fadeIn);
}

Routine BGMController::FadeVolume(float targetVolume, float fadeDuration) {
    if (!Current()->clip) co_return;
    volumeFade.duration = fadeDuration;
    co_await Blend(Current(), Current()->volume, targetVolume, &BGMController::volumeFade);
}

// ---- What is playing now

void BGMController::Pause() { Current()->Pause(); }
void BGMController::UnPause() { Current()->Resume(); }
void BGMController::SetTimeCurrentBGM(float time) { Current()->SetTime(time); }

// ---- The second track

void SubBGMController::SetVolume(float volume) { Current()->volume = volume; }
void SubBGMController::SetVolumeFade(float volume) { StartRoutine(PlayVolumeFade(Current(), volume)); }

Routine SubBGMController::FadeIn(Ref<AudioSource> source) {
    // Runs on its own, so the change needn't wait for the volume to arrive at its target.
    StartRoutine(PlayVolumeFade(source, fadeInVolume));
    co_await NextFrame();
}

Routine SubBGMController::PlayVolumeFade(Ref<AudioSource> source, float volume) {
    while (isVolumeChange) co_await NextFrame();
    // One fade at a time may write the volume. A waiting one reads its starting volume only when
    // its turn comes.
    isVolumeChange = true;
    co_await Blend(source, source->volume, volume, &SubBGMController::volumeFade);
    isVolumeChange = false;
}

}
