/*
 * Keeps the shelf of treasure bubbles: opens them for gold, for a ticket or free in the lesson,
 * and empties the shelf for gold, for a video or, when it is full, for nothing. The bubbles lie in
 * the player's UserTreasures, from which Open takes them one by one as it gives what they hold.
 * Prices and daily allowances come from a file, while ShelfResets counts what has been used today.
 * Requests that cost something check first, pay next and change the shelf last.
 */
#include "standin/treasure/Shelf.h"
#include "core/Constant.h"
#include "engine/base/Format.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "model/chara/Chara.h"
#include "model/gacha/BubbleBox.h"
#include "model/mission/AdMission.h"
#include "model/player/RewardData.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "model/treasure/TreasureOpening.h"
#include "model/treasure/TreasureTop.h"
#include "standin/StandIn.h"
#include "standin/world/Catalogue.h"
#include "standin/world/Kept.h"
#include "standin/world/Player.h"

namespace Orbwell {

using Net::TreasureRarity;

constexpr int COINS_IN_A_TREASURE = 150;
constexpr int TICKETS_IN_A_TREASURE = 1;
constexpr std::size_t ITEMS_BEFORE_A_POMM = 2;

// ---- What is in a bubble

static void DropExpired() {
    // A bubble is gone at the very moment of its ExpireDate, as the comparison includes it.
    // Requests therefore look at what is there now, and don't rely on what the player saw.
    ThePlayer().UserTreasures.RemoveIf(
        [](const Net::UserTreasure& treasure) { return treasure.ExpireDate.ToUtc() <= DateTime::UtcNow(); });
}

bool StandInShelf::HasRoom() { return ThePlayer().UserTreasures.size() < Constant::MAX_TREASURE_BUBBLE_COUNT; }

// Usual bubbles hold the usual pomms, and the rarest ones the rarest.
static std::vector<int> PommsIn(TreasureRarity rarity) {
    // Rarity1 gets the pomms without S rarity, Rarity3 those with it, and Rarity2 takes them all.
    std::vector<int> fitting;
    for (const Net::Chara& chara : Catalogue::Charas())
        if (rarity == TreasureRarity::Rarity2 || chara.IsSRarity() == (rarity > TreasureRarity::Rarity2))
            fitting.push_back(chara.Id);
    return fitting;
}

// Fills the page with six values, so its places must follow their order: the count and then the
// chance, for each rarity from 1 to 3. A list of 40 pomms gives 2.5% apiece. PommIn draws from the
// same lists, which keeps the page in step with the draw.
static std::string TellOdds(const std::string& page) {
    std::vector<FormatValue> values;
    for (const TreasureRarity rarity : {TreasureRarity::Rarity1, TreasureRarity::Rarity2, TreasureRarity::Rarity3}) {
        const std::size_t count = PommsIn(rarity).size();
        values.insert(values.end(), {count, fmt::format("{:.1f}%", 100.0 / double(count))});
    }
    return Format(page, std::span<const FormatValue>(values));
}

// Drawn as it opens.
static int PommIn(const Net::UserTreasure& treasure) {
    // A bubble that already names its pomm gives that one, and nothing is drawn.
    if (treasure.CharaId) return treasure.CharaId;
    const std::vector<int> fitting = PommsIn(treasure.Rarity);
    // When the catalogue has nothing that fits, the pomm that leads for the player is given
    // instead.
    return fitting.empty() ? ThePlayer().User->CharaId
                           : fitting[std::size_t(GameRandom().Range(0, int(fitting.size())))];
}

Net::OpenTreasure StandInShelf::Open(std::uint64_t id, const Net::IItemIconData& paid) {
    const auto treasure = TakeKept(ThePlayer().UserTreasures, id);
    Net::OpenTreasure opened{.Id = treasure->Id,
                             .TreasureType = treasure->Type,
                             .TreasureRarity = treasure->Rarity,
                             .Type = Net::ItemType::Chara,
                             .Amount = 1,
                             .ModelName = treasure->ModelName};
    if (treasure->Type == Net::TreasureType::Coin) {
        opened.Type = Net::ItemType::Coin;
        opened.Amount = LeadingNumber(treasure->Attribute, COINS_IN_A_TREASURE);
        ThePlayer().Give({.Type = opened.Type, .Amount = opened.Amount});
    } else if (treasure->Type == Net::TreasureType::Ticket) {
        opened.Type = Net::ItemType::Ticket;
        opened.Amount = LeadingNumber(treasure->Attribute, TICKETS_IN_A_TREASURE);
        ThePlayer().Give({.Type = opened.Type, .Amount = opened.Amount});
    } else {
        // The cast assigns only the part that belongs to IGetCharaData and leaves the other fields
        // set above alone. The payment matters in this branch only, as coins and tickets have no
        // use for it.
        static_cast<Net::IGetCharaData&>(opened) = *ThePlayer().GivePomm(PommIn(*treasure), 1, paid);
    }
    return opened;
}

// Read afresh on each call, so whoever changes the result changes just his own copy. TellLeft
// depends on that.
static Net::TreasureTopResponse Offers() {
    Net::TreasureTopResponse top;
    StandIn::I().ReadFile("/api/treasure/top", top);
    return top;
}

// ---- Opening them

static std::vector<std::uint64_t> Ids(bool (*fits)(Net::TreasureType)) {
    // Ids rather than the bubbles themselves, since Open takes bubbles out of UserTreasures while
    // its callers go through this list.
    std::vector<std::uint64_t> ids;
    for (const Net::UserTreasure& treasure : ThePlayer().UserTreasures)
        if (fits(treasure.Type)) ids.push_back(treasure.Id);
    return ids;
}

static bool IsAny(Net::TreasureType) { return true; }
static bool IsItem(Net::TreasureType type) {
    return type == Net::TreasureType::Coin || type == Net::TreasureType::Ticket;
}

static void RequirePomm() {
    if (Ids(&Net::IsCharaBubble).empty()) throw StandIn::Refusal{.message = "没有可以抽取的宝物泡泡"};
}

// The last ones may burst while the player is asked.
static void RequireAny() {
    if (Ids(&IsAny).empty()) throw StandIn::Refusal{.message = "宝物架上没有泡泡"};
}

// Never more than the player has been shown. It may be less: some may have burst while he was asked.
static void PayGold(std::int64_t price, std::int64_t shown) {
    // A lower price is simply charged: if 120 was shown and one of four bubbles at 30 has burst,
    // 90 is paid. The refusal comes before Pay, so it takes nothing.
    if (price > shown) throw StandIn::Refusal{.message = "价格有变化，\n请重新打开看看吧"};
    ThePlayer().Pay(Net::ItemType::Gold, price);
}

static Net::IItemIconData PriceOfOne() {
    return {.Type = Net::ItemType::Gold, .Amount = Offers().UseGold, .Name = "钻石"};
}

static Shared<Net::UserChara> OwnedNow(int charaId) {
    return std::make_shared<Net::UserChara>(*ThePlayer().Owned(charaId));
}

// A pomm, and before it some of what else there is.
static void Lot(const Net::TreasureLotRequest& request, Net::TreasureLotResponse& response) {
    // Also makes sure that the first id of a bubble with a pomm exists further down.
    RequirePomm();
    int& tutorial = ThePlayer().TutorialTreasure;
    // Whoever is asked to pay, as his precious one has burst before the lesson, still has the free one before him.
    const bool isFree = tutorial == int(Net::TutorialTreasureStatus::Now) && request.UseGold == 0;
    // Written through the reference into the player's own record, so the next draw has to be paid
    // for.
    if (isFree) tutorial = int(Net::TutorialTreasureStatus::Complete);
    else PayGold(PriceOfOne().Amount, request.UseGold);

    std::vector<std::uint64_t> opened = Ids(&IsItem);
    // The minimum keeps resize from growing the list with ids of 0. Out of 5 bubbles with coins or
    // tickets 2 are opened, and the pomm comes third.
    opened.resize(std::min(opened.size(), ITEMS_BEFORE_A_POMM));
    opened.push_back(Ids(&Net::IsCharaBubble)[0]);
    // After a free draw there is no payment that could be given back.
    const Net::IItemIconData paid = isFree ? Net::IItemIconData() : PriceOfOne();
    for (const std::uint64_t id : opened) response.OpenTreasures.Add(StandInShelf::Open(id, paid));
    // Copied after the opening, so that it shows the pomm with what the bubble has done for it.
    response.UserChara = OwnedNow(response.GetChara()->CharaId);
    response.TutorialTreasure = Net::TutorialTreasureStatus(tutorial);
}

// A ticket opens just one, and rather one with a pomm.
static void LotForTicket(const Net::TreasureLotForTicketRequest&, Net::TreasureLotForTicketResponse& response) {
    RequireAny();
    // Gathered before the ticket is paid. RequireAny has made sure that the list of all has a
    // first one to fall back on.
    const std::vector<std::uint64_t> all = Ids(&IsAny), charas = Ids(&Net::IsCharaBubble);
    ThePlayer().Pay(Net::ItemType::TreasureTicket, 1);
    const Net::OpenTreasure opened = StandInShelf::Open(
        charas.empty() ? all[0] : charas[0], {.Type = Net::ItemType::TreasureTicket, .Amount = 1, .Name = "宝物券"});
    response.OpenTreasures.Add(opened);
    // Coins and tickets leave CharaId unset, and so add no pomm to the answer.
    if (opened.CharaId) response.UserCharas.Add(OwnedNow(opened.CharaId));
    response.UserTreasureTickets = ThePlayer().UserTreasureTickets;
}

// Only pomms are paid for.
static void OpenAll(const Net::TreasureOpenAllRequest& request, Net::TreasureOpenAllResponse& response) {
    RequirePomm();
    const Net::IItemIconData paid = PriceOfOne();
    // Coins and tickets come along for nothing: 4 bubbles with pomms and 3 others at a price of 30
    // cost 120.
    PayGold(std::int64_t(Ids(&Net::IsCharaBubble).size()) * paid.Amount, request.UseGold);
    // Several bubbles may hold the same pomm. The set names it once, and it is copied only when
    // all are open, in its final state.
    std::set<int> charaIds;
    for (const std::uint64_t id : Ids(&IsAny)) {
        const Net::OpenTreasure opened = StandInShelf::Open(id, paid);
        response.OpenTreasures.Add(opened);
        if (opened.Type == Net::ItemType::Coin) response.Coins += opened.Amount;
        if (opened.Type == Net::ItemType::Ticket) response.Tickets += opened.Amount;
        if (opened.CharaId) charaIds.insert(opened.CharaId);
    }
    for (const int charaId : charaIds) response.UserCharas.Add(OwnedNow(charaId));
}

// ---- Emptying it

// How often the player has done so for gold, and for a video. A new day brings new offers.
struct ShelfResets : Net::Model<ShelfResets> {
    static ShelfResets& I() {
        ShelfResets& today = StandIn::I().Kept<ShelfResets>("shelf_resets");
        // Asked on each access, so that no caller works with the counts of a past day. Both counts
        // share the one RenewAt and go back to 0 together.
        if (BeginsDay(today.RenewAt)) today.Used = today.Watched = 0;
        return today;
    }

