/*
 * Builds the tween that hides a cell, waits according to its column, then lets it swing out and
 * settle at full size.
 */
#include "outgame/chara/list/CellPop.h"
#include "engine/tween/Tween.h"

namespace Orbwell {

constexpr float PunchDelayColumnsInterval = 0.03f;
constexpr float PunchDelayColumnsIntercept = 0.05f;

// What is hidden stays so: the cell's size alone says whether its turn has come.
void CellPop::Play(Ref<Transform> cell, int column) const {
    // Comes before the scale is set to zero, because an older pop ends at full size.
    KillTweens(RefBase(cell), true);
    cell->scale = Vec3(0);
    const auto scaleTo = [cell](float scale) {
        return Action<>([cell, scale] {
            if (cell) cell->scale = Vec3(scale);
        });
    };
    // Column 0 waits 0.05, column 3 waits 3 * 0.03 + 0.05 = 0.14.
    Sequence()
        .AppendInterval(float(column) * PunchDelayColumnsInterval + PunchDelayColumnsIntercept)
        .AppendCallback(scaleTo(scaleBefore))
        .Append(PunchScale(cell, {strength, strength, 0}, duration))
        .AppendCallback(scaleTo(1))
        .SetId(RefBase(cell));
}

}
