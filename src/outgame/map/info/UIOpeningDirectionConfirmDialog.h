#pragma once
#include "ui/screen/DialogBase.h"

namespace Orbwell {

// Below the scene that shows something new: the player has seen it.
class UIOpeningDirectionConfirmDialog : public DialogBase {
public:
    void OnClickAction();
    void EscapeClose() override { OnClickAction(); }

protected:
    void OnInit() override;

private:
    Ref<RectTransform> footerRoot;

    REFLECT(UIOpeningDirectionConfirmDialog, DialogBase, footerRoot)
    METHODS(OnClickAction)
};

}
