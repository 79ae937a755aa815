#include "Screenshot.h"
#include "core/util/Collections.h"
#include "core/util/SceneObjects.h"
#include "data/Untold.h"
#include "data/save/SaveData.h"
#include "engine/ui/control/Selectable.h"
#include "events/EventWorld.h"
#include "events/framework/kit/EventEffectController.h"
#include "events/framework/result/UIEventResultRewardDialogBase.h"
#include "events/framework/top/EventTopUiLayoutBase.h"
#include "events/teammatch/cheers/UIEventTeamMatchCheerDialog.h"
#include "events/teammatch/cheers/UIEventTeamMatchCheerPerformDialog.h"
#include "events/teammatch/directions/EventTeamMatchBalloonsController.h"
#include "events/teammatch/directions/EventTeamMatchTopModelDirectionBase.h"
#include "events/teammatch/ranking/UIEventTeamMatchRankingDialog.h"
#include "events/teammatch/ranking/UIEventTeamMatchRankingListItem.h"
#include "events/teammatch/ranking/UIEventTeamMatchResultRankingDialog.h"
#include "events/teammatch/ranking/UIEventTeamMatchTeamMemberDialog.h"
#include "events/teammatch/rewards/UIEventTeamMatchDailyRewardDialog.h"
#include "events/teammatch/top/EventTeamMatchTopModelManager.h"
#include "events/teammatch/top/EventTeamMatchTopUiManager.h"
#include "events/teammatch/top/UIEventTeamMatchResultTextParts.h"
#include "model/event/EventTop.h"
#include "model/event/teammatch/TeamMatchEventChallengeMission.h"
#include "model/event/teammatch/TeamMatchEventDailyResult.h"
#include "model/event/teammatch/TeamMatchEventRankUser.h"
#include "model/event/teammatch/TeamMatchEventReceivedDailyReward.h"
#include "model/event/teammatch/TeamMatchEventTop.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/player/User.h"
#include "net/NetworkManager.h"
#include "outgame/map/attraction/EventGate.h"
#include "standin/StandIn.h"
#include "standin/events/Calendar.h"

using namespace Orbwell;

namespace {

using Layout = EventTeamMatchTopUiManager::TopUiLayoutState;
using Team = Net::TeamMatchEventUserGroupType;

// ---- Challenges

TEST(TeamMatchEventChallengeMissionTest, AStepIsClearedByItsTarget) {
    Net::TeamMatchEventChallengeMission mission;
    // Targets 10, 20 and 30, with team points 100, 200, 300 and event points 1, 2, 3.
    for (const int step : {1, 2, 3})
        mission.MissionSteps.Add(Net::TeamMatchEventChallengeMissionStep{
            .Step = step, .TargetValue = 10 * step, .TeamPoint = 100 * step, .EventPoint = step});
    EXPECT_FALSE(mission.CurrentMissionStep());  // nobody works on it
    EXPECT_EQ(mission.MyTeamAcquiredTeamPoint(), 0);
    struct Case {
        int progress, cleared, next, teamPoint, eventPoint;
    };
    // A step is cleared when its target is reached, so 20 clears two. Team points are those of the
    // highest cleared step, 200 and not 300, while event points add up, 1 + 2 = 3. With 45 all
    // three are cleared: no step is next, the team has 300 and the player 1 + 2 + 3 = 6.
    for (const Case& each : {Case{9, 0, 1, 0, 0}, {20, 2, 3, 200, 3}, {45, 3, 0, 300, 6}}) {
        mission.MyTeamProgressValue =
            std::make_shared<Net::ProgressValue>(Net::ProgressValue{.CurrentValue = each.progress});
        const auto next = mission.CurrentMissionStep();
        EXPECT_EQ(mission.ClearedStepCount(), each.cleared);
        // 0 stands for no further step.
        EXPECT_EQ(next ? next->Step : 0, each.next);
        EXPECT_EQ(mission.MyTeamAcquiredTeamPoint(), each.teamPoint);
        EXPECT_EQ(mission.AcquiredEventPoint(), each.eventPoint);
    }
}

// ---- The top

class TeamMatchTest : public EventWorld {
protected:
    bool Opens(const std::string& place) {
        if (!GoToEvent(place)) return false;
        // stoi stops at the colon, so "90001:second" gives 90001 as well.
        EventGate::OpenEventList(std::stoi(place));
        return Within(60, [this] {
            // An open reward would keep the top from being left, so it is taken at each check.
            TakeReward();
            return Top() && Top()->CanEscape();
        });
    }
    // What days have brought is taken on the way.
    void TakeReward() {
        if (const auto reward = Any<UIEventResultRewardDialog>()) reward->OnClickOk();
    }
    // Waits until the layout is there and can be left, taking rewards meanwhile. A test that wants
    // to see a reward dialog must not wait with this.
    bool Shows(Layout layout, float seconds = 60) {
        return Within(seconds, [=, this] {
            TakeReward();
            return Top()->CanEscape() && Top()->EventTopUiManager()->GetLayoutState() == int(layout);
        });
    }
    bool Joins(const std::string& place) {
        if (!Opens(place)) return false;
        Click("EntryButton");
        return Shows(Layout::Normal);
    }

