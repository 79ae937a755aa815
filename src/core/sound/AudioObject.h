#pragma once
#include "core/Game.h"

namespace Engine {
class AudioSource;
}

namespace Orbwell {

class AudioData;

// A sound on its way, from the moment it is accepted. When it has ended it is gone: whoever has kept a Ref to it then
// has nothing.
class AudioObject : public Referable {
public:
    AudioObject(AudioData& data, AudioSource& source, float volume, float pitch, bool loop);

    const std::uint32_t id;
    const Ref<AudioData> audioData;

    // Sounds begin with the next frame.
    bool IsWaitingForPlay() const { return isWaitingForPlay; }

    // Or paused.
    bool CheckPlaying() const;

    // As the caller wants them; the sound has its own scales on top.
    float Volume() const { return volume; }
    void SetVolume(float newVolume);
    float Pitch() const { return pitch; }
    void SetPitch(float newPitch);
    bool Loop() const;
    void SetLoop(bool loop);

    void Pause();
    void UnPause(float forceTime = -1);  // from there on, if it is 0 or more
    void Stop();
    void StopLoop() { SetLoop(false); }  // lets the present pass finish
    void FadeOut(float fadeDuration = 0.5f);

private:
    friend class AudioControlGroup;
    void Begin();
    Routine PlayFadeOut(float fadeDuration);

    const Ref<AudioSource> source;
    const float volumeScale, pitchScale;
    float volume, pitch;
    bool isWaitingForPlay = true;
};

}
