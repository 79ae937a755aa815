#pragma once
#include "core/Game.h"
#include "engine/ui/control/ScrollView.h"

namespace Orbwell {

// Makes a window only as high as what its list, the scroll view of the same object, has to show.
class SnugWindow : public Behaviour {
public:
    // As high as it can be: for a list that counts how many rows may be seen, and for pages without it.
    void Stretch();

protected:
    void OnWake() override { mostHeight = window->sizeDelta.y; }
    void OnLateFrame() override;
    void OnDisable() override { Stretch(); }

private:
    void SetHeight(float height);

    Ref<ScrollView> scrollView;
    Ref<RectTransform> window;
    float leastHeight = 380;
    bool keepsTop = false;  // for pages that are turned: their tabs stay where they are
    float mostHeight = 0;   // as it is made

    REFLECT(SnugWindow, Behaviour, Own(scrollView), window, leastHeight, keepsTop)
};

}
