/*
 * Serves the collection room. Wishes are kept in one list, each with the time from which it can
 * come true; Due picks those whose time has come, for the room as well as for the street. Granting
 * the first of them moves it to the end with a later time and sends coins as a present.
 */
#include "model/player/Badge.h"
#include "model/player/UserMedal.h"
#include "model/town/CollectionRoom.h"
#include "model/town/StreetTop.h"
#include "standin/StandIn.h"
#include "standin/inbox/Presents.h"
#include "standin/world/Player.h"

// The collection room, who wishes for which decoration there, and the medals behind it.
namespace Orbwell {

constexpr int ROOM_BGM = 1110, MEDAL_ROOM_BGM = 1111;
constexpr int COINS_FOR_A_WISH = 300;
constexpr int HOURS_OF_CONTENT = 8;

struct Rooms : Net::Model<Rooms> {
    static Rooms& I() { return StandIn::I().Kept<Rooms>("rooms"); }

    Net::List<Net::DecoReward> Wishes;

    // The first one can come true now.
    Net::List<Net::DecoReward> Due() {
        Net::List<Net::DecoReward> due;
        // Shares are passed on, not copies, because GrantWish finds the wish in the kept list by
        // its address.
        for (const auto& wish : SharesOf(Wishes))
            if (wish->RecoverAt.ToUtc() <= DateTime::UtcNow()) due.Add(wish);
        return due;
    }
};
SERIALIZER(Rooms, Wishes)

static void Enter(const Net::CollectionRoomTopRequest&, Net::CollectionRoomTopResponse& response) {
    response.DecoRewards = Rooms::I().Due();
    response.RoomBgmId = response.DecoBgmId = ROOM_BGM;
    response.MedalRoomBgmId = MEDAL_ROOM_BGM;
    response.IsMedalRoomReleased = true;
    response.UserMedals = ThePlayer().UserMedals;
}

static void ShowMedals(const Net::CollectionRoomShowMedalRequest& request,
                       Net::CollectionRoomShowMedalResponse& response) {
    // Medals the request doesn't name keep their mark as new.
    for (Net::UserMedal& medal : ThePlayer().UserMedals)
        if (std::ranges::count(request.UserMedalIds, medal.Id)) medal.IsNew = false;
    response.UserMedalIds = request.UserMedalIds;
}

// Whoever got his wish will have it again.
static void GrantWish(const Net::CollectionRoomReceiveDecoRewardRequest&,
                      Net::CollectionRoomReceiveDecoRewardResponse& response) {
    const auto due = Rooms::I().Due();
    if (due.empty()) throw StandIn::Refusal{.message = "现在没有谁在许愿"};
    const auto granted = due.Share(0);
    Net::List<Net::DecoReward>& wishes = Rooms::I().Wishes;
    // Compared by address, so that another wish with the same contents stays. The share in granted
    // keeps this one alive after it is removed.
    wishes.RemoveIf([&](const Net::DecoReward& wish) { return &wish == granted.get(); });
    wishes.Add(granted);
    // Set on the shared object, so it counts for the entry just added: the wish is due again after
    // eight hours.
    granted->RecoverAt = DateTime::UtcNow() + TimeSpan::FromHours(HOURS_OF_CONTENT);

    response.Reward = std::make_shared<Net::Item>();
    response.Reward->Type = Net::ItemType::Coin;
    response.Reward->Amount = COINS_FOR_A_WISH;
    response.Reward->Name = "金币";
    Presents::I().Send(*response.Reward, "收藏室的谢礼");
    // Counted after sending, so that the new present is included.
    response.UserPresentCount = Presents::I().Count();
}

static const StandIn::Scripts ROOMS_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::CollectionRoomTopApi>(&Enter);
    standIn.On<Net::CollectionRoomShowMedalApi>(&ShowMedals);
    standIn.On<Net::CollectionRoomReceiveDecoRewardApi>(&GrantWish);
    standIn.Also<Net::StreetTopApi>([](const auto&, Net::StreetTopResponse& response) {
        response.IsCollectionRoomReleased = true;
        response.DecoRewards = Rooms::I().Due();
    });
});

}
