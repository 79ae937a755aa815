#include "photo/segment/SceneKit.h"
#include <filesystem>
#include "core/util/Collections.h"
#include "engine/ui/Graphic.h"

namespace Orbwell {

float AnimatorGameObject::CurrentAnimatorStateLength() const {
    return AnimatorUnit() ? float(AnimatorUnit()->CurrentClips().size()) : 0;
}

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

std::string SceneUtilityBase::BundleOf(const std::string& path) { return std::filesystem::path(path).stem().string(); }

void SceneUtilityBase::SetSprite(Image& image, Ref<Sprite> sprite, SpriteSizeApply size) {
    const Vec2 before = image.Rectangle().Size();
    EventUtilityBase::SetSprite(image, sprite, size);
    const Vec2 natural = image.NaturalSize();
    if (natural.x <= 0 || natural.y <= 0) return;
    const float ratio = natural.y / natural.x;
    if (size == SpriteSizeApply::WithHeight) image.Rectangle().SetSize({before.x, before.x / ratio});
    if (size == SpriteSizeApply::WithWidth) image.Rectangle().SetSize({before.y * ratio, before.y});
}

}
