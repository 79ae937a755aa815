/*
 * Draws one place for a category and answers taps on it. SetUp picks a mode from the category's
 * items and what the player owns, ChangeCurrentMode shows the parts of that mode, and OnClick acts
 * by it. The last amount shown is kept apart from the real one: ShowHold goes on showing the old
 * number until UpdateNodes has started counting up to the new one.
 */
#include "events/globalranking/support/UIEventGlobalRankingSupportItemSelectNode.h"
#include "assets/sprite/LoadingImage.h"
#include "core/sound/PlaySE.h"
#include "core/util/Collections.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserSupportItemData.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Selectable.h"

namespace Orbwell {

static UserSupportItemData& Items() { return Data<UserSupportItemData>(); }

int UIEventGlobalRankingSupportItemSelectNode::Amount() const { return userSupportItem ? userSupportItem->Amount : 0; }

bool UIEventGlobalRankingSupportItemSelectNode::IsSelected() const {
    // The amount is tested first because it is 0 without a user item, which keeps the null from
    // being read. An item that has run out doesn't count as selected either.
    return Amount() > 0 && Items().IsSelect(userSupportItem->Id);
}

void UIEventGlobalRankingSupportItemSelectNode::SetUp(Shared<Net::SupportItemCategory> category) {
    const std::size_t count = category ? category->SupportItems.size() : 0;
    nodeSupportItemCategory = category;
    nodeSupportItem = count == 1 ? category->SupportItems.Share(0) : nullptr;
    // Cleared before the early returns, so that a node set up anew doesn't go on with the amount
    // of its former item.
    userSupportItem = nullptr;
    if (count == 0) return ChangeCurrentMode(NodeMode::NotReleaseMode);
    if (count > 1) return ChangeCurrentMode(NodeMode::CategoryMode);
    const int itemId = nodeSupportItem->Id;
    // The user's entry is found by the item's id, while the selection goes by the entry's own Id.
    userSupportItem = Find(Items().GetUserItemsByCategoryId(category->Id),
                           [=](const Net::UserSupportItem& own) { return own.ItemId == itemId; });
    const bool isForSale = nodeSupportItem->PurchaseType != Net::PurchaseType::None;
    // With 0 owned, an item for sale opens the shop, and one not for sale is held but masked. With
    // 3 owned it is held, for sale or not.
    ChangeCurrentMode(Amount() < 1 && isForSale ? NodeMode::ShopMode : NodeMode::HoldMode);
}

void UIEventGlobalRankingSupportItemSelectNode::ChangeCurrentMode(NodeMode mode) {
    currentMode = mode;
    // A count still running must end before the parts change, or its later steps would write over
    // the new number.
    counting.Kill(true);
    // The roots must stand in the order of NodeMode, as the mode's value is the index.
    for (int i = 0; i < int(partsRootTrans.size()); ++i) partsRootTrans[std::size_t(i)]->SetActive(i == int(mode));
    const bool isEmpty = mode == NodeMode::NotReleaseMode;
    nodeButton->isInteractable = !isEmpty;
    holdNoneMask->SetActive(mode == NodeMode::HoldMode && Amount() < 1);
    itemIconBg->sprite = isEmpty ? notReleaseItemIconBase : holdModeUseItemIconBase_Off;
    itemIcon->Load(isEmpty ? ""
                   : mode == NodeMode::CategoryMode
                       ? Format("support_item_category_icon_{0}", nodeSupportItemCategory->Id)
                       : Format("support_item_icon_{0}", nodeSupportItem->Id),
                   {}, {}, false, true);
    if (mode == NodeMode::ShopMode) {
        itemPurchaseImage->sprite =
            nodeSupportItem->PurchaseType == Net::PurchaseType::ByCoin ? coinSprite : diamondSprite;
        itemPriceText->text = std::to_string(nodeSupportItem->Price);
        // Records that the player saw none. If he then buys 3, the node comes back in HoldMode,
        // still shows 0, and UpdateNodes counts from 0 to 3.
        lastHoldAmount = 0;
    }
    if (mode == NodeMode::HoldMode) ShowHold();
}

// ---- What the player has

// Of an item that he takes along, the one that the next stage uses up is missing already.
void UIEventGlobalRankingSupportItemSelectNode::ShowHold() {
    // A negative value means that no amount was shown yet, so the present one is taken without
    // counting.
    if (lastHoldAmount >= 0 && lastHoldAmount != Amount()) {
        holdCountText->text = std::to_string(lastHoldAmount);
        return;
    }
    lastHoldAmount = Amount();
    itemIconBg->sprite = IsSelected() ? holdModeUseItemIconBase_On : holdModeUseItemIconBase_Off;
    // The selection counts as 1: of 3 owned, 2 are shown while the item is taken along.
    holdCountText->text = std::to_string(Amount() - IsSelected());
}

void UIEventGlobalRankingSupportItemSelectNode::UpdateNodes() {
    if (currentMode != NodeMode::HoldMode || lastHoldAmount == Amount()) return;
    const int before = lastHoldAmount;
    const Ref<Transform> count = holdCountText->Object().Transform();
    // Has to be set before the sequence completes, or ShowHold would find a difference again and
    // put back the old number.
    lastHoldAmount = Amount();
    counting = Sequence();
    // After 0.5 the effect appears, and the label grows to double size in 0.2 while the number
    // runs up alongside in 0.15. It rests for 0.25 and shrinks in 0.1, which makes 1.05 in all.
    counting.AppendInterval(0.5f)
        .AppendCallback({this, [this] { Copy(*holdAmountChangeEffectTemplate, Object()); }})
        .Append(ScaleTo(count, Vec3(2), 0.2f).SetEase(Ease::InOutSine))
        .Join(TweenFromTo(this, before, Amount(), 0.15f,
                          [this](const int& now) { holdCountText->text = std::to_string(now); }))
        .AppendInterval(0.25f)
        .Append(ScaleTo(count, Vec3(1), 0.1f).SetEase(Ease::InCubic));
    // The run ends on the full amount; ShowHold then takes off the one in use and sets the
    // background.
    counting.OnComplete({this, &UIEventGlobalRankingSupportItemSelectNode::ShowHold});
}

// ---- Taps

void UIEventGlobalRankingSupportItemSelectNode::OnClick() {
    // Until the count has ended the number is still moving, so taps are ignored.
    if (counting.IsActive()) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    if (currentMode == NodeMode::HoldMode) ToggleItem();
    if (currentMode == NodeMode::ShopMode) openShopDialogAction(nodeSupportItem);
    if (currentMode == NodeMode::CategoryMode) openCategoryDialogAction(nodeSupportItemCategory);
}

void UIEventGlobalRankingSupportItemSelectNode::ToggleItem() {
    // A masked item has nothing to take along, so the tap ends here.
    if (Amount() < 1) return;
    const bool selects = !IsSelected();
    if (selects) Items().SetSelectIdAndRemoveSameCategry(userSupportItem->Id);
    else Items().RemoveSelectId(userSupportItem->Id);
    // Must follow the change of selection, from which it reads background and number. The dialog
    // hears of it last.
    ShowHold();
    supportItemSelectAction(nodeSupportItem, selects);
}

}
