/*
 * Lays out two rows of letter images once on waking, then zooms them by scaling the whole object.
 * ZoomIn switches the rows on before it grows them; ZoomOut switches them off when the shrinking
 * is complete.
 */
#include "unneeded/ingame/hud/UIClearBonus.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Graphic.h"

namespace Orbwell {

void UIClearBonus::OnWake() {
    BuildText(upperTexts);
    BuildText(lowerTexts);
    Hide();
}

void UIClearBonus::BuildText(const std::vector<Ref<Image>>& texts) {
    float left = 0;
    for (const Ref<Image>& letter : texts) {
        const Vec2 size = letter->NaturalSize();
        letter->Rectangle().SetSize(size);
        // Each letter is placed by its centre: widths of 40 and 60 give x values of 20 and 70.
        letter->Rectangle().SetLocalPosition({left + size.x / 2, size.y / 2, 0});
        left += size.x;
    }
}

void UIClearBonus::SetShown(bool isShown) {
    upperTextParent->SetActive(isShown);
    lowerTextParent->SetActive(isShown);
}

Routine UIClearBonus::ZoomIn(float duration) {
    SetShown(true);
    Object().Transform().scale = Vec3(0);
    co_await ScaleTo(Object().Transform(), Vec3(1), duration);
}

Routine UIClearBonus::ZoomOut(float duration) {
    co_await ScaleTo(Object().Transform(), Vec3(0), duration).OnComplete({this, &UIClearBonus::Hide});
}

}
