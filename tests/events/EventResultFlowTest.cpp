/*
 * Plays the result screens of an event whose states and graph each test writes as JSON, then
 * checks the texts on screen and that the flow arrives at Step::Reward. Play puts the JSON into an
 * asset, adds PicnicResultManager to the UIResultControl template and starts the result between
 * Begin and End. The manager gets at its graph through a static field, and the result shares the
 * adventure record of the fixture, so a test changes that record before it calls Play. The tests
 * at the end leave the flow aside and check the arithmetic of adventure rewards and the motion of
 * a reward dialog.
 */
#include "core/ui/CommonUIManager.h"
#include "core/util/Utility.h"
#include "engine/template/TemplateReader.h"
#include "engine/ui/Label.h"
#include "events/framework/data/TeamMatchEventData.h"
#include "events/framework/data/TotalPointEventData.h"
#include "events/framework/result/EventResultManagerStateBase.h"
#include "events/framework/result/TotalPointStates.h"
#include "events/framework/result/UIEventResultRewardDialogBase.h"
#include "model/event/EventItemResult.h"
#include "model/event/GameEvent.h"
#include "model/event/adventure/AdventureEventResult.h"
#include "model/event/teammatch/TeamMatchEventReceivedDailyReward.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/player/Item.h"
#include "model/ranking/ScoreAttackRankingUser.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/ReceivedRewards.h"
#include "outgame/map/MapWorld.h"
#include "result/ResultWorld.h"
#include "ui/widget/ItemIcon.h"

using namespace Orbwell;

namespace {

// A small event, whose graph each test writes for itself.
class PicnicResultManager : public EventResultManagerBase {
public:
    // Static, because Play adds the component to a template and has no hold on the instance that
    // runs later. Play sets it anew for each test.
    inline static Ref<Asset> data;

private:
    // The keys in the JSON given to Play are these names. The base learns them through
    // EventResultManagerStateType, so a key that is not listed here, such as Misspelt, is reported
    // as an error.
    MEMBER_ENUM(State, int, None = -1, ShowScore, ShowPointDetail, ShowPointCharge, GetReward, MissionStart,
                MissionProgress, EventComplete, EventEnd, HighScore, Challenge, ShowOkButton, Max)
    const EnumInfo& EventResultManagerStateType() const override { return InfoOf(State()); }

    // The asset from the caller is ignored, and the base reads states and graph from data instead.
    Routine SetUp(Ref<UIResultControl> screen, Ref<Asset>) override {
        return EventResultManagerBase::SetUp(screen, data);
    }
    // A graph asks this by name, as in "if": "IsChargeOver", which works because CONDITIONS lists
    // it. The answer comes from the charge state, to which the graphs below return while it is
    // false.
    bool IsChargeOver() { return GetTargetState<ResultStateTotalPointEventShowPointCharge>()->IsChargeOver(); }

    REFLECT(PicnicResultManager, EventResultManagerBase)
    CONDITIONS(IsChargeOver)
};

class EventResultFlowTest : public ResultWorld {
protected:
    // Both arguments are the inside of a JSON object without its outer braces. Doubled braces in
    // the format string come out as single ones, so states of "ShowScore": "nowhere" becomes
    // {"states": {"ShowScore": "nowhere"}, and so on. A graph entry is either the next state or a
    // condition with if, then and else.
    void Play(const std::string& states, const std::string& graph) {
        Begin();
        // Assets takes over the object, so the reference that the manager keeps stays good after
        // this call returns.
        auto& data = Assets::I().Keep(std::make_unique<EventTeamMatchInGameData>());
        ReadAsset(fmt::format(R"({{"states": {{{}}}, "graph": {{{}}}}})", states, graph), data);
        PicnicResultManager::data = data;
        // Added to the template and not to a live screen, so that the result screen made from it
        // brings the manager along.
        world.templates.Get("UIResultControl")
            .Find("Events/TotalPoint")
            ->AddChild("Picnic")
            .AddComponent<PicnicResultManager>();
        finish.eventData = Record<Net::GameEvent>({.Id = 7, .EventType = Net::GameEventType::TotalPoint});
        // DateTime::MAX keeps the event from being over, whatever the clock says. The adventure
        // record is shared and not copied, so the screens show what a test has changed in it.
        result->EventResult =
            Record<Net::EventResult>({.EndAt = DateTime::MAX, .CanAcquire = true, .AdventureEventResult = adventure});
        End();
    }

