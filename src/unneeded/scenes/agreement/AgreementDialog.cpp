/*
 * Registers a player under the given name, but only after the terms were opened. SetRead swaps two
 * buttons: one agrees, the other shows a message that leads to the terms when closed.
 */
#include "unneeded/scenes/agreement/AgreementDialog.h"
#include "core/text/InChinese.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "ui/message/MessageBox.h"

namespace Orbwell {

constexpr const char* TermForceMessage =
    "「利用規約(りようきやく)を\n開(ひら)く」から\n利用規約をご確認(かくにん)\nください";

void AgreementDialog::Open(std::string name, Action<> onClosedAction, Action<> onRegistered) {
    userName = std::move(name);
    onSuccess = std::move(onRegistered);
    // Each opening starts as unread, even if the terms were opened the last time.
    SetRead(false);
    OpenDialog(true, {}, std::move(onClosedAction));
}

void AgreementDialog::SetRead(bool hasRead) {
    agreeButton->SetActive(hasRead);
    agreeButtonIfNotRead->SetActive(!hasRead);
}

void AgreementDialog::OnClickTerms() {
    if (IsOpened()) SetRead(true);
    TermsDialog::OnClickTerms();
}

void AgreementDialog::OnClickAgreeIfNotRead() {
    if (TakeTap()) MessageBox::Tell(InChinese(TermForceMessage), {.onClosed = {this, &AgreementDialog::OnClickTerms}});
}

void AgreementDialog::OnClickAgree() {
    if (!TakeTap()) return;
    // The lock lives in the callback, so the buttons stay locked until its last copy is gone.
    // Given alone as the last argument, it closes the dialog without onSuccess.
    const Action<> close(this, [this, lock = std::make_shared<Guard>(LockButtons())] { CloseDialog(); });
    Data().UserRegisterApi(userName,
                           {this,
                            [this, close](Net::UserRegisterResponse&) {
                                close();
                                onSuccess();
                            }},
                           close);
}

void AgreementDialog::OnClickDegree() {
    TellDenial({this, [this] { CloseDialog(); }});
}

}
