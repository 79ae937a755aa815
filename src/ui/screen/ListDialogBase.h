#pragma once
#include "ui/list/ScrollViewBase.h"
#include "ui/screen/DialogBase.h"

namespace Orbwell {

// How the rows of a dialog's list come up one after the other, and go together. Nothing can be touched meanwhile.
class ListDialogMotion : public DialogBase {
public:
    bool OpenDialogPopUp(bool hasFade = true, Action<> onOpen = {}, Action<> onClosed = {}, Action<> onComplete = {});
    void OpenPopUpInPlaceOf(Ref<DialogBase> previous);  // which, if there is one, comes back when this one closes
    void CloseDialogPopDown(Action<float> onUpdate = {}, Action<> onComplete = {});

    void ShowList();
    void HideList();

protected:
    struct Row {
        Ref<RectTransform> place;
        Ref<CanvasGroup> group;
    };
    virtual std::vector<Row> Rows() const = 0;
    virtual int GetScrollViewConstraintCount() const { return 1; }  // how many stand side by side

    void OnInit() override { scrollCanvasGroup->alpha = 0; }

private:
    static constexpr float PopUpDiastance = 100;
    static constexpr float SequenceFadeDration = 0.2f;
    static constexpr float SequenceItemDration = 0.05f;  // from row to row

    std::vector<Row> VisibleRows() const;

    Ref<RectTransform> scrollViewRectTransform;
    Ref<CanvasGroup> scrollCanvasGroup;
    Sequence showSequence;
    Tween hideSequence;
    Guard shield;

    REFLECT(ListDialogMotion, DialogBase, scrollViewRectTransform, scrollCanvasGroup)
};

// A dialog around a list of such rows.
template<class T>
class ListDialogBase : public ListDialogMotion {
protected:
    using PoolItem = typename ScrollViewBase<T>::PoolItem;
    virtual std::vector<PoolItem> GetPoolItemList() const = 0;

private:
    std::vector<Row> Rows() const final {
        std::vector<Row> rows;
        for (const PoolItem& item : GetPoolItemList()) rows.push_back({item.CacheRect, item.CacheCanvasGroup});
        return rows;
    }

    REFLECT(ListDialogBase, ListDialogMotion)
};

}
