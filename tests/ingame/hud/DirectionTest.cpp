/*
 * Checks the directions that a stage shows before and during play: their order, how they hold up
 * the start, and the counts, comparisons and texts that they show. A test fills in Stage() and the
 * data of its event and adds directions by name, which has to be done before the stage is loaded.
 * It then calls Load() to follow the start step by step, or Play() when the game after it matters.
 * From there it breaks bubbles or changes Game() and reads most results back as the text of a
 * direction's object.
 */
#include "LoadedStageWorld.h"
#include "core/sound/SoundManager.h"
#include "core/ui/CommonUIManager.h"
#include "engine/animation/Animator.h"
#include "engine/draw/Camera.h"
#include "engine/ui/control/Selectable.h"
#include "ingame/direction/bingo/BingoEventBingoCardDialog.h"
#include "ingame/direction/ranking/BattleEventScoreComparer.h"
#include "ingame/record/InGameRecorder.h"
#include "model/event/EventCommunicate.h"
#include "model/event/battle/BattleEventResult.h"
#include "model/event/bingo/BingoEventResult.h"
#include "model/event/teammatch/TeamMatchEventRankUser.h"
#include "model/player/Item.h"

using namespace Orbwell;
using Net::InGameType;

namespace {

using DirectionTest = LoadedStageWorld;

TEST_F(DirectionTest, TheyPlayByPriorityAndHoldTheStart) {
    // The highest priority plays first, and Direction(n) counts in that order: 30 is 0, 20 is 1
    // and 10 is 2. The one of 15 has no name and takes no number.
    AddDirection("chancetime", "两倍", 20);
    AddDirection("missionbonus", "", 10);
    AddDirection("missionbonus", "", 30);
    Stage().PuzzleStartDirections.Add({.Priority = 15});
    Load();
    ASSERT_TRUE(PlayUntil([] { return Direction(1)->Object().IsActiveInHierarchy(); }));
    EXPECT_TRUE(Direction(0)->IsPlayEnd());  // only the last bonus holds the others up
    Frames(60);
    EXPECT_EQ(TextsOf(Direction(1)->Object()), "看这里！ 两倍");
    EXPECT_FALSE(Direction(2)->Object().IsActive());
    Frames(120);
    EXPECT_FALSE(Direction(1)->Object().IsActive());
    EXPECT_TRUE(Direction(2)->Object().IsActive());
    // The start waits for the last direction too, although the other two are over.
    EXPECT_FALSE(Game()->IsPlayingMode());
    EXPECT_TRUE(PlayUntil([] { return Game()->IsPlayingMode(); }, 120));
}

TEST_F(DirectionTest, ThoseWithNothingToShowNeverBlockTheStart) {
    // The event is named, but none of the data that these directions would show is filled in, so
    // each of them has to give way by itself.
    Event(InGameType::TeamMatchEvent);
    for (const char* name : {"highscore", "missionvalue", "cheering", "battle_rival", "bingo", "pommsdrop",
                             "friend_support", "collectitem", "multiplayer"})
        AddDirection(name);
    AddDirection("trickster", "nobody");
    Load();
    // An attribute that should be a number and isn't gives an error, yet the start must still go
    // on.
    EXPECT_EQ(TakeError(), "no number as attribute: nobody");
    ASSERT_TRUE(PlayUntil([] { return Game()->IsPlayingMode(); }));
    for (const auto& direction : InGameResourceManager::I()->startDirections.List())
        EXPECT_FALSE(direction && direction->Object().IsActive());
}

TEST_F(DirectionTest, AnItemsShotsAndComboArriveOnceWithOrWithoutTheirCue) {
    Stage().InitCombo = 5;
    AddDirection("shotcountplus", "3", 3);
    AddDirection("combocountplus", "5", 2);
    AddDirection("scorebonus", "10", 1);
    Load();
    // The item's three shots are held back at first, so the count goes from 17 to 20 when its
    // direction has played.
    EXPECT_EQ(Game()->RestShootCount(), 17);
    EXPECT_EQ(Game()->CurrentCombo(), 0);
    Direction(1)->Object().GetComponent<Animator>()->speed = 0;  // its cue never comes
    const Transform& card = Direction(0)->Object().Find("Body")->Transform();
    ASSERT_TRUE(PlayUntil([&] { return card.scale.x > 1; }));
    EXPECT_NEAR(card.WorldPosition().x, Game()->MainCamera()->Object().Transform().WorldPosition().x, 0.01f);
    ASSERT_TRUE(PlayUntil([] { return Direction(0)->IsPlayEnd(); }));
    EXPECT_EQ(Game()->RestShootCount(), 20);
    // The score bonus has the lowest priority and hasn't come yet. Once the game is on, its 10
    // percent turns 1000 points into 100 more.
    EXPECT_EQ(Game()->CalcBonusScore(1000), 0);
    ASSERT_TRUE(PlayUntil([] { return Game()->IsPlayingMode(); }));
    // Asked a second time, because the start also hands over what is still owed, here the combo
    // whose Animator stands still, and must not add the shots again.
    EXPECT_EQ(Game()->RestShootCount(), 20);
    EXPECT_EQ(UIManager::I()->Combo(), 5);
    EXPECT_EQ(Game()->CurrentComboExpireTime(), Game()->MaxComboExpireTime);
    EXPECT_EQ(Game()->CalcBonusScore(1000), 100);
}

TEST_F(DirectionTest, CountersFollowTheTaskOfAnAdventure) {
    const struct {
        const char *direction, *task, *shown;
    } cases[] = {
        {"pommsdrop", "5:101,102:3:20", "9 / 20"},  // two of its tags count twice
        {"allpommsdrop", "9::1000:2000", "送回噗噗 1,005 / 2,000"},
        {"mypommsdrop", "10::0:5", "送回噗噗队长 2 / 5"},
        {"missiontarget", "6:9,7:1:5", "通关目标 2 / 5"},
        {"missiontarget", "7::0:3", "技能使用次数 1 次 / 3 次 目标"},
        {"missiontarget", "8::10:50", "合计连击数量 17 / 50 目标"},
        {"missiontarget", "9::0:5", ""},
        {"mypommsdrop", "10::0", ""},
    };
    Stage().CharaInfos[1].Tagids = {101, 102};
    for (const auto& [direction, task, shown] : cases) {
        Make(Event(InGameType::TotalPointEvent).adventureEventPrepare).StringParams = {task};
        // The direction of the case before is taken out, since Play() would otherwise show it
        // again.
        Stage().PuzzleStartDirections = {};
        AddDirection(direction);
        Play();
        // The same things are broken in each case, and the last number but one of the task is
        // where its count starts. Chara 1 has both tags, so its three pomms give 3 + 3 * 2 = 9.
        // Pomms of all kinds give 1000 + 2 + 3 = 1005, and the leader's own give 2. For the combo
        // the highest counts, not the sum or the latest: 10 + 7 = 17.
        Put(0, 2).Break();
        Put(1, 3).Break();
        PutItem(GIFT).Break();
        PutItem(EMPTY).Break();
        Game()->AddSkillCount(1);
        for (const int combo : {7, 5}) Game()->SetCurrentCombo(combo);
        EXPECT_EQ(TextsOf(Direction()->Object()), shown) << task;
    }
    EXPECT_TRUE(HasMissed("ingame_headr_clear_icon_00_009"));
}

TEST_F(DirectionTest, BrokenItemsAreCountedAsWhatTheEventGivesForThem) {
    const auto eventItem = [](const char* id, int amount) {
        const auto item = std::make_shared<Net::Item>();
        item->Name = "糖果";
        item->Attribute = id;
        item->Amount = amount;
        return item;
    };
    Stage().ChallengeItemTargets = {*eventItem("51", 0), *eventItem("52", 0)};
    Stage().EventItemExchanges = {{.PuzzleItemId = GIFT, .Item = eventItem("52", 3)},
                                  {.PuzzleItemId = EMPTY, .Item = eventItem("99", 1)}};
    AddDirection("collectitems");
    Play();
    // Two of GIFT at 3 each make 6 of the item "52". EMPTY gives "99", which isn't among the
    // targets, so it appears nowhere and "51" stays at 0.
    for (const int item : {GIFT, EMPTY, GIFT}) PutItem(item).Break();
    Put(0).Break();
    Frames(40);
    EXPECT_EQ(TextsOf(Direction()->Object()), "糖果 0 6");
    EXPECT_TRUE(HasMissed("eventitem/0000051") && HasMissed("eventitem/0000052"));
}

TEST_F(DirectionTest, TheRivalIsComparedFromTheFourthShotUntilTheLastThree) {
    using Situation = BattleEventScoreComparer::Situation;
    Net::BattleEventPrepare& battle = Make(Event(InGameType::BattleEvent).battleEventPrepare);
    // One score of the rival for each number of shots, from none to four. After the fourth shot it
    // is 600, and it stays there for the fifth. 500 / 600 = 0.83 is below 0.9, 560 / 600 = 0.93 is
    // below 1, 700 / 600 = 1.17 is below 1.2, and 750 / 600 = 1.25 is above it.
    battle.IntParams = {0, 100, 250, 400, 600};
    battle.VirtualScoreLeadRate = {0.9f, 1, 1.2f};
    Make(battle.UserBattleEventStatus).CharaId = 1001;
    Make(battle.UserBattleEventStatus->Rival) = {
        .UserId = 5, .UserName = "阿杰", .CharaId = 1004, .CharaLevel = 12, .CharaStackCnt = 3, .IsFriend = true};
    AddDirection("battle_rival");
    Play();
    const struct {
        int shots, score, rest;
        Situation situation;
    } steps[] = {{3, 400, 9, Situation::None}, {1, 500, 8, Situation::Behind},    {0, 560, 8, Situation::NicePlay},
                 {1, 700, 7, Situation::Lead}, {0, 750, 4, Situation::LargeLead}, {1, 750, 3, Situation::None}};
    for (const auto& [shots, score, rest, situation] : steps) {
        Game()->Recorder().AddShootCount(shots);
        // The table gives the total score but AddScore takes an increase, so the difference is
        // added. The shots in the table are increases already.
        Game()->AddScore(score - Game()->Score());
        Game()->SetRestShootCount(rest);
        Frames(12);
        EXPECT_EQ(Direction()->Object().FindComponent<BattleEventScoreComparer>()->CurrentSituation(), situation)
            << score;
    }
}

TEST_F(DirectionTest, TheTeamMatchShowsWhoIsStillAhead) {
    Net::TeamMatchEventPrepare& match = Make(Event(InGameType::TeamMatchEvent).teamMatchEventPrepare);
    match.RankUsers = {{.UserId = 1, .Name = "甲", .Rank = 1, .Score = 900},
                       {.UserId = 2, .Name = "乙", .Rank = 2, .Score = 800},
                       {.UserId = 3, .Name = "丙", .Rank = 3, .Score = 700},
                       {.UserId = PLAYER, .Rank = 4, .Score = 500}};
    Make(match.EventCommunicate) = {.UserName = "小美", .CharaId = 1005, .StringParams = {"加油!"}};
    Make(Stage().Mission) = {.Type = Net::PuzzleTargetType::Chara, .UnitText = "只"};
    AddDirection("rankuser", "TeamMatch_ListItem", 3);
    AddDirection("missionvalue", "", 2);
    AddDirection("cheering");
    Play();
    EXPECT_EQ(SoundManager::I()->CurrentBGMID(), 200);  // the cheer has held it back
    const GameObject& row = *Direction()->Object().Find("Header/Window/Now");
    // The nearest one ahead is shown, and a tie still counts as ahead: 700 shows the third, 850
    // passes both 700 and 800, and 901 leaves nobody.
    for (const auto& [score, shown] : {std::pair(700, "3 丙 700"), {850, "1 甲 900"}, {901, "第1名！"}}) {
        UIManager::I()->SetScore(score);
        Frames(40);
        EXPECT_EQ(TextsOf(row), shown);
    }
    Put(0, 3).Break();
    EXPECT_EQ(TextsOf(Direction(1)->Object()), "3 只");
}

TEST_F(DirectionTest, TheBingoCardCountsThisPlayAndPausesIt) {
    BingoEventBingoCardDirectionData& card = Make(Event(InGameType::BingoEvent).bingoCardDirectionData);
    card.missionBonusPercentage = 50;
    const auto add = [&](int action, int before, int required, const char* condition = "") {
        const int id = int(card.missions.size()) + 1;
        card.missions.Add({.Id = id,
                           .Name = "任务",
                           .Description = "{0}/{1}",
                           .CurrentCount = before,
                           .RequiredCount = required,
                           .ActionId = action,
                           .ActionCondition = condition,
                           .CountType = 2,
                           .ViewNumber = id,
                           .IsEnableAchieved = true});
    };
    add(11004, 10, 99);
    add(11004, 10, 21);  // only with its bonus
    add(11004, 5, 5);    // before this play
    add(11004, 0, 1, "mainCharaId:1002");
    add(11006, 0, 3, "withinSkillCount:0|mainCharaId:7|mainCharaId:1001");
    AddDirection("bingo");
    Play();
    // Seven pomms with a bonus of 50 percent give 3.5 more, which is rounded up to 4. So the
    // second mission gets 10 + 7 + 4 = 21 and is just met, where rounding down would leave it at
    // 20.
    Put(1, 7).Break();
    Game()->SetCurrentCombo(3);
    Frames(180);
    EXPECT_EQ(TextsOf(Direction()->Object()), "2");

    Direction()->Object().FindComponent<Button>()->Click();
    Frames(30);
    EXPECT_TRUE(Game()->IsPauseMode());
    const auto dialog = Direction()->Object().FindComponent<BingoEventBingoCardDialog>();
    // The first button among the cells belongs to the first mission, so the panel shows 10 + 7 =
    // 17 with the bonus apart from it.
    dialog->Object().Find("Box/Card/Frame/Cells")->FindComponent<Button>()->Click();
    Frames(30);
    EXPECT_EQ(TextsOf(*dialog->Object().Find("Box/Card/Panel/Description")), "17<color=#ff8888> + 4</color>/99");
    EXPECT_EQ(card.missions[0].CurrentCount, 10);  // as a new try has to find it
    CommonUIManager::I()->CloseCurrentEscapeTargetUI();
    Frames(30);
    // The Ref is false once the dialog is destroyed and not merely hidden, and the pause has to
    // end with it.
    EXPECT_FALSE(dialog);
    EXPECT_TRUE(Game()->IsPlayingMode());
}

}
