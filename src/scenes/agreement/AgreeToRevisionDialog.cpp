/*
 * Shows a document and accepts an agreement only after the player has opened it. OpenAgreeDialog
 * starts in the unread state, OpenDocument switches to the read one, and OnClickAgree sends the
 * acceptance. The reply either closes the dialog or leads back to the title. Taps pass through
 * TakeTap, which drops them while a request holds the buttons.
 */
#include "scenes/agreement/AgreeToRevisionDialog.h"
#include "core/scene/SceneManager.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Utility.h"
#include "engine/device/Device.h"
#include "engine/ui/Label.h"
#include "model/account/GameProvision.h"
#include "net/NetworkManager.h"
#include "outgame/web/UIWebView.h"
#include "ui/input/ButtonReaction.h"
#include "ui/loading/UIShield.h"
#include "ui/message/MessageBox.h"

namespace Orbwell {

constexpr std::string_view CheckUrlPrefix = "http";
constexpr float BUTTON_MARGIN = 70;  // around its text

void AgreeToRevisionDialog::OpenAgreeDialog(Shared<const Net::ForceConfirmDialog> next) {
    document = std::move(next);
    // Each document starts unread, even if the one before it in this dialog was read.
    SetShowState(false);
    description->text = Utility::ReplaceNewLineTag(document->Body);
    openAgreementText->text = OpenButtonText();
    // The text must be set by now, as its width decides the button's: a text of 200 gives 270.
    oaButtonReaction->Rectangle().sizeDelta.x = openAgreementText->PreferredWidth() + BUTTON_MARGIN;
    // Comes after the resize, so that the reaction takes the new width as its base.
    oaButtonReaction->UpdateBaseInitSize();
    OpenDialog();
}

std::string AgreeToRevisionDialog::OpenButtonText() const {
    return TextOf(Message::RECONSENT_FORMAT_BUTTON_OPEN_VIEW, document->ButtonText);
}

void AgreeToRevisionDialog::SetShowState(bool hasRead) {
    agreeButton->SetActive(hasRead);
    agreeButtonDisable->SetActive(!hasRead);
}

// ---- Reading

void AgreeToRevisionDialog::OnClickTerms() {
    if (TakeTap()) OpenDocument();
}

void AgreeToRevisionDialog::OnClickAgreeUncomplete() {
    if (!TakeTap()) return;
    // Created on first use, beside this dialog, and kept for later taps.
    if (!dialog) dialog = Instantiate<Dialog>(*Object().Parent());
    // A copy, so the changes below don't touch the dialog's defaults.
    Dialog::Option option = dialog->GetDefaultOptionCopy();
    option.OKButtonText = OpenButtonText();
    option.MatchButtonWidthOnText = BUTTON_MARGIN;
    // Confirming the hint opens the document, just like a tap on the terms button.
    dialog->Open(Dialog::ButtonType::OK, "", TextOf(Message::RECONSENT_FORMAT_WHEN_UNREAD, document->ButtonText),
                 {this, [this](Dialog::Result) { OnClickTerms(); }}, {}, {}, option, [] {});
}

void AgreeToRevisionDialog::OpenDocument() {
    // Comes before the address is looked at, so a document without one can still be agreed to.
    SetShowState(true);
    const std::string& uri = document->Uri;
    if (uri.empty()) return;
    // The prefix also matches https. Anything else is taken as a page name and completed by the
    // NetworkManager.
    const std::string address = uri.starts_with(CheckUrlPrefix) ? uri : Net::NetworkManager::I()->Page(uri);
    if (document->IsOpenWebView) CommonUIManager::I()->OpenWebViewCommon(address);
    else Device::I().openAddress(address);
}

// ---- Answering

void AgreeToRevisionDialog::OnClickAgree() {
    // The active agree button doubles as the record that the document was opened.
    if (!agreeButton->IsActive() || !TakeTap()) return;
    Net::GameAcceptForceConfirmApi api;
    api.Param.ForceConfirmId = document->Id;
    // The request holds the lock, so a second tap can't send the acceptance again while it is
    // held.
    api.Hold(LockButtons());
    // The shield is optional; without one an empty guard takes its place.
    api.HoldWhileSent([shield = staticParam.Shield] { return shield ? shield->Hold(true) : Guard(); });
    api.onSuccess.Add(this, &AgreeToRevisionDialog::OnAnswer);
    Net::NetworkManager::I()->Request(api);
}

void AgreeToRevisionDialog::OnAnswer(Net::GameAcceptForceConfirmResponse& response) {
    if (response.IsConfirmed) return CloseDialog({}, staticParam.OnAgreeSuccess);

    // The server has other documents by now, of which only a new start hears.
    CommonUIManager::I()->OpenOKDialog(TextOf(Message::RECONSENT_MSG_DATA_UPDATED),
                                       {this, [this](Dialog::Result) {
                                            PlayOpenSE();
                                            // Covers the screen before this dialog is switched off
                                            // and the title is loaded.
                                            if (staticParam.Shield) staticParam.Shield->Fill();
                                            Active(false);
                                            SceneManager::I()->BackToTitleForce();
                                        }});
}

void AgreeToRevisionDialog::OnClickDegree() {
    // Refusing only shows a message. The dialog stays open and the player can still agree.
    if (TakeTap()) MessageBox::Tell(TextOf(Message::RECONSENT_MSG_ON_DISAGREE));
}

}
