/*
 * Builds the motion of a row that leaves: 0.25 seconds to x 150, then 0.375 seconds to x 750 while
 * it narrows and fades. Scale and alpha are put back afterwards, but the place is left for whoever
 * fills the row next.
 */
#include "ui/list/RowExit.h"
#include "core/Game.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"

namespace Orbwell {

constexpr float BACK_TIME = 0.25f;
constexpr float OUT_TIME = 0.375f;
constexpr float BACK_X = 150;
constexpr float OUT_X = 750;
constexpr Vec3 BACK_SCALE{0.9f, 1.1f, 1};
constexpr Vec3 OUT_SCALE{0.3f, 1, 1};

Tween PlayRowExit(RectTransform& row, CanvasGroup& group) {
    const float y = row.AnchoredPosition().y;
    // Runs at the end and also on a kill, so a row stopped halfway isn't left narrow or faint.
    const Action<> restore(&row, [&row, group = Ref(&group)] {
        row.scale = Vec3(1);
        if (group) group->alpha = 1;
    });
    Sequence exit;
    exit.Insert(0, ScaleTo(row, BACK_SCALE, BACK_TIME).SetEase(Ease::InCirc));
    exit.Insert(0, AnchoredMoveTo(row, {BACK_X, y}, BACK_TIME).SetEase(Ease::InCirc));
    exit.Insert(BACK_TIME, ScaleTo(row, OUT_SCALE, OUT_TIME).SetEase(Ease::OutExpo));
    exit.Insert(BACK_TIME, AnchoredMoveTo(row, {OUT_X, y}, OUT_TIME).SetEase(Ease::OutExpo));
    exit.Insert(BACK_TIME, TweenField(group, group.alpha, 0, OUT_TIME).SetEase(Ease::InQuad));
    exit.AppendCallback(restore);
    exit.OnKill(restore);
    // The row as id lets the whole sequence be ended through the row.
    exit.SetId(RefBase(&row));
    return exit;
}

}
