#pragma once
#include "engine/template/Templates.h"
#include "ui/paging/HorizontalCoverScrollController.h"

namespace Orbwell {

// The base of what stands in such a row.
class CoverScrollItemBase : public UiBehaviour {
public:
    void SetClickAction(Action<> action) { onClick = std::move(action); }
    void OnClick();

    virtual void OnCreate() {}
    virtual void SetIndex(int) {}
    virtual void SetLocalPosition(float x, float y, float z) { Rectangle().SetLocalPosition({x, y, z}); }
    virtual void UpdateScale(float positionRatio);

protected:
    virtual void OnClickAction() {}

    Vec3 ratedScale{1};

private:
    Action<> onClick;

    REFLECT(CoverScrollItemBase, UiBehaviour)
    METHODS(OnClick)
};

// All of HorizontalCoverScrollViewBase that doesn't depend on the kind of its items.
class HorizontalCoverScrollView : public UiBehaviour {
public:
    void ScrollTo(int index, bool isOpen = false) { controller->ScrollTo(index, isOpen); }
    void ToMoveIndex(int index) { controller->ToMoveIndex(index); }
    void ResetListIndex() { ToMoveIndex(0); }
    void SetOnClick(Action<> action);

protected:
    virtual Ref<CoverScrollItemBase> ItemTemplate() const = 0;
    virtual void OnNewItem(CoverScrollItemBase&) {}
    virtual void OnSelectIndex(int) {}

    // Makes the items, anew if there are some. Kinds that learn their count later do so then.
    virtual void OnAwake();
    void OnWake() override { OnAwake(); }

    int count = 10;
    Ref<HorizontalCoverScrollController> controller;
    std::vector<Ref<CoverScrollItemBase>> cellItems;

private:
    void UpdatePosition(float position);
    void PutNearestInFront();

    Ref<RectTransform> contentRect;  // none: the view itself
    float cellInterval = 0.1f;       // of the way across the view
    float cellOffset = 0.5f;         // where on it the current item stands
    float currentPosition = 0;
    int frontItem = -1;

    REFLECT(HorizontalCoverScrollView, UiBehaviour, Own(controller), Optional(contentRect), cellInterval, cellOffset)
};

// A row of covers. The current one stands in the middle, and the others get smaller towards the edges.
template<class T>
class HorizontalCoverScrollViewBase : public HorizontalCoverScrollView {
protected:
    virtual void OnCreateCellItem(T&) {}
    T& CellItem(int index) const { return static_cast<T&>(*cellItems.at(index)); }

private:
    Ref<CoverScrollItemBase> ItemTemplate() const override { return itemResource; }
    void OnNewItem(CoverScrollItemBase& item) override { OnCreateCellItem(static_cast<T&>(item)); }

    Template<T> itemResource;

    REFLECT(HorizontalCoverScrollViewBase, HorizontalCoverScrollView, itemResource)
};

}
