#pragma once
#include "town/ui/WorldWidget.h"

namespace Orbwell {

// The key over a building or decoration that can be graded up.
class UI_StreetGradeUpIconControl : public WorldWidget {
public:
    void Show(Ref<Transform> target, float worldOffsetY, Action<> newTapAction);
    void Hide() { Release(); }
    void OnClickButton() { onTapAction(); }

private:
    Vec3 aboveTarget{0, 0.65f, 0};
    Action<> onTapAction;

    REFLECT(UI_StreetGradeUpIconControl, WorldWidget, aboveTarget)
    METHODS(OnClickButton)
};

class UI_StreetGradeUpIcon : public Behaviour {
public:
    // Stays until it is hidden or the target goes. A target that has one keeps it.
    Ref<UI_StreetGradeUpIconControl> Show(Ref<Transform> target, float worldOffsetY, Action<> onTap);
    Ref<Canvas> CachedCanvas() const { return canvas; }

protected:
    void OnWake() override { iconList.Make(iconTemplate, Object(), poolCount); }

private:
    Ref<Canvas> canvas;
    int poolCount = 2;
    Template<UI_StreetGradeUpIconControl> iconTemplate;
    WorldWidgets<UI_StreetGradeUpIconControl> iconList;

    REFLECT(UI_StreetGradeUpIcon, Behaviour, canvas, poolCount, iconTemplate)
};

}
