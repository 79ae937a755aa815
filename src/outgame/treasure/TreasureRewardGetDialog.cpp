/*
 * Lists the rewards and holds back the OK button for a moment. OpenRequest stores them before it
 * sets up the scroll view, whose rows look them up by index whenever they are built.
 */
#include "outgame/treasure/TreasureRewardGetDialog.h"
#include "assets/sprite/AssetBundleSpriteDirector.h"
#include "core/text/Amount.h"
#include "engine/ui/Label.h"
#include "model/player/Item.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

constexpr float ROW_TIME = 0.2f;  // to look at the rows
constexpr float OK_TIME = 1;

void TreasureRewardGetItem::Set(const Net::Item& item) {
    itemNameTxt->text = item.Name;
    itemNumTxt->text = AmountText(item.Amount);
    // Made once per row; a row that is filled again gives the same icon another item.
    if (!rewardItem) rewardItem = ItemIcon::Create(rewardRoot->Object());
    rewardItem->SetItem(item, ItemIcon::DEFAULT_ICON_SIZE, false);
}

void TreasureRewardGetDialog::OpenRequest(Rewards treasuresReward) {
    rewards = std::move(treasuresReward);
    // Both parts are optional, and the effect is left out unless both are there.
    if (effectRoot && windowEffectTemplate) windowEffectTemplate.Instantiate(effectRoot->Object());
    scrollView->Init(int(rewards.size()), [this](int index, TreasureRewardGetItem& row) {
        row.Set(rewards[std::size_t(index)]);
        return true;
    });
    StartRoutine(ShowOk());
    OpenDialogPopUp();
}

Routine TreasureRewardGetDialog::OnOpenRequest() {
    if (const auto pictures = Object().GetComponent<AssetBundleSpriteDirector>()) co_await pictures->LoadAll();
}

// Not when all rows have been built: those beyond the view never are, before the player scrolls.
Routine TreasureRewardGetDialog::ShowOk() {
    btnOk->Object().SetActive(false);
    // That is 1.2 seconds with rewards and 1 second for an empty list.
    co_await Seconds(rewards.empty() ? OK_TIME : ROW_TIME + OK_TIME);
    btnOk->Object().SetActive(true);
}

void TreasureRewardGetDialog::OnClickClose() {
    if (IsOpened()) CloseDialogPopDown();
}

}
