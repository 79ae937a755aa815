#pragma once
#include "core/Game.h"

namespace Engine {
class Label;
}

namespace Orbwell {

// What the player can pay with, over the treasure shelf and the draws. Whoever shows it says what its keys do. A layout
// has the counts that it wants to show; each is hidden until it is set, and by a negative amount.
class UIUserItemCounter : public Behaviour {
public:
    void SetGoldAmount(int amount) { SetAmount(goldAmount, amount); }
    void SetPremiumTicketAmount(int amount) { SetAmount(premiumTicketAmount, amount); }
    void SetChanceTicketAmount(int amount) { SetAmount(chanceTicketAmount, amount); }
    void UpdateGoldAmount();  // what he has now

    Action<> OnClickDetailAction, OnClickGoldPlusAction;
    Action<> OnUpdateAction;  // once a second

    void OnClickDetail() { OnClickDetailAction(); }
    void OnClickGoldPlus() { OnClickGoldPlusAction(); }

    // ---- Only other editions call these

    void SetCoinAmount(int amount) { SetAmount(coinAmount, amount); }

protected:
    void OnWake() override;
    void OnFrame() override;

private:
    static void SetAmount(const Ref<Label>& label, int amount);

    Ref<Label> coinAmount, goldAmount, premiumTicketAmount, chanceTicketAmount;
    double nextUpdate = 0;

    REFLECT(UIUserItemCounter, Behaviour, Optional(coinAmount), Optional(goldAmount), Optional(premiumTicketAmount),
            Optional(chanceTicketAmount))
    METHODS(OnClickDetail, OnClickGoldPlus)
};

}
