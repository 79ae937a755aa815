#pragma once
#include "ui/screen/UI_Base.h"

namespace Orbwell {

// A part of a result that may wait for the player: by a key of its own, which the back key presses, too. It is there
// from the start, and closes only with the result.
class UIWithOkKey : public UI_Base {
public:
    void OnClickOkButton();
    bool HasEscapeClose() const override { return bool(okButton); }
    void EscapeClose() override { OnClickOkButton(); }

protected:
    void Init() override;

    void ShowOkButton();
    void HideOkButton();
    Routine WaitOkButtonClick();                  // over at once where there is no button
    Routine AskForOk(float afterSeconds = 0.5f);  // shows it then, and waits

    // A scale of 0 hides also what is no picture of the UI.
    static void Vanish(Transform& part);

    Ref<Button> okButton;

private:
    bool isOkButtonClicked = false;

    REFLECT(UIWithOkKey, UI_Base, Optional(okButton))
    METHODS(OnClickOkButton)
};

}
