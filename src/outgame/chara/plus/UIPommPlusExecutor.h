#pragma once
#include "core/Game.h"
#include "outgame/chara/plus/PommPlus.h"

namespace Engine {
class Button;
class Label;
}

namespace Orbwell {

// One of the two ways to pay: how many copies the player wants, and what that costs.
class UIPommPlusExecutor : public Behaviour {
public:
    void Init(int charaId, int requiredItemPerUnit);
    void UpdateView();
    void ResetPlusCount();

    Event<ExecutePommPlusParam> ClickExecuteButton;

    // ---- Its keys

    void OnClickCountUp() { Count(1); }
    void OnClickCountDown() { Count(-1); }
    void OnClickExecuteButton();

private:
    void InitDiscountObjects();
    void Count(int more);
    bool CanCountUp() const;
    int PossessItemCount() const;
    int TotalRequiredItemCount() const { return requiredItemPerUnit * plusCount; }

    bool useTicket = false;
    Ref<Button> executeButton, plusCountUpButton, plusCountDownButton;
    Ref<Label> plusCountText, requiredItemCountText;
    Ref<GameObject> discountObject;  // with the usual price and the end of the discount
    Ref<Label> commonRequiredCountText, discountDeadLineText;

    int charaId = 0;
    int requiredItemPerUnit = 0;
    int plusCount = 1;

    REFLECT(UIPommPlusExecutor, Behaviour, useTicket, executeButton, plusCountUpButton, plusCountDownButton,
            plusCountText, requiredItemCountText, Optional(discountObject), Optional(commonRequiredCountText),
            Optional(discountDeadLineText))
    METHODS(OnClickCountUp, OnClickCountDown, OnClickExecuteButton)
};

}
