/*
 * Keeps the caller's callback while the dialog is open and passes it true or false through
 * CloseDialog. The toggle counts only together with OK: closing the dialog drops a tick.
 */
#include "ui/message/UIMovieSizeConfirmDialog.h"
#include "data/save/SaveData.h"
#include "engine/ui/control/Toggle.h"

namespace Orbwell {

bool UIMovieSizeConfirmDialog::OpenMovieSizeConfirmDialog(Action<bool> onAnswer) {
    if (!OpenDialog()) return false;
    onClosed = std::move(onAnswer);
    notDisplayFromNextTimeToggle->SetIsOn(false);
    return true;
}

void UIMovieSizeConfirmDialog::OnClickOk() {
    if (!IsOpened()) return;
    PlayOpenSE();
    // Binds a copy, so a later opening that replaces onClosed can't redirect this answer.
    CloseDialog({}, std::bind_front(onClosed, true));
    if (!notDisplayFromNextTimeToggle->IsOn()) return;
    SaveData::SetInt(SaveData::Key::PlayMovieConfirm, {}, 1);
    SaveData::Save();
}

void UIMovieSizeConfirmDialog::OnClickClose() {
    if (!IsOpened()) return;
    PlayCloseSE();
    CloseDialog({}, std::bind_front(onClosed, false));
}

}
