#pragma once
#include "core/Game.h"
#include "engine/ui/Layout.h"

namespace Orbwell {

// Beside a LinearLayout: a row that has more than it holds, as wide as it is made, shows all of it smaller, or closer
// together. So does a column that is too high.
class SnugRow : public LayoutStep {
protected:
    void OnWake() override;

private:
    void ArrangeAlong(int axis) override;
    bool IsForOwnSize() const override { return true; }

    void MoveTogether(int axis);

    bool overlaps = false;

    Ref<LinearLayout> row;
    float room = 0, usualSpacing = 0;
    Vec3 usualScale{1};

    REFLECT(SnugRow, LayoutStep, Own(row), overlaps)
};

}