    static Net::AdventureEventStageReward Reward(int points, int coins, bool isSpecial = false) {
        using Type = Net::AdventureEventStageRewardType;
        Net::Item item;
        // Assigning through the base fills only the icon part from the braces; the other fields of
        // Item keep their defaults.
        static_cast<Net::IItemIconData&>(item) = {Net::ItemType::Coin, coins, "", "金币"};
        return {.AdventureEventStageRewardType = isSpecial ? Type::Special : Type::Normal,
                .RequirePoints = points,
                .Item = Record(item)};
    }

    static void Look(const std::string& name) { TakeScreenshot("eventresult/" + name); }

    // These numbers belong together. The points 250 + 30 + 20 make 300, which is the way from 50
    // to 350. That passes the rewards at 100 and 300, the same two that AcquiredRewards lists, and
    // ends 50 into the stretch from 300 to 600. Whoever changes one has to change the others.
    const Shared<Net::AdventureEventResult> adventure = Record<Net::AdventureEventResult>(
        {.StageInfo =
             Record<Net::AdventureEventStageInfo>({.Rewards = {Reward(100, 500), Reward(300, 1000), Reward(600, 2000)},
                                                   .StageMissionText = "消除{0}个阳阳",
                                                   .StageProgressText = "还差{0}/{1}个",
                                                   .CurrentStageProgress = Record<Net::ProgressValue>(
                                                       {.CurrentValue = 350, .PreviousValue = 50, .MaxValue = 600})}),
         .AcquiredPointInfoList = {{{}, "分数加成", 250}, {{}, "机会时间", 30}, {{}, "好友加成", 20}},
         .AcquiredRewards = {Reward(100, 500), Reward(300, 1000)}});
};

// GetReward leads back to ShowPointCharge until the charge is over, so the way is run in three
// legs: 50 to 100, 100 to 300, and 300 to 350, where no reward waits.
TEST_F(EventResultFlowTest, PointsAddUpAndFillTheWayFromRewardToReward) {
    Play(R"("ShowScore": "eventresult_score", "ShowPointDetail": "eventresult_points",
            "ShowPointCharge": "eventresult_charge", "GetReward": "eventresult_reward")",
         R"("ShowScore": "ShowPointDetail", "ShowPointDetail": "ShowPointCharge", "ShowPointCharge": "GetReward",
            "GetReward": {"if": "IsChargeOver", "else": "ShowPointCharge"})");
    const auto score = [this] { return Find<EventResultManagerBase>()->Object().FindComponent<Label>(); };
    // Says has to come first: score() reaches through what Find returns, and there is a manager to
    // find only once the screen is up.
    ASSERT_TRUE(Comes([&] { return Says("活动成绩") && score() && !score()->text.empty(); }));
    Frames(60);
    EXPECT_FALSE(Says("128,450"));
    Look("score");
    // The tap ends the running count of the score at once; without it the final number would not
    // be there after two frames.
    Tap();
    Frames(2);
    EXPECT_TRUE(Says("128,450"));
    EXPECT_FALSE(Says("37"));  // which still counts

    ASSERT_TRUE(WaitsFor("300 <size=40>GET"));
    // Before the charge the bar stands at 50 of the 100 that the first reward needs, and all 300
    // points are still to be added.
    EXPECT_TRUE(Says("好友加成") && Says("50</color>/100") && Says("+300"));
    Look("points");
    for (const char* coins : {"金币 ×500", "金币 ×1,000"}) {
        ASSERT_TRUE(Offers("收下")) << coins;
        EXPECT_TRUE(Says(coins));
        Press("收下");
    }
    ASSERT_TRUE(Offers("确定"));
    // 350 lies 50 beyond the reward at 300, and the next one at 600 is 300 away from there. No
    // points are left to add, hence +0.
    EXPECT_TRUE(Says("50</color>/300") && Says("+0"));
    Look("charged");
    // The back key has to do here what a press on the button does.
    PressBack();
    EXPECT_TRUE(ComesTo(Step::Reward));
}

