/*
 * Runs the editing of one text: check it, send it, save the answer, thank the player and close.
 * Derived classes supply the rules and the request.
 */
#include "outgame/profile/name/ProfileTextDialog.h"
#include "data/GlobalDataManager.h"
#include "engine/ui/control/InputField.h"
#include "ui/message/MessageBox.h"

namespace Orbwell {

void ProfileTextDialog::OnInit() {
    inputField->filter = [this](const std::string&, int, char32_t added) { return Accepts(added) ? added : 0; };
}

void ProfileTextDialog::OnOpen() {
    PlayOpenSE();
    inputField->SetText(TextNow());
    // A successful request leaves the button disabled, so each opening has to enable it again.
    SetBusy(false);
}

void ProfileTextDialog::OnClickSubmit() {
    if (!TakeTap()) return;
    const std::string text = inputField->Text();
    const std::string fault = FaultOf(text);
    if (!fault.empty())
        return MessageBox::Tell(fault, {.sound = FaultSound(), .onClosed = {this, [this] { inputField->Activate(); }}});
    SetBusy(true);
    // An unchanged text needs no request.
    if (text == TextNow()) CloseSilently();
    else Send(text);
}

void ProfileTextDialog::OnSaved(Shared<Net::User> user, const std::string& thanks) {
    // Saved before the message, so whoever is told of the closing finds the new data.
    SaveUser(user);
    MessageBox::Tell(thanks, {.onClosed = {this, [this] { CloseSilently(); }}});
}

void ProfileTextDialog::SetBusy(bool isBusy) { submitButton->isInteractable = !isBusy; }

}
