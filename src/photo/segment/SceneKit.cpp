/*
 * Counts playing clips, derives bundle names from paths and sizes images to their sprites.
 */
#include "photo/segment/SceneKit.h"
#include <filesystem>
#include "engine/ui/Graphic.h"

namespace Orbwell {

float AnimatorGameObject::CurrentAnimatorStateLength() const {
    return AnimatorUnit() ? float(AnimatorUnit()->CurrentClips().size()) : 0;
}

// Only the last ending goes: "ui/room.bundle" gives "room".
std::string SceneUtilityBase::BundleOf(const std::string& path) { return std::filesystem::path(path).stem().string(); }

void SceneUtilityBase::SetSprite(Image& image, Ref<Sprite> sprite, SpriteSizeApply size) {
    // Read first, because the call below may resize the image.
    const Vec2 before = image.Rectangle().Size();
    EventUtilityBase::SetSprite(image, sprite, size);
    const Vec2 natural = image.NaturalSize();
    if (natural.x <= 0 || natural.y <= 0) return;
    const float ratio = natural.y / natural.x;
    // A sprite of 200 by 100 has ratio 0.5, so a kept width of 100 gets a height of 200.
    if (size == SpriteSizeApply::WithHeight) image.Rectangle().SetSize({before.x, before.x / ratio});
    if (size == SpriteSizeApply::WithWidth) image.Rectangle().SetSize({before.y * ratio, before.y});
}

}
