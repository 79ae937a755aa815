/*
 * Shows the cabinets and answers a draw from them. ShowCabinets brings the kept state up to date
 * with tickets, the discount and the pass coupon; Draw finds the cabinet and its gacha, checks the
 * limit, takes the payment, uses up coupons and then gives the pomms one by one. Both change the
 * same kept Draws in place, so what a draw uses up is missing at the next visit. Draws::I() also
 * begins the new day, whoever asks for it first.
 */
#include "standin/gacha/Draws.h"
#include "core/util/Collections.h"
#include "model/chara/Chara.h"
#include "model/gacha/GachaCabinet.h"
#include "model/gacha/GachaLot.h"
#include "model/gacha/GachaResult.h"
#include "model/map/AttractionTop.h"
#include "model/player/RewardData.h"
#include "model/player/ShareParam.h"
#include "model/player/UserBuilding.h"
#include "model/player/UserChara.h"
#include "model/player/UserGachaTicket.h"
#include "model/treasure/TreasureTop.h"
#include "outgame/treasure/SE_ID.h"
#include "standin/StandIn.h"
#include "standin/gacha/Odds.h"
#include "standin/tutorial/LessonStep.h"
#include "standin/world/Catalogue.h"
#include "standin/world/Kept.h"
#include "standin/world/Offers.h"
#include "standin/world/Player.h"

