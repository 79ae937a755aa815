#include "outgame/menu/UIUserOpinionWindow.h"
#include "core/text/MessageManager.h"
#include "engine/ui/control/InputField.h"
#include "model/account/OpinionPost.h"
#include "net/NetworkManager.h"
#include "ui/loading/Waiting.h"
#include "ui/message/MessageBox.h"

namespace Orbwell {

constexpr float DIM_ALPHA = 0.3f;

void UIUserOpinionWindow::OnClickSendMessage() {
    if (!TakeTap()) return;
    if (inputField->Text().empty()) MessageBox::Tell(TextOf(Message::USER_ADVISEBOX_INPUT));
    else
        MessageBox::Confirm(TextOf(Message::USER_ADVISEBOX_SUBMIT_CONFIRMATION),
                            {this, &UIUserOpinionWindow::RequestSendMessage});
}

void UIUserOpinionWindow::RequestSendMessage() {
    Net::OpinionPostApi api;
    api.Param.Message = inputField->Text();
    api.HoldWhileSent([] { return Waiting::Dimmed(DIM_ALPHA); });
    api.onSuccess.Add(this, [this](Net::OpinionPostResponse& response) {
        if (response.Posted)
            MessageBox::Tell(TextOf(Message::USER_ADVISEBOX_SUBMIT_BACK),
                             {.onClosed = {this, [this] { CloseSilently(); }}});
    });
    Net::NetworkManager::I()->Request(api);
}

void UIUserOpinionWindow::OnClose() {
    ClosableDialog::OnClose();
    inputField->SetText({});
}

}
