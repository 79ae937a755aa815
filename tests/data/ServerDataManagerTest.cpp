/*
 * Checks what the data manager does beyond storing records: it keeps one object for each type,
 * writes gold to its labels, fills support slots, gathers event flags and finds offers that are
 * new to the player. The tests work on the fixture's `data` and `all` without a login and put in
 * the values they need. Offers, night and login bonus depend on the time, which is taken from
 * `now`.
 */
#include "data/DataWorld.h"
#include "data/cache/UserTreasureData.h"
#include "data/save/SaveData.h"
#include "engine/device/Preferences.h"
#include "engine/ui/Label.h"
#include "model/edition/YbUserInstructionItem.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/event/totalpoint/TotalPointEventResult.h"
#include "model/shop/BillingPack.h"

namespace Orbwell {

using namespace Net;
using ServerDataManagerTest = DataWorld;

TEST_F(ServerDataManagerTest, EachFeatureKeepsItsOwn) {
    // A type that only this test knows, so Data<T>() has to make the object on first use and
    // return the same one later: 3 becomes 2 and stays 2.
    struct Garden {
        int waterLeft = 3;
    };
    --Data<Garden>().waterLeft;
    EXPECT_EQ(Data<Garden>().waterLeft, 2);
    // The access by type and the named member lead to the same object.
    EXPECT_EQ(&Data<UserTreasureData>(), &data.UserTreasure);
}

TEST_F(ServerDataManagerTest, GoldStandsOnAllItsLabels) {
    Label& first = scene.AddChild("First").AddComponent<Label>();
    Label& second = scene.AddChild("Second").AddComponent<Label>();
    // The first label is handed over twice. Once its object is destroyed, neither entry may be
    // written to when the gold changes again.
    for (Label* label : {&first, &second, &first}) data.SetGoldText(*label);
    data.AddUserGold(1234567);
    EXPECT_EQ(first.text, "1,234,567");
    first.Object().DestroyNow();
    data.AddUserGold(-1234000);
    EXPECT_EQ(second.text, "567");
}

TEST_F(ServerDataManagerTest, SupportingPommsTakeFreeSlots) {
    // 0 and -1 both mark a free slot: 7 takes the first and 8 the second.
    data.SupportList = {5, 0, -1};
    data.SupportAddID(7);
    EXPECT_TRUE(data.SupportHasSpace());
    data.SupportAddID(8);
    EXPECT_FALSE(data.SupportHasSpace());
    // No slot is free, so 9 isn't taken in and removing it changes nothing. Removing 5 leaves -1
    // in its place and the others where they are.
    data.SupportAddID(9);
    data.SupportRemoveID(9);
    data.SupportRemoveID(5);
    EXPECT_EQ(data.SupportList, (std::vector{-1, 7, 8}));
}

TEST_F(ServerDataManagerTest, GathersWhatAnEventHasChanged) {
    TotalPointEventResult none, reward, background;
    reward.ResultRewards = {{.Reward = std::make_shared<TotalPointEventReward>(TotalPointEventReward{.Id = 4})}};
    background.BackgroundAssetChanged = true;
    // A result without any change leaves no flags at all.
    data.SetEventResultResponseFlag(1, none);
    EXPECT_FALSE(data.GetEventResultResponseFlag(1));
    data.SetEventResultResponseFlag(1, reward);
    // Results for the same event add up: this one has no reward but must not wipe out the one
    // noted before.
    data.SetEventResultResponseFlag(1, background);
    reward.ResultRewards[0].Reward = std::make_shared<TotalPointEventReward>(TotalPointEventReward{.Id = 5});
    data.SetEventResultResponseFlag(1, reward);  // of a retry
    const auto flags = data.GetEventResultResponseFlag(1);
    ASSERT_TRUE(flags);
    EXPECT_TRUE(flags->IsRewardChanged && flags->IsEventChangedState);
    EXPECT_EQ(flags->LastAcceptedRewardId, 5);
    // Once event 2 has flags, event 1 has none left, and its reward isn't carried over.
    data.SetEventResultResponseFlag(2, background);
    EXPECT_FALSE(data.GetEventResultResponseFlag(1));
    EXPECT_FALSE(data.GetEventResultResponseFlag(2)->IsRewardChanged);
}

TEST_F(ServerDataManagerTest, OffersThatThePlayerHasNotSeen) {
    const auto pack = [&](const char* id, double hours, bool isEnabled = true) {
        return BillingPack{.YbBillingMenu = std::make_shared<YbBillingMenu>(YbBillingMenu{.ProductId = id}),
                           .EndAt = now.AddHours(hours),
                           .Enabled = isEnabled};
    };
    // A value stored under the product's id marks the pack as seen.
    SaveData::SetInt(SaveData::Key::BillingPack, "seen", 1);
    data.UpdateNewBillingPackLimitDateTime({pack("seen", 9), pack("off", 8, false)});
    EXPECT_FALSE(all.IsNewBillingPackAvailable());
    // Of two unseen packs the later end counts: two hours, not one.
    data.UpdateNewBillingPackLimitDateTime({pack("a", 2), pack("b", 1)});
    EXPECT_EQ(data.NewBillingPackLimitDateTime(), now.AddHours(2));
    EXPECT_TRUE(all.IsNewBillingPackAvailable());

    EXPECT_FALSE(all.ShowYbTimePickDialog());
    // One id is the beginning of the other. Each has to be noted for itself, behind its own
    // semicolon.
    all.YbTimePicks = {YbTimePack{.ProductId = "a"}, YbTimePack{.ProductId = "aa"}};
    EXPECT_TRUE(all.ShowYbTimePickDialog());
    all.SetYbTimePickLoaded();
    EXPECT_FALSE(all.ShowYbTimePickDialog());
    // A new Preferences object shows what has been stored, not what is in memory.
    EXPECT_EQ(Preferences().GetString("timePickKey"), ";a;aa");  // also when the program ends now
    // One unseen id among seen ones is enough to show the dialog again.
    all.YbTimePicks.Add(YbTimePack{.ProductId = "b"});
    EXPECT_TRUE(all.ShowYbTimePickDialog());
}

TEST_F(ServerDataManagerTest, NightIsByThePlayersClock) {
    SetTimeZone([](DateTime) { return TimeSpan(); });
    // The hours lie on both sides of each border: 5:59 is night and 6:59 day, 17:59 is day and
    // 18:59 night.
    for (const auto& [hour, isNight] : {std::pair(5, true), {6, false}, {17, false}, {18, true}}) {
        now = DateTime(2024, 3, 5, hour, 59, 0, DateTime::Kind::Utc);
        EXPECT_EQ(ServerDataManager::IsNight(), isNight) << hour;
    }
    // The zone would outlast this test, so the usual one is put back.
    SetTimeZone({});

    EXPECT_FALSE(all.ExsitLoginBonus());
    // An empty date is the same as none; one that has passed, if only by a second, means that
    // there is a bonus.
    data.SetLoginBonusDate({});
    EXPECT_FALSE(all.ExsitLoginBonus());
    data.SetLoginBonusDate(now.AddSeconds(-1));
    EXPECT_TRUE(all.ExsitLoginBonus());
}

}
