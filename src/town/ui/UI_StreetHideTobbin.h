/*
 * Declares a cheer in two layers: the base runs the sequence, the street's version adds the
 * request and its points. The owner takes a widget from its pool for each find.
 */
#pragma once
#include "town/ui/WorldWidget.h"

namespace Engine {
class Animator;
}

namespace Orbwell {

// A cheer over somebody hidden who was found. It stays until the server knows, or doesn't want to.
class UI_HideTobbinControlBase : public WorldWidget {
public:
    void Show(Ref<Transform> found, Vec2 newScreenOffset, Action<> onComplete);

protected:
    // The cheer has to reach its callback even if its target goes first.
    void OnWake() override { outlivesTarget = true; }

    // Has to end on failure too, since CompleteSequence waits for it before it calls onComplete.
    virtual Routine CompleteRequest() { return {}; }
    // Runs after onComplete and before the widget hides.
    virtual void OnCompleteDirection() {}

private:
    Routine CompleteSequence(Action<> onComplete);

    Ref<Animator> hideTobbinAnim;

    REFLECT(UI_HideTobbinControlBase, WorldWidget, hideTobbinAnim)
};

// On the street he brings points.
class UI_StreetHideTobbinControl : public UI_HideTobbinControlBase {
private:
    Routine CompleteRequest() override;
    void OnCompleteDirection() override;

    // Written anew by each request, and read only after it has ended.
    int wonPoints = 0;

    REFLECT(UI_StreetHideTobbinControl, UI_HideTobbinControlBase)
};

class UI_StreetHideTobbin : public Behaviour {
public:
    void Show(Ref<Transform> found, Vec2 screenOffset, Action<> onComplete) {
        hideTobbinList.Get().Show(found, screenOffset, std::move(onComplete));
    }

protected:
    void OnWake() override { hideTobbinList.Make(hideTobbinTemplate, Object(), poolCount); }

private:
    int poolCount = 2;
    Template<UI_StreetHideTobbinControl> hideTobbinTemplate;
    WorldWidgets<UI_StreetHideTobbinControl> hideTobbinList;

    REFLECT(UI_StreetHideTobbin, Behaviour, poolCount, hideTobbinTemplate)
};

}
