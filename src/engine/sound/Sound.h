#pragma once
#include "engine/Assets.h"
#include "engine/Behaviour.h"

namespace Engine {

// A sound or a piece of music, decoded in the background.
class AudioClip : public Asset {
public:
    float Length() const;  // seconds
    bool IsLoaded() const;

    // An OGG or WAV file. A comment "LOOPSTART=44100" in it names the sample frame to which it goes back when it loops.
    void Unpack(std::vector<std::uint8_t> bytes) override;

private:
    friend class AudioSource;
    std::shared_ptr<struct Recording> recording;

    REFLECT(AudioClip, Asset)
};

// Groups of sources with a volume each, as "Master/Music": a sound passes its own group and all above it. Snapshots are
// sets of volumes to blend between.
class AudioMixer : public Asset {
public:
    // In decibels; 0 leaves a sound as it is, -80 is silence. False when there is no such parameter.
    bool SetFloat(std::string_view parameter, float decibels);
    std::optional<float> GetFloat(std::string_view parameter) const;
    void ClearFloat(std::string_view parameter);  // back to what the snapshots say

    // To the average of the snapshots by their weights; without any weight nothing changes.
    void TransitionTo(std::span<const std::string> snapshots, std::span<const float> weights, float seconds);
    bool HasGroup(std::string_view path) const;

    // By how much the group and those above it multiply a sound now.
    float Gain(std::string_view path) const;

    // A text as in content/resources/Audio/Mixer.mixer. Without it, sounds stay as they are.
    void Unpack(std::vector<std::uint8_t> bytes) override;

private:
    std::shared_ptr<struct MixerBoard> board;

    REFLECT(AudioMixer, Asset)
};

// Plays one sound at a time. All fields but the clip can change while it does.
class AudioSource : public Behaviour {
public:
    Ref<AudioClip> clip;
    Ref<AudioMixer> mixer;
    std::string group;
    float volume = 1;
    float pitch = 1;
    bool loops = false;  // switched off, it lets the present pass finish
    bool playsOnEnable = false;

    void Play();
    void Pause();
    void Resume();
    void Stop();

    // A paused sound isn't playing, but it hasn't ended either.
    bool IsPlaying() const;
    bool IsPaused() const;

    // Seconds into the clip. Set before Play(), it is where that begins.
    float Time() const;
    void SetTime(float seconds);

protected:
    void OnEnable() override;
    void OnLateFrame() override;
    void OnDisable() override;

private:
    void FollowFields();

    float startTime = 0;
    std::shared_ptr<struct Playback> playback;

    REFLECT(AudioSource, Behaviour, Optional(clip), Optional(mixer), group, volume, pitch, loops, playsOnEnable)
};

}
