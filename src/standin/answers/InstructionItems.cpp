/*
 * Answers two requests about instruction items: using one lowers the player's count by one, and
 * buying some turns gold into a higher count. Both find the entry with HoldingOf() and change it
 * through the shared entry that they also send back, so record and answer agree. Prices come from
 * the config tables, not from the request.
 */
#include "model/account/GameProvision.h"
#include "model/edition/YbIosConfig.h"
#include "model/edition/YbUserInstructionItem.h"
#include "model/player/User.h"
#include "model/shop/InstructionItemApi.h"
#include "standin/StandIn.h"
#include "standin/answers/Player.h"

// What the player spends and buys during a stage.
namespace Orbwell {

static Shared<Net::YbUserInstructionItem> HoldingOf(int itemId) {
    auto& holdings = ThePlayer().UserInstructionItems;
    for (std::size_t i = 0; i < holdings.size(); ++i)
        if (holdings[i].ItemId == itemId) return holdings.Share(i);
    // The new entry takes the next number: with two entries held, it gets Id 3.
    holdings.Add({.Id = holdings.size() + 1, .ItemId = itemId});
    return holdings.Share(holdings.size() - 1);
}

static int PriceOf(int itemId) {
    Net::GameExcelConfigResponse tables;
    StandIn::I().ReadFile(Net::GameExcelConfigApi().Path, tables);
    for (const Net::YbInstructionItem& item : tables.YbInstructionItems)
        if (item.Id == itemId) return item.Price;
    throw StandIn::Refusal{.message = "没有这个道具"};
}

static void Use(const Net::InstructionItemUseRequest& request, Net::InstructionItemUseResponse& response) {
    response.UserInstructionItem = HoldingOf(request.ItemId);
    if (response.UserInstructionItem->Amount < 1) throw StandIn::Refusal{.message = "道具不足"};
    --response.UserInstructionItem->Amount;
}

static void Purchase(const Net::InstructionItemPurchaseRequest& request,
                     Net::InstructionItemPurchaseResponse& response) {
    // Widened to 64 bits before multiplying, so that 100,000 times 30,000 can't overflow an int.
    // With a positive price, a count of zero or less gives a cost below 1 and is refused before
    // gold or holdings change.
    const std::int64_t cost = std::int64_t(PriceOf(request.ItemId)) * request.PurchaseCount;
    response.User = ThePlayer().User;
    if (cost < 1 || cost > response.User->Gold) throw StandIn::Refusal{.message = "钻石不足"};
    response.User->Gold -= int(cost);
    response.UserInstructionItem = HoldingOf(request.ItemId);
    response.UserInstructionItem->Amount += request.PurchaseCount;
}

static const StandIn::Scripts INSTRUCTION_ITEMS_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::InstructionItemUseApi>(&Use);
    standIn.On<Net::InstructionItemPurchaseApi>(&Purchase);
});

}
