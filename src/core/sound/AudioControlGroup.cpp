/*
 * Lends audio sources to sounds and limits how many copies of one sound run together. Play only
 * accepts a sound and lines it up; it starts in BeginWaiting, and DropEnded later returns its
 * source to the pool that all groups share.
 */
#include "core/sound/AudioControlGroup.h"
#include "core/sound/AudioData.h"
#include "core/time/Time.h"
#include "engine/sound/Sound.h"

namespace Orbwell {

AudioSourcePool::AudioSourcePool(GameObject& object) : object(object) {
    for (int i = 0; i < STACK_MAX; ++i) free.push_back(object.AddComponent<AudioSource>());
}

AudioSource& AudioSourcePool::Borrow() {
    // A source added here joins the free list through GiveBack, so the pool keeps its largest
    // size.
    if (free.empty()) return object->AddComponent<AudioSource>();
    AudioSource& source = *free.back();
    free.pop_back();
    return source;
}

void AudioSourcePool::GiveBack(AudioSource& source) {
    source.Stop();
    source.clip = nullptr;
    free.push_back(source);
}

Ref<AudioObject> AudioControlGroup::Play(AudioData& data, float volume, float pitch, bool loop) {
    if (!CanPlay(data)) return nullptr;
    timesAtPlay[data.id] = Time::Now();
    AudioSource& source = pool.Borrow();
    mixer.Connect(source);
    return *audioObjects.emplace_back(std::make_unique<AudioObject>(data, source, volume, pitch, loop));
}

bool AudioControlGroup::CanPlay(const AudioData& data) const {
    const auto playingCount =
        std::ranges::count(audioObjects, data.id, [](const auto& playing) { return playing->id; });
    if (playingCount == 0) return true;
    // The entry exists, since a sound in the list came through Play, which noted its time.
    if (Time::Now() - timesAtPlay.at(data.id) < data.intervalLimit) return false;
    // With REJECT and a limitNum of 3, a fourth copy is refused; waiting and paused copies count
    // too.
    return data.cullingType != AudioData::CullingTypes::REJECT || playingCount < data.limitNum;
}

void AudioControlGroup::BeginWaiting() {
    for (const auto& sound : audioObjects) sound->Begin();
}

void AudioControlGroup::DropEnded() {
    std::erase_if(audioObjects, [this](const auto& sound) {
        if (sound->CheckPlaying()) return false;
        pool.GiveBack(*sound->source);
        return true;
    });
}

}
