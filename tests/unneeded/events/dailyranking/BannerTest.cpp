/*
 * Checks two widgets of ranking events by filling them with server data and reading the texts and
 * the visibility of their named parts. The banner is set again and again for different kinds of
 * event, so what an earlier call left behind must be cleared. The mission row is set with two
 * states and pictures, one of which can't be loaded.
 */
#include "engine/ui/Graphic.h"
#include "engine/ui/Label.h"
#include "model/event/GameEvent.h"
#include "model/event/ranking/DailyRankingEntryInfo.h"
#include "model/event/ranking/FixedTermRankingEntryInfo.h"
#include "model/map/AttractionTop.h"
#include "model/mission/Mission.h"
#include "model/player/Item.h"
#include "ui/widget/WidgetWorld.h"
#include "unneeded/events/dailyranking/banner/UIEventRankingBanner.h"
#include "unneeded/events/dailyranking/banner/UIEventRankingMissionListItem.h"

using namespace Orbwell;

namespace {

class RankingWidgetTest : public WidgetWorld {
protected:
    static std::string TextAt(const Component& widget, std::string_view part) {
        return widget.Object().Find(part)->GetComponent<Label>()->text;
    }
    static bool IsShown(const Component& widget, std::string_view part) {
        // Looks at the whole chain of parents, so a part under a hidden parent counts as hidden
        // too.
        return widget.Object().Find(part)->IsActiveInHierarchy();
    }
};

TEST_F(RankingWidgetTest, TheBannerTellsHowThePlayerStandsUntilThatRunsOut) {
    auto& banner = Instantiate<UIEventRankingBanner>(commonUI.Object());
    const DateTime soon = DateTime::UtcNow().AddHours(3), past = DateTime::UtcNow().AddHours(-3);
    Net::AttractionTopResponse map;
    // EndAt has passed while AccessEndAt is still ahead: the ranking has ended but can still be
    // visited, which is when its message is shown.
    map.FixedTermRankingEntryInfo = std::make_shared<Net::FixedTermRankingEntryInfo>(
        Net::FixedTermRankingEntryInfo{.Message = "counted", .EndAt = past, .AccessEndAt = soon});
    // Replaces only the daily info and reuses the same map, so the info of the fixed term is there
    // in each call. The event itself ends in three hours whatever its kind.
    const auto open = [&](Net::GameEventType kind, Net::DailyRankingEntryInfo info) {
        map.DailyRankingEntryInfo = std::make_shared<Net::DailyRankingEntryInfo>(info);
        banner.SetAndOpen(Net::GameEvent{.EventType = kind, .EndAt = soon}, map);
        Frames(30);
    };
    using enum Net::GameEventType;
    open(DailyRanking, {.IsEntry = true, .ExpireAt = soon});
    // Has entered but has no rank yet, so a call to take part stands in place of the icon.
    EXPECT_EQ(TextAt(banner, "noRankText"), "挑戦しよう");
    EXPECT_FALSE(IsShown(banner, "rankIcon"));
    open(DailyRanking, {.IsEntry = true, .Rank = 4, .ExpireAt = soon});
    EXPECT_TRUE(IsShown(banner, "rankIcon"));
    // The text of the call before must not stay beside the rank.
    EXPECT_EQ(TextAt(banner, "noRankText"), "");
    open(DailyRanking, {.ExpireAt = soon});
    EXPECT_TRUE(IsShown(banner, "notEntry"));
    open(FixedTermRanking, {});
    EXPECT_EQ(TextAt(banner, "noRankText"), "counted");
    open(Bingo, {});
    // An event of this kind shows the time that is left, not a standing.
    EXPECT_TRUE(TextAt(banner, "noRankText").starts_with("あと"));
    open(Party, {});
    // The banner was open for the kinds before, so it has to close itself for one that it doesn't
    // present.
    EXPECT_FALSE(banner.Object().IsActive());
    // The event still runs for three hours, but the player's entry info ran out three hours ago,
    // and that alone closes the banner.
    open(DailyRanking, {.IsEntry = true, .ExpireAt = past});
    EXPECT_FALSE(banner.Object().IsActive());
}

TEST_F(RankingWidgetTest, AMissionShowsHowFarItIsAndWhatItBrings) {
    auto& row = Instantiate<UIEventRankingMissionListItem>(commonUI.Object());
    // Gives the row a known height, which the expected size of the background is reckoned from
    // further down.
    row.Rectangle().sizeDelta.y = 100;
    const auto reward = std::make_shared<Net::Item>();
    reward->Amount = 15;
    const auto show = [&](Net::MissionState state, const std::string& picture) {
        const auto mission = std::make_shared<Net::Mission>(Net::Mission{.Name = "play {0} times",
                                                                         .CurrentCount = 12345,
                                                                         .RequiredCount = 10000,
                                                                         .State = state,
                                                                         .RewardItem = reward,
                                                                         .BackgroundAssetName = picture});
        EXPECT_TRUE(row.Set(mission));
        // Setting the same mission again changes nothing, and Set tells so with false.
        EXPECT_FALSE(row.Set(mission));
        Frames(10);
    };
    const auto background = row.Object().Find("backgroundImage")->GetComponent<Image>();

    show(Net::MissionState::NotAchieved, "event_banner_30001");
    // The {0} of the name is filled with RequiredCount.
    EXPECT_EQ(TextAt(row, "missionText"), "play 10000 times");
    EXPECT_EQ(TextAt(row, "rewardPointText"), "+15");
    // The count of 12345 is cut to the required 10000, and thousands are set apart by commas.
    EXPECT_EQ(TextAt(row, "guageText"), "10,000/10,000");
    EXPECT_TRUE(IsShown(row, "guageObject"));
    // Stops the test here if there is no picture, as the next line reads the sprite.
    ASSERT_TRUE(background->IsEnabled() && background->sprite);
    // The size is relative to the row of height 100, so a sprite 130 high would give 30.
    EXPECT_EQ(background->Rectangle().sizeDelta.y, background->sprite->size.y - 100);

    show(Net::MissionState::Received, "no_such_picture");
    // Waits long enough for the load to be given up.
    Frames(600);
    // Two errors are taken in the order in which they came, first that of the load and then that
    // of the row.
    EXPECT_TRUE(TakeError().starts_with("url:no_such_picture"));
    EXPECT_EQ(TakeError(), "[MissionItem] path error = no_such_picture");
    // The picture of the mission before must not stay when the new one fails.
    EXPECT_FALSE(background->IsEnabled());
    EXPECT_TRUE(IsShown(row, "clearImage") && IsShown(row, "receivedObject"));
    EXPECT_FALSE(IsShown(row, "guageObject"));
}

}
