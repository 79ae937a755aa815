/*
 * Brings the rows of a list up one by one after their dialog has opened, and fades them out
 * together as it closes. OpenDialogPopUp hides the list and holds a shield until the opening
 * completes; ShowList then takes over, and its sequence gives the shield back. CloseDialogPopDown
 * starts HideList beside the dialog's own close and ties the shield to the end of that.
 */
#include "ui/screen/ListDialogBase.h"
#include "ui/loading/OutGameShield.h"

namespace Orbwell {

// ---- Opening

bool ListDialogMotion::OpenDialogPopUp(bool hasFade, Action<> onOpen, Action<> onClosed, Action<> onComplete) {
    const bool isOpen = OpenDialog(hasFade, std::move(onOpen), std::move(onClosed), {this, [this, onComplete] {
                                                                                         onComplete();
                                                                                         ShowList();
                                                                                     }});
    if (!isOpen) return false;
    scrollCanvasGroup->alpha = 0;
    shield = OutGameShield::Hold();
    return true;
}

void ListDialogMotion::OpenPopUpInPlaceOf(Ref<DialogBase> previous) {
    SetPrevUI(previous);
    OpenDialogPopUp();
    if (previous) previous->AvoidDialog();
}

void ListDialogMotion::ShowList() {
    // Rows have to be at rest before their places are read below, because those places become the
    // targets of the new motion.
    showSequence.Kill(true);
    hideSequence.Kill();
    scrollCanvasGroup->alpha = 1;
    const std::vector<Row> rows = VisibleRows();
    // Without rows there is no sequence to give the shield back, so an empty guard replaces it at
    // once.
    shield = rows.empty() ? Guard() : OutGameShield::Hold();
    if (rows.empty()) return;

    showSequence = Sequence();
    float time = 0;
    for (const Row& row : rows) {
        // Each row starts 100 lower and sets off 0.05 seconds after the one before. The fifth
        // starts at 0.2 and arrives at 0.4 seconds.
        const Vec2 place = row.place->AnchoredPosition();
        row.place->SetAnchoredPosition(place - Vec2(0, PopUpDiastance));
        showSequence.Insert(time, AnchoredMoveTo(row.place, place, SequenceFadeDration));
        if (row.group) {
            row.group->alpha = 0;
            showSequence.Insert(time,
                                TweenField(*row.group, row.group->alpha, 1, SequenceFadeDration).SetEase(Ease::InQuad));
        }
        time += SequenceItemDration;
    }
    showSequence.OnComplete({this, [this] { shield.GiveBack(); }});
}

// From the uppermost one that is at least half to be seen, as many as the view holds.
std::vector<ListDialogMotion::Row> ListDialogMotion::VisibleRows() const {
    std::vector<Row> rows = Rows();
    std::erase_if(rows, [](const Row& row) { return !row.place->Object().IsActive(); });
    if (rows.empty()) return rows;
    // The first active row stands for all, so the rows are taken to be equally high.
    const float height = rows.front().place->Size().y;
    const auto top = [](const Row& row) { return row.place->WorldCorners()[1].y; };
    const float unit = scrollViewRectTransform->Object().Transform().WorldPlacement().scale.y;
    // Corners are in world units and the height is not, hence the scale. A row goes if its top
    // edge lies more than half a row above that of the view.
    const float limit = scrollViewRectTransform->WorldCorners()[1].y + height * unit / 2;
    std::erase_if(rows, [&](const Row& row) { return top(row) > limit; });
    // The top is negated to sort downwards; rows on one line then go from left to right.
    std::ranges::sort(rows, {}, [&](const Row& row) { return std::pair(-top(row), row.place->WorldCorners()[1].x); });

    // A view 500 high with rows of 120 holds 5 lines, as a part of a line counts. With two side by
    // side that makes 10 rows, or fewer if the list is shorter.
    const int lines = int(std::ceil(scrollViewRectTransform->Size().y / height));
    rows.resize(std::min(rows.size(), std::size_t(lines * GetScrollViewConstraintCount())));
    return rows;
}

// ---- Closing

void ListDialogMotion::HideList() {
    showSequence.Kill(true);
    hideSequence.Kill();
    shield = OutGameShield::Hold();
    hideSequence = TweenField(*scrollCanvasGroup, scrollCanvasGroup->alpha, 0, SequenceFadeDration);
}

void ListDialogMotion::CloseDialogPopDown(Action<float> onUpdate, Action<> onComplete) {
    // A close already under way keeps its own callback and shield.
    if (!IsOpen() || IsState(UIState::Closing)) return;
    HideList();
    // Another close may take the place of this one, which then hears no more: the shield goes with its callback.
    const auto held = std::make_shared<Guard>(std::move(shield));
    CloseDialog(std::move(onUpdate), {this, [onComplete, held] {
                                          onComplete();
                                          held->GiveBack();
                                      }});
}

}
