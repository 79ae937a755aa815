/*
 * Opens with two texts and three actions, and runs the chosen one before closing. Taps are ignored
 * once the dialog is no longer open.
 */
#include "unneeded/outgame/shop/confirm/GachaDialog.h"
#include "engine/ui/Label.h"

namespace Orbwell {

bool GachaDialog::Open(const std::string& title, const std::string& body, Choices newChoices, Action<> onOpen,
                       Action<> onClosed) {
    if (!OpenDialog(true, std::move(onOpen), std::move(onClosed))) return false;
    titleText->text = title;
    bodyText->text = body;
    choices = std::move(newChoices);
    return true;
}

void GachaDialog::Choose(Action<> choice) {
    if (!IsOpened()) return;
    // Runs while the dialog is still open.
    choice();
    CloseDialog();
}

}
