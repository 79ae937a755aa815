/*
 * Sells gift boxes for gold and keeps count of how many of each the player has bought. Buy checks
 * the number, the price and the use of the contents before it takes anything, then gives all boxes
 * of the request at once. Who holds the passport gets one ticket more for each box.
 */
#include "model/player/Item.h"
#include "model/player/RewardData.h"
#include "model/player/User.h"
#include "model/shop/GoldPurchasePack.h"
#include "model/shop/PassportEffectList.h"
#include "standin/StandIn.h"
#include "standin/inbox/Presents.h"
#include "standin/world/Kept.h"
#include "standin/world/Offers.h"
#include "standin/world/Player.h"

// The gift boxes, each with what the player has bought of it. They start as content/server/records/giftboxes.json.
namespace Orbwell {

static Net::GoldPurchasePackListResponse& GiftBoxes() {
    return Offered<Net::GoldPurchasePackListResponse>("giftboxes");
}

// One thing more comes out of them then, as the player's card tells.
static bool HasPass() { return ThePlayer().AmountOf(Net::ItemType::GiftBoxPassport, 1) > 0; }

static void Buy(const Net::GoldPurchasePackPurchaseRequest& request, Net::GoldPurchasePackPurchaseResponse& response) {
    Player& player = ThePlayer();
    const auto pack = FindKept(GiftBoxes().GoldPurchasePacks, std::uint64_t(request.GoldPurchasePackId));
    if (request.Amount < 1 || request.Amount > pack->Remaining()) throw StandIn::Refusal{.message = "已经买够了"};
    // The client sends the total that it showed. If it differs from the present price, nothing is
    // sold, so the player never pays a sum that he hasn't seen.
    if (request.UseGold != request.Amount * pack->UseGold)
        throw StandIn::Refusal{.message = "价格有变化，\n请重新打开看看吧"};
    const bool hasPass = HasPass();  // before this box, which may bring it
    for (const Net::Item& reward : pack->Rewards) {
        Net::Item all = reward;
        // The copy is multiplied, not the reward in the pack, which is kept for later purchases.
        // Three boxes with 5 of something give 15.
        all.Amount *= request.Amount;
        response.RewardItems.Add(all);
    }
    // Has to stay before the payment, so that a refusal costs no gold.
    RequireUseFor(response.RewardItems);
    player.Pay(Net::ItemType::Gold, request.UseGold);
    pack->CurrentPurchaseCount += request.Amount;
    // Added after the check for use, which therefore covers only what the box itself contains.
    // Three boxes bring one entry of 3 tickets.
    if (hasPass) {
        Net::Item ticket;
        ticket.Type = Net::ItemType::Ticket;
        ticket.Name = "门票";
        ticket.Amount = request.Amount;
        response.RewardItems.Add(ticket);
    }
    response.ResultRewardCharas = player.Give(response.RewardItems);
    response.UserPresentCount = Presents::I().Count();
    response.DialogMessage = fmt::format("购买了{}个\n{}！", request.Amount, pack->Name);
}

static const StandIn::Scripts GIFT_BOX_SCRIPTS([](StandIn& standIn) {
    // Asks each time whether the boxes are to be sold anew, with Id telling one from another.
    standIn.OnTime([] {
        SellAnew(GiftBoxes(), "giftboxes", &Net::GoldPurchasePackListResponse::GoldPurchasePacks,
                 &Net::GoldPurchasePack::Id);
    });
    standIn.On<Net::GoldPurchasePackListApi>([](const auto&, auto& response) { response = GiftBoxes(); });
    standIn.On<Net::GoldPurchasePackPurchaseApi>(&Buy);
    // Tells of the extra ticket only while the passport is held, by the same test that Buy uses.
    standIn.Also<Net::PassportEffectListApi>([](const auto&, Net::PassportEffectListResponse& response) {
        if (HasPass()) response.PassportEffects.Add("每个礼盒多开出1张门票");
    });
});

}
