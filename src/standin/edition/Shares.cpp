/*
 * Keeps a count of the shares that still earn a ticket today and answers the two share calls from
 * it. Both calls reach the count through one helper, which fills it up again when a new day has
 * begun, so no caller sees yesterday's rest.
 */
#include "model/edition/YbShareUp.h"
#include "model/edition/YbUserShare.h"
#include "standin/StandIn.h"
#include "standin/inbox/Presents.h"
#include "standin/world/Kept.h"

// Whoever shows others how he plays finds a ticket in his present box, some times a day.
namespace Orbwell {

constexpr std::int16_t SHARES_A_DAY = 3;

struct Shares : Net::Model<Shares> {
    std::int16_t Left = 0;
    DateTime NextDay = DateTime::UNIX_EPOCH;
};
SERIALIZER(Shares, Left, NextDay)

static std::int16_t& SharesLeft() {
    Shares& shares = StandIn::I().Kept<Shares>("shares");
    if (BeginsDay(shares.NextDay)) shares.Left = SHARES_A_DAY;
    return shares.Left;
}

static const StandIn::Scripts SHARES_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::YbShareInitApi>([](const auto&, auto& response) { response.YbUserShare->Left = SharesLeft(); });
    standIn.On<Net::YbShareUpApi>([](const auto&, const auto&) {
        // A fourth share of the day is no error; it just brings no ticket.
        if (SharesLeft() < 1) return;
        --SharesLeft();
        Presents::I().Send({.Type = Net::ItemType::Ticket, .Amount = 1}, "分享的谢礼");
    });
});

}
