#pragma once
#include "core/sound/AudioObject.h"

namespace Orbwell {

// Holds the animation of its object still until all its sounds are there, and then plays them.
class AnimationPlaySound : public Behaviour {
public:
    void PlaySE(int id);
    void PlayJingle(int id);

    // Until the first state has played once.
    Routine WaitEnd();

    // Those that it has brought, at its own end at the latest.
    void UnLoadSound();

protected:
    void OnFirstFrame() override;
    void OnDestroy() override { UnLoadSound(); }

private:
    Routine LoadAndPlay();

    std::vector<Ref<AudioObject>> playingAudios;
    std::vector<std::uint32_t> soundIdSet;
    bool isEndAnimation = false;

    REFLECT(AnimationPlaySound, Behaviour)
    METHODS(PlaySE, PlayJingle)
};

}
