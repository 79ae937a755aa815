/*
 * Plays a clip through a Playback, which ties a recording to a voice. Play makes it, and
 * OnLateFrame then passes on the fields, begins the sound once it is decoded and lets go of it
 * when it has ended. A playback that still waits for decoding already counts as playing.
 */
#include <AL/al.h>
#include "engine/content/HeavyAssets.h"
#include "engine/object/GameObject.h"
#include "engine/sound/Recording.h"
#include "engine/sound/Sound.h"
#include "engine/sound/SoundDevice.h"
#include "engine/sound/Voice.h"

namespace Engine {

constexpr float MIN_PITCH = 0.01f;

struct Playback {
    const std::shared_ptr<Recording> recording;
    float startTime;
    Voice voice{};
    bool hasBegun = false;
    bool isPaused = false;

    // A voice that has not begun or is paused doesn't play either, so both are ruled out first.
    bool HasEnded() const { return hasBegun && !isPaused && !voice.IsPlaying(); }

    void Seek(float seconds) {
        // The last allowed place is the last frame, since OpenAL refuses an offset beyond the
        // sound. Before the beginning the place is only remembered.
        startTime = std::clamp(seconds, 0.f, float(recording->frames - 1) / float(recording->rate));
        if (hasBegun) alSourcef(voice.source, AL_SEC_OFFSET, startTime);
    }

    // A sound that is not yet decoded begins when it is.
    void BeginIfDecoded() {
        if (hasBegun || isPaused || !recording->IsDecoded()) return;
        hasBegun = true;
        alSourcei(voice.source, AL_BUFFER, ALint(recording->buffer));
        Seek(startTime);
        voice.Play();
    }
};

void AudioSource::Play() {
    // Stop() sets startTime to 0, so it is saved first. A time set while stopped thus holds for
    // one Play().
    const float start = startTime;
    Stop();
    if (clip) HeavyAssets::I().Need(*clip);
    if (!clip || !clip->recording || !IsEnabled() || !Object().IsActiveInHierarchy()) return;
    playback = std::make_shared<Playback>(clip->recording, start);
    // Before the voice starts, so that its first samples already have the right volume and pitch.
    FollowFields();
    playback->BeginIfDecoded();
}

void AudioSource::Pause() {
    if (!IsPlaying()) return;
    playback->isPaused = true;
    playback->voice.Pause();
}

void AudioSource::Resume() {
    if (!IsPaused()) return;
    playback->isPaused = false;
    if (playback->hasBegun) playback->voice.Play();
    // Does nothing for a sound that had begun; one paused while it waited for decoding can begin
    // here.
    playback->BeginIfDecoded();
}

void AudioSource::Stop() {
    // Handed over with its playback, which keeps the recording and its buffer alive during the
    // fade. A paused sound is dropped without one.
    if (IsPlaying()) SoundDevice::I().LetFade({playback, &playback->voice});
    playback = nullptr;
    startTime = 0;
}

bool AudioSource::IsPlaying() const { return playback && !playback->isPaused && !playback->HasEnded(); }
bool AudioSource::IsPaused() const { return playback && playback->isPaused; }

float AudioSource::Time() const {
    if (!playback) return startTime;
    if (!playback->hasBegun) return playback->startTime;
    float seconds = 0;
    alGetSourcef(playback->voice.source, AL_SEC_OFFSET, &seconds);
    return seconds;
}

void AudioSource::SetTime(float seconds) {
    if (IsPlaying() || IsPaused()) playback->Seek(seconds);
    else startTime = seconds;
}

void AudioSource::OnEnable() {
    if (playsOnEnable) Play();
}

void AudioSource::OnDisable() { Stop(); }

void AudioSource::OnLateFrame() {
    if (!playback) return;
    if (playback->HasEnded()) return playback.reset();
    if (clip) HeavyAssets::I().Need(*clip);
    FollowFields();
    playback->BeginIfDecoded();
}

void AudioSource::FollowFields() {
    playback->voice.SetVolume(volume * (mixer ? mixer->Gain(group) : 1));
    // OpenAL takes only a pitch above zero.
    alSourcef(playback->voice.source, AL_PITCH, std::max(pitch, MIN_PITCH));
    alSourcei(playback->voice.source, AL_LOOPING, loops);
}

}
