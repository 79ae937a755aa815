/*
 * Folds a menu by scaling its box along one axis and turning the arrow, at once through Fold or as
 * a tween through Stretch.
 */
#include "ui/select/PullDownBase.h"
#include "core/sound/PlaySE.h"

namespace Orbwell {

constexpr Vec3 EXPANDED_ARROW{0, 0, -90};
constexpr Vec3 COLLAPSED_ARROW{0, 0, 0};

void PullDownBase::OnWake() {
    Fold(expandOnAwake);
    foldingButton->onClick.Add(this, &PullDownBase::OnClickFolding);
    OnAwake();
}

Vec3 PullDownBase::FoldedScale(bool expand) const {
    Vec3 scale = elementsRoot->Rectangle().scale;
    // Only the stretch axis changes: a vertical box of scale (1, 1, 1) folds to (1, 0, 1).
    scale[stretchDirection == StretchDirection::Horizontal ? 0 : 1] = expand ? 1 : 0;
    return scale;
}

void PullDownBase::Fold(bool expand) {
    elementsRoot->Rectangle().scale = FoldedScale(expand);
    if (arrowImage) arrowImage->Rectangle().SetEulerAngles(expand ? EXPANDED_ARROW : COLLAPSED_ARROW);
    isExpanded = expand;
}

Routine PullDownBase::SwitchFolding() {
    // isExpanded keeps its old value until the motion ends, so a second click would otherwise
    // start the same motion again.
    if (stretchSequence.IsPlaying()) co_return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    co_await Stretch(!isExpanded);
}

Routine PullDownBase::Stretch(bool expand) {
    Sequence sequence;
    sequence.Append(ScaleTo(elementsRoot->Rectangle(), FoldedScale(expand), stretchDuration));
    if (arrowImage)
        sequence.Join(RotateTo(arrowImage->Rectangle(), expand ? EXPANDED_ARROW : COLLAPSED_ARROW, stretchDuration));
    sequence.OnComplete({this, [this, expand] { isExpanded = expand; }});
    stretchSequence = sequence;
    // The hooks run before the sequence is awaited, so their tweens can join it.
    if (expand) OnExpand(sequence);
    else OnCollapse(sequence);
    co_await sequence;
}

}
