#pragma once
#include "events/framework/top/EventTopUiFadeBase.h"

namespace Orbwell {

// Sounds as its template says; 0 is nothing.
class SceneFaderBase : public EventTopUiFadeBase {
public:
    std::uint32_t SoundOf(int maskFade, bool covers) const override;
    std::vector<std::uint32_t> GetUsedAudio() const override;

private:
    std::uint32_t colorFadeInSe = 0, colorFadeOutSe = 0;
    std::vector<std::uint32_t> fadeInSe, fadeOutSe;  // of each mask

    REFLECT(SceneFaderBase, EventTopUiFadeBase, colorFadeInSe, colorFadeOutSe, fadeInSe, fadeOutSe)
};

}
