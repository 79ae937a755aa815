/*
 * Works the keys over a list: a panel of sort types that grows and shrinks, and a switch for the
 * direction. Opening and shrinking share one tween id, so that each can stop the other before it
 * starts.
 */
#include "outgame/chara/list/SortBar.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Label.h"
#include "ui/input/UI_SwitchButton.h"

namespace Orbwell {

constexpr const char* sortOptionButtonsTweenId = "sortOptionButtonsTweenId";
constexpr float OPEN_TIME = 0.2f;
constexpr float CLOSE_TIME = 0.15f;
constexpr Vec3 CLOSED_SCALE{0.001f, 0.001f, 1};

void SortBar::OnWake() {
    sortOrderButton->SetOnButtonClickEvent({this, &SortBar::OnClickSortOrder});
    // The panel starts hidden and at its small scale, from which the first opening grows.
    Close();
}

void SortBar::ShowKey(const std::string& name, Ref<Button> key) {
    sortOptionButtonText->text = name;
    // Without a key for the type the cursor stays where it was.
    if (key) sortSelectCursorRect->position = key->Object().Transform().position;
}

// ---- The other keys

void SortBar::OnClickSort() {
    PlaySE(keySound);
    // The panel is active until shrinking has ended, so a click during it shrinks again.
    if (sortOptionButtons->Object().IsActive()) return Shrink();
    KillTweens(sortOptionButtonsTweenId);
    sortOptionButtons->Object().SetActive(true);
    ScaleTo(sortOptionButtons, Vec3(1), OPEN_TIME).SetEase(Ease::OutBack).SetId(sortOptionButtonsTweenId);
}

void SortBar::Shrink() {
    KillTweens(sortOptionButtonsTweenId);
    ScaleTo(sortOptionButtons, CLOSED_SCALE, CLOSE_TIME)
        .SetEase(Ease::InBack)
        .SetId(sortOptionButtonsTweenId)
        .OnComplete({this, &SortBar::Close});
}

void SortBar::Close() {
    // A tween still running would go on changing the scale that is set here.
    KillTweens(sortOptionButtonsTweenId);
    sortOptionButtons->scale = CLOSED_SCALE;
    sortOptionButtons->Object().SetActive(false);
}

// ---- Which way

void SortBar::SetOrder(SortOrderType order) {
    currentSortOrderType = order;
    sortOrderButton->Init(int(order));
}

void SortBar::OnClickSortOrder(int index) {
    PlaySE(orderSound);
    // Choosing the present direction again plays the sound but raises no onChange.
    if (index == int(currentSortOrderType)) return;
    currentSortOrderType = SortOrderType(index);
    if (!keysLinger) Close();
    onChange();
}

}
