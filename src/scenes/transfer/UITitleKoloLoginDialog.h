#pragma once
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

// Offers to log in to the messaging service before the game starts.
class UITitleKoloLoginDialog : public ClosableDialog {
public:
    bool HasEscapeClose() const override { return false; }

    void OnClickKoloLogin();
    void OnClickNonKoloLogin() { OnClickClose(); }

protected:
    void OnOpen() override;

private:
    void OnCompletedKoloLogin(bool isSuccess);

    Ref<Image> descriptionImage;

    REFLECT(UITitleKoloLoginDialog, ClosableDialog, descriptionImage)
    METHODS(OnClickKoloLogin, OnClickNonKoloLogin)
};

}
