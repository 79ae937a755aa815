/*
 * Steps through a ring of sprites, showing the current one before moving on, so the first call
 * shows the one at flipOffset. The image is visible only while the component is enabled.
 */
#include "unneeded/ui/motion/UIFlipSpriteAnimation.h"
#include "engine/ui/Graphic.h"

namespace Orbwell {

void UIFlipSpriteAnimation::OnWake() { currentSpriteIndex = FixedIndex(flipOffset); }
void UIFlipSpriteAnimation::OnEnable() { image->SetEnabled(true); }

void UIFlipSpriteAnimation::OnDisable() {
    if (image) image->SetEnabled(false);
}

int UIFlipSpriteAnimation::FixedIndex(int index) const {
    const int count = std::max(int(flipSprites.size()), 1);
    // For 4 sprites, -1 gives (-1 + 4) % 4 = 3. The count is at least 1, as a modulo by 0 is
    // undefined.
    return (index % count + count) % count;
}

void UIFlipSpriteAnimation::SetSprite() {
    if (flipSprites.empty()) return;
    image->sprite = flipSprites[currentSpriteIndex];
    currentSpriteIndex = FixedIndex(currentSpriteIndex + 1);
}

void UIFlipSpriteAnimation::SetColor(Color color) { image->color = color; }

}
