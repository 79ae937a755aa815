/*
 * Runs the result screen for the kinds of events, from the end of the stage to the retry or the
 * way back to the map. A test prepares an event and its result, places a panel in the template of
 * the result control and then ends the stage, in this order, because the screen reads all of it
 * afterwards. Most test panels draw nothing: they write their calls into one shared text, whose
 * order shows how the screen directs them. Other tests leave the panel out, let the event run out
 * before a retry or follow a party through its members, points and friends.
 */
#include "ResultWorld.h"
#include "core/animation/AnimationEvents.h"
#include "data/ServerDataManager.h"
#include "data/cache/CharaData.h"
#include "events/framework/data/BingoEventData.h"
#include "events/framework/data/RankingEventData.h"
#include "events/guide/stage/EventStageSelectReceive.h"
#include "events/party/top/EventPartyUtility.h"
#include "ingame/direction/bingo/BingoEventBingoCardDialog.h"
#include "ingame/stage/InGameEventParam.h"
#include "model/chara/Chara.h"
#include "model/event/EventItemResult.h"
#include "model/event/EventPlay.h"
#include "model/event/EventPrepares.h"
#include "model/event/GameEvent.h"
#include "model/event/battle/BattleEventResult.h"
#include "model/event/bingo/BingoEventResult.h"
#include "model/event/party/PartyEventResult.h"
#include "model/event/party/PartyLobbyInfo.h"
#include "model/event/party/UserPartyEventStatus.h"
#include "model/event/ranking/DailyRankingReceivedReward.h"
#include "model/event/team/EventLotDeckCharas.h"
#include "model/event/team/UserEventTeam.h"
#include "model/player/Badge.h"
#include "model/player/RewardData.h"
#include "model/player/ShareParam.h"
#include "model/puzzle/InGameCharaInfo.h"
#include "model/puzzle/InGameMissionProgress.h"
#include "model/puzzle/PartyProgress.h"
#include "model/puzzle/StageMissionInGame.h"
#include "model/ranking/ScoreAttackRankingUser.h"
#include "model/treasure/ResultTreasure.h"
#include "outgame/treasure/DizuDadDialog.h"
#include "outgame/treasure/PommShooter.h"
#include "result/event/BattleResultPanelBase.h"
#include "result/event/EventResultParts.h"
#include "result/event/ResultState_DailyRanking.h"
#include "tutorial/LocalTutorials.h"
#include "ui/model/CharaModelFaceControl.h"

using namespace Orbwell;

namespace {

using Stage = Net::InGameType;
using Kind = Net::GameEventType;

// What the panels were asked to do.
std::string heard;
// The call is written down at once, not when the routine is awaited, and the routine returned has
// nothing left to do. So the text shows the order of the calls, separated by blanks.
Routine Note(const std::string& call) { return heard += call + " ", Routine(); }

class EventResultTest : public ResultWorld {
protected:
    // The text is shared by the tests of this file, so each one starts by emptying it.
    EventResultTest() { heard.clear(); }
    void TearDown() override { ForgetMissingBundles(); }

    Net::EventResult& Event(Stage type, Kind kind) {
        // A test may begin the stage itself beforehand, and then it is kept.
        if (!stage) Begin();
        for (const std::string_view domain : LocalTutorials::DOMAINS)  // a lesson that is due would come before a retry
            LocalTutorials::SetBitsOf(domain, std::numeric_limits<int>::max());
        finish.InGameType = type;
        // The id 7 returns in the tests below, where teams, messages and lobbies are looked up by
        // it.
        finish.eventData = Record<Net::GameEvent>({.Id = 7, .EventType = kind});
        // With the latest possible end the event is still running unless a test moves the end of
        // its eventData.
        result->EventResult = Record<Net::EventResult>({.EndAt = DateTime::MAX, .CanAcquire = true});
        // The reference points into the record just made and is meant for filling in the part that
        // belongs to the kind of event.
        return *result->EventResult;
    }

