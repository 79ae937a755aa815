#include <fstream>
#include <nlohmann/json.hpp>
#include "core/util/Collections.h"
#include "data/DataWorld.h"
#include "engine/base/Text.h"
#include "model/account/TimeTopApi.h"
#include "model/chara/CharaSupport.h"
#include "model/edition/YbEgg.h"
#include "model/edition/YbWeekTreasures.h"
#include "model/event/EventPlay.h"
#include "model/gacha/GachaCabinet.h"
#include "model/gacha/GachaLot.h"
#include "model/mission/GameMission.h"
#include "model/pass/YbBattlePass.h"
#include "model/player/Item.h"
#include "model/player/User.h"
#include "model/player/UserBuilding.h"
#include "model/player/UserChara.h"
#include "model/player/UserGachaTicket.h"
#include "model/town/ResponseCharaQuest.h"
#include "model/town/StreetTop.h"
#include "model/treasure/TreasureTop.h"
#include "standin/AskStandIn.h"
#include "standin/friendmessage/Cards.h"
#include "standin/friendmessage/Messages.h"
#include "standin/ingame/Strength.h"
#include "standin/shop/SeasonPass.h"
#include "standin/world/Catalogue.h"
#include "standin/world/Player.h"

// What somebody who plays for some weeks can come to.
namespace Orbwell {

using Json = nlohmann::json;
using Net::ItemType;

class WeeksTest : public DataWorld {};

// Whatever looks like a reward or a ware, in any file of the stand-in.
static void FindGoods(const Json& json, std::set<std::pair<ItemType, int>>& goods) {
    // Reading an ItemType needs a number, so objects whose type is a text are passed over.
    if (json.is_object() && json.contains("type") && json.contains("amount") && json["type"].is_number())
        goods.emplace(json["type"].get<ItemType>(), LeadingNumber(json.value("attribute", "")));
    // Goes on into objects that have just been counted too, since a ware can hold further goods.
    // Plain values end the descent.
    if (json.is_structured())
        for (const Json& part : json) FindGoods(part, goods);
}

TEST_F(WeeksTest, SomethingBringsEachThingThatThereIsToOwn) {
    std::set<std::pair<ItemType, int>> goods;
    for (const auto& file : std::filesystem::recursive_directory_iterator(StandIn::I().folder))
        if (file.path().extension() == ".json") {
            std::ifstream text(file.path());
            FindGoods(Json::parse(text, nullptr, true, true), goods);
        }
    for (const Net::Item& item : Catalogue::Everything()) {
        const int id = LeadingNumber(item.Attribute);
        // Only these three kinds are asked about. It is enough that the player has one from the
        // start or that some file offers the same type and number.
        if (item.Type == ItemType::Building || item.Type == ItemType::Deco || item.Type == ItemType::Medal)
            EXPECT_TRUE(ThePlayer().AmountOf(item.Type, id) || goods.contains({item.Type, id}))
                << NameOf(item.Type) << " " << id;
    }
}

TEST_F(WeeksTest, TheMissionsOfASeasonLeadToItsLastLevel) {
    const Net::YbBattlePassListResponse& season = *SeasonPass::I().Season;
    int experience = 0;
    // Sums what the missions of all weeks pay, which has to reach the Score of the last level.
    // Each needs a reward, as RewardItem is used unchecked.
    for (const Net::WeekMission& week : season.WeekMissions)
        for (const Net::Mission& mission : week.Missions) experience += mission.RewardItem->Amount;
    EXPECT_GE(experience, season.PassLevels[season.PassLevels.size() - 1].Score);
}

TEST_F(WeeksTest, ALetterFromAFriendIsNewOnlyOnce) {
    std::set<int> read;
    for (int campaign = 0; campaign < 5; ++campaign, now = now.AddDays(16)) {
        AskStandIn(Net::StreetTopApi());
        // std::exchange takes the mark of being new off the letter while asking for it, and runs
        // only for the campaign that is on. If the same letter were new again in a later one, the
        // insert would fail.
        for (Net::UserFriendMessage& message : FriendMessages::I().Received)
            if (message.FriendMessageId == FriendMessages::I().Running && std::exchange(message.IsNewItem, false))
                EXPECT_TRUE(read.insert(message.Id).second) << message.Id;
    }
    // Without this the test would also succeed if no letter ever came.
    EXPECT_GE(read.size(), 5u);
}

TEST_F(WeeksTest, FriendsPommsBringAllCardsWhileTheirCampaignRuns) {
    FriendMessages::I().Running = FriendCards::I().CampaignId;
    const auto lacking = [] {
        return std::ranges::count_if(FriendCards::I().Cards, [](const Net::UserFriendCard& card) {
            return card.Status != Net::UserFriendCardStatus::Possessed;
        });
    };
    EXPECT_EQ(lacking(), 7);
    // 16 visits, 12 hours apart, cover 8 days. In that time the letters read here must bring the 7
    // cards that are lacking.
    for (int visit = 0; visit < 16; ++visit) {  // two a day
        for (const auto& brought : AskStandIn(Net::StreetTopApi()).AcceptableUserFriendMessages) {
            Net::FriendMessageReadApi read;
            read.Param.UserFriendMessageId = brought.Id;
            AskStandIn(read);
        }
        now += TimeSpan::FromHours(12);
    }
    EXPECT_EQ(lacking(), 0);
}

TEST_F(WeeksTest, CardsComeInTwoBatchesHoweverLateTheirCampaignBegins) {
    std::string waiting;
    // The looks fall on days 0, 16, 17 and 18, and the second batch of 4 stays unreleased until
    // the last of them.
    for (const int days : {0, 16, 1, 1}) {
        now += TimeSpan::FromDays(days);
        AskStandIn(Net::TimeTopApi());
        waiting += fmt::format("{} ", std::ranges::count(FriendCards::I().Cards, Net::UserFriendCardStatus::NotReleased,
                                                         &Net::UserFriendCard::Status));
    }
    EXPECT_EQ(waiting, "4 4 4 0 ");
}

TEST_F(WeeksTest, SomeStagesOpenPlacesForSupports) {
    // 12003 opens the fourth place and 21003 the fifth. The last pair sets the stage back to
    // 11001, and the 5 places stay.
    for (const auto& [stage, places] : {std::pair(11003, 3), {12002, 3}, {12003, 4}, {21003, 5}, {11001, 5}}) {
        ThePlayer().MaxStageId = stage;
        EXPECT_EQ(AskStandIn(Net::CharaSupportListApi()).YbUserCharaSupportLists.size(), std::size_t(places)) << stage;
    }
    const auto all = AskStandIn(Net::CharaSupportOneKeyApi()).YbUserCharaSupportLists;
    EXPECT_EQ(std::ranges::count_if(all, [](int id) { return id > 0; }), 3);  // but for the partner
}

TEST_F(WeeksTest, TicketsOfRewardsPayForDrawsOfWhichThereAreSomeEachDay) {
    ThePlayer().UserBubbleBoxTickets = {};
    ThePlayer().Give({.Type = ItemType::BubbleBoxTicket, .Amount = 25});
    // Returned by value, so `first` keeps the state before the draws while later calls show the
    // new one.
    const auto cabinet = [] { return *AskStandIn(Net::TreasureTopApi()).GachaCabinets.Share(0); };
    const Net::GachaCabinet first = cabinet();
    Net::GachaLotApi draw;
    draw.Param.AttributeId = first.GachaAttributeId;
    draw.Param.GachaId = first.Gachas[0].Id;
    draw.Param.UseTicket = true;
    // Draws up to the day's limit, with one ticket for each draw. The 25 have to be enough for
    // that: with a limit of 10, 15 would be left.
    for (int left = first.GachaOnceLeftTimes; left > 0; --left) AskStandIn(draw);
    EXPECT_EQ(cabinet().GachaOnceLeftTimes, 0);
    EXPECT_EQ(cabinet().UserGachaTickets.size(), std::size_t(25 - first.GachaOnceLeftTimes));
    now += TimeSpan::FromDays(1);
    EXPECT_EQ(cabinet().GachaOnceLeftTimes, first.GachaOnceLeftTimes);
    // Together with the day above this is 31 days after the tickets were given.
    now += TimeSpan::FromDays(30);
    EXPECT_TRUE(cabinet().UserGachaTickets.empty());  // they have expired
}

TEST_F(WeeksTest, OtherTasksOfTheWeekTakeNoRewardAway) {
    const auto waiting = [] {
        std::string ids;
        for (const auto& task : AskStandIn(Net::YbWeekTreasuresInfoApi()).YbWeekTreasuresTasks)
            if (task.State == Net::MissionState::Achieved) ids += fmt::format("{} ", task.Id);
        return ids;
    };
    ThePlayer().User->Gold = 100;
    WinStages(2);
    const std::string done = waiting();
    EXPECT_NE(done, "");
    // Costs 10 gold, which leaves 90 of the 100, and must not touch the tasks that are done.
    AskStandIn(Net::YbWeekTreasuresRefreshTaskApi());
    EXPECT_EQ(waiting(), done);
    EXPECT_EQ(ThePlayer().User->Gold, 90);

    WinStages(60);  // there is nothing left that could be another
    const Net::YbWeekTreasuresRefreshTaskApi again;
    // Asked through Answer, which gives back the refusal as a response. No gold may be taken for
    // it.
    EXPECT_FALSE(StandIn::I().Answer({.method = "POST", .url = again.Path}).IsSuccess());
    EXPECT_EQ(ThePlayer().User->Gold, 90);
}

// They would be out of his sight: the icon leads to the treasure.
TEST_F(WeeksTest, WhoHasReachedTheTreasureIsSoldNoOtherTasks) {
    WinStages(60);
    Net::YbWeekTreasuresReceiveTaskApi receive;
    for (const auto& task : AskStandIn(Net::YbWeekTreasuresInfoApi()).YbWeekTreasuresTasks) {
        receive.Param.TaskId = task.Id;
        AskStandIn(receive);
    }
    EXPECT_EQ(AskStandIn(Net::YbWeekTreasuresInfoApi()).ExpireRefreshTimes, 0);
    const Net::YbWeekTreasuresRefreshTaskApi refresh;
    EXPECT_FALSE(StandIn::I().Answer({.method = "POST", .url = refresh.Path}).IsSuccess());
}

TEST_F(WeeksTest, TheEggsDaysBeginAtMidnight) {
    const auto day = [] { return AskStandIn(Net::YbEggEnterApi()).Day; };
    EXPECT_EQ(day(), 1);
    // The next local midnight, at most a day away. Day 2 begins there and not 24 hours after the
    // first visit.
    now = DateTime::Now().Date().AddDays(1).ToUtc();
    EXPECT_EQ(day(), 2);
    now += TimeSpan::FromDays(5);
    EXPECT_EQ(day(), 7);
}

TEST_F(WeeksTest, AStageCountsForTheEggsDayThatIsShownAndThenForTheOthers) {
    // One digit for each day of the egg. The stages are won before the request, so the digits
    // include them, and 0 only looks.
    const auto progress = [](int stages) {
        WinStages(stages);
        std::string days;
        for (const Net::YbUserEgg& day : AskStandIn(Net::YbEggEnterApi()).RewardDatas)
            days += std::to_string(day.ProgressBarCurrent);
        return days;
    };
    EXPECT_EQ(progress(0), "1000000");
    now += TimeSpan::FromDays(3);
    EXPECT_EQ(progress(2), "1002000");
    // Day 4 is shown and got the first two stages. The next two go to days 2 and 3, one each. Of
    // the five after that just one still counts, for day 3, as the days from the fifth on are not
    // open yet.
    EXPECT_EQ(progress(2), "1112000");
    EXPECT_EQ(progress(5), "1122000");  // the next ones are yet to come
}

TEST_F(WeeksTest, AStageOfAnEventCountsLikeOneOfTheMap) {
    const auto daily = [](std::size_t mission) {
        return AskStandIn(Net::GameMissionListApi()).DailyMissions[mission].CurrentCount;
    };
    Net::EventFinishApi finish;
    finish.Param.EventId = 10001;
    AskStandIn(finish);
    EXPECT_EQ(std::pair(daily(0), daily(1)), std::pair(1, 1));  // played and won
}

TEST_F(WeeksTest, ANewWeekBeginsWithNothingDoneAndWithoutWhatHadATime) {
    const auto special = [] { return AskStandIn(Net::GameMissionListApi()).SpecialMissions.size(); };
    const auto deeds = [] {
        int sum = 0;
        for (const auto& task : AskStandIn(Net::YbWeekTreasuresInfoApi()).YbWeekTreasuresTasks)
            sum += task.CurrentCount;
        return sum;
    };
    const std::size_t missions = special();
    WinStages(1);
    EXPECT_GT(deeds(), 0);
    // Only the clock moves here. The new week shows when the lists are asked for again.
    now += TimeSpan::FromDays(7);
    EXPECT_EQ(special(), missions - 1);
    EXPECT_EQ(deeds(), 0);
}

TEST_F(WeeksTest, WhatThePlayerRaisesHelpsHisLeaderInAStage) {
    Net::UserChara& leader = *ThePlayer().Owned(1001);
    leader.Score = 1000;
    // A support with 500 brings the leader a tenth of it, 50, and 5 more for the theme's goal. Two
    // of them make 110, and the whole sum is 1170.
    for (Net::UserChara& support : ThePlayer().UserCharas)
        if (support.CharaId != 1001) support.Score = 500;
    // Of the bakery and the fountain, of two supports, and of the theme's first goal, which counts half for them.
    EXPECT_EQ(StandInPlay::ScoreOfLeader(leader), 1000 + 40 + 10 + 2 * (50 + 5) + 10);
    // An id of -1 fills no place, and a house at -1 stands nowhere. That takes away the 110 of the
    // supports and 40 of the buildings, so 1170 becomes 1020.
    ThePlayer().SupportCharaIds = {-1};
    for (Net::UserBuilding& house : ThePlayer().UserBuildings) house.Location = -1;
    EXPECT_EQ(StandInPlay::ScoreOfLeader(leader), 1000 + 10 + 10);
}

}
