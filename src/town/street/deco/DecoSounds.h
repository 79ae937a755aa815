#pragma once
#include "core/sound/AudioObject.h"
#include "town/street/deco/DecoActions.h"

namespace Orbwell {

// The sounds that a decoration makes. How near it is says how loud they are.
class DecoSounds {
public:
    void Play(const DecoAction::PlaySEAction& action, bool isJingle, Ref<GameObject> turning, float nearness);
    void Update(float nearness);
    void Stop(const DecoAction::StopLoopAudioAction& action);
    void FadeOutAll();

private:
    struct Sound {
        Ref<AudioObject> audio;
        float baseVolume = 1;
        Curve rotationVolume;
        Ref<GameObject> turning;

        float Volume(float nearness) const;
    };

    std::vector<Sound> sounds;
};

}