TEST_F(EventResultFlowTest, WhatTheServerLeavesOutKeepsNobodyHere) {
    // Without StageInfo there is no progress to charge and no reward to walk to. The test presses
    // nothing, so the states have to pass on by themselves.
    adventure->StageInfo = nullptr;
    Play(
        R"("ShowScore": "eventresult_score", "ShowPointCharge": "eventresult_charge", "GetReward": "eventresult_reward")",
        R"("ShowScore": "ShowPointCharge", "ShowPointCharge": "GetReward", "Misspelt": "GetReward",
            "GetReward": {"if": "IsChargeOver", "else": "ShowPointCharge"})");
    EXPECT_TRUE(ComesTo(Step::Reward));
    // The misspelt key costs one error, while the rest of the graph still runs. The exchange also
    // leaves the list empty.
    EXPECT_EQ(std::exchange(errors, {}).front(), "there is no state Misspelt");
}

TEST_F(EventResultFlowTest, SpecialMissionsAndTheEndOfAnEventAreTold) {
    // 30 - 12 leaves 18, so the progress text reads 18/30, and the mission text names the whole
    // 30.
    adventure->StageInfo->CurrentStageProgress =
        Record<Net::ProgressValue>({.CurrentValue = 12, .PreviousValue = 2, .MaxValue = 30});
    // Two mistakes are put in on purpose: an asset that does not exist and a condition that nobody
    // answers. The first must not stop the flow, and the second must not lead back to
    // EventComplete.
    Play(R"("ShowScore": "nowhere", "MissionStart": "eventresult_mission_start",
            "MissionProgress": "eventresult_mission_progress", "EventComplete": "eventresult_complete",
            "EventEnd": "eventresult_end")",
         R"("ShowScore": "MissionStart", "MissionStart": "MissionProgress", "MissionProgress": "EventComplete",
            "EventComplete": "EventEnd", "EventEnd": {"if": "NobodyKnows", "then": "EventComplete"})");
    ASSERT_TRUE(Offers("确定"));
    Look("mission-start");
    Press("确定");
    ASSERT_TRUE(WaitsFor("还差18/30个"));
    EXPECT_TRUE(Says("消除30个阳阳"));
    ASSERT_TRUE(Offers("确定"));
    Look("mission-progress");
    Press("确定");
    ASSERT_TRUE(Comes([this] { return Says("奖励全部到手啦"); }) && Offers("确定"));
    Look("complete");
    Tap();
    ASSERT_TRUE(Comes([this] { return Says("活动已经结束啦"); }));
    Frames(MOTION);
    Look("end");
    EXPECT_TRUE(ComesTo(Step::Reward));
    EXPECT_TRUE(CommonUIManager::I()->EscapeUIList().back() == screen) << "an earlier step still takes the back key";
    ForgetMissingBundles();
    // Only the two expected errors are taken out by their text; any other stays in the list.
    EXPECT_TRUE(std::erase_if(errors, [](const std::string& error) {
                    return error.find("nobody answers NobodyKnows") != error.npos ||
                           error.find("nowhere") != error.npos;
                }) > 0);
}

TEST_F(EventResultFlowTest, AMatchCountsTheNewRecord) {
    // 128450 - 100000 gives the 28,450 by which the old record is beaten.
    result->ScoreAttackResult = Record<Net::ScoreAttackResult>({.Score = 128450, .PrevHighScore = 100000});
    Play(R"("ShowScore": "eventresult_teammatch_score", "HighScore": "eventresult_highscore",
            "Challenge": "eventresult_challenge", "ShowOkButton": "eventresult_ok")",
         R"("ShowScore": "HighScore", "HighScore": "Challenge", "Challenge": "ShowOkButton")");
    // 28,450 is also the tail of 128,450, so the second check makes sure that the difference is
    // meant and not the score.
    ASSERT_TRUE(Comes([this] { return Says("28,450") && !Says("128,45"); }) || Offers("确定"));
    ASSERT_TRUE(Offers("确定"));
    EXPECT_TRUE(Says("28,450") && Says("642"));
    Look("match");
    Press("确定");
    EXPECT_TRUE(ComesTo(Step::Reward));
}

