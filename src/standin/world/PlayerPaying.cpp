/*
 * Tells what the player has and takes what he pays. RecordsOf counts what is a record each,
 * CounterOf points at what is a mere number, and AmountOf asks them in that order. Pay lets
 * Require refuse first, then removes dated tickets or lowers the counter. The refilling tickets
 * are brought up to date whenever their counter is asked for, so asking may write to the record.
 */
#include "core/Constant.h"
#include "engine/base/Text.h"
#include "model/edition/YbUserInstructionItem.h"
#include "model/photo/CameraFrame.h"
#include "model/player/User.h"
#include "model/player/UserBuilding.h"
#include "model/player/UserChara.h"
#include "model/player/UserMedal.h"
#include "model/shop/UserSupportItem.h"
#include "model/town/UserSpecialParadeTicket.h"
#include "model/treasure/UserTreasure.h"
#include "standin/StandIn.h"
#include "standin/world/Kept.h"
#include "standin/world/Player.h"
#include "standin/world/Tickets.h"

// What the player has of what can be counted, and what he pays of it.
namespace Orbwell {

using Net::ItemType;

constexpr int AMOUNT_OF_A_VETERAN = 20;

// A full stock begins to refill when the next one is taken.
static void CountInTickets(Net::User& user, int limit, DateTime until) {
    const int interval = std::max(1, user.TicketRecoverInterval);
    const int missing = std::max(0, limit - user.TicketRemaining);
    const DateTime start = user.TicketRecoveryStartedAt;
    const int back = int(std::clamp((until - start).TotalSeconds() / interval, 0.0, double(missing)));
    // At 300 seconds each, with 700 gone and room for five, 2 come back and the start moves on by
    // 600; the other 100 count towards the next. With room for only one, the start becomes until.
    user.TicketRecoveryStartedAt = back == missing ? until : start + TimeSpan::FromSeconds(back * interval);
    user.TicketRemaining += back;
}

// What came back while there was room for more stays his.
static void CountInTicketsThatCameBack(Net::User& user) {
    const DateTime now = DateTime::UtcNow();
    // The raised limit counts first, and only up to its end. With a limit of 5 raised by 3, the
    // stock may reach 8 by then; the second call finds no room below 5 and leaves the 8. In the
    // other order the start could already be at now, and those 3 would be lost. Read again later,
    // the ended one adds nothing.
    if (const auto& more = user.RecoverableTicket; more && more->EndAt.ToUtc() <= now)
        CountInTickets(user, Constant::MAX_TICKET_COUNT + more->Amount, more->EndAt.ToUtc());
    CountInTickets(user, user.GetMaxRecoverableTicketCount(), now);
}

// How many there are of what is a record each: a pomm, a building, a ticket with its date. Nothing for what is only
// counted.
static std::optional<int> RecordsOf(Player& player, ItemType type, int id) {
    const auto count = [&](const auto& owned, auto idOf) { return int(std::ranges::count(owned, id, idOf)); };
    switch (type) {
        case ItemType::Chara: return player.Owned(id) ? player.Owned(id)->StackCnt + 1 : 0;
        case ItemType::Building: return count(player.UserBuildings, &Net::UserBuilding::BuildingId);
        case ItemType::Deco: return count(player.UserDecos, &Net::UserDeco::DecoId);
        case ItemType::Medal: return count(player.UserMedals, &Net::UserMedal::MedalId);
        case ItemType::CameraFrame: return count(player.CameraFrames, &Net::CameraFrame::Id);
        case ItemType::Treasure: return int(player.UserTreasures.size());
        default: break;
    }
    // Stays empty for a type that has no tickets with a date, while a ticket type without valid
    // ones gives 0.
    std::optional<int> valid;
    WithTickets(player, type, [&](const auto& tickets) {
        valid = int(std::ranges::count_if(
            tickets, [](const auto& ticket) { return ticket.ExpireAt.ToUtc() > DateTime::UtcNow(); }));
    });
    return valid;
}

template<class T>
static int* CounterIn(const Net::List<T>& items, int id) {
    for (T& item : items)
        if (item.ItemId == id) return &item.Amount;
    return nullptr;
}

int* Player::CounterOf(ItemType type, int id) {
    switch (type) {
        case ItemType::Coin: return &User->Coin;
        case ItemType::Gold: return &User->Gold;
        case ItemType::Ticket: return CountInTicketsThatCameBack(*User), &User->TicketRemaining;
        case ItemType::BattlePassScore: return &User->PassScore;
        case ItemType::SupportItem: return CounterIn(UserSupportItems, id);
        case ItemType::InstructionItem: return CounterIn(UserInstructionItems, id);
        default: break;
    }
    for (Net::Item& item : OtherItems)
        if (item.Type == type && LeadingNumber(item.Attribute) == id) return &item.Amount;
    // Asks whether the type has records, not how many: a veteran without a certain building gets
    // no counter for it.
    if (!IsVeteran || RecordsOf(*this, type, id)) return nullptr;

    // The 20 are entered the first time they are asked for, and from then on found above and spent
    // like any others.
    Net::Item found;
    found.Type = type;
    found.Amount = AMOUNT_OF_A_VETERAN;
    found.Attribute = std::to_string(id);
    OtherItems.Add(found);
    return &OtherItems[OtherItems.size() - 1].Amount;
}

int Player::AmountOf(ItemType type, int id) {
    // An answer of 0 counts as well; only types without records go on to the counter.
    if (const auto records = RecordsOf(*this, type, id)) return *records;
    const int* const counter = CounterOf(type, id);
    return counter ? *counter : 0;
}

static const char* TextOfShortage(ItemType type) {
    switch (type) {
        case ItemType::Coin: return "金币不足";
        case ItemType::Gold: return "钻石不足";
        case ItemType::Ticket: return "门票不足";
        default: return "道具不足";
    }
}

// Whoever asks for less than nothing wants to be given something.
void Player::Require(ItemType type, std::int64_t amount, int id) {
    // Compared in 64 bits, so that a huge amount is refused before Pay narrows it to int.
    if (amount < 0 || amount > AmountOf(type, id)) throw StandIn::Refusal{.message = TextOfShortage(type)};
}

void Player::Pay(ItemType type, std::int64_t amount, int id) {
    // Has to come before anything is taken: TakeSoonest would simply take fewer, and a counter
    // would fall below 0.
    Require(type, amount, id);
    const auto take = [&](auto& tickets) { TakeSoonest(tickets, std::size_t(amount)); };
    if (amount == 0 || WithTickets(*this, type, take)) return;
    int* const counter = CounterOf(type, id);
    if (!counter) throw StandIn::Refusal{.message = TextOfShortage(type)};  // nobody pays with a building
    *counter -= int(amount);
}

}
