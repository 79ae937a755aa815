/*
 * Fetches the player's messages, lists them, and fetches the body of one when its row is tapped.
 * Both requests share one handle, so a tap during either starts nothing, and the window can't be
 * closed by its button until the request has ended. ShowDetail switches between the list and the
 * message, and the back button's state then decides what escape does.
 */
#include "outgame/inbox/UIMessageBoxWindow.h"
#include "data/GlobalDataManager.h"
#include "engine/device/Device.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/ScrollView.h"
#include "engine/ui/control/Selectable.h"
#include "model/player/Badge.h"
#include "net/call/WaitForApi.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

constexpr float DIM_ALPHA = 0.3f;

void UIMessageBoxWindow::OpenMailBoxWindow(Ref<DialogBase> inPlaceOf) {
    if (IsClosed() && !request.IsRunning()) request = StartRoutine(RequestAndOpen(inPlaceOf));
}

Routine UIMessageBoxWindow::RequestAndOpen(Ref<DialogBase> inPlaceOf) {
    Net::MessageListApi api;
    api.HoldWhileSent([] { return Waiting::Dimmed(DIM_ALPHA); });
    const auto answer = co_await WaitForApi(api);
    // Without an answer the window doesn't open, and the other dialog is left where it is.
    if (!answer) co_return;

    mailArray = answer.value.MessageSummaries;
    // Counted anew from the list, which corrects whatever the badge said before.
    Badges().SetUnreadMessageCount(int(std::ranges::count_if(mailArray, &Net::MessageSummary::UnReadFlag)));
    noneText->SetActive(mailArray.empty());
    mailListScrollView->Init(int(mailArray.size()), [this](int index, UIMessageListItem& row) {
        // The row and its click hold the same message, so the flag that RequestMessage clears is
        // the one the row reads when it is next filled.
        const auto message = mailArray.Share(std::size_t(index));
        return row.SetMailInfo(message, {this, [this, message] { OnClickMailDetail(message); }});
    });
    OpenPopUpInPlaceOf(inPlaceOf);
}

// ---- One message

void UIMessageBoxWindow::OnClickMailDetail(Shared<Net::MessageSummary> message) {
    PlayOpenSE();
    if (!request.IsRunning()) request = StartRoutine(RequestMessage(std::move(message)));
}

Routine UIMessageBoxWindow::RequestMessage(Shared<Net::MessageSummary> message) {
    Net::MessageOpenApi api;
    api.Param.MessageId = message->Id;
    api.HoldWhileSent([] { return Waiting::Dimmed(DIM_ALPHA); });
    const auto answer = co_await WaitForApi(api);
    if (!answer) co_return;

    // The badge goes down on the first reading only; opening the message again finds the flag
    // already false.
    if (std::exchange(message->UnReadFlag, false)) Badges().SubUnreadMessageCount(1);
    titleText->text = message->Title;
    bodyText->text = answer.value.MessageBody;
    dateTimeText->text = message->CreatedAt.ToText("yyyy/MM/dd");
    currentSelectedMessageUrl = answer.value.Url;
    // A message without an address leaves the button visible but dead, so OnClickLink isn't
    // reached with an empty one.
    linkButton->isInteractable = !currentSelectedMessageUrl.empty();
    ShowDetail(true);
}

void UIMessageBoxWindow::ShowDetail(bool isDetail) {
    mailListScrollView->Object().SetActive(!isDetail);
    mailDetailScrollView->Object().SetActive(isDetail);
    // Back to the top, or the next message would begin where the last one was left.
    mailDetailScrollView->content->SetAnchoredPosition(Vec2(0));
    closeButtonObject->SetActive(!isDetail);
    backButtonObject->SetActive(isDetail);
}

void UIMessageBoxWindow::OnClickLink() {
    PlayOpenSE();
    Device::I().openAddress(currentSelectedMessageUrl);
}

// ---- Back and out

void UIMessageBoxWindow::OnClickBack() {
    PlayCloseSE();
    ShowDetail(false);
}

void UIMessageBoxWindow::OnClickClose() {
    if (!IsOpened() || request.IsRunning()) return;
    PlayCloseSE();
    CloseDialogPopDown();
}

void UIMessageBoxWindow::EscapeClose() { backButtonObject->IsActive() ? OnClickBack() : OnClickClose(); }

}
