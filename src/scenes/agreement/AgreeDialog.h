#pragma once
#include "ui/screen/DialogBase.h"

namespace Orbwell {

// Asks for the consent without which the game doesn't start for the first time.
class AgreeDialog : public DialogBase {
public:
    // Each button's action runs when the dialog has closed.
    bool Open(Action<> onOk, Action<> onRefuse, Action<> onOpen = {}, Action<> onClose = {});

    void OnClickOk() { Answer(OnBtnOkClick); }
    void OnClickClose() { Answer(OnBtnCloseClick); }
    void OnClickText();   // the privacy policy
    void OnClickTerms();  // the user agreement
    void EscapeClose() override {}

private:
    void Answer(Action<> action);

    Action<> OnBtnOkClick, OnBtnCloseClick;

    REFLECT(AgreeDialog, DialogBase)
    METHODS(OnClickOk, OnClickClose, OnClickText, OnClickTerms)
};

}
