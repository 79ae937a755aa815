/*
 * Leads from the lottery key to an opened bubble. The key closes the curtain and opens the
 * question what to open, whose choices start their ways through Do. AskToPay then looks for a
 * bubble with a pomm, enough diamonds and a Yes, in that order, and otherwise leads back to the
 * question. LotteryOnce repeats asking, paying and showing for as long as a replay is wanted, and
 * opens the curtain at the end.
 */
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserCharaData.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "model/treasure/TreasureOpening.h"
#include "model/treasure/TreasureTop.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/Features.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/shop/tickets/JewelDialog.h"
#include "outgame/treasure/OpeningShow.h"
#include "outgame/treasure/TreasureCountTable.h"
#include "outgame/treasure/TreasureOpenConfirmDialog.h"
#include "tutorial/TutorialManager.h"
#include "ui/loading/Waiting.h"
#include "ui/message/MessageBox.h"

// What the player is asked before bubbles are opened, and opening one for diamonds.
namespace Orbwell {

constexpr const char* LackBodyText = "所持钻石不足\n是否购买钻石？";
constexpr const char* JewelDialogCaptionText = "抽取";
constexpr const char* JewelDialogBodyText = "进行抽取？";

// ---- Which way he wants

void UITreasureWindow::OnClickLotteryChara() {
    if (!IsIdle()) return;
    if (!HasTreasure(userTreasures)) return TellNothingToWin();
    PlaySE(SE_ID::TAP_FOOTER_MENU);
    // Not waited for: the question opens while the curtain is still closing.
    MoveCurtain(false);
    OpenConfirmDialog();
}

// Needs `top`, from which the price is read. The three ways to open go through Do, so a choice
// made while another still runs is ignored.
void UITreasureWindow::OpenConfirmDialog() {
    auto& dialog = OutGameUI::I()->OutgameDialog()->Kept<TreasureOpenConfirmDialog>();
    dialog.SetAcceptAction({.once = {this, [this] { Do(LotteryOnce()); }},
                            .all = {this, [this] { Do(OpenAllTreasure()); }},
                            .ticket = {this, [this] { Do(LotteryTicket()); }},
                            .close = {this, &UITreasureWindow::BackToShelf},
                            .ticketDetail = {this, &UITreasureWindow::OpenTicketLimitDateDialog}});
    dialog.SetupTicketInfo(UserTreasureTicketAmount(), LastTicket());
    dialog.Open(top->UseGold);
}

// Whoever has tickets gets a shelf that is up to date.
void UITreasureWindow::BackToShelf() {
    const auto ticket = LastTicket();
    // Runs in `opening`, so the keys are refused until the shelf is complete again. Otherwise only
    // the curtain has to move.
    if (ticket && ticket->IsExpire()) Play(opening, OpenTreasureWindowRequest({}));
    else MoveCurtain(true);
}

void UITreasureWindow::CloseConfirmDialog() {
    const auto dialog = OutGameUI::I()->OutgameDialog()->Find<TreasureOpenConfirmDialog>();
    if (dialog && dialog->IsOpen()) dialog->CloseDialog();
}

// Its one parameter is called when the message is closed, which lets AskAgain and LotteryOnce hand
// the function to Ask and wait for that.
void UITreasureWindow::TellNothingToWin(Action<> onClosed) {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    MessageBox::Tell(TextOf(Message::TREASURE_LACK_CHARA_BUBBLE), {.onClosed = std::move(onClosed)});
}

Routine UITreasureWindow::AskAgain() {
    CloseConfirmDialog();
    co_await Ask<>(&TellNothingToWin);
    OpenConfirmDialog();
}

// ---- Whether he can and will pay

// Else he is offered some. Whoever has to step aside for the shop hears of it before and after.
bool UITreasureWindow::CanPay(int price, Action<> onComplete, Action<> beforeShop) {
    // With a price of 50, 50 diamonds are enough, and 49 bring up the dialog. False comes back at
    // once, before the player has answered; only `onComplete` tells when he is done.
    if (GlobalDataManager::I()->User().Gold >= price) return true;
    // Without the shop there is only OK, so the answer goes the way of a No below.
    const auto buttons = HasFeature(Feature::GoldShop) ? Dialog::ButtonType::YesNo : Dialog::ButtonType::OK;
    // Everything is captured by value, because this function has returned long before the answer
    // comes.
    CommonUIManager::I()->OpenDialog(buttons, "", LackBodyText, [=](Dialog::Result result) {
        if (result == Dialog::Result::Yes) {
            beforeShop();
            OutGameUI::I()->Header()->OpenDiamondShop(onComplete);
        } else {
            PlaySE(SE_ID::TAP_CLOSE);
            onComplete();
        }
    });
    return false;
}

// Answers only where he agrees. Else he is back at the question what to open, and knows why.
Ask<> UITreasureWindow::AskToPay(int price) {
    // Started in a handle of its own, so stopping `doing` doesn't end it; StopAsking stops both.
    return Ask<>([&](Reply<std::monostate> agreed) { asking = StartRoutine(AskToPay(price, agreed)); });
}

Routine UITreasureWindow::AskToPay(int price, Reply<std::monostate> agreed) {
    if (!HasCharaBubble(userTreasures)) co_return co_await AskAgain();
    // CanPay has put up its own dialog by now. The question is opened again without waiting for
    // that.
    if (!CanPay(price)) co_return OpenConfirmDialog();
    CloseConfirmDialog();
    const auto answer = co_await Ask<Dialog::Result>([&](Reply<Dialog::Result> reply) {
        CommonUIManager::I()->OpenJewelDialog<JewelDialog>(JewelDialogCaptionText, JewelDialogBodyText, price,
                                                           Action<Dialog::Result>(reply));
    });
    // The price is sent in 16 bits. 32767 still fits, but 40000 would arrive as -25536, so a price
    // that high is treated like a No.
    const bool canBeSent = price <= std::numeric_limits<std::int16_t>::max();
    if (!answer || answer.value != Dialog::Result::Yes || !canBeSent) {
        PlaySE(SE_ID::TAP_CLOSE);
        co_return OpenConfirmDialog();
    }
    // Looked at once more, since time has passed while the dialog was open.
    if (!HasCharaBubble(userTreasures)) co_return co_await AskAgain();
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    agreed();
}

// ---- One for diamonds, and the same again as long as he likes

Routine UITreasureWindow::LotteryOnce() {
    const auto tutorial = TutorialManager::I();
    while (true) {
        // Worked out anew in each round. The free lottery is switched off after the first show, so
        // a replay costs the full price.
        const int price = tutorial->IsTutorialFreeLottery ? 0 : top->UseGold;
        // Set again for each round: a replay begins with a question, which a reload may break off,
        // though the round before could not be.
        isOnlyAsked = true;
        // The curtain stays closed here, because AskToPay has brought the question what to open
        // back.
        if (!co_await AskToPay(price)) co_return;
        isOnlyAsked = false;

        Net::TreasureLotApi api;
        api.Param = {.NowGold = GlobalDataManager::I()->User().Gold,
                     .UseGold = std::int16_t(price),
                     .Token = Utility::GenerateRandomString()};
        const auto answer = co_await WaitForApi(api, &Waiting::Shielded);
        if (!answer) break;  // he has been told why

        const Net::TreasureLotResponse& won = answer.value;
        // Saved before the show, so what was won is in the caches even if the show is cut short.
        if (won.UserChara) Data<UserCharaData>().Save(won.UserChara);
        if (won.User) SaveUser(won.User);
        tutorial->SetTutorialTreasure(won.TutorialTreasure);

        co_await PlayOneByOne(Winnings::Of(won, price));
        tutorial->IsTutorialFreeLottery = false;
        if (!wantsReplay) break;
        // A replay needs another bubble with a pomm. If none is left, he is told so, and the shelf
        // comes back.
        if (HasCharaBubble(userTreasures)) continue;
        co_await Ask<>(&TellNothingToWin);
        break;
    }
    co_await MoveCurtain(true, 1);
}

}
