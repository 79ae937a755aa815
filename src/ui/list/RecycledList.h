#pragma once
#include "core/Game.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/control/ScrollView.h"
#include "ui/list/Axis.h"

namespace Orbwell {

// A list or grid of any length, shown by a few items: the row that leaves the view at one end comes in again at the
// other, filled for another record. Record d is always shown by item d mod the number of items in use.
//
// Lengths and offsets run along the axis, from the start of the content; breadths run across it.
class RecycledList : public UiBehaviour {
public:
    int DataCount() const { return dataCount; }

protected:
    struct PoolItem {
        Ref<RectTransform> CacheRect;
        Ref<CanvasGroup> CacheCanvasGroup;
        Ref<Component> Item;
    };

    // ---- What each kind of list says

    virtual Axis ListAxis() const = 0;
    virtual int CellsInRow() const = 0;
    virtual Vec2 CellSpacing() const = 0;
    virtual bool IsEndless() const { return false; }  // the records come again and again, in both directions

    virtual Ref<Component> ItemTemplate() const = 0;
    virtual Ref<RectTransform> ItemRoot() const = 0;
    virtual int GetIdealPoolCount() const = 0;
    virtual float FirstRowStart() const { return 0; }
    virtual void SetContentSize() = 0;

    virtual void OnNewItem(PoolItem&) {}

    // Fills the item and puts it in its cell. In an endless list the cell may have any number, also below 0.
    virtual void ShowRecord(int cell, PoolItem& item, bool isSingleDataChanged) = 0;

    // ---- What they all do

    void Measure(Vec2 view);
    void CreatePoolItems(int count);
    void ResizePoolItemData(int count);
    void ClearList();

    // Follows the content. Only rows that come into the view are filled.
    void RecycleItems();
    void RefillItems(bool isSingleDataChanged);

    std::vector<PoolItem>& Pool() { return pool; }
    const std::vector<PoolItem>& Pool() const { return pool; }
    int ItemsInUse() const { return itemsInUse; }

    // ---- Places

    int Along() const { return ListAxis() == Axis::Vertical ? 1 : 0; }
    int Across() const { return 1 - Along(); }
    int Columns() const { return std::max(CellsInRow(), 1); }
    int RowOf(int cell) const;
    int ColumnOf(int cell) const { return cell - RowOf(cell) * Columns(); }
    int RowCount() const { return (dataCount + Columns() - 1) / Columns(); }
    // The place in a round of so many, also for numbers below 0.
    static int Wrapped(int number, int count) { return (number % count + count) % count; }

    float ItemLength() const { return itemSize[Along()]; }
    float ItemBreadth() const { return itemSize[Across()]; }
    float ViewLength() const { return viewSize[Along()]; }
    float ViewBreadth() const { return viewSize[Across()]; }
    float RowPitch() const { return ItemLength() + CellSpacing()[Along()]; }
    float ColumnPitch() const { return ItemBreadth() + CellSpacing()[Across()]; }

    Ref<RectTransform> ScrollContent() const { return scrollView ? scrollView->content : nullptr; }
    float ScrollOffset() const;
    void SetScrollOffset(float offset);

    Ref<Engine::ScrollView> scrollView;  // of the same object

    void OnDestroy() override { ClearList(); }

private:
    int RowsInUse() const { return (itemsInUse + Columns() - 1) / Columns(); }
    int FirstRowFor(float offset) const;
    void AddItem();
    void FillRow(int row, bool isSingleDataChanged);

    std::vector<PoolItem> pool;  // first those in use, then spare ones, which are inactive
    int itemsInUse = 0;
    int dataCount = 0;
    int firstRow = 0;  // of those that have items; below 0 only in an endless list
    Vec2 itemSize{0};
    Vec2 viewSize{0};

    REFLECT(RecycledList, UiBehaviour, Own(scrollView))
};

}