    // As if the event had brought it.
    template<class T>
    T& AddPanel(const std::string& name) {
        // The panel goes into the template, not into a living screen, so it has to be added before
        // End. The name chooses the slot of the event below Events.
        GameObject& panel = world.templates.Get("UIResultControl").Find("Events/" + name)->AddChild("Test");
        return panel.AddComponent<T>();
    }

    static Net::Item Coins(int amount) {
        Net::Item item;
        // The assignment goes through the base, as these four values belong to it, and leaves the
        // rest of the item at its defaults.
        static_cast<Net::IItemIconData&>(item) = {Net::ItemType::Coin, amount, "", "金币"};
        return item;
    }

    bool Takes(const std::string& amount) {
        // The text is looked for only if the button has come. The button is pressed in either
        // case, so that a wrong amount doesn't block the steps after it.
        const bool isShown = Offers("收下") && Says("金币 ×" + amount);
        Picture("gift");
        Press("收下");
        return isShown;
    }
};

class EveryEventTest : public EventResultTest, public testing::WithParamInterface<std::pair<Stage, Kind>> {};

TEST_P(EveryEventTest, WithoutItsPanelTheResultStillComesToItsButtons) {
    // No panel is added here, so the slot of the event stays empty and the screen has to pass over
    // the step.
    Event(GetParam().first, GetParam().second);
    End();
    EXPECT_TRUE(Offers("再来一次"));
}

INSTANTIATE_TEST_SUITE_P(Kinds, EveryEventTest,
                         testing::Values(std::pair(Stage::Normal, Kind::TotalPoint),
                                         std::pair(Stage::DailyRankingEvent, Kind::DailyRanking),
                                         std::pair(Stage::BattleEvent, Kind::Battle),
                                         std::pair(Stage::BingoEvent, Kind::Bingo),
                                         std::pair(Stage::FixedTermRankingEvent, Kind::FixedTermRanking),
                                         std::pair(Stage::PartyEvent, Kind::Party)));

// ---- Managers

class TestManager : public Behaviour, public IEventResultManager {
    Routine SetUp(Ref<UIResultControl>, Ref<Asset>) override { return Note("SetUp"); }
    // The sounds never finish loading, which must not keep the screen from playing the manager.
    bool IsLoadedOver() const override { return false; }
    Routine Proc() override {
        // Update raises the counter once per frame, so the routine really spans a few frames. The
        // screen has to wait for it before it shows the button.
        co_await Until([this] { return frames == 3; });
        co_await Note("Played");
    }
    void Update() override { ++frames; }
    // This makes the screen stop at the step with its OK button instead of going on by itself.
    bool NeedOkButton() const override { return true; }
    void Release() override { heard += "Release"; }
    int frames = 0;

    REFLECT(TestManager, Behaviour)
};

TEST_F(EventResultTest, AManagerPlaysEvenWithoutItsSoundsAndIsReleased) {
    Event(Stage::JigsawEvent, Kind::Jigsaw);
    AddPanel<TestManager>("Jigsaw");
    End();
    ASSERT_TRUE(Offers("确定"));
    EXPECT_EQ(screen->CurrentStep(), Step::JigsawEvent);
    // The back key takes the place of the OK button: it leaves the step, and the manager is
    // released on the way.
    PressBack();
    EXPECT_EQ(screen->CurrentStep(), Step::Reward);
    EXPECT_EQ(heard, "SetUp Played Release");
}

// ---- Bingo

class TestBingo : public Behaviour, public IBingoEventResultPanel {
    void Setup(UIResultControl&, Ref<BingoEventResultGameData>) override {}
    // The count-ups note the value they run to, so the text also proves which figures the panel
    // was given.
    Routine ScoreCountup(int, int to) override { return Note(std::to_string(to)); }
    Routine ComboCountup(int, int to) override { return Note(std::to_string(to)); }
    Routine CoinCountup(int, int to) override { return Note(std::to_string(to)); }
    void StopSound() override {}
    void SetEnableEventFinishUI(bool) override {}
    void SetEnableOkButton(bool) override { heard += "Button "; }
    // The screen asks for this flag to learn whether the card may start. The back key sets it
    // through KeyDownEscapeAction.
    bool IsClickPlayButton() const override { return isClicked; }
    void KeyDownEscapeAction() override { isClicked = true; }
    Routine PlayBingoCardPerformance(Shared<Net::BingoEventAchievedResult>) override { return Note("Card"); }
    Routine PlayBingoPerformance(Net::List<Net::BingoEventLine>) override { return Note("Bingo"); }
    Routine PlayReachPerformance() override { return Note("Reach"); }
    void RemoveBingoLogo() override { heard += "NoLogo "; }
    Routine PlayBingoCompletePerformance() override { return Note("Complete"); }
    void PlayVanishAnimOfCompleteEffect() override { heard += "Vanish "; }
    Routine PlayGoBackAnim() override { return Note("Back"); }
    void RemoveCompleteLogo() override {}
    void SetEnableBingoMass(bool) override {}
    void SetEnableAchievedEffect(bool) override {}
    Ref<GameObject> CreateTapConfirmImage() override { return nullptr; }
    bool isClicked = false;

