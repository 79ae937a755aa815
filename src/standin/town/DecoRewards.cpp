/*
 * Keeps wishes in a queue and grants the first one that is due, in the order of the queue. The
 * granted wish goes to the end with a new time eight hours away, and its gift goes to the present
 * box. The collection room is shown just the due ones.
 */
#include "model/player/Item.h"
#include "model/town/CollectionRoom.h"
#include "standin/StandIn.h"
#include "standin/inbox/Presents.h"

// Pomms who wish to be in a decoration, one after the other.
namespace Orbwell {

constexpr double HOURS_TO_NEXT_WISH = 8;

struct DecoRewards : Net::Model<DecoRewards> {
    static DecoRewards& I() { return StandIn::I().Kept<DecoRewards>("decorewards"); }

    Net::List<Net::DecoReward> Waiting;
    Net::List<Net::Item> Gifts;
    int Received = 0;
};
SERIALIZER(DecoRewards, Waiting, Gifts, Received)

static Net::List<Net::DecoReward> DueWishes() {
    const auto& all = DecoRewards::I().Waiting;
    Net::List<Net::DecoReward> due;
    // Shares the entries instead of copying them, since GrantWish finds the granted one again by
    // its address.
    for (std::size_t i = 0; i < all.size(); ++i)
        if (all[i].RecoverAt <= DateTime::UtcNow()) due.Add(all.Share(i));
    return due;
}

// Whoever has had his wish comes last again, and not before some hours.
static void GrantWish(const Net::CollectionRoomReceiveDecoRewardRequest&,
                      Net::CollectionRoomReceiveDecoRewardResponse& response) {
    if (DueWishes().empty()) throw StandIn::Refusal{.message = "现在没有噗噗许愿"};
    DecoRewards& all = DecoRewards::I();
    // Holding it here keeps the wish alive between its removal and its return to the end.
    const auto granted = DueWishes().Share(0);
    all.Waiting.RemoveIf([&](const Net::DecoReward& reward) { return &reward == granted.get(); });
    granted->RecoverAt = DateTime::UtcNow() + TimeSpan::FromSeconds(HOURS_TO_NEXT_WISH * 3600);
    all.Waiting.Add(granted);
    // The gifts go round in order: with 5 of them, the seventh wish has Received at 6 and gets
    // index 1. Gifts must not be empty, as its size is the divisor.
    response.Reward = all.Gifts.Share(std::size_t(all.Received++) % all.Gifts.size());
    Presents::I().Send(*response.Reward, "噗噗的谢礼");
    // Read after sending, so that the new present is counted.
    response.UserPresentCount = int(Presents::I().Waiting.size());
}

static const StandIn::Scripts DECO_REWARDS_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::CollectionRoomReceiveDecoRewardApi>(&GrantWish);
    standIn.Also<Net::CollectionRoomTopApi>([](const auto&, auto& response) { response.DecoRewards = DueWishes(); });
});

}
