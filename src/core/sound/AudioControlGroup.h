#pragma once
#include "core/sound/AudioMixerControl.h"
#include "core/sound/AudioObject.h"

namespace Orbwell {

// Sources that wait on one object for something to play. There are enough for all usual cases, and more when needed.
class AudioSourcePool {
public:
    static constexpr int STACK_MAX = 80;

    explicit AudioSourcePool(GameObject& object);
    AudioSource& Borrow();
    void GiveBack(AudioSource& source);

private:
    const Ref<GameObject> object;
    std::vector<Ref<AudioSource>> free;
};

// All sounds of one kind, and whether there may be another one.
class AudioControlGroup {
public:
    AudioControlGroup(AudioSourcePool& pool, AudioMixerGroup mixer) : pool(pool), mixer(std::move(mixer)) {}

    // Nothing when too many copies of the sound are playing, or the last one has only just begun.
    Ref<AudioObject> Play(AudioData& data, float volume, float pitch, bool loop);

    // Once a frame.
    void BeginWaiting();
    void DropEnded();

private:
    bool CanPlay(const AudioData& data) const;

    AudioSourcePool& pool;
    const AudioMixerGroup mixer;
    std::vector<std::unique_ptr<AudioObject>> audioObjects;  // in the order in which they came
    std::map<std::uint32_t, double> timesAtPlay;             // the latest, by the sound's id
};

}
