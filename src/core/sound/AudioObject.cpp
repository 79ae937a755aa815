/*
 * Drives one borrowed source for one sound, from waiting through playing to its end. Volume and
 * pitch are kept as the caller gave them, and multiplied by the sound's own scales only when they
 * are written to the source.
 */
#include "core/sound/AudioObject.h"
#include "core/sound/AudioData.h"
#include "core/sound/SoundManager.h"
#include "core/time/Time.h"
#include "engine/sound/Sound.h"

namespace Orbwell {

AudioObject::AudioObject(AudioData& data, AudioSource& source, float volume, float pitch, bool loop)
    : id(data.id),
      audioData(data),
      source(source),
      volumeScale(data.volumeScale),
      pitchScale(data.pitchScale),
      volume(volume),
      pitch(pitch) {
    source.clip = data.clip;
    SetLoop(loop);
}

void AudioObject::Begin() {
    // Lets the sound start just once, and not at all if Stop came while it was waiting.
    if (!std::exchange(isWaitingForPlay, false)) return;
    SetVolume(volume);
    SetPitch(pitch);
    source->Play();
}

// Pausing must count, or DropEnded would take the source away from a paused sound.
bool AudioObject::CheckPlaying() const { return source->IsPlaying() || source->IsPaused(); }

void AudioObject::SetVolume(float newVolume) {
    volume = newVolume;
    source->volume = volume * volumeScale;
}

void AudioObject::SetPitch(float newPitch) {
    pitch = newPitch;
    source->pitch = pitch * pitchScale;
}

bool AudioObject::Loop() const { return source->loops; }
void AudioObject::SetLoop(bool loop) { source->loops = loop; }

void AudioObject::Pause() { source->Pause(); }

void AudioObject::UnPause(float forceTime) {
    source->Resume();
    if (forceTime >= 0) source->SetTime(forceTime);
}

void AudioObject::Stop() {
    isWaitingForPlay = false;
    source->Stop();
}

void AudioObject::FadeOut(float fadeDuration) {
    if (fadeDuration <= 0) return Stop();
    SoundManager::I()->StartRoutine(PlayFadeOut(fadeDuration));
}

Routine AudioObject::PlayFadeOut(float fadeDuration) {
    // Checked after each wait, because DropEnded may have destroyed this object meanwhile.
    const Ref<AudioObject> self = *this;  // gone, when the sound ends before
    const float start = volume;
    for (float elapsed = 0; elapsed < fadeDuration;) {
        elapsed += Time::DeltaTime();
        // From 0.8 over half a second, the volume is 0.4 after a quarter.
        SetVolume(start * (1 - std::min(elapsed / fadeDuration, 1.f)));
        co_await NextFrame();
        if (!self) co_return;
    }
    Stop();
}

}
