/*
 * Opens the consent dialog, keeps an action for each answer, and hands the chosen one to the
 * closing of the dialog.
 */
#include "scenes/agreement/AgreeDialog.h"
#include "platform/sdk/YbSdkManager.h"

namespace Orbwell {

bool AgreeDialog::Open(Action<> onOk, Action<> onRefuse, Action<> onOpen, Action<> onClose) {
    if (!OpenDialog(true, std::move(onOpen), std::move(onClose))) return false;
    // Stored only after a successful opening, so a failed one leaves the earlier actions in place.
    OnBtnOkClick = std::move(onOk);
    OnBtnCloseClick = std::move(onRefuse);
    return true;
}

void AgreeDialog::Answer(Action<> action) {
    if (!IsOpened()) return;
    PlayOpenSE();
    CloseDialog({}, std::move(action));
}

void AgreeDialog::OnClickText() { YbSdkManager::Instance().YbShowPrivacyView(); }
void AgreeDialog::OnClickTerms() { YbSdkManager::Instance().YbShowAgreementView(); }

}
