/*
 * Runs a visit to the diamond shop from start to end. OpenGoldShop starts ShowGoldShop on the
 * dialog host unless a shop is open already. That routine hides the view below, fetches the
 * products, brings the dialog and waits until it ends. If the player's gold has changed by then,
 * the limited-term items are fetched again and shown on the map.
 */
#include "outgame/shop/gold/GoldShop.h"
#include "data/GlobalDataManager.h"
#include "model/player/User.h"
#include "model/shop/BillingPack.h"
#include "model/shop/LimitedTermItem.h"
#include "model/shop/YbPayments.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/attraction/UIMapAttraction.h"
#include "outgame/scoreattack/UIMapScoreAttack.h"
#include "outgame/shop/gold/GoldChargeDialog.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

// Spending diamonds or buying them may have brought the player something for the castle.
static Routine UpdateLimitedTermItems() {
    Net::LimitedTermItemListApi api;
    api.Param.NoDelay = true;
    const auto list = co_await Net::WaitForApi(api, &Waiting::Shaded);
    if (!list) co_return;
    // Stored even when no map is shown; the loop below then does nothing.
    const auto& items = GlobalDataManager::I()->limitedTermItems = list.value.LimitedTermItems;
    const auto map = OutGameUI::ShownMap();
    for (std::size_t i = 0; map && i < items.size(); ++i) {
        const Net::LimitedTermItem& item = items[i];
        if (item.Type != Net::LimitedTermItemType::ScoreAttack) continue;
        if (const auto top = map->MapAttraction())
            top->ShowScoreAttackMiniBanner(item.AttractionTopAssetName, item.ExpiredAt, item.NextActiveAt);
        if (const auto castle = map->MapScoreAttack()) castle->SetLimitedTermItemMessageDisplay(items.Share(i));
    }
}

static Routine ShowGoldShop(Action<> onClosed) {
    const int goldBefore = GlobalDataManager::I()->User().Gold;
    // Both guards also cover the early returns, when the list or the dialog can't be had. The
    // view, declared later, is then given back first, in the same order as below.
    Guard closed(onClosed);
    Guard view = OutGameView{.mapButtons = true}.Hide();

    Net::YbPaymentsListApi api;
    const auto list = co_await Net::WaitForApi(api, &Waiting::Shielded);
    if (!list) co_return;
    const auto shop = co_await OutGameUI::I()->OutgameDialog()->Brought<GoldChargeDialog>("goldshop");
    if (!shop) co_return;
    co_await Ask<>([&](auto onEnd) { shop.value->OpenGold(list.value, onEnd); });

    // Given back by hand, so that the player needn't wait for the request below.
    view.GiveBack();
    closed.GiveBack();
    // Any difference counts, up or down. With 500 before and after, nothing is requested.
    if (GlobalDataManager::I()->User().Gold != goldBefore) co_await UpdateLimitedTermItems();
}

void OpenGoldShop(Action<> onClosed) {
    UIOutGameDialog& dialogs = *OutGameUI::I()->OutgameDialog();
    const auto shop = dialogs.Find<GoldChargeDialog>();
    if (!shop || shop->IsClosed()) dialogs.StartRoutine(ShowGoldShop(std::move(onClosed)));
}

}