TEST(AdventureEventResultTest, SpecialRewardsLieBesideTheWay) {
    using Type = Net::AdventureEventStageRewardType;
    Net::AdventureEventResult result;
    result.StageInfo = Record<Net::AdventureEventStageInfo>(
        {.Rewards = {{.AdventureEventStageRewardType = Type::Normal, .RequirePoints = 100},
                     {.AdventureEventStageRewardType = Type::Special},
                     {.AdventureEventStageRewardType = Type::Normal, .RequirePoints = 300},
                     {.AdventureEventStageRewardType = Type::FoundChara, .RequirePoints = 600}}});
    // A level is the index in Rewards of the next reward on the way, and the pair holds the points
    // on either side. The special one at index 1 is passed over, so 100 points lead to level 2.
    // Points equal to a requirement have reached it: 299 is still level 2, 300 is level 3. Past
    // the last reward the answers are -1 and (0, 0).
    for (const auto& [points, level, lower, upper] :
         {std::tuple(50, 0, 0, 100), {100, 2, 100, 300}, {299, 2, 100, 300}, {300, 3, 300, 600}, {600, -1, 0, 0}}) {
        EXPECT_EQ(result.GetNormalProgressLevel(points), level) << points;
        EXPECT_EQ(result.GetNormalProgressMaxMinPointValue(points), std::pair(lower, upper)) << points;
    }
}

// ---- What an event brings later

class PicnicRewardDialog : public UIEventResultRewardDialogBase<Net::TeamMatchEventReceivedTotalReward> {
    void SetImpl(const Net::TeamMatchEventReceivedTotalReward& reward) override {
        for (const Net::Item& item : reward.Reward->Items) ItemIcon::Create(*rewardsRoot).SetItem(item);
    }
    void PlayAnimation() override { Utility::SetActiveAllSceneObject(effects, true); }

    REFLECT(PicnicRewardDialog, UIEventResultRewardDialog)
};

struct EventRewardDialogTest : MapWorld {};

TEST_F(EventRewardDialogTest, ItBouncesBeforeItRests) {
    ASSERT_TRUE(EnterMap());
    // The paths are looked up below the root of EventRewardWindow and fill the fields of the
    // dialog; SetImpl needs rewardsRoot among them.
    world.templates.Describe("PicnicRewardDialog", R"({"template": "EventRewardWindow", "PicnicRewardDialog": {
        "moveRootTrans": "Box", "rewardsRoot": "Box/Rewards", "shareText": "Box/Share/Text",
        "defaultButtonsRoot": "Box/Keys", "koloButtonsRoot": "Box/Share",
        "effectTemplates": [["Box/Effect", "ResultConfetti"]]}})");
    Net::TeamMatchEventReceivedTotalReward reward;
    reward.Reward = Record<Net::TeamMatchEventReward>({});
    for (const int coins : {500, 1000, 2000}) {
        Net::Item item;
        static_cast<Net::IItemIconData&>(item) = {Net::ItemType::Coin, coins, "", "金币"};
        reward.Reward->Items.Add(item);
    }
    // The routine runs over several frames on OutGameUI, so the dialog is not there at once and
    // the loop below gives it up to 100 frames.
    OutGameUI::I()->StartRoutine(OpenEventRewardDialog<PicnicRewardDialog>("eventresult_parts", reward));
    for (int i = 0; i < 100 && !Find<PicnicRewardDialog>(); ++i) Frames(1);
    ASSERT_TRUE(Find<PicnicRewardDialog>());
    // The height is read in every frame, because the bounce is over by the end: the box must have
    // been above 150 at some time and then rest at exactly 0.
    float highest = 0;
    for (int i = 0; i < 60; ++i) {
        Frames(1);
        highest = std::max(highest, Find<PicnicRewardDialog>()->MoveRootTrans()->AnchoredPosition().y);
    }
    EXPECT_GT(highest, 150);
    EXPECT_EQ(Find<PicnicRewardDialog>()->MoveRootTrans()->AnchoredPosition().y, 0);
    TakeScreenshot("eventresult/reward-dialog");
    PressBack();
    Frames(MOTION);
    EXPECT_FALSE(Find<PicnicRewardDialog>());
}

}
