#pragma once
#include "scenes/agreement/TermsDialog.h"

namespace Orbwell {

// Registers a new player once he has opened the terms and agreed to them.
class AgreementDialog : public TermsDialog {
public:
    void Open(std::string userName, Action<> onClosedAction, Action<> onSuccess);

    void OnClickTerms() override;
    void OnClickAgreeIfNotRead();
    void OnClickAgree() override;
    void OnClickDegree() override;

private:
    void SetRead(bool hasRead);

    Ref<GameObject> agreeButton, agreeButtonIfNotRead;
    std::string userName;
    Action<> onSuccess;

    REFLECT(AgreementDialog, TermsDialog, agreeButton, agreeButtonIfNotRead)
    METHODS(OnClickAgreeIfNotRead)
};

}
