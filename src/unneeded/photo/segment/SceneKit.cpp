/*
 * Answers which sound goes with a fade that covers or uncovers the screen. COLOR has its own pair,
 * other masks index a list, and one outside it gives 0, which GetUsedAudio leaves out.
 */
#include "unneeded/photo/segment/SceneKit.h"
#include "core/util/Collections.h"

namespace Orbwell {

std::uint32_t SceneFaderBase::SoundOf(int maskFade, bool covers) const {
    if (maskFade == COLOR) return covers ? colorFadeInSe : colorFadeOutSe;
    const auto& sounds = covers ? fadeInSe : fadeOutSe;
    return HasIndex(sounds, maskFade) ? sounds[std::size_t(maskFade)] : 0;
}

std::vector<std::uint32_t> SceneFaderBase::GetUsedAudio() const {
    std::vector<std::uint32_t> ids{colorFadeInSe, colorFadeOutSe};
    for (const auto* sounds : {&fadeInSe, &fadeOutSe}) std::ranges::copy(*sounds, std::back_inserter(ids));
    std::erase(ids, 0u);
    return ids;
}

}
