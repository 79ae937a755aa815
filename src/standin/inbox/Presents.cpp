#include "standin/inbox/Presents.h"
#include "core/Constant.h"
#include "model/player/Badge.h"
#include "model/player/TicketRecovery.h"
#include "model/treasure/UserTreasure.h"
#include "standin/StandIn.h"
#include "standin/treasure/Shelf.h"
#include "standin/world/Kept.h"
#include "standin/world/Player.h"

namespace Orbwell {

constexpr std::uint64_t LAST_OF_FILE = 100000;  // ids of what is sent later are beyond
constexpr int TICKETS_IN_A_PRESENT = Constant::MAX_TICKET_COUNT;

SERIALIZER(Presents, Waiting)

Presents& Presents::I() { return StandIn::I().Kept<Presents>("presents"); }

// Nobody can take more play tickets at a time than he has room for, so many of them are several presents.
static void AddInParts(Net::UserPresent present) {
    const int most = present.Type == Net::ItemType::Ticket ? TICKETS_IN_A_PRESENT : present.Amount;
    int left = present.Amount;
    do {
        present.Id = ThePlayer().NewId() + LAST_OF_FILE;
        present.Amount = std::min(left, most);
        Presents::I().Waiting.Add(present);
        left -= present.Amount;
    } while (left > 0);
}

void Presents::Send(const Net::IItemIconData& item, std::string comment, std::optional<DateTime> expireAt) {
    Net::UserPresent present;
    static_cast<Net::IItemIconData&>(present) = item;
    present.Comment = std::move(comment);
    present.ExpireAt = expireAt;
    AddInParts(std::move(present));
}

static bool IsExpired(const Net::UserPresent& present) {
    return present.ExpireAt && present.ExpireAt->ToUtc() < DateTime::UtcNow();
}

int Presents::Count() const { return int(Waiting.size()) - int(std::ranges::count_if(Waiting, &IsExpired)); }

static void ThrowOldOnesAway() {
    Presents::I().Waiting.RemoveIf([](const Net::UserPresent& present) {
        return present.ExpireAt && present.ExpireAt->ToUtc().AddDays(1) < DateTime::UtcNow();
    });
}

// There may be some from before they came in parts.
static void DivideGreatOnes() {
    auto& waiting = Presents::I().Waiting;
    const auto isGreat = [](const Net::UserPresent& present) {
        return present.Type == Net::ItemType::Ticket && present.Amount > TICKETS_IN_A_PRESENT;
    };
    for (const auto& present : SharesOf(waiting))
        if (isGreat(*present)) AddInParts(*present);
    waiting.RemoveIf(isGreat);
}

// The latest first, before those of the first day. All of them: tickets that can't be taken yet would fill a page.
static void ListPresents(const Net::PresentListRequest&, Net::PresentListResponse& response) {
    std::vector<Shared<Net::UserPresent>> waiting = SharesOf(Presents::I().Waiting);
    const auto sent = std::ranges::find_if(waiting, [](const auto& present) { return present->Id > LAST_OF_FILE; });
    std::reverse(sent, waiting.end());
    std::rotate(waiting.begin(), sent, waiting.end());
    response.PresentCount = Presents::I().Count();
    for (const auto& present : waiting) response.Presents.Add(present);
}

// What has expired is still to be seen for a day, and a treasure until there is room for it.
static void ReceivePresents(const Net::PresentReceiveRequest& request, Net::PresentReceiveResponse& response) {
    auto& waiting = Presents::I().Waiting;
    for (const std::uint64_t id : request.Ids) {
        if (!std::ranges::count(waiting, id, &Net::UserPresent::Id)) continue;  // thrown away since he has seen it
        const auto present = FindKept(waiting, id);
        const bool isTreasure = present->Type == Net::ItemType::Treasure;
        if (IsExpired(*present) || (isTreasure && !StandInShelf::HasRoom())) continue;
        ThePlayer().Give(*TakeKept(waiting, id));
        response.ReceivedIds.Add(id);
        if (request.Ids.size() == 1) response.ReceivedMessage = present->ConfirmMessage;
    }
}

static void NameTickets(const Net::TicketAvailableAmountsRequest&, Net::TicketAvailableAmountsResponse& response) {
    for (const Net::UserPresent& present : Presents::I().Waiting)
        if (present.Type == Net::ItemType::Ticket && !IsExpired(present)) {
            response.RewardsTicketPresent += present.Amount;
            response.AvailableTicketType = Net::ReceivableTicketType::Present;
        }
}

static const StandIn::Scripts PRESENTS_SCRIPTS([](StandIn& standIn) {
    standIn.OnTime(&ThrowOldOnesAway);
    standIn.OnTime(&DivideGreatOnes);
    standIn.On<Net::PresentListApi>(&ListPresents);
    standIn.On<Net::PresentReceiveApi>(&ReceivePresents);
    standIn.Also<Net::TicketAvailableAmountsApi>(&NameTickets);
    standIn.OnCount([](Net::Badge& badge) { badge.PresentCount = Presents::I().Count(); });
});

}
