/*
 * Shows the goods of one shop and settles how many shall be bought. SetUp works out the limit from
 * price, coins and ItemLimit, so ItemLimit and IsPresent have to be set before it. The slider and
 * the plus and minus buttons all end in UpdateItemCount, which keeps count, buttons and total in
 * step. The count leaves through onPresent; no coins are deducted here.
 */
#include "town/quest/UI_TownPommQuestItemDetail.h"
#include "assets/sprite/LoadingImage.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Slider.h"
#include "model/player/User.h"
#include "model/player/UserBuilding.h"
#include "model/town/BuildingLevel.h"
#include "town/pomm/TownShopItem.h"
#include "town/ui/UIShopItemCategoryParts.h"
#include "tutorial/TutorialManager.h"
#include "ui/effect/EffectControl.h"

namespace Orbwell {

void UI_TownPommQuestItemDetail::OnWake() {
    slider->onValueChanged.Add({this, [this](float value) { UpdateItemCount(int(value)); }});
}

void UI_TownPommQuestItemDetail::SetUp(Shared<const Net::UserBuilding> newShop, bool isResetSlider) {
    shop = std::move(newShop);
    itemNameText->text = shop->ItemName;
    // A shop without a current level also reads as the highest, and the check keeps Level from
    // being read through null.
    gradeText->text = shop->IsMaxEvolve() || !shop->Now ? TextOf(Message::TOWN_BUILDING_LEVEL_MAX)
                                                        : TextOf(Message::TOWN_BUILDING_LEVEL, shop->Now->Level);
    itemIcon->Load(TownShopItem::ShopItemIconPath(shop->BuildingId), {}, {}, false, true);
    // A missing category is replaced by an empty one, so that nothing of the shop shown before
    // remains.
    category1->SetUp(shop->Category1 ? *shop->Category1 : Net::BuildingCategory());
    category2->SetUp(shop->Category2 ? *shop->Category2 : Net::BuildingCategory());
    category3->SetUp(shop->Category3 ? *shop->Category3 : Net::BuildingCategory());

    // What costs nothing is bounded all the same.
    limit = Price() > 0 ? std::min(ItemLimit, GlobalDataManager::I()->User().Coin / Price()) : ItemLimit;
    if (IsFree()) limit = 1;
    // With 250 coins, a price of 100 and an ItemLimit of 5, limit is 2 and least is 1. With 50
    // coins both are 0, and the present button is disabled.
    const int least = std::min(limit, 1);
    slider->minValue = float(least);
    slider->maxValue = float(limit);
    // A count of 4 from the last shop becomes 2 where the limit is 2, and a count of 0 becomes 1
    // as soon as one can be paid for.
    UpdateItemCount(std::clamp(isResetSlider ? 1 : itemCount, least, limit));
}

bool UI_TownPommQuestItemDetail::IsFree() const {
    const auto tutorials = TutorialManager::I();
    return IsPresent || (tutorials && tutorials->IsTutorialFreeClearFriendQuest());
}

// Zero stands for a gift as well as for missing data, so SetUp must test it before dividing by it.
int UI_TownPommQuestItemDetail::Price() const { return shop && shop->Now && !IsFree() ? shop->Now->PurchasePrice : 0; }
// Widened before multiplying: 1,000,000 times 5,000 wouldn't fit into an int.
std::int64_t UI_TownPommQuestItemDetail::TotalPrice() const { return std::int64_t(Price()) * itemCount; }

// ---- How many

void UI_TownPommQuestItemDetail::UpdateItemCount(int count) {
    // Only the upper end is cut here. The lower one is up to the callers: SetUp clamps, and
    // SubItemCount stops at the slider's minimum.
    itemCount = std::min(count, limit);
    slider->SetValue(float(itemCount));
    slider->isInteractable = limit > 1;
    presentButton->isInteractable = itemCount > 0;
    minusButton->isInteractable = itemCount > 1;
    plusButton->isInteractable = itemCount < limit;
    coinText->text = Utility::FormatNumber(TotalPrice());
    itemCountText->text = TextOf(Message::TOWN_BUILDING_ITEM_COUNT, itemCount);
}

void UI_TownPommQuestItemDetail::AddItemCount() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    UpdateItemCount(itemCount + 1);
}

void UI_TownPommQuestItemDetail::SubItemCount() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    UpdateItemCount(std::max(itemCount - 1, int(slider->minValue)));
}

// ---- Paying

void UI_TownPommQuestItemDetail::OnButtonPresent() {
    // Ten go through at once; eleven bring up the question with the total price.
    if (itemCount <= WarningNumLimit) return onPresent(itemCount);
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    const auto onAnswer = [this](Dialog::Result answer) {
        if (answer == Dialog::Result::Yes) onPresent(itemCount);
        else PlaySE(SE_ID::TAP_CLOSE);
    };
    CommonUIManager::I()->OpenDialog(
        Dialog::ButtonType::YesNo, "",
        TextOf(Message::TOWN_BUY_ITEM_MORE_THAN_LIMIT, Utility::FormatNumber(TotalPrice())), {this, onAnswer});
}

void UI_TownPommQuestItemDetail::PlayUseCoinEffect(Action<> onPlayed) {
    PlaySE(SE_ID::USE_COIN);
    coinEffect->AddEvent({this, [onPlayed](EffectControl&) { onPlayed(); }});
    coinEffect->Play();
}

}