    REFLECT(TestBingo, Behaviour)
};

TEST_F(EventResultTest, ABingoGivesItsRewardsInOrderAndOffersToShareTheLast) {
    using Achieved = Net::BingoEventLineAchievedType;
    // Two lines are achieved, one before the card was complete and one that completed it. Their
    // rewards are 1 and 2 coins, the complete card brings 3, and the timeline record is what makes
    // the share possible.
    Event(Stage::BingoEvent, Kind::Bingo).BingoEventResult = Record<Net::BingoEventResult>(
        {.AchievedResult =
             Record<Net::BingoEventAchievedResult>({.IsComplete = true,
                                                    .AchievedLines = {{.LineAchievedType = Achieved::BeforeComplete},
                                                                      {.LineAchievedType = Achieved::Complete}}}),
         .ReceivedReward =
             Record<Net::BingoEventReceivedReward>({.BingoRewards = {{.Items = {Coins(1)}}, {.Items = {Coins(2)}}},
                                                    .CompleteRewards = {{.Items = {Coins(3)}}}}),
         .BingoRowKoloTimeline = Record<Net::KoloTimeLine>({.Type = Net::KoloTimelineType::BingoRow})});
    AddPanel<TestBingo>("Bingo");
    End();
    // Score, combo and coins are counted up first, and then the button waits for the player.
    ASSERT_TRUE(Comes([] { return heard == "128450 37 642 Button "; }));
    // Emptied here, so that the checks below see only what the card plays.
    heard.clear();
    PressBack();
    EXPECT_TRUE(Takes("1"));
    // The offer to share must not come between the two rewards, only after the second one.
    EXPECT_FALSE(Says("取消"));
    EXPECT_TRUE(Takes("2"));
    // The completion hasn't begun yet, since it waits for the answer to the share.
    EXPECT_EQ(heard, "Card Bingo ");
    Press("取消");
    EXPECT_TRUE(Takes("3"));
    ASSERT_TRUE(ComesTo(Step::Reward));
    // The logo of the bingo is removed before the completion plays, and the card goes back after
    // the last reward was taken.
    EXPECT_EQ(heard, "Card Bingo NoLogo Complete Vanish Back ");
}

TEST_F(EventResultTest, TheRetryOfABingoKeepsItsCardAndRenewsItsMissions) {
    Event(Stage::BingoEvent, Kind::Bingo);
    // The test keeps its own pointer to the card, so it can tell below whether the retry carried
    // on the same object or made a new one.
    const auto card = std::make_shared<BingoEventBingoCardDirectionData>();
    stage->eventParam = Record<InGameEventParam>({});
    stage->eventParam->bingoCardDirectionData = card;
    StandIn::I().On<Net::EventPrepareApi>([this](auto&, Net::EventPrepareResponse& response) {
        response = {};
        // The data is copied into a new record, so the retry doesn't share it with the stage that
        // has just ended.
        response.InGameData = Record(*stage->inGameData);
        response.Puzzle = stage->puzzle;
        response.BingoEvent = Record<Net::BingoEventPrepare>({.MissionBonusRate = 150});
    });
    End();
    ASSERT_TRUE(Offers("再来一次"));
    Press("再来一次");
    // Clicked directly on the button above the label found.
    Seen("出发", true)->Object().FindComponentAbove<Button>()->Click();
    ASSERT_TRUE(Comes([this] { return stage->isRetry; }));
    EXPECT_EQ(stage->eventParam->eventId, 7);
    // Same object as before, while the bonus of 150 from the server's answer was written into it.
    EXPECT_EQ(stage->eventParam->bingoCardDirectionData, card);
    EXPECT_EQ(card->missionBonusPercentage, 150);
}

// ---- The battle league

class TestBattle : public BattleResultPanelBase {
    Routine Setup(Battle) override { return {}; }
    Routine LoadAllAnimationPlaySE() override { return {}; }
    void SetActive(Part, bool) override {}
    void ShowFinished(const std::string&) override { heard += "Finished "; }
    void SwitchPommAnimation() override {}
    Routine ShowFog(float) override { return Note("Fog"); }
    Routine HideFog(float) override { return {}; }
    void InstantUpdate(int, int, int) override {}
    // Both ends of the tween are noted, so the calculation of the points can be read from the text
    // without waiting for an animation.
    Routine TweenAsync(Figure, float from, float to, float) override { return Note(fmt::format("{}>{}", from, to)); }
    Routine ShowDetailSequentialAsync(std::vector<Ref<GameObject>>, float) override { return Note("Details"); }
    Routine PlayRankUpEffect() override { return Note("RankUp"); }

