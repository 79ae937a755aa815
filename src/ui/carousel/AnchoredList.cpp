/*
 * Lays out a pooled list along one axis and turns offsets into rows and back. Build measures the
 * view, makes the pool and goes to the first index before it fills the items; later calls only
 * refresh and move. In each late frame the OnUpdate hook runs first and recycling last, so that
 * recycling comes after any move the hook has made.
 */
#include "ui/carousel/AnchoredList.h"

namespace Orbwell::UI {

constexpr int SPARE_ROWS = 2;
constexpr float LEAST_MOVE = 10;  // in a frame

// ---- Building

void AnchoredList::Build(int itemCount, int defaultIndex) {
    if (isInit) {
        Refresh(itemCount);
        return SetPositionByIndex(defaultIndex);
    }
    if (!scrollView) scrollView = Object().GetComponent<Engine::ScrollView>();
    if (!scrollView || !scrollView->content) return LogError("ScrollRect is null");
    isInit = true;
    scrollView->isHorizontal = axis == Axis::Horizontal;
    scrollView->isVertical = axis == Axis::Vertical;
    if (isLoop) scrollView->movement = Engine::ScrollView::Movement::Free;

    const Ref<RectTransform> view = viewportRect ? viewportRect : scrollView->viewport;
    Measure(view ? view->Size() : Rectangle().Size());
    // Has to come before cells are placed: SnapScrollView shifts the padding here by half an item.
    OnInitBegin(defaultIndex);
    CreatePoolItems(itemCount);
    SetPositionByIndex(defaultIndex);
    RefillItems(false);
    OnInitEnd(defaultIndex);
}

int AnchoredList::GetIdealPoolCount() const {
    if (ViewLength() <= 0 || ItemLength() <= 0) return 1;
    // A view of 500 with items of 120 in one column gives 5 + 2 = 7.
    return Columns() * (int(std::ceil(ViewLength() / ItemLength())) + SPARE_ROWS);
}

float AnchoredList::ContentLength() const {
    if (isLoop) return 0;
    const float ends = axis == Axis::Vertical ? padding.top + padding.bottom : padding.left + padding.right;
    // The last row has no spacing behind it: three rows with a pitch of 110 and a spacing of 10
    // take 320. An empty list would fall below 0 without the max.
    const float rows = std::max(float(RowCount()) * RowPitch() - spacing[Along()], 0.f);
    // Half of the added view goes before the first row, in CellStart; the other half is left
    // behind the last one.
    return rows + ends + (BeginsInTheMiddle() ? ViewLength() : 0);
}

void AnchoredList::SetContentSize() {
    Vec2 size;
    size[Along()] = ContentLength();
    size[Across()] = ViewBreadth();
    if (ScrollContent()) ScrollContent()->SetSize(size);
}

void AnchoredList::Refresh(int nextDataCount) {
    if (!isInit) return;
    if (nextDataCount != DataCount()) ResizePoolItemData(nextDataCount);
    RefillItems(false);
}

void AnchoredList::OnDestroy() {
    RecycledList::OnDestroy();
    OnDestroyed();
}

// ---- Items in their cells

// 0 for left and top, 1 for the middle, 2 for right and bottom.
int AnchoredList::AnchorAlong(int direction) const {
    // Takes the nine anchors as numbered row by row: 5 is 5 % 3 = 2, right, and 5 / 3 = 1, middle.
    return direction == 0 ? int(StartAnchor()) % 3 : int(StartAnchor()) / 3;
}

Vec2 AnchoredList::CellStart(int cell) const {
    const Vec2 before{padding.left, padding.top};
    const Vec2 behind{padding.right, padding.bottom};
    const int across = Across();
    // What the columns leave free: a breadth of 300 less two columns of 100 and a spacing of 10 is
    // 90. Without padding the margins are then 0, 45 and 90.
    const float room = ViewBreadth() - (float(Columns()) * ColumnPitch() - spacing[across]);
    const float margins[] = {before[across], before[across] - behind[across] + room / 2, room - behind[across]};

    Vec2 start;
    start[across] = margins[AnchorAlong(across)] + float(ColumnOf(cell)) * ColumnPitch();
    start[Along()] = before[Along()] + float(RowOf(cell)) * RowPitch() + (BeginsInTheMiddle() ? ViewLength() / 2 : 0);
    return start;
}

void AnchoredList::ShowRecord(int cell, PoolItem& item, bool) {
    Vec2 middle = CellStart(cell);
    middle[Along()] += ItemLength() / 2;
    middle[Across()] += ItemBreadth() / 2;
    item.CacheRect->pivot = Vec2(0.5f);
    // Cells count downwards, anchored positions upwards.
    item.CacheRect->SetAnchoredPosition({middle.x, -middle.y});
    UpdateItemAt(Wrapped(cell, DataCount()), *item.Item);
}

// ---- Scrolling

void AnchoredList::SetPosition(float offset, float moveTime) {
    if (!ScrollContent()) return;
    // Only passes the offset on: the hook does nothing by default, so each kind of list has to
    // move its content itself.
    OnSetContentPosition(isLoop ? offset : std::clamp(offset, 0.f, ContentLength()), moveTime);
}

float AnchoredList::GetPositionByIndex(int index) const {
    if (isLoop) return float(RowOf(index)) * RowPitch();
    const float offset = float(RowOf(std::clamp(index, 0, std::max(DataCount() - 1, 0)))) * RowPitch();
    // Stops at the last full view: a content of 1000 in a view of 400 gives 600 at most, and one
    // shorter than the view gives 0.
    return std::max(std::min(offset, ContentLength() - ViewLength()), 0.f);
}

int AnchoredList::GetIndexByPosition(float offset) const {
    if (RowPitch() <= 0) return 0;
    if (isLoop) return int(std::nearbyint(offset / RowPitch()));
    const float inside = std::clamp(offset, 0.f, ContentLength());
    return std::clamp(int(std::nearbyint(inside / RowPitch())), 0, std::max(RowCount() - 1, 0));
}

void AnchoredList::SetContentAnchoredPosition(float place) {
    if (!ScrollContent()) return;
    Vec2 position = ScrollContent()->AnchoredPosition();
    position[Along()] = place;
    ScrollContent()->SetAnchoredPosition(position);
}

void AnchoredList::OnLateFrame() {
    if (ItemsInUse() == 0) return;
    OnUpdate();
    const float offset = ScrollOffset();
    // The old offset is replaced in each frame, so slow moves don't add up: five frames of 4 never
    // call DoScroll.
    if (std::abs(std::exchange(beforeContentPosition, offset) - offset) > LEAST_MOVE) DoScroll();
    RecycleItems();
}

}
