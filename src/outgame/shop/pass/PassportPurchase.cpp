/*
 * Offers the better passes and lists what the luxury track holds. SetProducts picks the state of
 * the two offers from the player's rank, and runs at Init and again after a purchase. An offer
 * keeps its product id and hands it to the dialog's action when tapped. The reward items are
 * gathered once in Init, for the detail dialog to show on demand.
 */
#include "outgame/shop/pass/PassportPurchase.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "core/text/MessageManager.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Selectable.h"
#include "model/player/Item.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/shop/content/ContentList.h"

namespace Orbwell {

// Of products. The ranks of the player count differently.
enum Upgrade { PLUS_FOR_LUXURY = 1, LUXURY = 2, LUXURY_PLUS = 3 };

void PassChargeDialog::ShowInfo(const Net::List<Net::Item>& items) {
    // The list is filled only if the dialog did open.
    if (OpenDialog()) list->Show(SumByName(items));
}

// ---- An offer

void PassportOffer::Show(const Net::PassProduct& product, Action<std::string> onBuy) {
    productId = product.ProductId;
    onClickBuy = std::move(onBuy);
    commentText->text = product.Comment;
    priceText->text = TextOf(Message::RMB, product.Price);
    buyButton->Object().SetActive(true);
    bought->SetActive(false);
}

void PassportOffer::ShowBought(const std::string& comment) {
    // No product is left to order once the player has it.
    productId.clear();
    commentText->text = comment;
    buyButton->Object().SetActive(false);
    bought->SetActive(true);
}

// ---- Both

void PassportPurchaseManager::Init(Shared<Net::YbBattlePassListResponse> newSeason, const std::string& period,
                                   Action<std::string> onBuy) {
    season = std::move(newSeason);
    m_OnPurchase = std::move(onBuy);
    m_Period->text = period;
    SetProducts();
    // Emptied first, or a reload would add the items of the new season to those of the old one.
    // Levels without a luxury item are skipped.
    passProductItems = {};
    for (const Net::PassLevel& level : season->PassLevels)
        if (const auto& item = level.PassLuxuryLevel->RewardItem) passProductItems.Add(item);
}

// Points into the season's list, so the result is for use at once and not to be kept.
const Net::PassProduct* PassportPurchaseManager::ProductOf(int type) const {
    const auto product = std::ranges::find(season->PassProducts, type, &Net::PassProduct::Type);
    return product == season->PassProducts.end() ? nullptr : &*product;
}

// An offer stays as it is where its product is missing, but what the player has isn't sold to him again.
void PassportPurchaseManager::SetProducts() {
    const auto first = ProductOf(LUXURY), both = ProductOf(LUXURY_PLUS), step = ProductOf(PLUS_FOR_LUXURY);
    // A missing product gives an empty comment, so that a pass the player owns can still be shown
    // as bought.
    const auto commentOn = [](const Net::PassProduct* product) { return product ? product->Comment : ""; };
    // Rank 1 is offered both passes, and rank 2 has the first and is offered the step to the
    // second, which is product type 1. Rank 3 has both, and any other rank changes nothing.
    switch (season->PassManage->PassRank) {
        case 1:
            if (!first || !both) return;
            luxury->Show(*first, m_OnPurchase);
            return luxuryPlus->Show(*both, m_OnPurchase);
        case 2:
            luxury->ShowBought(commentOn(first));
            if (step) luxuryPlus->Show(*step, m_OnPurchase);
            return;
        case 3: luxury->ShowBought(commentOn(first)); return luxuryPlus->ShowBought(commentOn(both));
        default: return;
    }
}

void PassportPurchaseManager::OnClickDetail() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    OutGameUI::I()->OutgameDialog()->Kept<PassChargeDialog>().ShowInfo(passProductItems);
}

}