    REFLECT(TestBattle, BattleResultPanelBase)
};

TEST_F(EventResultTest, APromotionFillsTheGaugeAndBringsItsRewards) {
    // 150 points are there and 50 are missing, so the league ends at 200. The 70 points won go
    // beyond it, and the league id rises from 1 to 2.
    Event(Stage::BattleEvent, Kind::Battle).BattleEventResult = Record<Net::BattleEventResult>(
        {.ResultLeaguePoint = 70,
         .UserBattleEventStatus = Record<Net::UserBattleEventStatus>({.CurrentLeagueId = 2}),
         .BeforeUserBattleEventStatus =
             Record<Net::UserBattleEventStatus>({.CurrentLeagueId = 1,
                                                 .RequiredLeaguePoint = 50,
                                                 .LeaguePoint = 150,
                                                 .Rival = Record<Net::BattleEventUser>({.Score = 9000})}),
         .WinCoin = 8,
         .RewardItems = {Coins(500)}});
    TestBattle& panel = AddPanel<TestBattle>("Battle");
    // The bare test panel has no children, so the labels that the base writes to are made here.
    for (Ref<Label>* text : {&panel.TextScoreSelf, &panel.TextComboCountSelf, &panel.TextCoin, &panel.TextScoreRival})
        *text = panel.Object().AddChild("Text").AddComponent<Label>();
    End();
    // Read before the gift is taken, to compare with the count afterwards.
    const int presents = GlobalDataManager::I()->Data.Badge->PresentCount;
    EXPECT_TRUE(Takes("500"));
    ASSERT_TRUE(Offers("确定"));
    // The points won run from 0 to 70, the sum from 150 to 220 and the missing ones from 50 to 0,
    // not below. The gauge starts at 150 / 200 = 0.75 and goes to 220 / 200 = 1.1, past its end,
    // before the promotion plays.
    EXPECT_EQ(heard, "Fog Details 0>70 150>220 50>0 0.75>1.1 1>0 RankUp ");
    EXPECT_TRUE(Says("9,000") && Says("642")) << "the coins of the win are the clip's to add";
    // One reward item raises the number of presents by one, without asking the server for a new
    // badge count.
    EXPECT_EQ(GlobalDataManager::I()->Data.Badge->PresentCount, presents + 1);
}

// ---- Teams

class TestTeam : public Behaviour, public ITeamStageResult {
    void Setup(UIResultControl&) override {}
    Ref<GameObject> PartsProgress() const override { return nullptr; }
    Routine LoadNeedSE() override { return {}; }
    Routine ScoreCountUp() override { return Note("Scores"); }
    Routine ShowSpRewardDescription() override { return Note("Description"); }
    // Noted without a blank, as it is the last call that the test expects.
    void HideMemberScore() override { heard += "Hidden"; }

