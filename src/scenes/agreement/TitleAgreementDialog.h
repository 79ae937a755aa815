#pragma once
#include "scenes/agreement/TermsDialog.h"

namespace Orbwell {

// The terms of use have changed since the player agreed to them.
class TitleAgreementDialog : public TermsDialog {
public:
    void OpenAgreeDialog(Action<> onAgreeSuccess);
    void OnClickAgree() override;

private:
    Action<> onAgreeSuccess;

    REFLECT(TitleAgreementDialog, TermsDialog)
};

}
