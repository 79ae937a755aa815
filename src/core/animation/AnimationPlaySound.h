#pragma once
#include "core/sound/AudioObject.h"
#include "engine/flow/Guard.h"

namespace Orbwell {

// Holds the animation of its object still until all its sounds are there, and then plays them.
class AnimationPlaySound : public Behaviour {
public:
    void PlaySE(int id);
    void PlayJingle(int id);

    // Until the first state has played once.
    Routine WaitEnd();

protected:
    void OnFirstFrame() override;

private:
    Routine LoadAndPlay();

    std::vector<Ref<AudioObject>> playingAudios;
    Guard sounds;
    bool isEndAnimation = false;

    REFLECT(AnimationPlaySound, Behaviour)
    METHODS(PlaySE, PlayJingle)
};

}
