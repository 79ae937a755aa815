/*
 * Puts a tappable icon over a target, from the pool unless the target already has one.
 */
#include "town/ui/UI_StreetGradeUpIcon.h"

namespace Orbwell {

void UI_StreetGradeUpIconControl::Show(Ref<Transform> target, float worldOffsetY, Action<> newTapAction) {
    onTapAction = std::move(newTapAction);
    Follow(target, aboveTarget + Vec3(0, worldOffsetY, 0));
}

Ref<UI_StreetGradeUpIconControl> UI_StreetGradeUpIcon::Show(Ref<Transform> target, float worldOffsetY, Action<> onTap) {
    const auto& all = iconList.All();
    // A second call for the same target renews the height and action of its icon.
    const auto own = std::ranges::find(all, target, [](const auto& icon) { return icon->Target(); });
    UI_StreetGradeUpIconControl& icon = own == all.end() ? iconList.Get() : **own;
    icon.Show(target, worldOffsetY, std::move(onTap));
    return icon;
}

}
