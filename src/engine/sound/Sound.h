#pragma once
#include "engine/Assets.h"
#include "engine/Behaviour.h"

namespace Engine {

// A sound or a piece of music, decoded in the background.
class AudioClip : public Asset {
public:
    float Length() const;  // seconds
    bool IsLoaded() const;

    // From the bytes of an OGG or WAV file. What can't be read is logged and silent.
    static std::unique_ptr<AudioClip> From(std::string name, std::vector<std::uint8_t> bytes);

private:
    friend class SoundDevice;
    std::shared_ptr<struct AudioData> data;

    REFLECT(AudioClip, Asset)
};

// Groups of sources with a volume each, as "Master/Music". Snapshots are sets of volumes to blend between.
class AudioMixer : public Asset {
public:
    // In decibels; 0 leaves a sound as it is, -80 is silence.
    bool SetFloat(std::string_view parameter, float decibels);
    std::optional<float> GetFloat(std::string_view parameter) const;
    void ClearFloat(std::string_view parameter);  // back to what the snapshots say

    void TransitionTo(std::span<const std::string> snapshots, std::span<const float> weights, float seconds);
    bool HasGroup(std::string_view path) const;

    struct Board;
    std::shared_ptr<Board> board;

    REFLECT(AudioMixer, Asset)
};

class AudioSource : public Behaviour {
public:
    Ref<AudioClip> clip;
    Ref<AudioMixer> mixer;
    std::string group;
    float volume = 1;
    float pitch = 1;
    bool loops = false;
    bool playsOnEnable = false;

    void Play();
    void Pause();
    void Resume();
    void Stop();

    // Paused is not ended.
    bool IsPlaying() const;
    bool IsPaused() const;
    float Time() const;
    void SetTime(float seconds);

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    friend class SoundDevice;
    std::shared_ptr<struct Voice> voice;

    REFLECT(AudioSource, Behaviour, Optional(clip), Optional(mixer), group, volume, pitch, loops, playsOnEnable)
};

}
