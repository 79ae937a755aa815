/*
 * Covers the player's records: levels, versions, tickets, items, decorations, badges and sharing.
 * Many cases first change state the fixture shares, such as its user, cached data or scene, and
 * then ask a record that looks it up by itself. Later steps often build on earlier ones, so their
 * order matters.
 */
#include "data/DataWorld.h"
#include "data/cache/UserCharaData.h"
#include "engine/device/Device.h"
#include "model/player/Badge.h"
#include "model/player/RewardData.h"
#include "model/player/ShareParam.h"
#include "model/player/User.h"
#include "model/player/UserBuilding.h"
#include "model/player/UserMedal.h"
#include "model/town/DecoLevel.h"
#include "platform/kolo/KoloManager.h"

namespace Orbwell {

using namespace Net;
using PlayerTest = DataWorld;

TEST_F(PlayerTest, ShowsHowFarALevelIs) {
    const struct {
        UserChara chara;
        const char* text;
    } CASES[] = {
        {{.Level = 3, .Exp = 1150, .ExpPrev = 1000, .ExpNext = 1200, .MaxLevel = 50}, "75%"},
        {{.Level = 3, .Exp = 1000, .ExpPrev = 1000, .ExpNext = 1200, .MaxLevel = 50}, "0%"},
        {{.Level = 3, .Exp = 999, .ExpPrev = 0, .ExpNext = 1000, .MaxLevel = 50}, "99%"},
        {{.Level = 3, .Exp = 1000, .ExpPrev = 1000, .ExpNext = 0, .MaxLevel = 50}, "MAX"},
        {{.Level = 50, .Exp = 1000, .ExpPrev = 1000, .ExpNext = 1200, .MaxLevel = 50}, "MAX"},
    };
    // (1150 - 1000) / (1200 - 1000) gives 75%. The fraction is cut, so 999 of 1000 shows 99%, and
    // both the last level and an ExpNext of 0 show MAX.
    for (const auto& c : CASES) EXPECT_EQ(c.chara.ExpProgressRateText(), c.text);
}

TEST_F(PlayerTest, ComparesVersionsByTheirNumbers) {
    const struct {
        const char* version;
        const char* target;
        bool isPlayable;
    } CASES[] = {{"1.2.0", "", true},        {"1.10.0", "1.9.9", true}, {"1.2", "1.2.0", false},
                 {"1.2.0.1", "1.2.0", true}, {"1.2.0", "1.2.0", true},  {"1.2.0", "2.0", false}};
    // Parts compare as numbers, so 10 beats 9. A missing part ranks below a 0, which puts 1.2
    // under 1.2.0, and an empty target demands nothing.
    for (const auto& c : CASES) {
        Device::I().appVersion = c.version;
        EXPECT_EQ(PlayableVersion{.AndroidVersion = c.target}.IsPlayable(), c.isPlayable) << c.version << c.target;
    }
}

TEST_F(PlayerTest, TicketsComeBackUpToALimit) {
    User& user = all.User();
    user.TicketRecoverInterval = 1800;
    const auto countAfter = [&](int remaining, double seconds) {
        user.TicketRemaining = remaining;
        user.TicketRecoveryStartedAt = now.AddSeconds(-seconds);
        return all.TicketCount();
    };
    // 5000 s hold two intervals of 1800 s, so 2 + 2 = 4. The next ticket is 5400 - 5000 = 400 s
    // away, the 6 minutes 40 seconds read below from the state this call sets.
    EXPECT_EQ(countAfter(2, 5000), 4);
    EXPECT_EQ(all.TicketRecoveryMinutesTime(), 6);
    EXPECT_EQ(all.TicketRecoverySecondsTime(), 40);
    EXPECT_EQ(countAfter(2, 20000), 5);
    // Recovery stops at 5 but takes nothing from a count already above it.
    EXPECT_EQ(countAfter(7, 20000), 7);

    user.RecoverableTicket = std::make_shared<UserRecoverableTicket>();
    EXPECT_EQ(countAfter(2, 20000), 5);
    *user.RecoverableTicket = {.EndAt = now.AddSeconds(1), .Amount = 3};
    // Before EndAt the Amount raises the limit to 5 + 3 = 8; the eleven intervals alone would have
    // made 13.
    EXPECT_EQ(countAfter(2, 20000), 8);
    user.TicketRecoveryStartedAt = {};
    EXPECT_EQ(all.TicketCount(), 2);
}

TEST_F(PlayerTest, ItemsSayWhatTheirAttributeHolds) {
    const auto item = [](ItemType type, const char* attribute) {
        Item item;
        item.Type = type;
        item.Attribute = attribute;
        return item;
    };
    // The attribute is an id, then a grade. A lone id means grade 1, and a third part is ignored.
    EXPECT_EQ(item(ItemType::Building, "120").GetBuildingGrade(), 1);
    EXPECT_TRUE(item(ItemType::Building, "120,8").IsBuildingGradeMax());
    EXPECT_EQ(item(ItemType::Building, "120,3,9").GetBuildingGrade(), 3);
    EXPECT_EQ(item(ItemType::Building, "120,3").GetDecoGrade(), 0);
    EXPECT_EQ(item(ItemType::Chara, "abc").CharaId(), 0);

    data.UserChara.Save({UserChara{.CharaId = 1005}});
    EXPECT_TRUE(item(ItemType::Chara, "1005,2").IsPossessionChara());
    // The id is owned, but the item must be a character as well.
    EXPECT_FALSE(item(ItemType::Coin, "1005,2").IsPossessionChara());
}

TEST_F(PlayerTest, DecorationsNameTheirContentAndTheirGame) {
    UserDeco deco{.AssetSuffix = "tree01", .MiniGameId = 5, .MiniGameIntervalAt = now};
    EXPECT_EQ(deco.ModelAssetPath(), "");
    deco.Now = std::make_shared<DecoLevel>(DecoLevel{.EvolveId = 2});
    EXPECT_EQ(deco.ModelAssetPath(), "deco_tree01_2");
    EXPECT_TRUE(deco.IsPlayMiniGame());
    deco.MiniGameIntervalAt = now.AddSeconds(1);
    EXPECT_FALSE(deco.IsPlayMiniGame());
    EXPECT_EQ(UserMedal::GetMediumIconSpriteAssetName(305), "itemiconsprite_19_305_medium");
}

TEST_F(PlayerTest, BadgesTellTheOutGame) {
    std::string told;
    data.onChangeMenuBadge.Add([&] { told += fmt::format("menu {} ", data.Badge->AllCount()); });
    data.onChangeMissionBadge.Add([&](int count) { told += fmt::format("missions {} ", count); });
    data.onChangeTownBadge.Add([&](int count) { told += fmt::format("town {} ", count); });
    Badge& badge = *data.Badge;
    // -3 is kept as 0 but still told, while adding 0 tells nothing. The menu sums presents and
    // messages, so 2 + 3 gives 5, and taking 4 from 3 messages leaves 0 of them and the menu at 2.
    badge.SetUserPresentCount(-3);
    badge.AddUserPresentCount(0);
    badge.AddUserPresentCount(2);
    badge.SetUnreadMessageCount(3);
    badge.SubUnreadMessageCount(4);
    // Listeners get the -1 as passed, while the badge keeps 0.
    badge.SetMissionClearCount(-1);
    badge.AddFriendCharaQuestBadgeCount();
    EXPECT_EQ(told, "menu 0 menu 2 menu 5 menu 2 missions -1 town 1 ");
    EXPECT_EQ(badge.MissionClearCount, 0);
}

TEST_F(PlayerTest, TimelinesWantALinkedAccount) {
    RewardDataItem reward;
    EXPECT_FALSE(reward.CanShare());
    reward.ShareParam = std::make_shared<ShareParam>();
    EXPECT_TRUE(reward.CanShare());
    reward.ShareParam->KoloTimeLine = std::make_shared<KoloTimeLine>();
    EXPECT_FALSE(reward.CanShare());
    // A timeline needs the manager in the scene and a linked account; a new manager counts as
    // linked.
    KoloManager& kolo = scene.AddComponent<KoloManager>();
    EXPECT_TRUE(reward.CanShare());
    kolo.IsAssociate = false;
    EXPECT_FALSE(reward.CanShare());
}

}