    int Used = 0, Watched = 0;
    DateTime RenewAt;
};
SERIALIZER(ShelfResets, Used, Watched, RenewAt)

template<class Offer>
static void TellLeft(const Shared<Offer>& offer, int used) {
    if (!offer) return;
    // The file holds what a day allows: 3 less 1 used leaves 2. As this lowers the offer itself,
    // it may run only once on each copy that was read.
    offer->RemainCount -= used;
    offer->ResetAt = ShelfResets::I().RenewAt;
}

static void TellResets(const Shared<Net::TreasureDeleteAnytime>& offers) {
    if (!offers) return;
    TellLeft(offers->GameAction, ShelfResets::I().Used);
    TellLeft(offers->AdMission, ShelfResets::I().Watched);
}

static Shared<Net::TreasureDeleteAnytime> ResetsLeft() {
    const auto offers = Offers().TreasureDeleteAnytime;
    TellResets(offers);
    return offers;
}

Shared<Net::AdMission> StandInShelf::Video() {
    const auto offers = ResetsLeft();
    // Null when the file has no such offer. One that is used up still comes back, with its
    // RemainCount lowered.
    return offers ? offers->AdMission : nullptr;
}

void StandInShelf::EmptyForVideo() {
    // Only counts and empties. Whether a video was left today has to be asked of Video() before.
    ++ShelfResets::I().Watched;
    ThePlayer().UserTreasures = {};
}

static void DeleteAll(const Net::TreasureDeleteAllRequest&, Net::TreasureDeleteAllResponse& response) {
    // This way costs nothing and isn't counted, so it is open only to a full shelf. DeleteAnytime
    // empties one that still has room.
    if (StandInShelf::HasRoom()) throw StandIn::Refusal{.message = "宝物架还没有满"};
    ThePlayer().UserTreasures = {};
    response.IsDelete = true;
}

static void DeleteAnytime(const Net::TreasureDeleteAnytimeRequest& request,
                          Net::TreasureDeleteAnytimeResponse& response) {
    // Copied, as the offers read here are gone once this line is done. The count in it is already
    // less what was used today.
    const Net::GameAction offer = *ResetsLeft()->GameAction;
    if (offer.RemainCount < 1) throw StandIn::Refusal{.message = "今天的次数已经用完了"};
    RequireAny();
    PayGold(offer.RequiredItemAmount, request.UseGold);
    // Counted only after paying, so a refused price doesn't use up one of the day's chances.
    ++ShelfResets::I().Used;
    ThePlayer().UserTreasures = {};
    // Asked anew, so that the answer carries the count after this use.
    response.TreasureDeleteAnytime = ResetsLeft();
}

static void TellTop(const Net::TreasureTopRequest&, Net::TreasureTopResponse& response) {
    response.UserTreasureTickets = ThePlayer().UserTreasureTickets;
    // Prices in the answer stay as they are; only the counts and their time of renewal become the
    // player's own.
    TellResets(response.TreasureDeleteAnytime);
}

static const StandIn::Scripts SHELF_SCRIPTS([](StandIn& standIn) {
    standIn.OnTime(&DropExpired);
    standIn.OnPage("/web/treasure/chara-probability-list", &TellOdds);
    standIn.On<Net::TreasureTopApi>(&TellTop);
    standIn.On<Net::TreasureLotApi>(&Lot);
    standIn.On<Net::TreasureLotForTicketApi>(&LotForTicket);
    standIn.On<Net::TreasureOpenAllApi>(&OpenAll);
    standIn.On<Net::TreasureDeleteAllApi>(&DeleteAll);
    standIn.On<Net::TreasureDeleteAnytimeApi>(&DeleteAnytime);
});

}
