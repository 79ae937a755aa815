/*
 * Follows items and gimmicks from the hit to what it brings: points, shots, log entries, bonus
 * items and mission progress. A test describes them in param, starts the stage with Play, places
 * bubbles and then hits or breaks them. Effects take several frames, so many checks come both
 * during and after them. Bubbles come from a pool, and some tests ask it again to see that a used
 * one returns once and in fresh condition.
 */
#include "ItemWorld.h"
#include "ingame/hud/UIManager.h"
#include "ingame/item/Gimmick.h"
#include "ingame/mission/MissionManager.h"
#include "ingame/record/InGameRecorder.h"
#include "model/puzzle/PuzzlePlayLog.h"
#include "model/puzzle/StageMissionInGame.h"
#include "model/stage/Stage.h"
#include "model/stage/StageClearMission.h"

using namespace Orbwell;
using Net::PuzzleEffectType;

namespace {

class ItemTest : public ItemWorld {
protected:
    // Fills a new log from the recorder at each call, so it shows the state of that moment.
    static Net::PuzzlePlayLog Log() {
        Net::PuzzlePlayLog log;
        GameManager::I()->Recorder().Fill(log);
        return log;
    }
};

TEST_F(ItemTest, ABombBreaksPommsAndSetsOffItsNeighbour) {
    Add(7, PuzzleEffectType::Bomb, "1,c,1.5", 2);
    Add(8, PuzzleEffectType::Score, "1,500");
    param->inGameData->PlayInfoReasons = {Net::PlayInfoReason::Item};
    Play();
    BubbleItem& bomb = PutItem(7, {0, 5});
    BubbleItem& star = PutItem(8, {1, 5});
    Put(1, {-1, 5}, 2);
    BubbleChara& far = Put(1, {0, 8});

    // Add accepts Shot and Blast damage only, so this must leave both hit points.
    bomb.Hit({DamageType::Sharp, 1, {}, {}});  // not its kind
    EXPECT_EQ(bomb.Hp(), 2);
    bomb.Hit(Shot());
    EXPECT_EQ(bomb.Hp(), 1);
    bomb.Hit(Shot());
    EXPECT_FALSE(bomb.IsValidInField());
    // The bomb is out of the field at once, but its blast is still to come, and the field has to
    // count as busy until then.
    EXPECT_FALSE(FieldManager::I()->IsSteady());
    Frames(30);
    EXPECT_EQ(FieldManager::I()->GetObjectCount(), 1);
    EXPECT_TRUE(far.IsValidInField());
    EXPECT_FALSE(star.IsValidInField());
    // The star brings 500 and the bubble with two pomms 200. Both lie at distance 1, inside the
    // radius of 1.5; the pomm at distance 3 is the one object left.
    EXPECT_EQ(GameManager::I()->Score(), 700);
    // The star comes first although the bomb set it off.
    EXPECT_EQ(Log().BubbleItemInvokes, "8:1,7:1");
    EXPECT_EQ(Log().PlayInfoSequence, "3:500:0:8,3:200:0:7");

    // The pool returns the same object, and its hit points must be back at 2 and not at the 0 it
    // broke with.
    const auto again = BubbleManager::I()->GetBubbleItemFromPoolOrCreate(7);
    EXPECT_EQ(again, &bomb);
    EXPECT_EQ(again->Hp(), 2);
}

TEST_F(ItemTest, ShotsComeBackOneAfterTheOther) {
    Add(3, PuzzleEffectType::RestShootCount, "1,3");
    Play();
    BubbleItem& item = PutItem(3, {0, 5});
    const int shots = GameManager::I()->RestShootCount();
    item.Hit(Shot());
    // Frames since the check before, and shots back by then: none after 55, then one each by 65,
    // 76 and 87.
    const std::pair<int, int> arrivals[] = {{55, 0}, {10, 1}, {11, 2}, {11, 3}};
    for (const auto& [frames, arrived] : arrivals) {
        Frames(frames);
        EXPECT_EQ(GameManager::I()->RestShootCount(), shots + arrived);
    }
    EXPECT_TRUE(FieldManager::I()->IsSteady());
}

// A skill may break what it has selected, and then put others in its place.
TEST_F(ItemTest, ABubbleThatIsTakenAwayWhileItBreaksReturnsOnce) {
    Add(3, PuzzleEffectType::RestShootCount, "1,3");
    for (const bool isReplaced : {true, false}) {
        Play();
        BubbleItem& item = PutItem(3, {0, 5});
        const int shots = GameManager::I()->RestShootCount();
        // Starts the break, which needs more than the one frame that follows. FadeOut lets it
        // finish, so the 3 shots and the log entry come; EraseBubble calls it off, so neither
        // does.
        item.BreakBySkill();
        Frames(1);
        if (isReplaced) item.FadeOut();
        else item.EraseBubble();
        Frames(120);
        EXPECT_EQ(GameManager::I()->RestShootCount(), shots + (isReplaced ? 3 : 0));
        EXPECT_EQ(Log().BubbleItemInvokes, isReplaced ? "3:1" : "");
        const auto next = BubbleManager::I()->GetBubbleItemFromPoolOrCreate(3);
        EXPECT_EQ(next, &item);
        // Had the bubble gone back to the pool twice, the second request would give the same
        // object again, and two places would share it.
        EXPECT_NE(BubbleManager::I()->GetBubbleItemFromPoolOrCreate(3), &item);
    }
}

TEST_F(ItemTest, AnArrowCrossesTheFieldAndPaysAtTheEnd) {
    Add(4, PuzzleEffectType::Arrow, "1,0");
    Play();
    BubbleItem& item = PutItem(4, {0, 3});
    // These four stand in the arrow's path at heights 4, 5.2, 6.4 and 7.6 and pay 100 each. The
    // one at x = 2 is beside it and stays.
    for (int i = 0; i < 4; ++i) Put(i, {0, 4 + 1.2f * float(i)});
    Put(4, {2, 6});
    item.Hit(Shot());
    Frames(130);
    EXPECT_EQ(GameManager::I()->Score(), 400);
    EXPECT_EQ(FieldManager::I()->GetObjectCount(), 1);
}

TEST_F(ItemTest, AGimmickFiresTheShotInItsOwnDirection) {
    Net::PuzzleGimmick gimmick;
    gimmick.Id = 1;
    gimmick.EffectType = PuzzleEffectType::ChangeShotDirection;
    gimmick.EffectParams = "1,90";
    gimmick.RotateParams = "s,30,2";
    gimmick.Hp = 1;
    // Takes Blast only, so the shot is turned without using up the single hit point, and the
    // gimmick is still there at the end.
    gimmick.DamageTypeSet = int(DamageType::Blast);
    param->puzzle->Gimmicks.Add(gimmick);
    Puzzle().InitGimmickLayouts.Add({.X = 1, .Y = 6, .Id = 1});
    Play();
    const auto shot = BubbleManager::I()->GetBubbleCharaFromPoolOrCreate(GameManager::I()->DeckCharaDataList()[0], 1);
    shot->Shot({0, 1}, FieldManager::I()->PlayerSpeed(), BubbleChara::ShotBuff::None);
    // Set after Shot, to start right below the gimmick: the shot rises from 3 to 6 and is then
    // sent level to the left, so y stays at 6 while x drops from 1 below 0.
    shot->CachedTransform().SetLocalPosition({1, 3, 0});
    Frames(30);
    EXPECT_NEAR(shot->CachedTransform().LocalPosition().y, 6, 0.01f);
    EXPECT_LT(shot->CachedTransform().LocalPosition().x, 0);
    EXPECT_EQ(FieldManager::I()->GimmickList().size(), 1u);
}

TEST_F(ItemTest, ALargeBubbleThatIsCaughtBetweenTwoGimmicksGetsSmaller) {
    Net::PuzzleGimmick gimmick;
    gimmick.Id = 1;
    gimmick.EffectType = PuzzleEffectType::None;
    gimmick.Hp = 1;
    param->puzzle->Gimmicks.Add(gimmick);
    for (const float x : {-0.7f, 0.7f}) Puzzle().InitGimmickLayouts.Add({.X = x, .Y = 6, .Id = 1});
    Play();
    const BubbleChara& caught = Put(0, {0, 4}, 3);
    // Stops at the first change of size, as further frames might shrink it again. The 600 frames
    // keep a bubble that never shrinks from hanging the test.
    for (int i = 0; i < 600 && caught.InnerCount() == 3; ++i) Frames(1);
    EXPECT_EQ(caught.InnerCount(), 2);
}

TEST_F(ItemTest, ACertainComboTurnsAnEmptyBubbleIntoABonus) {
    Add(BubbleManager::BubbleItemEmptyId, PuzzleEffectType::None, "");
    Add(9, PuzzleEffectType::Score, "1,10");
    Puzzle().ComboBonusInterval = 5;
    Puzzle().ComboBonusItemId = 9;
    Play();
    PutItem(BubbleManager::BubbleItemEmptyId, {1, 6});
    const auto idsInField = [] {
        std::vector<int> ids;
        for (const auto& bubble : FieldManager::I()->BubbleObjectList())
            ids.push_back(Ref<BubbleItem>::From(bubble)->ItemId());
        return ids;
    };
    // One below the interval of 5, so nothing may change yet.
    UIManager::I()->SetCombo(4, 4);
    Frames(30);
    EXPECT_EQ(idsInField(), std::vector{BubbleManager::BubbleItemEmptyId});
    UIManager::I()->SetCombo(5, 5);
    Frames(30);
    EXPECT_EQ(idsInField(), std::vector{9});
    UIManager::I()->SetCombo(10, 10);  // with nothing left to change
    Frames(30);
    // The first 9 isn't an empty bubble and can't be changed, so the second bonus comes as an
    // additional bubble.
    EXPECT_EQ(idsInField(), (std::vector{9, 9}));
}

TEST_F(ItemTest, TheMissionCountsWhatItAsksFor) {
    using Type = Net::PuzzleTargetType;
    Add(5, PuzzleEffectType::None, "");
    const struct {
        Type type;
        Net::List<int> targets;
        int value;
    } cases[] = {{Type::Bubble, {}, 3},           {Type::Chara, {}, 4},      {Type::Chara, {2}, 1},
                 {Type::CharaIndex, {}, 0},       {Type::CharaRole, {1}, 3}, {Type::ItemUseById, {5}, 1},
                 {Type::ItemUseByEffect, {2}, 0}, {Type::Pop, {}, 6},        {Type::TotalCombo, {}, 5}};
    param->inGameData->InitCombo = 4;
    param->inGameData->ClearMission = std::make_shared<Net::StageClearMission>();
    Net::StageClearMission& clear = *param->inGameData->ClearMission;
    clear.TargetValue1 = 1;
    clear.TargetValue2 = 3;
    clear.TargetValue3 = 100;
    for (const auto& [type, targets, value] : cases) {
        SCOPED_TRACE(int(type));
        // A new mission for each case, so that no type or target is left over from the one before.
        clear.Mission = std::make_shared<Net::StageMissionInGame>();
        clear.Mission->Type = type;
        clear.Mission->TargetIds = targets;
        Play();
        Put(0, {0, 5}, 3).Break();
        Put(1, {1, 5}).Break();
        PutItem(5, {2, 5}).Break();
        for (const int combo : {6, 0, 3}) GameManager::I()->SetCurrentCombo(combo);
        const ProgressRecorder& progress = MissionManager::I()->ProgressRecorder();
        EXPECT_EQ(progress.CurrentTotalMissionValue(), value);
        // The goals are 1, 3 and 100, and the last is out of reach here. A value equal to a goal
        // earns its star: 3 gives two.
        EXPECT_EQ(progress.GetClearedStarCount(), value >= 3 ? 2 : value >= 1 ? 1 : 0);
    }
}

}
