/*
 * Sends the agreement to the terms and, once the server accepts it, closes the dialog and runs the
 * caller's action.
 */
#include "scenes/agreement/TitleAgreementDialog.h"
#include "data/GlobalDataManager.h"
#include "model/account/GameProvision.h"
#include "net/NetworkManager.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

void TitleAgreementDialog::OpenAgreeDialog(Action<> onSuccess) {
    onAgreeSuccess = std::move(onSuccess);
    OpenDialog();
}

void TitleAgreementDialog::OnClickAgree() {
    if (!TakeTap()) return;
    Net::UserAgreeTermsApi api;
    api.Hold(LockButtons());
    api.HoldWhileSent([] { return Waiting::Dimmed(1); });
    api.onSuccess.Add(this, [this](Net::UserAgreeTermsResponse&) {
        // Cleared only on success, so after a failed request the flag still asks for the dialog.
        GlobalDataManager::I()->IsShowAgreeDialog = false;
        CloseDialog();
        onAgreeSuccess();
    });
    Net::NetworkManager::I()->Request(api);
}

}
