/*
 * Shows the bubbles on the shelf, the prices of opening one or all, and the ticket that runs out
 * first. SetAcceptAction and SetupTicketInfo belong before Open, which uses the ticket amount to
 * enable its button. Open works out the prices, then OnFrame keeps the player's gold, the price
 * colours and the remaining time current. The keys hand over to the stored actions; of them, only
 * going back closes the dialog here.
 */
#include "outgame/treasure/TreasureOpenConfirmDialog.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "data/cache/UserTreasureData.h"
#include "engine/ui/Label.h"
#include "model/player/User.h"
#include "net/NetworkManager.h"
#include "outgame/treasure/TreasureCountTable.h"
#include "outgame/web/UIWebView.h"
#include "tutorial/TutorialManager.h"

namespace Orbwell {

constexpr double UPDATE_SECONDS = 1;
constexpr Color LackGoldiColor{1, 0.21960784f, 0.21960784f, 1};

void TreasureOpenConfirmDialog::SetupTicketInfo(int amount, Shared<Net::UserTreasureTicket> last) {
    ticketAmount = amount;
    lastTicket = std::move(last);
    LotteryTicketCountText->text = std::to_string(amount);
}

void TreasureOpenConfirmDialog::Open(int goldAmount) {
    const auto tutorial = TutorialManager::I();
    goldForOne = goldAmount;
    // The free draw of the tutorial covers a single bubble. goldForOne keeps the full price, from
    // which the price for all is worked out.
    onOpenGoldAmount = tutorial->IsTutorialFreeLottery ? 0 : goldAmount;
    if (!OpenDialog()) return;
    UpdateTreasureAmount();
    // Brings gold and ticket time up to date without waiting for the next frame; the limit of one
    // update a second still applies.
    OnFrame();

    const auto& treasures = Data<UserTreasureData>().GetAll();
    // Gold needs a bubble with a pomm that is in time, while a ticket does with any bubble in
    // time.
    OnceOpenButton->isInteractable = AllOpenButton->isInteractable = HasCharaBubble(treasures);
    ticketButton->isInteractable = HasTreasure(treasures) && ticketAmount > 0;
    AllOpenButton->Object().SetActive(!tutorial->IsTutorialPlaying);
}

// ---- What changes while it is open

void TreasureOpenConfirmDialog::OnFrame() {
    const double now = World::I().clock.Time();
    if (!IsOpen() || now < nextUpdate) return;
    nextUpdate = now + UPDATE_SECONDS;
    // Recounts only once the earliest bubble counted has run out. The recount leaves it out and
    // moves NextExpiry on to the following one, or clears it.
    if (const auto expiry = table->NextExpiry(); expiry && *expiry <= GlobalDataManager::I()->Now())
        UpdateTreasureAmount();
    UpdateGoldAmount();
    UpdateTreasureTicketRemainingTime();
}

void TreasureOpenConfirmDialog::UpdateTreasureAmount() {
    const auto& treasures = Data<UserTreasureData>().GetAll();
    table->SetupTreasureAmount(treasures);
    // At 50 for one, three bubbles cost 150. With none the price stays at 50 instead of falling to
    // 0.
    onOpenOpenAllGoldAmount = goldForOne * std::max(1, CountCharaBubbles(treasures));
    lotteryGoldText->text = Utility::FormatNumber(onOpenGoldAmount);
    openAllGoldText->text = Utility::FormatNumber(onOpenOpenAllGoldAmount);
}

void TreasureOpenConfirmDialog::UpdateGoldAmount() {
    const int gold = GlobalDataManager::I()->User().Gold;
    goldText->text = Utility::FormatNumber(gold);
    // Having exactly the price is enough: 100 gold for a price of 100 stays white.
    lotteryGoldText->color = gold < onOpenGoldAmount ? LackGoldiColor : WHITE;
    openAllGoldText->color = gold < onOpenOpenAllGoldAmount ? LackGoldiColor : WHITE;
}

void TreasureOpenConfirmDialog::UpdateTreasureTicketRemainingTime() {
    // The pointer is tested before the ticket is read, as there may be no ticket at all.
    const bool isGood = ticketAmount > 0 && lastTicket && lastTicket->IsExpire();
    ticketBallonObject->SetActive(isGood);
    ticketLeftTimeText->text = isGood ? GlobalDataManager::I()->Time.GetRemainTimeText(lastTicket->ExpireAt)
                                      : TextOf(Message::COMMON_TIME_OUT);
}

// ---- Its keys

void TreasureOpenConfirmDialog::OnClickOpenOnce() {
    if (!IsOpened()) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    actions.once();
}

void TreasureOpenConfirmDialog::OnClickOpenAll() {
    if (!IsOpened()) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    actions.all();
}

void TreasureOpenConfirmDialog::OnClickOpenOnceLotteryTicket() {
    if (IsOpened()) actions.ticket();
}

void TreasureOpenConfirmDialog::OnClickCharaProbability() {
    if (!IsOpened()) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    CommonUIManager::I()->OpenWebViewCommon(Net::NetworkManager::I()->CharaProbabilityUrl(), {}, "出现概率",
                                            Ref<UI_Base>(*this));
}

void TreasureOpenConfirmDialog::OnClickBack() {
    if (!IsOpened()) return;
    PlaySE(SE_ID::TAP_CLOSE);
    // The action runs first, while the dialog is still open.
    actions.close();
    CloseDialog();
}

}
