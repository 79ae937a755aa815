/*
 * Keeps a pool of items and hands them to the derived class to fill as the content moves. Measure
 * has to come first, because the row arithmetic rests on the item size it stores.
 * ResizePoolItemData then settles how many items are in use, and RefillItems or RecycleItems turns
 * the scroll offset into a first row and passes the cells from there on to ShowRecord. What links
 * one frame to the next is firstRow.
 */
#include "ui/list/RecycledList.h"
#include <fmt/format.h>

namespace Orbwell {

void RecycledList::Measure(Vec2 view) {
    viewSize = view;
    if (const auto original = ItemTemplate()) itemSize = RectOf(original->Object()).Size();
    else LogError("Resource is null");
}

int RecycledList::RowOf(int cell) const {
    const int columns = Columns();
    // Rounds down below 0 as well, where plain division would round towards 0: with 3 columns,
    // cell -1 gives -(3 / 3) = -1 and cell -4 gives -(6 / 3) = -2.
    return cell >= 0 ? cell / columns : -((columns - 1 - cell) / columns);
}

// ---- The items

void RecycledList::CreatePoolItems(int count) {
    ClearList();
    ResizePoolItemData(count);
}

void RecycledList::ResizePoolItemData(int count) {
    dataCount = std::max(count, 0);
    const int before = itemsInUse;
    // An endless list needs the full pool even for a few records, since they repeat to fill the
    // view.
    itemsInUse = IsEndless() && dataCount > 0 ? GetIdealPoolCount() : std::min(GetIdealPoolCount(), dataCount);
    // Without a template or root AddItem can't work, so the loop below must find nothing to add.
    if (!ItemTemplate() || !ItemRoot()) itemsInUse = std::min(itemsInUse, int(pool.size()));
    // Only items whose use changes are switched: from 8 in use to 5, items 5 to 7 go off and the
    // others aren't touched.
    for (int i = std::min(before, itemsInUse); i < std::min(int(pool.size()), std::max(before, itemsInUse)); ++i)
        pool[i].CacheRect->Object().SetActive(i < itemsInUse);
    while (int(pool.size()) < itemsInUse) AddItem();
    SetContentSize();
}

void RecycledList::AddItem() {
    const Ref<Component> original = ItemTemplate();
    GameObject& object = Copy(original->Object(), ItemRoot()->Object());
    object.name = fmt::format("{}{:03}", original->Object().name, pool.size());
    RectTransform& rect = RectOf(object);
    rect.scale = Vec3(1);
    rect.position.z = 0;
    // Anchored to the top left corner, so cells further down have a negative y.
    rect.anchorMin = rect.anchorMax = {0, 1};
    pool.push_back({rect, nullptr, Ref<Component>::From(object.FindPart(original->Class()))});
    object.SetActive(true);
    OnNewItem(pool.back());
}

void RecycledList::ClearList() {
    // The pool is emptied before its items are destroyed, so whatever runs meanwhile finds none of
    // them in it.
    for (const PoolItem& item : std::exchange(pool, {}))
        if (item.CacheRect) item.CacheRect->Object().DestroyNow();
    itemsInUse = dataCount = firstRow = 0;
}

// ---- Following the content

float RecycledList::ScrollOffset() const {
    const Ref<RectTransform> content = ScrollContent();
    if (!content) return 0;
    // The content moves left as a horizontal list goes on, so x is negated to get an offset that
    // grows.
    return ListAxis() == Axis::Vertical ? content->position.y : -content->position.x;
}

void RecycledList::SetScrollOffset(float offset) {
    if (const auto content = ScrollContent())
        content->SetAnchoredPosition(ListAxis() == Axis::Vertical ? Vec2(0, offset) : Vec2(-offset, 0));
}

// One row stays before the view. On the border between two rows nothing changes, whichever way the content came.
int RecycledList::FirstRowFor(float offset) const {
    const float rows = RowPitch() > 0 ? (offset - FirstRowStart()) / RowPitch() : 0;
    // The first row stays while rows lies between first + 1 and first + 2. If first is 0 and rows
    // 3.5, it becomes 4 - 2 = 2; back at 1.5 it becomes 1 - 1 = 0.
    int first = firstRow;
    if (float(first + 2) < rows) first = int(std::ceil(rows)) - 2;
    else if (float(first + 1) > rows) first = int(std::floor(rows)) - 1;
    return IsEndless() ? first : std::clamp(first, 0, std::max(RowCount() - RowsInUse(), 0));
}

void RecycledList::RecycleItems() {
    // Moving from first row 2 to 3 with 6 rows in use fills only row 8. A jump past all the old
    // rows fills every one.
    const int before = std::exchange(firstRow, FirstRowFor(ScrollOffset()));
    const int rows = RowsInUse();
    for (int row = firstRow; row < firstRow + rows; ++row)
        if (row < before || row >= before + rows) FillRow(row, false);
}

void RecycledList::RefillItems(bool isSingleDataChanged) {
    firstRow = FirstRowFor(ScrollOffset());
    for (int row = firstRow, end = firstRow + RowsInUse(); row < end; ++row) FillRow(row, isSingleDataChanged);
}

void RecycledList::FillRow(int row, bool isSingleDataChanged) {
    for (int column = 0; column < Columns(); ++column) {
        int cell = row * Columns() + column;
        if (!IsEndless() && cell >= dataCount) {
            // The items beside the end of the last row show the records before the first row.
            cell -= itemsInUse;
            // With 3 columns, 12 items and 20 records, the free cell 20 becomes 8, which has the
            // same item. When records are fewer than the ideal pool, none is left over for the
            // cell.
            if (cell < 0 || dataCount < GetIdealPoolCount()) continue;
        }
        // What fills an item may change the list.
        if (itemsInUse == 0) return;
        ShowRecord(cell, pool[Wrapped(cell, itemsInUse)], isSingleDataChanged);
    }
}

}
