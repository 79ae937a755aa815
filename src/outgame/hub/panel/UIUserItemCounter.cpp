/*
 * Shows what the player owns in labels that hide on a negative amount, and calls OnUpdateAction at
 * intervals while one is set.
 */
#include "outgame/hub/panel/UIUserItemCounter.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "engine/ui/Label.h"
#include "model/player/User.h"

namespace Orbwell {

constexpr double UPDATE_INTERVAL = 1;

void UIUserItemCounter::OnWake() {
    for (const Ref<Label>& label : {coinAmount, goldAmount, premiumTicketAmount, chanceTicketAmount})
        SetAmount(label, -1);
}

void UIUserItemCounter::SetAmount(const Ref<Label>& label, int amount) {
    if (!label) return;
    label->SetEnabled(amount >= 0);
    if (amount >= 0) label->text = Utility::FormatNumber(amount);
}

void UIUserItemCounter::UpdateGoldAmount() { SetGoldAmount(GlobalDataManager::I()->User().Gold); }

void UIUserItemCounter::OnFrame() {
    const double now = World::I().clock.Time();
    if (!OnUpdateAction || now < nextUpdate) return;
    // The first frame with an action just starts the clock: at time 5 it sets nextUpdate to 6, and
    // the first call comes at 6 or soon after.
    const bool isFirst = nextUpdate == 0;
    nextUpdate = now + UPDATE_INTERVAL;
    if (!isFirst) OnUpdateAction();
}

}
