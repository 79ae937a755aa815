/*
 * Counts the shares of a day and thanks for the first three with a ticket each. Both the question
 * how many are left and the share itself go through Shares::I().
 */
#include "model/edition/YbShareUp.h"
#include "model/edition/YbUserShare.h"
#include "model/player/Item.h"
#include "standin/StandIn.h"
#include "standin/inbox/Presents.h"
#include "standin/phone/Pushes.h"
#include "standin/world/Kept.h"

// The first shares of each day bring a ticket, which waits in the present box.
namespace Orbwell {

constexpr int SHARES_A_DAY = 3;

struct Shares : Net::Model<Shares> {
    static Shares& I();
    int Left = 0;
    DateTime NextDay = DateTime::UNIX_EPOCH;
};
SERIALIZER(Shares, Left, NextDay)

Shares& Shares::I() {
    Shares& now = StandIn::I().Kept<Shares>("shares");
    // Sets the number instead of adding to it, so shares not used are lost with the day. As every
    // access comes through here, no timer is needed.
    if (BeginsDay(now.NextDay)) now.Left = SHARES_A_DAY;
    return now;
}

static void CountShare(const Net::YbShareUpRequest&, Net::YbShareUpResponse&) {
    // A fourth share on the same day is no error: it is answered as usual, but brings nothing.
    if (Shares::I().Left < 1) return;
    --Shares::I().Left;
    Presents::I().Send({.Type = Net::ItemType::Ticket, .Amount = 1, .Name = "门票"}, "分享的谢礼");
    SendPush(PushTopic::OwnText, "分享的谢礼送到礼物箱啦！");
}

static const StandIn::Scripts SHARES_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::YbShareInitApi>([](const auto&, Net::YbShareInitResponse& response) {
        response.YbUserShare = std::make_shared<Net::YbUserShare>();
        response.YbUserShare->Left = std::int16_t(Shares::I().Left);
    });
    standIn.On<Net::YbShareUpApi>(&CountShare);
});

}
