#pragma once
#include "engine/ui/Layout.h"
#include "ui/list/AutoHidingBar.h"
#include "ui/list/ListEnds.h"
#include "ui/list/RecycledList.h"

namespace Orbwell {

// All of ScrollViewBase that doesn't depend on the kind of its items.
class ScrollList : public RecycledList {
public:
    // Where in the view a row comes to rest.
    MEMBER_ENUM(PositionType, int, TOP, CENTER)
    using BarPos = ListEnds::BarPos;

    // ---- Changes of the data, once the list has been filled for the first time

    // One record more or less lets the items that have changed slide into their cells; more lets all fade in, and so
    // does no number, which leaves the count as it is.
    void Refresh(int newDataCount = -1);
    void UpdateDisplayItems(bool isSingleDataChanged = true);

    // ---- Scrolling. The glide fills the last quarter of a second of the move time.

    void SetContentPositionByIndex(int index, float moveTime = 0, float offset = 0,
                                   PositionType type = PositionType::TOP);
    void SetContentPosition(float offset, float moveTime = 0, PositionType type = PositionType::TOP);
    void ResetContentPosition(float moveTime = 0) { SetContentPosition(0, moveTime); }

    // ---- The bar, which shows while the content moves

    void ShowScrollBar();
    void HideScrollBar() { bar.Enable(false); }

    // For templates: on the view's change, the bar shrinks while the content is pulled past an end; on the bar's, the
    // content swings when it is thrown against one.
    void UpdateScrollBar(Vec2 normalizedPosition);
    void UpdateScrollBarEnd(float value);

    // ---- What it is

    Vec2 Spacing() const { return m_Spacing; }
    Ref<Engine::ScrollView> ScrollRect() const { return scrollView; }
    using RecycledList::ScrollContent;
    bool IsInitEnd() const { return isInitEnd; }
    bool IsMoving() const { return m_MoveTime > 0; }

    // ---- Only other editions call these

    float GetContentPositionIndex(int index) const { return ItemLength() * float(RowOf(index)) + ScrollOffset(); }
    void SetScrollBarOffset(float top, float bottom);
    const Padding& GetPadding() const { return m_Padding; }
    void SetPadding(const Padding& padding) { m_Padding = padding; }
    int ConstraintCount() const { return m_ConstraintCount; }
    float GetContentPosition() const { return ScrollOffset(); }
    int EnablePoolCount() const { return ItemsInUse(); }

protected:
    virtual bool AllowHideScrollBarOnTime() const { return true; }

    // Tells whether the item now shows something else.
    virtual bool UpdateItem(int index, Component& item) = 0;

    void Build(int itemCount);
    void Rebuild() { CreatePoolItems(DataCount()), RefillItems(false); }

    void OnNewItem(PoolItem& item) override;
    void OnLateFrame() override;

private:
    Axis ListAxis() const override { return m_Axis; }
    int CellsInRow() const override { return m_ConstraintCount; }
    Vec2 CellSpacing() const override { return m_Spacing; }
    Ref<RectTransform> ItemRoot() const override { return ScrollContent(); }
    int GetIdealPoolCount() const override;
    void SetContentSize() override;
    void ShowRecord(int cell, PoolItem& item, bool isSingleDataChanged) override;

    Vec2 CellCenter(int row, int column) const;
    float FarthestOffset() const;

    Axis m_Axis = Axis::Vertical;
    Vec2 m_Spacing{0};
    Padding m_Padding;  // top and bottom are before the first and behind the last row, whatever the axis
    TextAnchor m_StartAnchor = TextAnchor::UpperLeft;
    int m_ConstraintCount = 1;
    bool m_ShouldUseViewport = true;
    float m_ScrollbarHideTime = 1;
    Ref<Scrollbar> scrollBar;  // the one that shrinks
    float diffMinThreshHold = 0;
    Ease easeOption = Ease::OutCubic;

    bool isInitEnd = false;
    AutoHidingBar bar;
    ListEnds ends;
    float m_MoveTime = -1;
    float m_MoveStartPos = 0;
    float m_MoveEndPos = 0;

    REFLECT(ScrollList, RecycledList, m_Axis, m_Spacing, m_Padding, m_StartAnchor, m_ConstraintCount,
            m_ShouldUseViewport, m_ScrollbarHideTime, Optional(scrollBar), diffMinThreshHold, easeOption)
    METHODS(UpdateScrollBar, UpdateScrollBarEnd)
};

}
