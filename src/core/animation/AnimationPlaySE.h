#pragma once
#include "core/sound/AudioObject.h"

namespace Orbwell {

// Plays the sounds that the animations of its object call for.
class AnimationPlaySE : public Behaviour {
public:
    virtual void PlaySE(int id);

    // Those of them that are still to be heard.
    virtual std::vector<Ref<AudioObject>> GetPlayingAudios();

    // All that its animations may play.
    std::vector<int> GetSeIds() const;
    std::vector<std::uint32_t> GetUintSeIds() const;

private:
    std::vector<Ref<AudioObject>> playingAudios;

    REFLECT(AnimationPlaySE, Behaviour)
    METHODS(PlaySE)
};

// The same for what belongs to the place: these sounds step back in other areas of the game.
class AnimationEnvironmentPlaySE : public AnimationPlaySE {
public:
    void PlaySE(int id) override;
    REFLECT(AnimationEnvironmentPlaySE, AnimationPlaySE)
};

// Leaves those that go on.
void DropEnded(std::vector<Ref<AudioObject>>& audios);

}
