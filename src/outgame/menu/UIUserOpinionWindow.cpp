/*
 * Sends the text of the input field after a question, and closes when the player has dismissed the
 * confirmation. The text is read only when the request is made, not when the question is asked.
 */
#include "outgame/menu/UIUserOpinionWindow.h"
#include "core/text/MessageManager.h"
#include "engine/ui/control/InputField.h"
#include "model/account/OpinionPost.h"
#include "net/NetworkManager.h"
#include "ui/loading/Waiting.h"
#include "ui/message/MessageBox.h"
#include "ui/message/WaitForCommonDialog.h"

namespace Orbwell {

constexpr float DIM_ALPHA = 0.3f;

void UIUserOpinionWindow::OnClickSendMessage() {
    if (!TakeTap()) return;
    // Only a text without any characters is turned away; blanks alone count as text.
    if (inputField->Text().empty()) MessageBox::Tell(TextOf(Message::USER_ADVISEBOX_INPUT));
    else StartRoutine(ConfirmMessage());
}

// Either answer sounds the same.
Routine UIUserOpinionWindow::ConfirmMessage() {
    WaitForCommonDialog question("", TextOf(Message::USER_ADVISEBOX_SUBMIT_CONFIRMATION));
    co_await question.DialogYesNo();
    if (question.Result() == Dialog::Result::Yes) RequestSendMessage();
    PlayCloseSE();
}

void UIUserOpinionWindow::RequestSendMessage() {
    Net::OpinionPostApi api;
    api.Param.Message = inputField->Text();
    api.HoldWhileSent([] { return Waiting::Dimmed(DIM_ALPHA); });
    api.onSuccess.Add(this, [this](Net::OpinionPostResponse& response) {
        // Where the server didn't post it, nothing is shown and the window stays open with its
        // text.
        if (response.Posted)
            MessageBox::Tell(TextOf(Message::USER_ADVISEBOX_SUBMIT_BACK),
                             {.onClosed = {this, [this] { CloseSilently(); }}});
    });
    Net::NetworkManager::I()->Request(api);
}

void UIUserOpinionWindow::OnClose() {
    ClosableDialog::OnClose();
    // The text goes on every close, sent or not, so the next opening starts empty.
    inputField->SetText({});
}

}
