/*
 * Tests the rules by which event teams, campaigns and present lists treat the player's pomms. The
 * cases use the fixture's clock, data cache and error log: times are set relative to now, pomms
 * are saved before a list is filtered, and an expected error is taken from the log.
 */
#include "data/DataWorld.h"
#include "data/cache/CharaData.h"
#include "model/chara/Campaign.h"
#include "model/chara/CharaPresentCampaign.h"
#include "model/event/team/UserEventTeam.h"

// What events and campaigns know of the player's pomms.
namespace Orbwell {

using namespace Net;
using CharaEventTest = DataWorld;

TEST_F(CharaEventTest, ATeamKnowsItsMembersAndWhoCannotPlay) {
    UserEventTeam team{.EventTeam = std::make_shared<EventTeam>(), .CurrentIndex = 2};
    team.EventTeam->MemberAmount = 3;
    for (const std::uint32_t id : {7u, 8u, 9u}) team.Members.Add(EventTeamMember{.CharaId = id});
    const auto ids = [&] {
        std::vector<int> all;
        for (const EventTeamMember& member : team.Members) all.push_back(int(member.CharaId));
        return all;
    };
    // Pomm 9 is already in the team, so it changes places with 7 and isn't there twice. Pomm 5 is
    // new and replaces 8. Index 3 lies past the last member, and the call changes nothing.
    team.PutMember(0, 9);
    EXPECT_EQ(ids(), (std::vector{9, 8, 7}));
    team.PutMember(1, 5);
    EXPECT_EQ(ids(), (std::vector{9, 5, 7}));
    team.PutMember(3, 1);
    EXPECT_EQ(ids(), (std::vector{9, 5, 7}));

    for (int i = 0; i < 2; ++i) team.AddRetryCount(true);
    EXPECT_EQ(team.CurrentIndexAddRetry(), 1);
    team.AddRetryCount(false);
    EXPECT_EQ(team.CurrentIndexAddRetry(), 0);

    // Pairs of id and time, separated by commas. The later 200 replaces 100 for pomm 7, and the x,
    // which is no pair, is skipped.
    team.SetBreakTimeParam("7:100,x,7:200,8:300");
    EXPECT_EQ(team.own.CharaBreakTime, (std::map<std::uint32_t, std::string>{{7, "200"}, {8, "300"}}));
    EXPECT_EQ(team.GetCharaBreakTime(5), "");
    team.SetBreakTimeParam(
        fmt::format("7:{},8:{}", now.AddSeconds(60).UnixSeconds(), now.AddSeconds(-60).UnixSeconds()));
    // The times are Unix seconds: 7 rests for another minute, the rest of 8 is over, and 9 has no
    // entry.
    EXPECT_TRUE(team.RestsUntil(7));
    EXPECT_FALSE(team.RestsUntil(8) || team.RestsUntil(9));
    team.SetBreakTimeParam("");
    EXPECT_EQ(team.GetCharaBreakTime(7), "");
    EXPECT_FALSE(team.IsCharaLocked(7));
}

TEST_F(CharaEventTest, ACampaignLastsFromItsFirstWholeSecondToItsLast) {
    const struct {
        double start, end;
        bool isValid;
    } CASES[] = {{-0.5, 10, false}, {-1, 10, true}, {-10, 0, true}, {-10, -1, false}, {5, 10, false}};
    // A start half a second ago is too recent, a full second ago is enough. An end at this moment
    // still counts, one a second ago doesn't.
    for (const auto& c : CASES) {
        CampaignTopResponse top{.Campaign = std::make_shared<Campaign>()};
        top.Campaign->StartAt = now.AddSeconds(c.start);
        top.Campaign->EndAt = now.AddSeconds(c.end);
        EXPECT_EQ(top.IsCampainValid(), c.isValid) << c.start << " " << c.end;
    }
}

TEST_F(CharaEventTest, PresentPommsAreFilteredOnceAndSorted) {
    List<CharaPresentCampaignContent> all;
    // The categories become 1, 0 and 1, so the filter for category 1 finds pomms 1 and 3. The
    // default selection finds 2 and 3, whose recommendation isn't 0.
    for (const auto& [id, score, recommended] : {std::tuple(1, 30, 0), {2, 10, 2}, {3, 30, 1}}) {
        Data().Chara.Save(std::make_shared<Chara>(Chara{.Id = id, .ReleaseOrder = id * 10}));
        all.Add(CharaPresentCampaignContent{
            .CharaId = id, .MaxLevelScore = score, .RecommendType = RecommendType(recommended), .CategoryId = id % 2});
    }
    const auto ids = [](const CharaPresentCampaign::Charas& charas) {
        std::string text;
        for (const auto& chara : charas) text += std::to_string(chara->CharaId);
        return text;
    };
    using Selection = CharaPresentCampaign::CategorySelectData;
    using enum CharaPresentCampaignCategoryType;
    Selection recommended, every{false, 5, All}, odd{false, 1, Part};
    EXPECT_EQ(ids(recommended.GetTargetCharas(all)), "23");
    EXPECT_EQ(ids(odd.GetTargetCharas(all)), "13");
    EXPECT_EQ(ids(every.GetTargetCharas(all)), "123");
    SortPresentCharas(*every.targetCharas, PresentCharaSort::Score, false);
    // The empty list passed in has no effect, because the first call has stored its result in
    // targetCharas, and that is what gets sorted. Pomms 3 and 1 tie at 30 points, and 3 comes
    // first.
    EXPECT_EQ(ids(every.GetTargetCharas({})), "312");
    SortPresentCharas(*every.targetCharas, PresentCharaSort::Recommened, true);
    EXPECT_EQ(ids(every.GetTargetCharas({})), "132");
    // An unknown sort leaves the order as it was and reports an error, which TakeError fetches.
    SortPresentCharas(*every.targetCharas, PresentCharaSort(5), false);
    EXPECT_EQ(ids(every.GetTargetCharas({})), "132");
    EXPECT_NE(TakeError().find("Sort type is wrong"), std::string::npos);
}

}
