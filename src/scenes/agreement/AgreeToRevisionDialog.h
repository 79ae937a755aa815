#pragma once
#include "scenes/agreement/TermsDialog.h"

namespace Orbwell::Net {
struct ForceConfirmDialog;
struct GameAcceptForceConfirmResponse;
}
namespace Orbwell {

class ButtonReaction;
class Dialog;
class UIShield;

// A document that the server wants accepted before the game starts. The player can agree once he has opened it.
class AgreeToRevisionDialog : public TermsDialog {
public:
    struct StaticParam {
        Action<> OnAgreeSuccess;  // when the dialog has closed
        Ref<UIShield> Shield;
    };

    void SetStaticParam(StaticParam param) { staticParam = std::move(param); }
    void OpenAgreeDialog(Shared<const Net::ForceConfirmDialog> document);

    void OnClickTerms() override;
    void OnClickAgree() override;
    void OnClickAgreeUncomplete();
    void OnClickDegree() override;

private:
    std::string OpenButtonText() const;
    void SetShowState(bool hasRead);
    void OpenDocument();
    void OnAnswer(Net::GameAcceptForceConfirmResponse& response);

    Ref<Dialog> dialog;  // its own, whose button it widens
    Ref<Label> description, openAgreementText;
    Ref<ButtonReaction> oaButtonReaction;
    Ref<GameObject> agreeButton, agreeButtonDisable;

    StaticParam staticParam;
    Shared<const Net::ForceConfirmDialog> document;

    REFLECT(AgreeToRevisionDialog, TermsDialog, description, openAgreementText, oaButtonReaction, agreeButton,
            agreeButtonDisable)
    METHODS(OnClickAgreeUncomplete)
};

}
