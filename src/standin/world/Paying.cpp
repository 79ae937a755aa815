/*
 * Answers how many of a type the player has and takes payments from that stock. Pay first asks
 * Require, which asks AmountOf; then it removes dated tickets or lowers the counter that CounterOf
 * points to. Tickets that refill with time are settled only when their counter is asked for, so
 * reading an amount may also change the player's record.
 */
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
static void CountInTicketsThatCameBack(Net::User& user) {
    const DateTime now = DateTime::UtcNow();
    // Keeps the division below from being by zero.
    const int interval = std::max(1, user.TicketRecoverInterval);
    const int missing = std::max(0, user.GetMaxRecoverableTicketCount() - user.TicketRemaining);
    // Rounds down to whole tickets; a clock set back gives 0.
    const int back =
        int(std::clamp((now - user.TicketRecoveryStartedAt).TotalSeconds() / interval, 0.0, double(missing)));
    // With 600 seconds for each ticket, 1500 gone and room enough, 2 come back and the start moves
    // on by 1200, so that the other 300 still count. With a full stock the start moves to now at
    // each reading.
    user.TicketRecoveryStartedAt =
        back == missing ? now : user.TicketRecoveryStartedAt + TimeSpan::FromSeconds(back * interval);
    user.TicketRemaining += back;
}

// The list is const but its records are not, so the counter can be written through this pointer.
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
    if (!IsVeteran) return nullptr;

    // Entered as a real item, so that what he pays is gone: after 20 the entry stays at 0 and
    // isn't filled again.
    Net::Item found;
    found.Type = type;
    found.Amount = AMOUNT_OF_A_VETERAN;
    found.Attribute = std::to_string(id);
    OtherItems.Add(found);
    return &OtherItems[OtherItems.size() - 1].Amount;
}

int Player::AmountOf(ItemType type, int id) {
    switch (type) {
        // The first one isn't in the stack count: 2 stacked copies make 3.
        case ItemType::Chara: return Owned(id) ? Owned(id)->StackCnt + 1 : 0;
        case ItemType::Building: return int(std::ranges::count(UserBuildings, id, &Net::UserBuilding::BuildingId));
        case ItemType::Deco: return int(std::ranges::count(UserDecos, id, &Net::UserDeco::DecoId));
        case ItemType::Medal: return int(std::ranges::count(UserMedals, id, &Net::UserMedal::MedalId));
        case ItemType::CameraFrame: return int(std::ranges::count(CameraFrames, id, &Net::CameraFrame::Id));
        case ItemType::Treasure: return int(UserTreasures.size());
        default: break;
    }
    int amount = 0;
    // A ticket type is answered here even with 0, so that CounterOf isn't asked for it.
    const bool areTickets = WithTickets(*this, type, [&](const auto& tickets) {
        for (const auto& ticket : tickets) amount += ticket.ExpireAt.ToUtc() > DateTime::UtcNow();
    });
    if (areTickets) return amount;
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
    if (amount < 0 || amount > AmountOf(type, id)) throw StandIn::Refusal{.message = TextOfShortage(type)};
}

void Player::Pay(ItemType type, std::int64_t amount, int id) {
    Require(type, amount, id);
    const auto take = [&](auto& tickets) { TakeSoonest(tickets, std::size_t(amount)); };
    // Nothing to pay ends here, also for types without a counter. Require has made sure that the
    // amount fits an int and that enough tickets are valid.
    if (amount == 0 || WithTickets(*this, type, take)) return;
    int* const counter = CounterOf(type, id);
    if (!counter) throw StandIn::Refusal{.message = TextOfShortage(type)};  // nobody pays with a building
    *counter -= int(amount);
}

}
