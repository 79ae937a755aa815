/*
 * Asks for a Yes before one plus is paid for with gold or a ticket, then sends the request as a
 * routine. Setup has to come first, because the question and the request use the pomm and price it
 * stores. OnCompleteCharaPlus tells the owner when an answer has come.
 */
#include "unneeded/outgame/chara/plus/UICharaPlusDialog.h"
#include "core/ui/CommonUIManager.h"
#include "ui/widget/CharaIcons.h"

namespace Orbwell {

constexpr const char* TITLE = "title";
constexpr const char* ASK_FOR_A_GOLD_COPY = "是否使用钻石进行噗噗加成？";
constexpr const char* ASK_FOR_A_TICKET_COPY = "是否使用噗噗加成券进行噗噗加成？";
constexpr const char* NO_TICKET = "噗噗加成券不足";

void UICharaPlusDialog::Setup(int charaId, int price) {
    targetCharaId = charaId;
    requiredGoldCount = price;
    targetCharaImage->Show(charaId);
}

void UICharaPlusDialog::OnClickCharaPlusWithGold() {
    ShowConfirmDialog(ASK_FOR_A_GOLD_COPY, {.requiredItemCount = requiredGoldCount});
}

void UICharaPlusDialog::OnClickCharaPlusWithTicket() {
    ShowConfirmDialog(ASK_FOR_A_TICKET_COPY, {.useTicket = true, .requiredItemCount = TICKETS_FOR_A_STACK});
}

void UICharaPlusDialog::ShowConfirmDialog(const char* question, const ExecutePommPlusParam& param) {
    // Keeps a copy of param, because the answer comes after the caller's temporary is gone.
    const auto answer = [this, param](Dialog::Result result) {
        // A Yes is dropped while an earlier request still runs, so two quick ones do not pay
        // twice.
        if (result == Dialog::Result::Yes && !execution.IsRunning()) execution = StartRoutine(ExecuteCharaPlus(param));
    };
    CommonUIManager::I()->OpenDialog(Dialog::ButtonType::YesNo, TITLE, question, {this, answer}, {},
                                     {this, [this] { PlayCloseSE(); }});
}

Routine UICharaPlusDialog::ExecuteCharaPlus(ExecutePommPlusParam param) {
    const auto answer = co_await RequestPommPlus(targetCharaId, param);
    // Without an answer the listeners hear nothing.
    if (!answer) co_return;
    co_await NextFrame();
    OnCompleteCharaPlus();
}

void UICharaPlusDialog::OpenTicketLackDialog() {
    CommonUIManager::I()->OpenOKDialog(NO_TICKET, {this, [this](Dialog::Result) { OnCompleteCharaPlus(); }});
}

void UICharaPlusDialog::OnClickBackButton() {
    if (!IsOpened()) return;
    PlayCloseSE();
    CloseDialog();
}

}
