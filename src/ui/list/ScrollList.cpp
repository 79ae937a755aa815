/*
 * Runs a recycled list inside a scroll view, with its glides, its item animations and its bar.
 * Build must come first: it measures, makes the items and fills them. SetContentPosition only
 * plans a move through the m_Move fields; OnLateFrame carries it out, then lets the bar follow and
 * recycles rows, so both see the offset of the same frame. Refresh takes in a new count and
 * chooses between sliding and fading.
 */
#include "ui/list/ScrollList.h"
#include "core/time/Time.h"
#include "core/util/SceneObjects.h"
#include "engine/tween/Tween.h"
#include "ui/fit/SnugWindow.h"

namespace Orbwell {

constexpr int SPARE_ROWS = 3;
constexpr float MOVE_TIME = 0.25f;  // a scroll glides during the last part of its time
constexpr float ROW_FADE_TIME = 0.3f;
constexpr float SLIDE_TIME = 0.15f;

// ---- Building

void ScrollList::Build(int itemCount) {
    if (!scrollView) scrollView = Object().GetComponent<Engine::ScrollView>();
    if (!scrollView || !scrollView->content) return LogError("ScrollRect is null");
    m_MoveStartPos = m_MoveEndPos = 0;
    scrollView->content->SetAnchoredPosition(Vec2(0));
    scrollView->StopMovement();
    bar.Take(*scrollView, m_Axis);

    // Comes before Measure, which reads the size that the pool and the cells are worked out from.
    if (const auto window = Object().GetComponent<SnugWindow>()) window->Stretch();
    Measure(m_ShouldUseViewport && scrollView->viewport ? scrollView->viewport->Size() : Rectangle().Size());
    CreatePoolItems(itemCount);
    RefillItems(false);
    ResetContentPosition();

    isInitEnd = true;
    // Relies on the record count and content size that CreatePoolItems has set.
    if (DataCount() > 0) ShowScrollBar();
    bar.KeepFor(m_ScrollbarHideTime);
}

int ScrollList::GetIdealPoolCount() const {
    // Guards the division below against a pitch of 0 or less.
    if (ViewLength() <= 0 || ItemLength() <= 0 || RowPitch() <= 0) return 1;
    // A view of 500 with a pitch of 120 needs 5 rows, and the spare ones make 8; with 4 columns
    // that is 32 items. The view's own rows wouldn't do, because FirstRowFor lets the view begin
    // up to two rows after the first one.
    return Columns() * (int(std::ceil(ViewLength() / RowPitch())) + SPARE_ROWS);
}

// Sideways, few items rest in the middle of the view, and more than it holds begin at its left edge.
static void HangFromStart(RectTransform& content, bool isLong) {
    content.anchorMin.x = content.anchorMax.x = content.pivot.x = isLong ? 0 : 0.5f;
}

void ScrollList::SetContentSize() {
    if (!ScrollContent()) return;
    Vec2 size = ScrollContent()->Size();
    size[Along()] = float(RowCount()) * RowPitch() + m_Padding.top + m_Padding.bottom;
    if (m_Axis == Axis::Horizontal) HangFromStart(*ScrollContent(), size.x > ViewLength());
    ScrollContent()->SetSize(size);
}

void ScrollList::OnNewItem(PoolItem& item) {
    item.CacheCanvasGroup = AddComponentIfNotExists<CanvasGroup>(item.CacheRect->Object());
}

// ---- Items in their cells

// The cells of a row stand in the middle of the view. From a list that starts at the right they get no place across
// the axis: there, the template's own pivot decides.
Vec2 ScrollList::CellCenter(int row, int column) const {
    const float columns = float(Columns());
    const bool isCentered = int(m_StartAnchor) % 3 != 2;
    const float gaps = (columns - 1) * std::abs(CellSpacing()[Across()]);
    // In a view 400 wide, 3 columns of 100 with gaps of 20 leave 60, so the margin is 30 and
    // column 1 has its center at 30 + 120 + 50 = 200.
    const float margin = (ViewBreadth() - columns * ItemBreadth() - gaps) / 2;
    const float across = isCentered ? margin + float(column) * ColumnPitch() + ItemBreadth() / 2 : 0;
    const float along = m_Padding.top + float(row) * RowPitch() + ItemLength() / 2;
    return m_Axis == Axis::Vertical ? Vec2(across, -along) : Vec2(along, -across);
}

void ScrollList::ShowRecord(int cell, PoolItem& item, bool isSingleDataChanged) {
    // Both are copied before UpdateItem, which may change the list and so the pool that the item
    // is part of. For the same reason rect is tested only after it.
    const Ref<RectTransform> rect = item.CacheRect;
    const Ref<CanvasGroup> group = item.CacheCanvasGroup;
    const bool hasChanged = UpdateItem(cell, *item.Item);
    if (!rect) return;

    // A slide or exit still running would carry the row out of its new cell.
    KillTweens(rect);
    rect->scale = Vec3(1);
    const Vec2 place = CellCenter(RowOf(cell), ColumnOf(cell));
    rect->SetAnchoredPosition(place);
    if (!isSingleDataChanged || !hasChanged) return;

    // Ends a fade begun by UpdateDisplayItems, so that the item slides in fully visible.
    KillTweens(group);
    group->alpha = 1;
    // Starts one row further on: an item for row 3 slides in from the place of row 4.
    rect->SetAnchoredPosition(CellCenter(RowOf(cell) + 1, ColumnOf(cell)));
    AnchoredMoveTo(rect, place, SLIDE_TIME).SetEase(Ease::OutBack);
}

// ---- Changes of the data

void ScrollList::Refresh(int newDataCount) {
    if (!isInitEnd) return;
    if (newDataCount == 0) {
        HideScrollBar();
        return ClearList();
    }
    const int difference = newDataCount - DataCount();
    if (newDataCount > 0 && difference != 0) ResizePoolItemData(newDataCount);
    // With 10 records, a new count of 9, 10 or 11 slides and 12 fades. The first test keeps -1
    // from passing as a small difference when the list is empty.
    UpdateDisplayItems(newDataCount > 0 && std::abs(difference) < 2);
}

void ScrollList::UpdateDisplayItems(bool isSingleDataChanged) {
    // Returns to the target of the last planned move, held within the new length in case the list
    // has become shorter.
    if (!isSingleDataChanged) SetScrollOffset(std::min(m_MoveEndPos, FarthestOffset()));
    RefillItems(isSingleDataChanged);
    if (isSingleDataChanged) return;
    for (const PoolItem& item : Pool()) {
        KillTweens(item.CacheCanvasGroup);
        item.CacheCanvasGroup->alpha = 0;
        TweenField(*item.CacheCanvasGroup, item.CacheCanvasGroup->alpha, 1, ROW_FADE_TIME);
    }
}

// ---- Scrolling

float ScrollList::FarthestOffset() const {
    return ScrollContent() ? std::max(ScrollContent()->Size()[Along()] - ViewLength(), 0.f) : 0;
}

void ScrollList::SetContentPositionByIndex(int index, float moveTime, float offset, PositionType type) {
    SetContentPosition(RowPitch() * float(RowOf(index)) + offset, moveTime, type);
}

void ScrollList::SetContentPosition(float offset, float moveTime, PositionType type) {
    // Brings the middle of the item to the middle of the view: with a view of 500 and an item of
    // 100, offset 600 becomes 400, and 400 + 250 is the item's middle at 650.
    if (type == PositionType::CENTER) offset += (ItemLength() - ViewLength()) / 2;
    m_MoveStartPos = ScrollOffset();
    m_MoveEndPos = std::clamp(offset, 0.f, FarthestOffset());
    m_MoveTime = moveTime;
}

void ScrollList::OnLateFrame() {
    if (ItemsInUse() == 0) return;
    // A time of -1 means that no move is planned, while 0 still gives one pass, which jumps
    // straight to the end.
    if (m_MoveTime >= 0) {
        m_MoveTime -= Time::DeltaTime();
        // Stays at 1, and the content at its start, until 0.25 seconds remain. With 0.1 seconds
        // left it is 0.4, so 60% of the way is done.
        const float left = std::clamp(m_MoveTime / MOVE_TIME, 0.f, 1.f);
        SetScrollOffset(glm::mix(m_MoveEndPos, m_MoveStartPos, left));
        // The view's own velocity would otherwise push the content off the offset just set.
        scrollView->StopMovement();
        if (m_MoveTime <= 0) m_MoveTime = -1;
    }
    if (bar.Follow(ScrollOffset(), Time::DeltaTime(), AllowHideScrollBarOnTime())) {
        bar.KeepFor(m_ScrollbarHideTime);
        ShowScrollBar();
    }
    RecycleItems();
}

// ---- The bar

void ScrollList::ShowScrollBar() {
    // Content that fits into the view can't scroll, so it gets no bar.
    if (DataCount() > 0 && FarthestOffset() > 0) bar.Enable(true);
}

void ScrollList::SetScrollBarOffset(float top, float bottom) {
    if (!scrollBar) return;
    RectTransform& rect = scrollBar->Rectangle();
    Vec2 min = rect.OffsetMin();
    Vec2 max = rect.OffsetMax();
    max[Along()] = top;
    min[Along()] = bottom;
    // Both offsets were read first, so those across the axis go back unchanged.
    rect.SetOffsets(min, max);
}

void ScrollList::UpdateScrollBar(Vec2 normalizedPosition) {
    if (!scrollBar || !scrollView) return;
    ListEnds::ShrinkBar(*scrollBar, ListEnds::Pull(*scrollView, normalizedPosition), diffMinThreshHold,
                        ListEnds::LongestPull(scrollBar->Size()));
}

void ScrollList::UpdateScrollBarEnd(float value) {
    if (scrollView) ends.Bounce(*scrollView, value, easeOption);
}

}