    REFLECT(TestTeam, Behaviour)
};

class TestEventStage : public Behaviour, public IEventStageUI {
    // Setup belongs to an event with a look of its own and SetupDefault to one without, so the
    // text tells which way was taken.
    void Setup(int, Ref<Asset>, int, Ref<GameObject>, bool) override { heard += "Event "; }
    void SetupDefault() override { heard += "Default "; }
    void CleanSprites() override { heard += "Clean"; }
    Ref<AudioData> OverrideResultClearStarGetSE() const override { return nullptr; }

    REFLECT(TestEventStage, Behaviour)
};

TEST_F(EventResultTest, AGuideEventWithoutTeamOrLookEndsLikeAStageOfTheMap) {
    Event(Stage::Normal, Kind::Guide);
    // The receiver in the parent slot would supply the look of the event. Without it the stage has
    // to fall back to the default.
    AddPanel<TestEventStage>("Stage").Object().Parent()->GetComponent<EventStageSelectReceive>()->RemoveFromObject();
    End();
    ASSERT_TRUE(Offers("再来一次"));
    // No team was set, so the step for the team is missing from the list.
    EXPECT_EQ(steps, (Steps{Step::StarResult, Step::StageResult, Step::Reward}));
    Press("确定");
    ASSERT_TRUE(Reaches(SceneType::OutGame));
    EXPECT_EQ(heard, "Default Clean");
}

TEST_F(EventResultTest, ThoseOfATeamWhoHavePlayedDropOutOfTheStars) {
    Event(Stage::Normal, Kind::Guide);
    finish.StageResultType = StageResultType::Clear;
    finish.RewardData = Record<Net::RewardData>({.RewardDataItems = {{.Item = Record(Coins(9))}}});
    // The team belongs to event 7 and is at index 1 of three members, which means that one has
    // already played.
    GlobalDataManager::I()->Data.UpdateTeam(
        Record<Net::UserEventTeam>({.EventTeam = Record<Net::EventTeam>({.EventId = 7, .MemberAmount = 3}),
                                    .CurrentIndex = 1,
                                    .Members = {{.CharaId = 1002}, {.CharaId = 1003}, {.CharaId = 1004}}}));
    AddPanel<TestTeam>("Team");
    End();
    EXPECT_TRUE(Takes("9"));
    // The stars need this time to play, and the positions below are those after the movement.
    Frames(240);
    const auto& stars = screen->starResultParam.clearStars;
    // One of three has dropped out. The star at index 1 still carries a chara, moved to its new
    // place, and the one at index 2 is empty.
    EXPECT_EQ(stars[1].Chara()->Parent()->Transform().position.x, 82);
    EXPECT_FALSE(stars[2].Chara());
    EXPECT_EQ(screen->CurrentStep(), Step::TeamStageResult);
    // The team step waits for a tap. The scores and the description come before it, and the member
    // scores are hidden when the step is left.
    Tap();
    EXPECT_EQ(screen->CurrentStep(), Step::Reward);
    EXPECT_EQ(heard, "Scores Description Hidden");
    EXPECT_TRUE(Says("642"));
}

TEST_F(EventResultTest, WhoHasPlayedForTheTeamOpensTheTreasure) {
    Event(Stage::Normal, Kind::Guide);
    // Changed after Event, which begins the stage and thereby makes this data. 1003 is the member
    // at index 1, whose turn it is.
    stage->inGameData->CharaInfos[0].Id = 1003;
    GlobalDataManager::I()->Data.UpdateTeam(
        Record<Net::UserEventTeam>({.EventTeam = Record<Net::EventTeam>({.EventId = 7, .MemberAmount = 3}),
                                    .CurrentIndex = 1,
                                    .Members = {{.CharaId = 1002}, {.CharaId = 1003}, {.CharaId = 1004}}}));
    result->Treasure = Record<Net::ResultTreasure>({.OpenTreasures = {{.Type = Net::ItemType::Coin, .Amount = 5}}});
    AddPanel<TestTeam>("Team");
    End();
    ASSERT_TRUE(ComesTo(Step::TeamStageResult));
    // Taps again on each check, because a tap may be spent on a count-up before one leaves the
    // step.
    ASSERT_TRUE(Comes([this] { return Tap(), screen->CurrentStep() == Step::Reward; }));
    ASSERT_TRUE(Offers("确定"));
    Press("确定");
    ASSERT_TRUE(WaitsFor("点一下"));
    const auto pomm = Find<PommShooter>()->Object().FindComponent<CharaModelFaceControl>();
    // The model is named after its asset, which shows that the member who played stands at the
    // shooter and not the first of the team.
    EXPECT_EQ(pomm->Object().name, GlobalDataManager::I()->Data.Chara.Get(1003)->ModelMiddleAssetName());
}

// ---- The daily ranking

class TestEnemy : public Behaviour, public IRankingBattleEnemy {
    Routine Setup(int, int score, Shared<Net::DailyRankingEventEnemy>, Ref<EventRankingResultResource>) override {
        // The score handed to the enemy is noted, so the test sees that the battle is fought with
        // the player's result.
        return Note(std::to_string(score));
    }
    Routine PlayBattleEnemyAnimation() override { return Note("Played"); }

