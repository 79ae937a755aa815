/*
 * Sets the text before UI_Base opens the dialog and takes over the completion callback.
 */
#include "ui/message/WaitingDialog.h"
#include "engine/ui/Label.h"

namespace Orbwell {

void WaitingDialog::Open(const std::string& text, Action<> onComplete) {
    m_Text->text = text;
    UI_Base::Open(std::move(onComplete));
}

}
