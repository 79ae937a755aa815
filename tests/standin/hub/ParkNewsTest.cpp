#include "data/DataWorld.h"
#include "model/account/TimeTopApi.h"
#include "model/banner/MiniBanner.h"
#include "model/banner/PortalTop.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/inbox/UserPresent.h"
#include "model/map/AttractionTop.h"
#include "model/map/Map.h"
#include "model/map/OpeningDirection.h"
#include "model/mission/GameMission.h"
#include "model/mission/Mission.h"
#include "standin/AskStandIn.h"
#include "standin/inbox/Presents.h"

using namespace Orbwell;

namespace {

using ParkNewsTest = DataWorld;

// Sums up a day in one line, so that a whole course of days can be compared as text. It asks for
// the map and the missions and then looks into the box of presents, where exactly two with the
// birthday's comment must wait. These are still counted after the party, until somebody empties
// the box.
std::string NewsOfTheDay() {
    Net::AttractionTopApi top;
    top.Param.GuideId = 1;
    const auto map = AskStandIn(top);
    std::string news = map.Map->Banners[0].Action;
    if (map.MiniBannerLeft) news += " " + map.MiniBannerLeft->Message;
    for (const auto& show : map.OpeningDirections)
        if (show.AssetName == "opening_birthday") news += ", a show";
    if (!AskStandIn(Net::GameMissionListApi()).EventMissionGroups.empty()) news += ", missions";
    if (std::ranges::count(Presents::I().Waiting, "乐园生日会的礼物", &Net::UserPresent::Comment) == 2)
        news += ", presents";
    return news;
}

// Nine days in a row: two of preparation, five of party and two after it. The presents, which
// nobody takes here, are still named on the last two.
TEST_F(ParkNewsTest, TheBirthdayComesAsPromisedEndsAndOtherNewsFollow) {
    const std::string soon = "news:1 筹备中, missions", party = "news:birthday 庆祝中, a show, missions, presents",
                      over = "news:, presents";
    for (const auto& expected : {soon, soon, party, party, party, party, party, over, over}) {
        EXPECT_EQ(NewsOfTheDay(), expected) << now.Day();
        now += TimeSpan::FromDays(1);
    }
}

// With a 29 February in between.
TEST_F(ParkNewsTest, TheNextYearHasItsOwnOnTheSameDate) {
    now = DateTime(2023, 3, 5, 12, 0, 0, DateTime::Kind::Utc);
    AskStandIn(Net::TimeTopApi());
    Net::AttractionTopApi top;
    Net::PortalTopApi portal;
    top.Param.GuideId = portal.Param.PortalId = 1;
    std::set<std::uint32_t> shows;  // as phones remember them
    for (const int year : {2023, 2024, 2025}) {
        now = DateTime(year, 3, 6, 12, 0, 0, DateTime::Kind::Utc);
        EXPECT_EQ(NewsOfTheDay().find("birthday"), std::string::npos) << year;
        AskStandIn(portal);  // it is there until then
        // Last year's two presents would still lie here, and with this year's two they would make
        // four. The summary wants exactly two and would leave out ", presents".
        Presents::I().Waiting = {};
        now = now.AddDays(1);
        EXPECT_EQ(NewsOfTheDay(), "news:birthday 庆祝中, a show, missions, presents") << year;
        const auto map = AskStandIn(top);
        for (const auto& show : map.OpeningDirections)
            if (show.AssetName == "opening_birthday") shows.insert(show.EventId);
        // Banner and show must carry the same event id, or the phone would take them for two
        // different events.
        EXPECT_TRUE(shows.contains(std::uint32_t(map.MiniBannerLeft->GameEvent->Id)));
        const auto missions = AskStandIn(Net::GameMissionListApi()).EventMissionGroups[0].Missions;
        EXPECT_EQ(std::ranges::count(missions, Net::MissionState::Achieved, &Net::Mission::State), 1) << year;
        // From 7 to 12 March: the party has run for its five days and is over.
        now = now.AddDays(5);
        EXPECT_EQ(NewsOfTheDay(), "news:, presents") << year;
    }
    // Three years must bring three different ids. If two years shared one, the set would be
    // smaller, and a phone that remembers the id would take the later show for one already seen.
    EXPECT_EQ(shows.size(), 3u);
}

// Unlike the test before, nothing is asked between one 7 March and the next, so the birthday must
// come about without a visit on the days before it.
TEST_F(ParkNewsTest, WhoPlaysOnlyOnTheBirthdayHasItEachYear) {
    now = DateTime(2023, 3, 5, 12, 0, 0, DateTime::Kind::Utc);
    AskStandIn(Net::TimeTopApi());
    for (const int year : {2023, 2024, 2025}) {
        now = DateTime(year, 3, 7, 12, 0, 0, DateTime::Kind::Utc);
        EXPECT_EQ(NewsOfTheDay(), "news:birthday 庆祝中, a show, missions, presents") << year;
        Presents::I().Waiting = {};
    }
}

// The time left is told in days, then hours, then minutes. After six days 4 hours are left, which
// is 240 minutes; 200 minutes later 40 remain. Once the birthday is over, the first item has no
// such text.
TEST_F(ParkNewsTest, ThePortalLeadsToTheBirthdayWhileThereIsOne) {
    Net::PortalTopApi portal;
    portal.Param.PortalId = 1;
    const auto first = [&] { return AskStandIn(portal).Portal->PortalCategories[0].PortalItems[0].ExpireText; };
    EXPECT_EQ(first(), "还剩6天");
    now += TimeSpan::FromDays(6);
    EXPECT_EQ(first(), "还剩4小时");
    now += TimeSpan::FromMinutes(200);
    EXPECT_EQ(first(), "还剩40分钟");
    now += TimeSpan::FromDays(1);
    EXPECT_EQ(first(), "");
}

// A visit to the portal clears the badge, and it stays away until there is something new, here on
// days 0 and 2. The comparison yields true or false, which count as 1 and 0, so a badge of 2 would
// fail.
TEST_F(ParkNewsTest, TheBannerHasABadgeUntilThePlayerHasSeenWhatIsNew) {
    Net::AttractionTopApi top;
    top.Param.GuideId = 1;
    Net::PortalTopApi portal;
    portal.Param.PortalId = 1;
    const auto badge = [&] { return AskStandIn(top).MiniBannerRight->BadgeCount; };
    for (int day = 0; day < 4; ++day, now += TimeSpan::FromDays(1)) {
        EXPECT_EQ(badge(), day == 0 || day == 2) << "the birthday is on day 2, this is " << day;
        AskStandIn(portal);
        EXPECT_EQ(badge(), 0);
    }
}

// The pages are asked for by their address, without a way through the portal or the map, and the
// count of mission 203 must still rise.
TEST_F(ParkNewsTest, WhoeverReadsTheNewsHasDoneTheMissionHoweverHeCameThere) {
    const auto visits = [] {
        const auto missions = AskStandIn(Net::GameMissionListApi()).SpecialMissions;
        return (*std::ranges::find(missions, 203, &Net::Mission::Id)).CurrentCount;
    };
    StandIn::I().Answer({.url = "/web/news/show/bingo"});
    EXPECT_EQ(visits(), 0) << "these are an event's rules";
    StandIn::I().Answer({.url = "/web/news/show/1"});
    EXPECT_EQ(visits(), 1);
}

// In each of the five weeks the page must link to event 80001 exactly when the list of events has
// it. The two strings at the end also fix the weeks themselves, so a page without any links could
// not pass.
TEST_F(ParkNewsTest, TheNewsLeadOnlyToWhatRuns) {
    std::string campaign, jigsaws;
    for (int week = 0; week < 5; ++week, now += TimeSpan::FromDays(7)) {
        AskStandIn(Net::TimeTopApi());
        const auto page = StandIn::I().Answer({.url = "/web/news"}).body;
        const std::string text(page.begin(), page.end());
        EXPECT_EQ(text.find('{'), text.npos);
        campaign += text.find("goto:campaign") != text.npos ? "yes " : "no ";
        const bool hasJigsaws = std::ranges::count(AskStandIn(Net::EventListApi()).Events, 80001, &Net::GameEvent::Id);
        EXPECT_EQ(text.find("goto:event:80001") != text.npos, hasJigsaws) << "week " << week;
        jigsaws += hasJigsaws ? "yes " : "no ";
    }
    EXPECT_EQ(campaign, "yes yes no no yes ");
    EXPECT_EQ(jigsaws, "no yes no no no ");
}

}
