#pragma once
#include "engine/template/Templates.h"
#include "ui/effect/EffectControl.h"

namespace Orbwell {

// Plays one effect as often as it is wanted, also while it still plays. Those that are over play again.
class EffectPool {
public:
    void Play(const Template<EffectControl>& original, GameObject& root) {
        auto idle = std::ranges::find_if(effects, [](const auto& effect) { return !effect->IsPlaying(); });
        if (idle == effects.end()) idle = effects.insert(effects.end(), original.Instantiate(root));
        (*idle)->Play();
    }
    void Stop() const {
        for (const auto& effect : effects) effect->Stop();
    }

private:
    std::vector<Ref<EffectControl>> effects;
};

}
