/*
 * Declares a dialog that lists rewards in a scroll view, and the row that shows one of them. The
 * dialog owns the list, the scroll view builds rows from it, and each row makes its own icon.
 */
#pragma once
#include "engine/particles/ParticleSystem.h"
#include "net/List.h"
#include "ui/screen/ListDialogBase.h"

namespace Engine {
class Label;
}

namespace Orbwell::Net {
struct Item;
}

namespace Orbwell {

class ItemIcon;

// A reward that the player has just got.
class TreasureRewardGetItem : public UiBehaviour {
public:
    void Set(const Net::Item& item);

private:
    Ref<Label> itemNameTxt;
    Ref<Label> itemNumTxt;
    Ref<RectTransform> rewardRoot;
    // Not reflected like the others, since Set creates it when first needed.
    Ref<ItemIcon> rewardItem;

    REFLECT(TreasureRewardGetItem, UiBehaviour, itemNameTxt, itemNumTxt, rewardRoot)
};

class UITreasureRewardGetScrollView : public ScrollViewBase<TreasureRewardGetItem> {
    REFLECT(UITreasureRewardGetScrollView, ScrollViewBase)
};

// All that a treasure held.
class TreasureRewardGetDialog : public ListDialogBase<TreasureRewardGetItem> {
public:
    using Rewards = Zelkor::Net::List<Net::Item>;

    void OpenRequest(Rewards treasuresReward);
    void OnClickClose();
    void EscapeClose() override { OnClickClose(); }

protected:
    Routine OnOpenRequest() override;
    void OnClose() override { PlayCloseSE(); }
    // The pool belongs to the scroll view; the dialog merely passes on what that asks for.
    std::vector<PoolItem> GetPoolItemList() const override { return scrollView->PoolItems(); }

private:
    Routine ShowOk();

    Ref<UITreasureRewardGetScrollView> scrollView;
    Ref<RectTransform> effectRoot;
    Template<ParticleSystem> windowEffectTemplate;
    Ref<Button> btnOk;
    // Has to stay unchanged while rows can still be built, as they read it by index.
    Rewards rewards;

    REFLECT(TreasureRewardGetDialog, ListDialogBase, scrollView, Optional(effectRoot), Optional(windowEffectTemplate),
            btnOk)
    METHODS(OnClickClose)
};

}
