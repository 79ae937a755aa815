#pragma once
#include "engine/ui/Layout.h"
#include "ui/list/RecycledList.h"

namespace Orbwell::UI {

// All of ScrollAbstract that doesn't depend on the kind of its items: a list that begins anywhere in its view, and may
// go round and round.
class AnchoredList : public RecycledList {
public:
    void Refresh(int nextDataCount);

    void SetPositionByIndex(int index, float moveTime = 0) { SetPosition(GetPositionByIndex(index), moveTime); }
    void SetPosition(float offset, float moveTime = 0);
    float GetPositionByIndex(int index) const;
    int GetIndexByPosition(float offset) const;  // the nearest row

    // ---- Only other editions call these

    void ResetPosition(float moveTime = 0) { SetPosition(0, moveTime); }

    // As the scroll view has it: in a horizontal list it falls as the list scrolls on.
    void SetContentAnchoredPosition(float place);

protected:
    // ---- For kinds of lists

    virtual TextAnchor StartAnchor() const { return TextAnchor::MiddleCenter; }
    virtual void OnInitBegin(int) {}  // with the index that the list will show first
    virtual void OnInitEnd(int) {}
    virtual void OnUpdate() {}
    virtual void DoScroll() {}  // in each frame in which the content has moved visibly
    virtual void OnDestroyed() {}
    virtual void OnSetContentPosition(float, float) {}  // the offset to go to, and the time for it

    virtual void UpdateItemAt(int index, Component& item) = 0;

    void Build(int itemCount, int defaultIndex);
    float ContentLength() const;
    bool IsEndless() const override { return isLoop; }

    void OnLateFrame() override;
    void OnDestroy() override;

    Padding padding;
    Vec2 spacing{0};
    Axis axis = Axis::Vertical;
    int constraintCount = 1;
    bool isLoop = false;
    Ref<RectTransform> itemRoot;      // none: the content of the scroll view
    Ref<RectTransform> viewportRect;  // none: the view of the scroll view

private:
    Axis ListAxis() const override { return axis; }
    int CellsInRow() const override { return constraintCount; }
    Vec2 CellSpacing() const override { return spacing; }
    Ref<RectTransform> ItemRoot() const override { return itemRoot ? itemRoot : ScrollContent(); }
    int GetIdealPoolCount() const override;
    float FirstRowStart() const override { return CellStart(0)[Along()]; }
    void SetContentSize() override;
    void ShowRecord(int cell, PoolItem& item, bool isSingleDataChanged) override;

    // The corner of a cell that is nearest to the upper left one of the content, to the right and down from there.
    Vec2 CellStart(int cell) const;
    bool BeginsInTheMiddle() const { return AnchorAlong(Along()) == 1; }
    int AnchorAlong(int direction) const;

    bool isInit = false;
    float beforeContentPosition = 0;

    REFLECT(AnchoredList, RecycledList, padding, spacing, axis, constraintCount, isLoop, Optional(itemRoot),
            Optional(viewportRect))
};

}
