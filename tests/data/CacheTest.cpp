/*
 * Checks the client's caches of server data: tickets, treasures, buildings, support items, quests
 * and teams. Each test saves records as the server would send them and then asks the cache for
 * counts, sums or choices. What has expired depends on now, the clock of the fixture, so a test
 * moves time by assigning to it, and several checks sit exactly on the second when something ends.
 */
#include "data/DataWorld.h"
#include "data/cache/BuildingCorrectionData.h"
#include "data/cache/FriendData.h"
#include "data/cache/RequestCharaQuestData.h"
#include "data/cache/TicketData.h"
#include "data/cache/UserBuildingData.h"
#include "data/cache/UserSupportItemData.h"
#include "data/cache/UserTreasureData.h"
#include "model/event/team/UserEventTeam.h"
#include "model/player/UserGachaTicket.h"
#include "model/social/Friend.h"
#include "model/town/BuildingLevel.h"
#include "model/town/DecoLevel.h"

namespace Orbwell {

using namespace Net;
using CacheTest = DataWorld;

TEST_F(CacheTest, TicketsRunOutWithTheServersClock) {
    const auto add = [&](std::uint64_t id, double seconds) {
        const auto ticket = std::make_shared<UserGachaTicket>();
        ticket->Id = id;
        ticket->ExpireAt = now.AddSeconds(seconds);
        data.UserGachaTicket.Save(ticket);
    };
    EXPECT_FALSE(data.UserGachaTicket.GetItemNearExpire());
    add(1, 30);
    // This id does not fit a signed 64-bit number; compared as one it would be negative and could
    // not be the highest.
    add((1ull << 63) + 1, 10);
    add(3, 10);
    // A ticket that ends now is already over, so three of the four count.
    add(4, 0);
    EXPECT_EQ(data.UserGachaTicket.GetEnableCount(), 3);
    EXPECT_EQ(data.UserGachaTicket.GetItemNearExpire()->Id, 3u);  // the last of those that run out together
    EXPECT_EQ(data.UserGachaTicket.GetMaxId(), (1ull << 63) + 1);
    // Both tickets of 10 seconds end at this moment, which leaves the one of 30.
    now = now.AddSeconds(10);
    EXPECT_EQ(data.UserGachaTicket.GetUseTicket()->Id, 1u);
}

TEST_F(CacheTest, TreasuresAreCountedByWhatIsInside) {
    UserTreasureData& shelf = data.UserTreasure;
    const auto add = [&](std::uint64_t id, TreasureType type, int rarity, UserTreasureStatus status = {}) {
        shelf.Save({UserTreasure{.Id = id,
                                 .Type = type,
                                 .Rarity = TreasureRarity(rarity),
                                 .Status = status,
                                 .ExpireDate = now.AddHours(1)}});
    };
    add(1, TreasureType::Chara, 1);
    add(2, TreasureType::Chara, 2);
    add(3, TreasureType::Chara, 3);
    EXPECT_EQ(shelf.NormalCount(), 1);
    EXPECT_EQ(shelf.RainbowCount(), 1);
    // Saving under a known id replaces the record: the normal Chara treasure turns into a coin
    // one.
    add(1, TreasureType::Coin, 1);
    EXPECT_EQ(shelf.NormalCount(), 0);
    EXPECT_EQ(shelf.CoinCount(), 1);

    // Together with 1, 2 and 3 these 48 make 51, above the limit of 50. The accepted one below
    // takes no place. Removing two leaves 49, hence one empty place.
    for (int id = 4; id < 52; ++id) add(std::uint64_t(id), TreasureType::Coin, 1);
    add(52, TreasureType::Coin, 1, UserTreasureStatus::Accepted);
    EXPECT_TRUE(shelf.HasMaxTreasure());
    shelf.Removes({1, 2});
    EXPECT_EQ(shelf.TreasureEmptyCount(), 1);
    // Every treasure ends one hour after it was saved, and at that very moment no longer takes a
    // place.
    now = now.AddHours(1);
    EXPECT_EQ(shelf.TreasureEmptyCount(), 50);
}

TEST_F(CacheTest, SumsWhatIsPlacedByKind) {
    const auto building = [](int id, int location, BuildingCorrectionInfo correction) {
        const auto level = std::make_shared<BuildingLevel>();
        level->Corrections = {correction};
        return UserBuilding{.BuildingId = std::int16_t(id), .Location = std::int16_t(location), .Now = level};
    };
    // The first two share a type and add up to 12. The third has a prefix of its own and gets a
    // separate sum. The fourth is at -1, not placed, so its 100 must not appear.
    data.UserBuilding.Save({building(1, 0, {.Type = 3, .Params = {5}}), building(2, 1, {.Type = 3, .Params = {7}}),
                            building(3, 2, {.Type = 3, .PrefixDescription = "Friends: ", .Params = {1}}),
                            building(4, -1, {.Type = 3, .Params = {100}})});
    const auto level = std::make_shared<DecoLevel>();
    level->Corrections = {{.Type = 4, .Params = {2}}};
    level->StartAt = now.AddHours(-2);
    // Unlike a ticket, a decoration still counts in the second in which it ends; one second later
    // its sum is gone.
    level->EndAt = now;
    data.UserDeco.Save({UserDeco{.DecoId = 1, .Location = 0, .Now = level}});

    const auto sums = data.BuildingCorrection.GetCorrections();
    ASSERT_EQ(sums.size(), 3u);
    EXPECT_EQ(sums[0].Params[0], 12);
    EXPECT_EQ(sums[1].Params[0], 1);
    EXPECT_EQ(sums[2].Type, 4);
    // Levels are held by shared pointers, so the sum has to be built on a copy. Added in place,
    // the 7 would turn this 5 into 12.
    EXPECT_EQ(data.UserBuilding.Get(1)->Now->Corrections[0].Params[0], 5);  // stays as it was
    now = now.AddSeconds(1);
    EXPECT_EQ(data.BuildingCorrection.GetCorrections().size(), 2u);
}

TEST_F(CacheTest, WritesTheValueOfACorrection) {
    // The value is roundValue times param: 0.5 * 3 gives 1.5, and 1 * 40 is written without
    // decimals. At most two decimals are kept, and 0.125, exactly between two values, becomes
    // 0.12.
    const struct {
        float roundValue;
        int param;
        const char* text;
    } CASES[] = {{0.5f, 3, "1.5%"}, {1, 40, "40%"}, {0.125f, 1, "0.12%"}};
    for (const auto& c : CASES) {
        const BuildingCorrection kind{.Description = "+{0}", .RoundValue = c.roundValue, .Unit = "%"};
        const BuildingCorrectionInfo info{.Params = {c.param}};
        EXPECT_EQ(BuildingCorrectionData::GetCorrectionText(kind, info, false), std::string("+") + c.text);
        EXPECT_EQ(BuildingCorrectionData::GetCorrectionText(kind, info, true),
                  fmt::format("+ <color=#00b84c>{}</color> ", c.text));
    }
}

TEST_F(CacheTest, OneSupportItemOfEachCategoryComesAlong) {
    Orbwell::UserSupportItemData& items = data.UserSupportItemData;
    // Item 11 ends now, while 12 and 21 have no end. This decides the checks on expiry below.
    items.SetCategoryData(
        {{.Id = 1, .SupportItems = {{.Id = 11, .CategoryId = 1, .EndAt = now}, {.Id = 12, .CategoryId = 1}}},
         {.Id = 2, .SupportItems = {{.Id = 21, .CategoryId = 2}}}});
    items.Save({UserSupportItem{.Id = 1, .ItemId = 11, .Amount = 1}, UserSupportItem{.Id = 2, .ItemId = 12},
                UserSupportItem{.Id = 3, .ItemId = 21}});
    // Items 1 and 2 belong to category 1, so choosing 2 last drops 1, while 3 in category 2 stays.
    // The result is not in the order of choosing.
    for (const std::uint64_t id : {1, 3, 2}) items.SetSelectIdAndRemoveSameCategry(id);
    EXPECT_EQ(items.GetSelectUserItemIds(), (std::vector<std::uint64_t>{2, 3}));
    EXPECT_EQ(items.GetSelectItemIdes(), (std::vector{12, 21}));
    EXPECT_EQ(items.GetSelectCategoryItem(1)->Id, 2u);
    EXPECT_TRUE(items.HasEnabledCategoryItem(1));
    // The player's only item of category 2 was saved without an amount, so there is none to use.
    EXPECT_FALSE(items.HasEnabledCategoryItem(2));

    // Item 11 is over now, but the chosen one is 12, and it also keeps category 1 from counting as
    // expired.
    now = now.AddSeconds(1);
    EXPECT_FALSE(items.IsExpiredSelectedItem());
    EXPECT_FALSE(items.IsExpiredCategory(1));
    items.SetSelectIdAndRemoveSameCategry(1);
    EXPECT_TRUE(items.IsExpiredSelectedItem());

    // The new list replaces the categories, so nothing is found under 1 any more, yet the player's
    // three items remain.
    items.InitCategoryData({{.Id = 2}});
    EXPECT_TRUE(items.GetUserItemsByCategoryId(1).empty());
    EXPECT_EQ(items.Count(), 3);
}

TEST_F(CacheTest, QuestsKnowTheirFriendAndWhenTheyCame) {
    // The friend is stored before the quests, which refer to him by FriendUserId.
    data.Friend.Save({Friend{.UserId = 7, .Name = "Lin"}});
    RequestCharaQuestData quests;
    quests.Save({{.CharaId = 1, .Status = UserRequestCharaQuestStatus::Complete, .FriendUserId = 7},
                 {.CharaId = 2, .FriendUserId = 8}});
    EXPECT_EQ(quests.GetQuestByFriend(7)->Friend->Name, "Lin");
    // This quest came without a start time and gets the moment at which it was saved.
    EXPECT_EQ(quests.GetQuestByFriend(8)->ExpireStartTime, now.UnixSeconds());
    EXPECT_EQ(quests.GetCameBackPomms().size(), 1u);
}

TEST_F(CacheTest, ATeamKeepsWhatOnlyTheGameKnows) {
    const auto team = [] {
        const auto team = std::make_shared<UserEventTeam>();
        team->EventTeam = std::make_shared<EventTeam>(EventTeam{.EventId = 5});
        return team;
    };
    data.UpdateTeam(team());
    data.GetTeam(5)->own.ResetIntervalPrice = 30;
    // The new object arrives with a fresh own part. UpdateTeam finds the earlier team of event 5
    // and carries its 30 over, which would otherwise be lost with each answer of the server.
    data.UpdateTeam(team());
    EXPECT_EQ(data.GetLastUpdateTeam()->own.ResetIntervalPrice, 30);
}

}
