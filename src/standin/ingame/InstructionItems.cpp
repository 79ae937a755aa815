/*
 * Takes instruction items from the player or sells them for gold, and answers with what he then
 * holds of that item. Both handlers change the player first and look the holding up afterwards, so
 * the answer has the new state.
 */
#include "model/edition/YbIosConfig.h"
#include "model/edition/YbUserInstructionItem.h"
#include "model/player/User.h"
#include "model/shop/InstructionItemApi.h"
#include "standin/StandIn.h"
#include "standin/world/Catalogue.h"
#include "standin/world/Player.h"

// What the player spends and buys during a stage.
namespace Orbwell {

// Null if the player has no entry for the item.
static Shared<Net::YbUserInstructionItem> HoldingOf(int itemId) {
    const auto& holdings = ThePlayer().UserInstructionItems;
    for (std::size_t i = 0; i < holdings.size(); ++i)
        if (holdings[i].ItemId == itemId) return holdings.Share(i);
    return nullptr;
}

// The price comes from the catalogue, not from the request. An unknown id ends the request with a
// refusal.
static int PriceOfInstruction(int itemId) {
    for (const Net::YbInstructionItem& item : Catalogue::InstructionItems())
        if (item.Id == itemId) return item.Price;
    throw StandIn::Refusal{.message = "没有这个道具"};
}

static void UseInstruction(const Net::InstructionItemUseRequest& request, Net::InstructionItemUseResponse& response) {
    ThePlayer().Pay(Net::ItemType::InstructionItem, 1, request.ItemId);
    response.UserInstructionItem = HoldingOf(request.ItemId);
}

static void PurchaseInstruction(const Net::InstructionItemPurchaseRequest& request,
                                Net::InstructionItemPurchaseResponse& response) {
    // The price is looked up before anything is paid or given, so a refusal changes nothing. It is
    // widened before multiplying: 100,000 times 30,000 would not fit into an int.
    ThePlayer().Pay(Net::ItemType::Gold, std::int64_t(PriceOfInstruction(request.ItemId)) * request.PurchaseCount);
    ThePlayer().Give({.Type = Net::ItemType::InstructionItem,
                      .Amount = request.PurchaseCount,
                      .Attribute = std::to_string(request.ItemId)});
    response.UserInstructionItem = HoldingOf(request.ItemId);
}

static const StandIn::Scripts INSTRUCTION_ITEMS_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::InstructionItemUseApi>(&UseInstruction);
    standIn.On<Net::InstructionItemPurchaseApi>(&PurchaseInstruction);
});

}