    REFLECT(TestEnemy, Behaviour)
};

TEST_F(EventResultTest, ADailyRankingCountsItsMissionsAndItsRetryLearnsThatTheDayIsOver) {
    // The two missions bring 30 + 20 = 50, which is the additional part on top of the 400.
    Event(Stage::DailyRankingEvent, Kind::DailyRanking).DailyRankingEventResult = Record<Net::DailyRankingEventResult>(
        {.RankingFixAt = DateTime::MAX,
         .RankingPoint = 400,
         .DailyRankingEventEnemy = Record<Net::DailyRankingEventEnemy>({.IsStacked = true}),
         .AdditionalRankingPoint = 50,
         .AchievedMissions = {{.RankingPoint = 30}, {.RankingPoint = 20}}});
    result->ScoreAttackResult = Record<Net::ScoreAttackResult>({});
    finish.dailyEventId = 3;
    // The panel for this event is instantiated into the slot of the template, since the step needs
    // its real labels and only the enemy is replaced.
    auto& panel = Instantiate<UIResultDailyRankingPanel>(*world.templates.Get("UIResultControl").Find("Events/Daily"));
    panel.param.RankingCraft->AddComponent<TestEnemy>();
    End();
    ASSERT_TRUE(WaitsFor("+50"));
    const auto missions = Find<UIResultDailyMissionAchieve>();
    // The total still shows the points without the missions, though the +50 is already on the
    // screen.
    EXPECT_EQ(missions->TotalRankingPointText->text, "400");
    // Takes the place of the event in the animation. It adds the 50 to the total and lets the
    // screen go on.
    missions->EventReceiver->Trigger("");
    ASSERT_TRUE(Offers("再来一次"));
    EXPECT_EQ(missions->TotalRankingPointText->text, "450");
    EXPECT_EQ(heard, "128450 Played ");

    Net::EventPrepareRequest asked;
    // The charas for the next try are drawn by the server, and the retry has to send them on in
    // the same order.
    StandIn::I().On<Net::EventLotDeckCharasApi>(
        [](auto&, auto& response) { response.DeckCharas = {{.CharaId = 7}, {.CharaId = 3}}; });
    StandIn::I().On<Net::EventPrepareApi>([&](auto& request, auto& response) {
        asked = request;
        // This condition tells the client that its data of the event is out of date, so no stage
        // begins.
        response.EventCondition = Net::EventCondition::Reload;
    });
    Press("再来一次");
    Press("出发");
    ASSERT_TRUE(WaitsFor("今天的排名已经结束"));
    // The first pair is the event and its day, the second the drawn charas. The equal numbers are
    // a coincidence of the test data.
    EXPECT_EQ(std::tuple(asked.EventId, asked.DailyEventId, asked.CharaIds[0], asked.CharaIds[1]),
              std::tuple(7, 3, 7, 3));
    Press("确定");
    EXPECT_TRUE(Reaches(SceneType::OutGame));
}

TEST_F(EventResultTest, AnEventThatHasEndedIsNotTriedAgain) {
    Event(Stage::TeamMatchEvent, Kind::TeamMatch);
    End();
    ASSERT_TRUE(Offers("再来一次"));
    // The end is moved once the button is there, so the check has to happen at the press and not
    // only when the screen is built.
    finish.eventData->EndAt = GlobalDataManager::I()->Now() - TimeSpan::FromSeconds(5);
    Press("再来一次");
    EXPECT_TRUE(Says("活动已经结束了"));
    Press("确定");
    // The player stays on the result and can still leave it, but the retry is gone and the shelf
    // of buttons is shown.
    EXPECT_TRUE(screen->IsOkButtonActive());
    EXPECT_FALSE(Says("再来一次"));
    EXPECT_TRUE(screen->Object().Find("Buttons/Shelf")->IsActive());
}

TEST_F(EventResultTest, NorFromItsLastTreasure) {
    Event(Stage::TeamMatchEvent, Kind::TeamMatch);
    // A treasure puts another dialog behind the result, and that one then carries the retry
    // button.
    result->Treasure = Record<Net::ResultTreasure>({.OpenTreasures = {{.Type = Net::ItemType::Coin, .Amount = 5}}});
    End();
    ASSERT_TRUE(Offers("确定"));
    Press("确定");
    ASSERT_TRUE(Offers("跳过"));
    // Skipping the opening leads straight to the buttons of the dialog.
    Press("跳过");
    ASSERT_TRUE(Offers("再来一次"));
    // Moved only now, as the dialog has to offer the retry first.
    finish.eventData->EndAt = GlobalDataManager::I()->Now() - TimeSpan::FromSeconds(5);
    Press("再来一次");
    EXPECT_TRUE(Says("活动已经结束了"));
    Press("确定");
    EXPECT_FALSE(Says("再来一次"));
    // The dialog has its own shelf, which has to be rearranged like that of the result screen.
    EXPECT_TRUE(Find<DizuDadDialog>()->Object().Find("Buttons/Shelf")->IsActive());
    Picture("no-retry");
    Press("确定");
    EXPECT_TRUE(Reaches(SceneType::OutGame));
}

// ---- The party

class PartyResultTest : public EventResultTest {
protected:
    void EndParty(int valueOfOther);

