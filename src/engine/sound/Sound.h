#pragma once
#include "engine/content/Assets.h"
#include "engine/object/Behaviour.h"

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
// sets of volumes to blend between; the first one holds at the start. All volumes are in decibels: 0 leaves a sound as
// it is, -80 is silence. As a file:
//
//     {
//         "groups": ["Master", "Master/Music"],
//         "parameters": [{"name": "MusicVolume", "group": "Master/Music"}],
//         "snapshots": [{"name": "Map"}, {"name": "Dialog", "volumes": [{"group": "Master/Music", "decibels": -12}]}]
//     }
class AudioMixer : public Asset {
public:
    struct Parameter {
        std::string name;
        std::string group;  // whose volume it sets
        FIELDS(name, group)
    };
    struct Volume {
        std::string group;
        float decibels = 0;
        FIELDS(group, decibels)
    };
    struct Snapshot {
        std::string name;
        std::vector<Volume> volumes;  // 0 for the other groups
        FIELDS(name, volumes)
    };

    std::vector<std::string> groups;
    std::vector<Parameter> parameters;
    std::vector<Snapshot> snapshots;

    // False when there is no such parameter.
    bool SetFloat(std::string_view parameter, float decibels);
    std::optional<float> GetFloat(std::string_view parameter) const;

    // To the average of the snapshots by their weights; without any weight nothing changes.
    void TransitionTo(std::span<const std::string> names, std::span<const float> weights, float seconds);
    bool HasGroup(std::string_view path) const;

    // By how much the group and those above it multiply a sound now.
    float Gain(std::string_view path) const;

private:
    using Volumes = std::map<std::string, float, std::less<>>;

    float Level(std::string_view group) const;
    float SnapshotLevel(std::string_view group) const;
    std::optional<std::string> GroupOf(std::string_view parameter) const;

    Volumes set;       // what parameters have taken from the snapshots
    Volumes from, to;  // between which the snapshots blend
    bool hasChanged = false;
    double changesSince = 0;
    float changeTime = 0;

    REFLECT(AudioMixer, Asset, groups, parameters, snapshots)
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