    using Rows = std::vector<Ref<UIEventTeamMatchRankingListItem>>;
    // The dialog T has to be open already, as it is used without a check. The word template is
    // needed because the type of the object depends on T.
    template<class T>
    Rows RowsOf() {
        return Any<T>()->Object().template FindComponents<UIEventTeamMatchRankingListItem>();
    }
    static Ref<Button> CheerKey(const UIEventTeamMatchRankingListItem& row) {
        return FindRecursively(row.Object(), "Cheer")->GetComponent<Button>();
    }
    // Counts the keys that are both shown and enabled: hidden ones belong to rows that can't be
    // cheered, disabled ones to cheers that are over.
    static int Cheerable(const Rows& rows) {
        return int(std::ranges::count_if(rows, [](const auto& row) {
            return CheerKey(*row)->Object().IsActive() && CheerKey(*row)->isInteractable;
        }));
    }
    // Finds the row's user among the rivals by his id. The namespace is named because the fixture
    // has a Find of its own, which would hide the other.
    static bool IsRival(const UIEventTeamMatchRankingListItem& row) {
        return bool(
            Orbwell::Find(Match().GetRivalTeamUsers(), [&](const auto& user) { return user.UserId == row.UserId(); }));
    }

    static Ref<EventTeamMatchTopManager> Top() { return EventTeamMatchTopManager::I(); }
    // Refers to the data the top holds at that moment, so it is asked for again after a reload
    // that brings new ones.
    static Net::TeamMatchEventTop& Match() { return Top()->Match(); }
    // Calls the layout with the name of the part, without a touch on the screen.
    static void Click(const std::string& part) { Top()->EventTopUiManager()->CurrentUiLayout()->OnClick(part); }
};

TEST_F(TeamMatchTest, ARefusedEntryCanBeTriedAgain) {
    // Stands for the ranking of an earlier match. A refused entry must leave it alone, and only a
    // successful one clears it.
    SaveData::SetString(SaveData::Key::TeamMatchPrevRanking, {}, "old");
    ASSERT_TRUE(Opens("90001"));
    refusals["/api/event/join-group"] = {.type = Net::ExceptionType::Custom, .message = "not now"};
    Click("EntryButton");
    ASSERT_TRUE(Answer("not now"));
    Frames(30);
    EXPECT_EQ(SaveData::GetString(SaveData::Key::TeamMatchPrevRanking), "old");
    Click("EntryButton");
    ASSERT_TRUE(Shows(Layout::Normal));
    EXPECT_FALSE(Top()->EventTopUiManager()->HasPrevSaveData());
    EXPECT_EQ(Match().RankUsers.size(), 20u);
}

TEST_F(TeamMatchTest, BalloonsTellHowTheTeamsStand) {
    ASSERT_TRUE(Joins("90001:second"));
    const auto player = Match().GetMyUser();
    EXPECT_EQ(Match().GetUserRankPoint(*player), 0);  // he hasn't played yet
    // The player rides along and comes first, though he has no points yet.
    const auto riders = Match().GetMyTeamBalloonRideUsers();
    EXPECT_EQ(riders.size(), 5u);
    EXPECT_TRUE(riders[0].IsPlayer());
    for (const auto& rider : Match().GetRivalTeamBalloonRideUsers()) EXPECT_NE(rider.GroupType, player->GroupType);

    const auto balloons = Any<EventTeamMatchBalloonsController>();
    // Balloon 0 is that of the player's own team, balloon 1 that of the rivals.
    EXPECT_EQ(balloons->GetBalloon(0)->PointView()->TotalPoint(), Match().GetTeamTotalPoint(player->GroupType));
    const auto signs = Any<UIEventTeamMatchResultTextParts>();
    struct Case {
        int lead, height, state;
        const char* riders;
    };
    float last = -1;
    // The lead is the own points minus the rivals', here against 1000. The sign changes below
    // -200, at 0 and at 200. The riders are in a pinch up to and including -200, so at exactly
    // -200 the sign is already one state further while they still look as at -201.
    for (const Case& each : {Case{-201, 0, 0, "Pinch"},
                             {-200, 1, 1, "Pinch"},
                             {-1, 1, 1, "None"},
                             {0, 2, 2, "None"},
                             {199, 3, 2, "None"},
                             {200, 4, 3, "Lead"}}) {
        const float height = balloons->GetBalloonHeightFromPoints(1000 + each.lead, 1000);
        // The more the team leads, the higher its balloon, or at least not lower. Starting from -1
        // lets the first height pass.
        EXPECT_GE(height, last) << each.lead;
        last = height;
        EXPECT_EQ(signs->GetTeamStateIndex(1000 + each.lead, 1000), each.state) << each.lead;
        EXPECT_EQ(NameOf(balloons->SituationOf(each.lead)), each.riders) << each.lead;
    }
    // 800 and 999 against 1000 are leads of -200 and -1, the two ends of one step, and so give the
    // same height.
    EXPECT_EQ(balloons->GetBalloonHeightFromPoints(800, 1000), balloons->GetBalloonHeightFromPoints(999, 1000));

    // A badge that has been won springs up, and the effect goes.
    const auto board = balloons->GetBalloon(0)->PointView();
    // The effect has to be there after 15 frames and gone 180 frames later.
    board->StartRoutine(board->RankUpBadge(1, 1));
    Frames(15);
    EXPECT_TRUE(board->Object().FindComponent<EventEffectController>());
    TakeScreenshot("teammatch/badge");
    Frames(180);
    EXPECT_FALSE(board->Object().FindComponent<EventEffectController>());

    // A tapped one comes near, and is the only one until it is back.
    const float before = balloons->GetBalloon(1)->Object().Transform().WorldPosition().x;
    balloons->GetBalloon(1)->OnClick();
    Frames(45);
    // The tapped balloon has a layer of its own while it is near, which is how it can be shown
    // without the other.
    EXPECT_NE(balloons->GetBalloon(1)->Object().layer, balloons->GetBalloon(0)->Object().layer);
    ASSERT_TRUE(Within(5, [this] { return IsUp<UIEventTeamMatchTeamMemberDialog>(); }));
    Frames(60);
    TakeScreenshot("teammatch/balloon");
    const auto rows = RowsOf<UIEventTeamMatchTeamMemberDialog>();
    EXPECT_EQ(rows.size(), 10u);
    // The list of the second balloon holds the other team and nobody of the player's.
    for (const auto& row : rows) EXPECT_TRUE(IsRival(*row));
    Any<UIEventTeamMatchTeamMemberDialog>()->OnClickClose();
    Frames(150);
    EXPECT_EQ(balloons->GetBalloon(1)->Object().layer, balloons->GetBalloon(0)->Object().layer);
    // It has to return to exactly the same place, not just near it, or it would drift with each
    // tap.
    EXPECT_EQ(balloons->GetBalloon(1)->Object().Transform().WorldPosition().x, before);
}

TEST_F(TeamMatchTest, ChallengesAreToldWhenTheyEndAndBegin) {
    const DateTime morning = DateTime::UtcNow().Date().AddDays(1);  // 8 o'clock: all of the day are still to come
    SetDeviceClock([=, this] { return morning + TimeSpan::FromSeconds(world.clock.RealTime()); });
    // Gives the clock back however the test ends, also when an ASSERT leaves it early.
    const Guard clock([] { SetDeviceClock({}); });
    ASSERT_TRUE(Joins("90001"));
    Match().ChallengeMissions[0].MyTeamProgressValue->CurrentValue = 600;  // all that there is to do
    // False keeps the progress set above, which fetching the top anew would overwrite.
    Top()->ReloadAll(false);
    Frames(30);
    ASSERT_TRUE(Shows(Layout::Normal));
    TakeScreenshot("teammatch/fever");
    // A finished challenge is followed by the time for cheers until the next one begins, so its
    // task isn't shown.
    EXPECT_TRUE(Says("欢呼时间！") && !Says("任务：送回噗噗"));

    std::string story;
    // Writes each call into the story with the number of the mission it was given, or 0 for none.
    // The word is copied into the function, while the story is shared by both.
    const auto tell = [&](std::string what) {
        return [&story, what](const Shared<Net::TeamMatchEventChallengeMission>& mission) {
            story += fmt::format("{}{} ", what, mission ? mission->OrderNo : 0);
        };
    };
    Top()->onChallengeStart.Add(tell("start"));
    Top()->onChallengeEnd.Add(tell("end"));
    const auto now = [] { return GlobalDataManager::I()->Now(); };
    // The copied list shares its missions with the top, so the times set here take effect there.
    const auto missions = Match().ChallengeMissions;
    missions[0].EndAt = missions[1].StartAt = now();  // without a gap
    Frames(180);
    // The end of the first tells number 2: the callback gets the mission that comes next, not the
    // one that is over.
    EXPECT_EQ(story, "end2 start2 ");
    EXPECT_TRUE(!Says("欢呼时间！") && Says("任务：送回噗噗") && Says("+60pt"));
    EXPECT_FALSE(Says("推荐噗噗加成"));
    GlobalDataManager::I()->User().CharaId = 1002;
    // The changed character alone isn't noticed. This call makes the top look again whether the
    // bonus applies.
    Top()->OnUpdateCharacter();
    Frames(30);
    EXPECT_TRUE(Says("推荐噗噗加成"));
    TakeScreenshot("teammatch/expected");
    // The third is over before it could begin, so the end of the second names it but no start
    // follows.
    missions[1].EndAt = missions[2].EndAt = now();
    Frames(120);
    EXPECT_EQ(story, "end2 start2 end3 ");
}

// What the map has told, the top doesn't tell again.
TEST_F(TeamMatchTest, ADayIsRewardedOnce) {
    ASSERT_TRUE(GoToEvent("90001:second"));
    ASSERT_TRUE(Arrive(0));
    ASSERT_TRUE(Within(20, [this] { return IsUp<UIEventTeamMatchDailyRewardDialog>(); }));
    EXPECT_TRUE(Says("第1天的战绩") && Says("3,000"));
    Frames(240);
    TakeScreenshot("teammatch/on_the_map");
    ASSERT_TRUE(Within(40, [this] {
        // Clicked at each check until the dialog is gone, however many clicks that takes.
        if (const auto reward = Any<UIEventTeamMatchDailyRewardDialog>()) reward->OnClickOk();
        return !Any<UIEventTeamMatchDailyRewardDialog>();
    }));
    Frames(60);
    // What the map has shown is taken out of the untold news, so that the top finds nothing left.
    EXPECT_TRUE(Data<UntoldNews>().MatchDays.empty());
    // Opened directly, because Opens() would go to the event anew and take a reward that should
    // not be there.
    EventGate::OpenEventList(90001);
    ASSERT_TRUE(Within(60, [] { return Top() && Top()->CanEscape(); }));
    EXPECT_TRUE(Match().ReceivedDailyRewards.empty());
}

TEST_F(TeamMatchTest, WhatTheLastDayHasBroughtIsToldOnceThePlayerHasJoined) {
    // Each answer for the top now brings a won first day, also the one before the player has
    // joined.
    StandIn::I().Also<Net::EventTopApi>([](const auto&, Net::EventTopResponse& response) {
        response.TeamMatchEvent->ReceivedDailyRewards.Add(
            Net::TeamMatchEventReceivedDailyReward{.DayId = 1, .ResultType = Net::TeamMatchEventDailyResultType::Win});
    });
    ASSERT_TRUE(Opens("90001"));  // closes it, if it shows already
    // Not Joins(), whose wait would close the very dialog that is looked for.
    Click("EntryButton");
    EXPECT_TRUE(Within(60, [this] { return IsUp<UIEventTeamMatchDailyRewardDialog>() && Says("第1天的战绩"); }));
    errors.clear();  // it has no badges
}

// ---- Lists

TEST_F(TeamMatchTest, TheLastCheerIsOverForAllRows) {
    ASSERT_TRUE(Joins("90001"));
    // One cheer is left for the whole list, so giving it has to end the others too.
    Match().SupportCnt = 1;
    Click("Ranking");
    ASSERT_TRUE(Within(5, [this] { return IsUp<UIEventTeamMatchRankingDialog>(); }));
    const auto rows = RowsOf<UIEventTeamMatchRankingDialog>();
    EXPECT_EQ(rows.size(), 20u);
    // The ten of the team without the player himself; rows of rivals have no active key.
    EXPECT_EQ(Cheerable(rows), 9);  // all mates
    const auto mate = *std::ranges::find_if(rows, [](const auto& row) { return CheerKey(*row)->Object().IsActive(); });
    mate->OnClickCheerButton();
    ASSERT_TRUE(Within(5, [this] { return IsUp<UIEventTeamMatchCheerDialog>(); }));

    refusals["/api/event-communicate/send"] = {.message = "not now"};
    Any<UIEventTeamMatchCheerDialog>()->OnClickYes();
    ASSERT_TRUE(Answer("not now"));
    // A refused cheer isn't used up, and the dialog stays open for a second try.
    EXPECT_EQ(Cheerable(rows), 9);
    Any<UIEventTeamMatchCheerDialog>()->OnClickYes();
    ASSERT_TRUE(Within(10, [this] { return IsUp<UIEventTeamMatchCheerPerformDialog>(); }));
    // The keys of all rows go out as soon as the cheer is given, while its performance is still
    // running.
    EXPECT_EQ(Cheerable(rows), 0);
    Frames(200);
    Any<UIEventTeamMatchCheerPerformDialog>()->OnClickClose();
    Frames(60);
    TakeScreenshot("teammatch/no_cheers");
    // The row knows the user id, but cheers are remembered by member id, so the user is looked up
    // in between.
    const auto cheered =
        Orbwell::Find(Match().RankUsers, [&](const auto& user) { return user.UserId == mate->UserId(); });
    EXPECT_TRUE(Top()->EventTopUiManager()->IsCheeredMember(cheered->MemberId));
}

// One has left since, another has come, two share a rank, and one has a better score in the same place.
TEST_F(TeamMatchTest, TheRankingChangesWhoeverWasThereBefore) {
    ASSERT_TRUE(Joins("90001"));
    // Holds the same users as the top, so changes of score and rank made through it are seen
    // there.
    const auto now = Match().RankUsers;
    Net::TeamMatchEventTop::Users before;
    before.Add(now.Share(19));  // the player
    // Begins at 1, so the user at index 0 is the one who has come since, and he has no earlier
    // place. The others keep their index, among them number 5, whose score is changed below.
    for (std::size_t i = 1; i < 19; ++i) before.Add(now[i]);
    // Changed only after the earlier list has taken its users, so the new score differs from the
    // one of before.
    now[5].Score = 163'116;
    before.Add(Net::TeamMatchEventRankUser{.UserId = 5, .MemberId = 5, .Name = "left", .Rank = 20});
    now[3].Rank = now[2].Rank;
    // An earlier ranking in the data is what makes the top show the dialog of results on its
    // reload.
    Match().PrevRankUsers = before;
    Top()->ReloadAll(false);
    Frames(30);
    ASSERT_TRUE(Within(20, [this] { return IsUp<UIEventTeamMatchResultRankingDialog>(); }));
    Frames(120);
    PressBack();  // too early
    EXPECT_TRUE(WaitsFor("163,116"));
    // Goes on pressing back, since it has no effect while the rows still move, until the normal
    // layout is reached.
    ASSERT_TRUE(Within(30, [this] {
        PressBack();
        return Top()->EventTopUiManager()->GetLayoutState() == int(Layout::Normal);
    }));
    EXPECT_TRUE(Shows(Layout::Normal));
}

// The next visit compares with this one.
TEST_F(TeamMatchTest, AVisitIsRememberedUntilTheNextOne) {
    ASSERT_TRUE(Joins("90001"));
    // Keeps hold of the users themselves, so that their ranks and scores can still be read after
    // the reload has replaced the list.
    const auto before = SharesOf(Match().RankUsers);
    // Everyone is marked as cheered, so that a mark missing later can only have been taken by the
    // reload.
    for (const auto& member : before) Top()->EventTopUiManager()->AddCheeredMemberIdWithSave(member->MemberId);
    Top()->ReloadAll(true);
    Frames(30);
    ASSERT_TRUE(Shows(Layout::Normal));
    const auto visits = Top()->EventTopUiManager();
    for (const auto& member : before) {
        EXPECT_EQ(visits->GetPreviousRank(member->MemberId), member->Rank);
        EXPECT_EQ(visits->GetPreviousHighScore(member->MemberId), member->Score);
    }
    // A member nobody has seen before has rank -1.
    EXPECT_EQ(visits->GetPreviousRank(-5), -1);
    int newScores = 0;  // whoever has one is told by the news, and may be cheered again
    for (const Net::TeamMatchEventRankUser& member : Match().RankUsers) {
        const bool isBetter = member.Score > visits->GetPreviousHighScore(member.MemberId);
        // A better score than at the last visit takes the mark away, an equal or lower one leaves
        // it.
        EXPECT_EQ(visits->IsCheeredMember(member.MemberId), !isBetter);
        newScores += isBetter;
    }
    // At least one score has to have risen, or the loop would have checked only half of the rule.
    EXPECT_GT(newScores, 0);
}

TEST_F(TeamMatchTest, APastDayIsShownAsItHasEnded) {
    ASSERT_TRUE(Joins("90001:third"));
    // The first of the finished days.
    const auto record = Match().Records.Share(0);
    EXPECT_EQ(record->ResultType, Net::TeamMatchEventDailyResultType::Win);
    Top()->OpenRecordScene(record);
    ASSERT_TRUE(Shows(Layout::Record));
    Frames(150);
    TakeScreenshot("teammatch/record");
    const auto balloons = Any<EventTeamMatchBalloonsController>();
    // The balloons carry the totals of that day and not those of the running one.
    EXPECT_EQ(balloons->GetBalloon(0)->PointView()->TotalPoint(), record->MyTeamDailyResult->GetTotalPoint());
    EXPECT_EQ(balloons->GetBalloon(1)->PointView()->TotalPoint(), record->RivalTeamDailyResult->GetTotalPoint());
    // Reloading leads out of the record, back to the running match.
    Top()->ReloadAll(true);
    Frames(30);
    EXPECT_TRUE(Shows(Layout::Normal));
}

TEST_F(TeamMatchTest, ADayEndsAsTheTeamsStoodLast) {
    ASSERT_TRUE(Joins("90001:third"));
    // The two teams are numbered 0 and 1, so one minus the own gives the other.
    const Team own = Match().GetMyUser()->GroupType, rivals = Team(1 - int(own));
    // Taken before the day ends, as these totals are what the record must repeat.
    const std::pair shown(Match().GetTeamTotalPoint(own), Match().GetTeamTotalPoint(rivals));
    FindEvent(90001).player.BeginNextPhase();
    // Asks the server directly, so that the answer is seen without the top, which still shows the
    // day before.
    Net::EventTopApi api;
    api.Param.EventId = 90001;
    Shared<Net::TeamMatchEventDailyRecord> record;
    // Index 2 is the third day, the one that has just ended.
    api.onSuccess.Add([&](auto& answer) { record = answer.TeamMatchEvent->Records.Share(2); });
    Net::NetworkManager::I()->Request(api);
    Frames(30);
    // Without an answer by now the record is null, and the lines below must not be reached.
    ASSERT_TRUE(record);
    EXPECT_EQ(std::pair(record->MyTeamDailyResult->GetTotalPoint(), record->RivalTeamDailyResult->GetTotalPoint()),
              shown);
    // A win needs more points than the rivals; with equal ones it must be some other result.
    EXPECT_EQ(record->ResultType == Net::TeamMatchEventDailyResultType::Win, shown.first > shown.second);
}

TEST_F(TeamMatchTest, WithoutThePlayerInTheRankingTheMapComesBack) {
    ASSERT_TRUE(Joins("90001"));
    Match().RankUsers = {};
    // False keeps the emptied list; fetching would bring the player back into it.
    Top()->ReloadAll(false);
    EXPECT_TRUE(ComesToMap());
    // Leaving for the map is reported with exactly this error, so the reason can be told from
    // other failures.
    EXPECT_EQ(TakeError(), "the player isn't in the ranking of his match");
    errors.clear();  // that there is nothing to show
}

}
