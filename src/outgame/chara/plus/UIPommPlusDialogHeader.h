#pragma once
#include "core/Game.h"

namespace Engine {
class Label;
}

namespace Orbwell {

// What the player can pay for copies of his pomms with, and the ways to more of it.
class UIPommPlusDialogHeader : public Behaviour {
public:
    void UpdateText();

    Event<> CompletGoldChargeDialog;  // the shop has closed

    void OpenGoldPlusDialog();
    void OnClickTicketDetailButton();

private:
    Ref<Label> goldAmountText, ticketAmountText;

    REFLECT(UIPommPlusDialogHeader, Behaviour, goldAmountText, ticketAmountText)
    METHODS(OpenGoldPlusDialog, OnClickTicketDetailButton)
};

}