namespace Orbwell {

using Net::CharaRarity;

constexpr int DRAWS_OF_TEN = 10;
constexpr int TENS_FOR_A_REWARD = 3;
constexpr int COUPON_OF_THE_PASS = 1, DISCOUNT_OF_THE_PASS = 100;
constexpr const char* PICKUP_OK_BUTTON = "stars";  // of content/bundles/gacha/resultbutton/
constexpr const char *PICKUP_BACKGROUND_ONE = "gacha_ball_single", *PICKUP_BACKGROUND_TEN = "gacha_ball_ten";
constexpr int REWARD_COINS = 3000, REWARD_GOLD = 20;

SERIALIZER(Draws, Cabinets, Count, IsFirstDone, IsDiscountUsed, HasHadCoupon, NextDay)

// Each day there are as many draws to be had as on the first.
static void FillCabinets(const Draws& draws) {
    // Reads the initial state from the records and takes over just the two counters, so the
    // coupons on the kept cabinets outlast the night. A cabinet whose GachaRefId is not in the
    // file keeps its counters. Although draws is const, the loop binds its cabinets as non-const
    // and writes to them.
    Draws full;
    StandIn::I().ReadFile("/records/draws", full);
    for (Net::GachaCabinet& cabinet : draws.Cabinets) {
        const auto same = Find(full.Cabinets, [&](const auto& each) { return each.GachaRefId == cabinet.GachaRefId; });
        if (!same) continue;
        cabinet.GachaOnceLeftTimes = same->GachaOnceLeftTimes;
        cabinet.GachaTenLeftTimes = same->GachaTenLeftTimes;
    }
}

Draws& Draws::I() {
    Draws& draws = Offered<Draws>("draws");
    // No timer turns the day: the first access after it is due does. Count and IsFirstDone are not
    // reset here, as they run on over the days.
    if (!BeginsDay(draws.NextDay)) return draws;
    FillCabinets(draws);
    draws.IsDiscountUsed = draws.HasHadCoupon = false;
    return draws;
}

// Whoever is new gets one for nothing.
static bool IsFirstFree() {
    // Free from FIRST_WIN up to but not including FIRST_HOUSE, until Pay sets IsFirstDone.
    const int step = ThePlayer().TutorialStep;
    return !Draws::I().IsFirstDone && step >= LessonStep::FIRST_WIN && step < LessonStep::FIRST_HOUSE;
}

// ---- What there is to draw

// Each day one for ten of them, in place of what is left of the last.
static void GrantPassCoupon(const Draws& draws, Net::TreasureTopResponse& response) {
    for (const Net::GachaCabinet& cabinet : draws.Cabinets)
        for (Net::Gacha& gacha : cabinet.Gachas) {
            // Passes over single draws. The first gacha of ten or more gets the coupon, and the
            // return below leaves both loops, so no second one does.
            if (gacha.DrawCount < DRAWS_OF_TEN) continue;
            // Assigned, not added, so coupons from another day do not pile up. This also drops
            // whatever other coupons the gacha had.
            gacha.UserGachaCoupons = {
                {.GachaCouponId = COUPON_OF_THE_PASS, .DiscountValue = DISCOUNT_OF_THE_PASS, .Amount = 1}};
            // The coupon itself is already on the gacha. This item announces it in the answer and
            // points to it by the id in Attribute.
            Net::Item coupon;
            coupon.Type = Net::ItemType::GachaCoupon;
            coupon.Name = "抽10次的优惠";
            coupon.Attribute = std::to_string(COUPON_OF_THE_PASS);
            coupon.Amount = 1;
            response.Items.Add(coupon);
            return;
        }
}

// Those of the player, as the cabinets tell of them.
static Net::List<Net::UserGachaTicket> TicketsLeft() {
    Net::List<Net::UserGachaTicket> tickets;
    for (const Net::UserBubbleBoxTicket& own : ThePlayer().UserBubbleBoxTickets) {
        Net::UserGachaTicket ticket;
        ticket.Id = own.Id;
        ticket.ExpireAt = own.ExpireAt;
        tickets.Add(ticket);
    }
    return tickets;
}

static void ShowCabinets(const Net::TreasureTopRequest& request, Net::TreasureTopResponse& response) {
    Draws& draws = Draws::I();
    for (Net::GachaCabinet& cabinet : draws.Cabinets)
        for (Net::GachaDiscountInfo& discount : cabinet.GachaDiscountInfos) discount.Enabled = !draws.IsDiscountUsed;
    // The first cabinet carries the tickets for all of them; the check keeps [0] away from an
    // empty list.
    if (!draws.Cabinets.empty()) draws.Cabinets[0].UserGachaTickets = TicketsLeft();

    response.IsTutorialGacha = IsFirstFree();
    // The order matters: with NoDelayGachaPickup set, the exchange is not reached, and today's
    // coupon still waits for a later visit. Otherwise the flag becomes true at once, and its old
    // value lets the coupon through once a day.
    if (!request.NoDelayGachaPickup && !std::exchange(draws.HasHadCoupon, true)) GrantPassCoupon(draws, response);
    if (response.IsTutorialGacha) response.Items = {};  // a lesson tells of the coupon instead
    // Has to follow the changes to discounts, tickets and coupons above, so that the answer holds
    // them.
    response.GachaCabinets = draws.Cabinets;
    response.ReloadAt = NextMidnight();  // with new draws, and ways to empty the shelf
    response.GoldPurchasePackBannerAsset = "gacha_gift_banner";
}

// ---- Who comes

static void DrawPomm(const Net::GachaCabinet& cabinet, CharaRarity least, const Net::IItemIconData& paid,
                     Net::GachaLotResponse& response) {
    // GivePomm hands the pomm over at once and reports how it stood before and after. Both states
    // go into the result, where HasBroughtAnything later compares them.
    const auto [charaId, name, rarity, share] = AnyOf(OddsOf(cabinet, least));
    const auto told = ThePlayer().GivePomm(charaId, 1, paid);
    // Being advertised is not enough for the mark: the cabinet must be a pickup as well.
    Net::GachaResult result{.CharaId = charaId,
                            .CharaRarity = int(rarity),
                            .IsPickup = cabinet.IsPickup && IsAdvertised(cabinet, charaId),
                            .IsNew = told->IsNew};
    result.PrevGachaResultParam = std::make_shared<Net::GachaResultParam>();
    *result.PrevGachaResultParam = {.StackCount = told->PrevStackCount,
                                    .SkillExp = int(told->PrevSkillExp),
                                    .Score = told->PrevScore,
                                    .CharaCrown = told->PrevCharaCrown};
    result.CurrentGachaResultParam = std::make_shared<Net::GachaResultParam>();
    *result.CurrentGachaResultParam = {.StackCount = told->CurrentStackCount,
                                       .SkillExp = int(told->CurrentSkillExp),
                                       .Score = told->CurrentScore,
                                       .CharaCrown = told->CurrentCharaCrown};
    response.GachaResults.Add(result);
    response.UserCharas.Add(told->UserChara);
}

// ---- What it costs

static Net::Gacha& FindGacha(const Net::GachaCabinet& cabinet, const Net::GachaLotRequest& request) {
    // With UseDiscount the GachaId is not looked at, as the first discount names its own gacha.
    // The reference leads into the kept cabinets, so coupons that Draw uses up on it stay used.
    if (request.UseDiscount) return *cabinet.GachaDiscountInfos[0].Gacha;
    for (Net::Gacha& gacha : cabinet.Gachas)
        if (gacha.Id == request.GachaId) return gacha;
    throw StandIn::Refusal{.message = "这个抽取已经结束了"};
}

static void Pay(const Net::Gacha& gacha, const Net::GachaLotRequest& request) {
    Draws& draws = Draws::I();
    // Comes first, so that a draw by ticket touches neither the free first draw nor the discount
    // of the day.
    if (request.UseTicket) {
        if (TakeSoonest(ThePlayer().UserBubbleBoxTickets, 1).empty()) throw StandIn::Refusal{.message = "没有抽取券了"};
        return;
    }
    // UseGold has to be 0 too: whoever offers gold during the lesson pays, and keeps the free
    // draw.
    if (request.UseGold == 0 && gacha.DrawCount == 1 && IsFirstFree()) {
        draws.IsFirstDone = true;
        return;
    }
    if (request.UseDiscount && std::exchange(draws.IsDiscountUsed, true))
        throw StandIn::Refusal{.message = "今天的优惠已经用完了"};
    // UseGold is the price the phone expects. If it differs from the price with the coupon, the
    // draw is refused instead of costing something unexpected. The coupon must still be there for
    // this, so Pay runs before UseUpCoupon.
    if (request.UseGold != gacha.CouponApplyValue()) throw StandIn::Refusal{.message = "价格有变化，请重新打开看看"};
    ThePlayer().Pay(Net::ItemType::Gold, gacha.CouponApplyValue());
}

static Net::IItemIconData PriceOfEach(const Net::Gacha& gacha, const Net::GachaLotRequest& request) {
    if (request.UseTicket) return {.Type = Net::ItemType::BubbleBoxTicket, .Amount = 1, .Name = "抽取券"};
    // Whole division: 300 for ten makes 30 each, and 305 makes 30 as well, with 5 in nobody's
    // share. Pay has already checked UseGold by now.
    return {.Type = Net::ItemType::Gold, .Amount = request.UseGold / gacha.DrawCount, .Name = "钻石"};
}

static void UseUpCoupon(Net::Gacha& gacha) {
    // Read once before the loop, because taking from a coupon could change what the gacha reports.
    const int value = gacha.CouponDiscountValue();
    for (Net::UserGachaCoupon& coupon : gacha.UserGachaCoupons)
        if (coupon.DiscountValue == value) --coupon.Amount;
    gacha.UserGachaCoupons.RemoveIf([](const Net::UserGachaCoupon& coupon) { return coupon.Amount < 1; });
}

// Whoever draws ten has a coupon for the next time, which then brings more than ten.
static int UseUpDrawCountCoupon(Net::Gacha& gacha) {
    // Returns how many pomms come on top. A ten without a coupon gets 0 more and leaves a coupon
    // behind; the next ten finds its DrawCount of 1, brings 11 and spends it.
    auto& coupons = gacha.UserGachaDrawCountCoupons;
    const int more = coupons.empty() ? 0 : coupons[0].DrawCount;
    if (more > 0) coupons = nullptr;
    else coupons = {{.GachaDrawCountCouponId = 1, .DrawCount = 1, .Amount = 1}};
    return more;
}

// Else all that was paid has come back, and rewards would cost nothing.
static bool HasBroughtAnything(const Net::GachaLotResponse& response) {
    // One pomm that is new or has a higher stack is enough. If there is none, Draw neither gives a
    // reward nor counts the ten.
    return std::ranges::any_of(response.GachaResults, [](const Net::GachaResult& each) {
        return each.IsNew || each.CurrentGachaResultParam->StackCount > each.PrevGachaResultParam->StackCount;
    });
}

// Each call pays out: the coins and gold reach the player while the data is being built, and what
// is returned tells of items he already has.
static Shared<Net::RewardData> GiveReward() {
    const auto reward = std::make_shared<Net::RewardData>();
    for (const auto& [type, name, amount] :
         {std::tuple(Net::ItemType::Coin, "金币", REWARD_COINS), {Net::ItemType::Gold, "钻石", REWARD_GOLD}}) {
        const auto item = std::make_shared<Net::Item>();
        item->Type = type;
        item->Name = name;
        item->Amount = amount;
        ThePlayer().Give(*item);
        reward->RewardDataItems.Add({.Item = item,
                                     .DirectionAssetPath = "gift_number",
                                     .JingleId = int(SE_ID::COIN_BIG_GET_JINGLE),
                                     .EffectPath = "eventitemget3d_reward_custom_effect_01"});
    }
    reward->AssetPath = "gift_stage";
    reward->IsWaitDelete = true;
    reward->RewardListData = std::make_shared<Net::RewardListData>();
    reward->RewardListData->DialogAssetPath = "gacha_reward_list";
    reward->RewardListData->ItemAssetPath = "gacha_reward_row";
    reward->RewardListData->ShareParam = std::make_shared<Net::ShareParam>(
        Net::ShareParam{.Message = "在云上乐园抽到了额外奖励！", .FileName = "gacha_reward.png"});
    return reward;
}

// ---- A draw. Every few times, ten of them bring a reward

static void Draw(const Net::GachaLotRequest& request, Net::GachaLotResponse& response) {
    Draws& draws = Draws::I();
    const auto cabinet = std::ranges::find(draws.Cabinets, request.AttributeId, &Net::GachaCabinet::GachaAttributeId);
    if (cabinet == draws.Cabinets.end()) throw StandIn::Refusal{.message = "这个抽取已经结束了"};
    Net::Gacha& gacha = FindGacha(*cabinet, request);
    // A reference, so that the cabinet's own counter goes down. Single draws and tens have
    // separate counters.
    int& left = gacha.DrawCount == 1 ? cabinet->GachaOnceLeftTimes : cabinet->GachaTenLeftTimes;
    // Tickets and the discount work even when the counter is at 0. They lower it all the same, and
    // the max below keeps it from going negative.
    const bool isLimited = !request.UseTicket && !request.UseDiscount;
    if (isLimited && left < 1) throw StandIn::Refusal{.message = "已经达到抽取上限了"};
    left = std::max(0, left - 1);
    Pay(gacha, request);
    // Must be read before UseUpCoupon, which may remove the last coupon; Retryable needs to know
    // whether this draw had one.
    const bool hadCoupon = gacha.HasCoupon();
    if (!request.UseTicket) UseUpCoupon(gacha);

    const bool isTen = gacha.DrawCount >= DRAWS_OF_TEN;
    const int gifts = isTen ? UseUpDrawCountCoupon(gacha) : 0;
    const Net::IItemIconData price = PriceOfEach(gacha, request);
    // The first of a ten is at least an A, the others start from C. Gifts come last and carry an
    // empty price, since nothing was paid for them: with 10 draws and 1 gift, that is i = 10.
    for (int i = 0; i < gacha.DrawCount + gifts; ++i)
        DrawPomm(*cabinet, isTen && i == 0 ? CharaRarity::A : CharaRarity::C,
                 i < gacha.DrawCount ? price : Net::IItemIconData(), response);
    // The increment stands last, so single draws and tens that brought nothing do not reach it.
    // Starting from 0, the third, sixth and ninth ten that count bring a reward.
    if (isTen && HasBroughtAnything(response) && ++draws.Count % TENS_FOR_A_REWARD == 0) response.Reward = GiveReward();
    response.UserGachaTickets = TicketsLeft();
    if (cabinet->IsPickup) {
        response.OkButtonPath = PICKUP_OK_BUTTON;
        response.BackgroundPath = response.GachaResults.size() > 1 ? PICKUP_BACKGROUND_TEN : PICKUP_BACKGROUND_ONE;
        response.EffectPaths = {"gacha_ball_rising", "gacha_ball_burst"};
    }
    // This draw is already taken off: if 1 was left before, left is 0 here and no repeat is
    // offered.
    response.Retryable = isTen && gacha.IsOneMore && !hadCoupon && left > 0;  // at the price that he has seen
}

static const StandIn::Scripts DRAW_SCRIPTS([](StandIn& standIn) {
    standIn.Also<Net::TreasureTopApi>(&ShowCabinets);
    // The map and the cabinets have to agree on the free draw, so both ask IsFirstFree.
    standIn.Also<Net::AttractionTopApi>([](const auto&, auto& response) { response.IsTutorialGacha = IsFirstFree(); });
    standIn.On<Net::GachaLotApi>(&Draw);
});

}
