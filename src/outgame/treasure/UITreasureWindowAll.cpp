/*
 * Opens the bubbles in one request: it works out a single price, lets AskToPay get the player's
 * consent, sends the request, saves what was won and plays the show. Without consent it ends with
 * the curtain closed, as the question what to open is back on the screen.
 */
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserCharaData.h"
#include "data/cache/UserTreasureData.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "model/treasure/TreasureTop.h"
#include "net/call/WaitForApi.h"
#include "outgame/treasure/OpeningShow.h"
#include "outgame/treasure/TreasureCountTable.h"
#include "ui/loading/Waiting.h"

// Opening all bubbles at once. Those with a pomm are paid for; the others come on top.
namespace Orbwell {

Routine UITreasureWindow::OpenAllTreasure() {
    const auto live =
        Data<UserTreasureData>().GetAll([](const Net::UserTreasure& treasure) { return treasure.IsExpire(); });
    // With 5 bubbles in the list, 3 of them with a pomm, and a `UseGold` of 50, the price is 150,
    // while `OpenCount` below is 5.
    const int price = CountCharaBubbles(live) * top->UseGold;
    if (!co_await AskToPay(price)) co_return;
    // From here on a reload may no longer break in.
    isOnlyAsked = false;

    Net::TreasureOpenAllApi api;
    api.Param = {.NowGold = GlobalDataManager::I()->User().Gold,
                 .OpenCount = std::int16_t(live.size()),
                 .UseGold = std::int16_t(price),
                 .Token = Utility::GenerateRandomString()};
    const auto answer = co_await WaitForApi(api, &Waiting::Shielded);
    if (answer) {
        const Net::TreasureOpenAllResponse& won = answer.value;
        Data<UserCharaData>().Save(won.UserCharas);
        if (won.User) SaveUser(won.User);
        co_await PlayAllTreasures({.treasures = won.OpenTreasures,
                                   .coins = won.Coins,
                                   .tickets = won.Tickets,
                                   .openedAt = GlobalDataManager::I()->Now()});
    }
    // Reached after a failed request as well, so the shelf comes back into view either way.
    co_await MoveCurtain(true);
}

}
