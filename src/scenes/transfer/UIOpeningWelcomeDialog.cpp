/*
 * Keeps the action for a finished login and passes it on to whichever of two further dialogs the
 * player picks. OpenDialog must come first, because both buttons hand on what it stored.
 */
#include "scenes/transfer/UIOpeningWelcomeDialog.h"
#include "core/text/MessageManager.h"
#include "platform/native/Native.h"
#include "scenes/transfer/UIOpeningAdvancedLoginDialog.h"
#include "scenes/transfer/UIOpeningRegisterDialog.h"
#include "ui/message/MessageBox.h"

namespace Orbwell {

void UIOpeningWelcomeDialog::OpenDialog(Action<> onComplete) {
    onCompleteLogin = std::move(onComplete);
    DialogBase::OpenDialog();
}

template<class T>
void UIOpeningWelcomeDialog::GoOnWith(Ref<T>& dialog) {
    if (!TakeTap()) return;
    Kept(dialog).SetPrevUI(this);
    // The next dialog opens from the action given to AvoidDialog, not at the tap. The stored
    // action is passed without a move, so it is still here if the player comes back.
    AvoidDialog({}, {this, [this, dialog] { dialog->OpenDialog(onCompleteLogin); }});
}

void UIOpeningWelcomeDialog::OnClickRegister() { GoOnWith(registerDialog); }
void UIOpeningWelcomeDialog::OnClickAdvancedLogin() { GoOnWith(advancedLoginDialog); }

void UIOpeningWelcomeDialog::OnClickClose() {
    if (TakeTap()) MessageBox::Confirm(TextOf(Message::DIALOG_APPLICATION_QUIT), [] { Native::applicationQuit(); });
}

}
