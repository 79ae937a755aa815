#pragma once
#include "model/treasure/TreasureOpening.h"
#include "outgame/treasure/UITreasureWindow.h"

namespace Orbwell {

// What an opening has brought, in the order in which it is shown.
struct UITreasureWindow::Winnings {
    Net::List<Net::OpenTreasure> treasures;
    int coins = 0, tickets = 0;
    DateTime openedAt = {};
    std::optional<int> price = {};  // where the player may have the same again, and skip what comes before the pomm

    static Winnings Of(const Net::OpenedTreasures& opened, std::optional<int> price = {});
};

}
