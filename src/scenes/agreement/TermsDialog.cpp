/*
 * Gives the terms dialogs their shared tap check, button lock and refusal message. A tap counts
 * only while the dialog is open and its buttons are unlocked.
 */
#include "scenes/agreement/TermsDialog.h"
#include "core/text/InChinese.h"
#include "core/ui/CommonUIManager.h"
#include "engine/ui/Canvas.h"
#include "net/NetworkManager.h"
#include "outgame/web/UIWebView.h"
#include "ui/message/MessageBox.h"

namespace Orbwell {

constexpr const char* TermDenyMessage = "利用規約に同意いただけないと\nゲームを開始できません";

void TermsDialog::OnClickTerms() {
    if (TakeTap()) CommonUIManager::I()->OpenWebViewCommon(Net::NetworkManager::I()->TermsUrl());
}

bool TermsDialog::TakeTap() {
    if (!IsOpened() || !buttons->isInteractable) return false;
    PlayOpenSE();
    return true;
}

Guard TermsDialog::LockButtons() {
    // The whole group is locked, so agreeing, refusing and reading all stop together until the
    // guard's action unlocks them.
    buttons->isInteractable = false;
    return Action<>(this, [this] { buttons->isInteractable = true; });
}

void TermsDialog::TellDenial(Action<> onClosed) {
    if (TakeTap()) MessageBox::Tell(InChinese(TermDenyMessage), {.onClosed = std::move(onClosed)});
}

}