    bool IsTroublemakerDrivenOut(int valueOfOther) {
        EndParty(valueOfOther);
        bool isDrivenOut = false;
        // At most 40 rounds of 25 frames pass, and the loop ends earlier when the button for the
        // next page appears.
        for (int moment = 0; !Seen("下一步", true) && moment < 40; ++moment) {
            Frames(25);
            Picture(fmt::format("party-fight-{}-{:02}", valueOfOther, moment));
            // The message is visible for a part of the fight only, so a single sighting is kept
            // through the later rounds.
            isDrivenOut |= Says("捣蛋噗噗逃走啦");
        }
        return isDrivenOut;
    }
};

// The player has given 80, and one more has lost the connection. The targets are 100, 200 and 300.
void PartyResultTest::EndParty(int valueOfOther) {
    Net::EventResult& event = Event(Stage::PartyEvent, Kind::Party);
    // The texts of the event are loaded by its id before the result is built from them.
    MessageManager::I()->LoadCommonSubMessage(MessageManager::SubMessageType::Event, 7);
    using enum Net::MissionStep;
    const auto mission = Record<Net::PartyEventMission>(
        {.StageMission = Record<Net::StageMissionInGame>({.Id = -1, .UnitText = "个", .ShortText = "一起消除噗噗"}),
         .MissionSteps = {{{}, Success1, 100}, {{}, Success2, 200}, {{}, Success3, 300}},
         .MissionEffectAssetPath = "ef_missionselect_chara",
         .MissionEffectAttribute = "1004"});
    // The player has 750 points now, 300 + 0 + 100 of them from this party. The last reward was at
    // 300, so 600 is passed on the way and 1000 comes next.
    event.PartyEventResult = Record<Net::PartyEventResult>(
        {.UiLayoutAssetName = "partyresult_layout",
         .UiResourceAssetName = "partyresult_resource",
         .PartyLobbyInfo =
             Record<Net::PartyLobbyInfo>({.LobbyId = 42,
                                          .PartyEventUsers = {{.UserId = Player().Id, .CharaId = 1001},
                                                              {.UserId = 2, .Name = "小雨", .CharaId = 1002},
                                                              {.UserId = 3, .Name = "阿风", .CharaId = 1003}},
                                          .PartyEventMission = mission}),
         .Friends = {{.UserId = 30001, .Name = "小雨", .CharaId = 1002, .AcceptedAt = DateTime::Now()},
                     {.UserId = 30018, .Name = "<b>阿风", .CharaId = 1003}},
         .PartyProgress = Record<Net::PartyProgress>(
             {.InGameMissionProgresses = {{{}, Player().Id, 80}, {{}, 2, valueOfOther}, {{}, 3, 0, false, true}}}),
         .PointResults = {{{}, "任务成功", "#ffd04a", 300}, {{}, "没有", "", 0}, {{}, "好友加成", "#6ad79a", 100}},
         .UserPartyEventStatus = Record<Net::UserPartyEventStatus>({.Point = 750}),
         .PrevPartyEventReward = Record<Net::PartyEventReward>({.Point = 300}),
         .AcquirePartyEventRewards = {{.Point = 600, .Items = {Coins(1000)}}},
         .NextPartyEventReward = Record<Net::PartyEventReward>({.Point = 1000, .Items = {Coins(2000)}})});
    End();
}

TEST_F(PartyResultTest, ShowsTheMembersAndPoursThePointsIntoRewards) {
    // 80 + 150 = 230 reaches the second target of 200 but not the third, which gives the middle
    // grade.
    EndParty(150);
    ASSERT_TRUE(WaitsFor("大成功"));
    Picture("party-grade");
    ASSERT_TRUE(Offers("下一步"));
    EXPECT_TRUE(Says("断开连接"));
    // The members are sorted by what they gave, so the 150 of the other stand above the player's
    // own 80.
    EXPECT_GT(Seen("150个")->Rectangle().WorldPosition().y, Seen("80个")->Rectangle().WorldPosition().y);
    Picture("party-members");
    Press("下一步");
    // The gauge runs from the last reward at 300 to the next at 600 and is therefore 300 long.
    EXPECT_TRUE(Says("/300"));
    EXPECT_TRUE(Takes("1,000"));
    // A row with 0 points is left out of the list.
    EXPECT_FALSE(Says("没有"));
    Picture("party-points");
    ASSERT_TRUE(Offers("下一步"));
    // After the reward at 600 the gauge starts anew: 750 - 600 = 150 are in it, and 1000 - 600 =
    // 400 fill it. The brackets belong to the markup around the number.
    EXPECT_TRUE(Says(">150<") && Says("/400"));
    Press("下一步");

    ASSERT_TRUE(Offers("加好友"));
    Picture("party-friends");
    Press("加好友");
    ASSERT_TRUE(Offers("确定"));
    Picture("party-asked");
    Press("确定");
    // The same button is pressed once more, and the request already sent must not be repeated.
    Press("加好友");
    EXPECT_EQ(Asked("/api/friend-request/send"), 1);
    Press("下一步");
    ASSERT_TRUE(Offers("再来一次"));
    Picture("party-over");

    Press("再来一次");
    Press("出发");
    // The retry of a party leaves the id of its lobby for the event instead of preparing a stage,
    // so the group can meet there again.
    EXPECT_EQ(EventPartyUtility::TakeRetryLobby(7), 42);
    EXPECT_TRUE(Reaches(SceneType::OutGame));
    EXPECT_EQ(Asked("/api/event/prepare"), 0);
}

// 80 + 250 = 330 passes the last target of 300.
TEST_F(PartyResultTest, TheBestDriveTheTroublemakerOut) { EXPECT_TRUE(IsTroublemakerDrivenOut(250)); }
// The player's 80 alone miss the first target of 100.
TEST_F(PartyResultTest, WhoFailsSeesTheTroublemakerWalkAway) { EXPECT_FALSE(IsTroublemakerDrivenOut(0)); }

}
