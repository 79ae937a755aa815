#pragma once
#include "town/ui/WorldWidget.h"

namespace Engine {
class Animator;
class Label;
}

namespace Orbwell {

// Points towards a parade: they hang where they were earned, and then fly into the header's gauge. When that is full
// already, nothing is shown.
class UI_StreetParadePointControl : public WorldWidget {
public:
    void Show(Ref<Transform> target, Vec3 offset, Vec2 newScreenOffset, int points, int fontSize, float moveTime,
              Action<> onComplete);
    void ShowFromGaugeOffset(Vec2 offset, int points, int fontSize, float moveTime, Action<> onComplete);

protected:
    void OnWake() override { outlivesTarget = true; }

private:
    void SetUp(int points, int fontSize);
    Routine Collect(int points, float moveTime, Action<> onComplete);
    Vec2 GaugePlace() const;

    Ref<RectTransform> rootTrans;
    Ref<Label> paradePointText;
    Ref<Animator> paradePointAnim;

    REFLECT(UI_StreetParadePointControl, WorldWidget, rootTrans, paradePointText, paradePointAnim)
};

class UI_StreetParadePoint : public Behaviour {
public:
    // Over a target, or at a place of the world.
    void Show(Ref<Transform> target, Vec3 offset, Vec2 screenOffset, int points, int fontSize, float moveTime,
              Action<> onComplete);
    void Show(Ref<Transform> target, Vec3 offset, int points, int fontSize, float moveTime, Action<> onComplete) {
        Show(target, offset, Vec2(0), points, fontSize, moveTime, std::move(onComplete));
    }
    void Show(Vec3 place, int points, int fontSize, float moveTime, Action<> onComplete) {
        Show(nullptr, place, Vec2(0), points, fontSize, moveTime, std::move(onComplete));
    }
    void ShowFromGaugeOffset(Vec2 offset, int points, int fontSize, float moveTime, Action<> onComplete);
    // The gauge comes down for them, where a screen has hidden the header and what lies over the street.
    static constexpr float GAUGE_DROP = 40;  // below the place of the header
    Routine ShowAtGauge(int points, float drop = GAUGE_DROP, Vec2 offset = Vec2(0));
    Ref<Canvas> CachedCanvas() const { return canvas; }

protected:
    void OnWake() override { paradePointList.Make(paradePointTemplate, Object(), poolCount); }

private:
    Ref<Canvas> canvas;
    int poolCount = 4;
    Template<UI_StreetParadePointControl> paradePointTemplate;
    WorldWidgets<UI_StreetParadePointControl> paradePointList;

    REFLECT(UI_StreetParadePoint, Behaviour, canvas, poolCount, paradePointTemplate)
};

}
