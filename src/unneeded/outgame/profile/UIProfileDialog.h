/*
 * Declares the player's card, whose buttons lead to the dialogs for name and introduction.
 */
#pragma once
#include "ui/screen/ClosableDialog.h"

namespace Engine {
class Label;
}

namespace Orbwell {

class UserCharaIconWidget;

// A small card of the player himself, which asks no server.
class UIProfileDialog : public ClosableDialog {
public:
    void OnClickChangeNameButton();
    void OnClickChangeIntroductionButton();

protected:
    void OnOpen() override;

private:
    void UpdateText();

    Ref<Label> nameText, introductionText, clearStarCountText;
    Ref<UserCharaIconWidget> pomm;
    // Kept between openings, so that OnOpen can restart the load rather than start a second one.
    RoutineHandle pommLoad;

    REFLECT(UIProfileDialog, ClosableDialog, nameText, introductionText, clearStarCountText, pomm)
    METHODS(OnClickChangeNameButton, OnClickChangeIntroductionButton)
};

}
