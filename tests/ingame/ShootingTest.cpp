/*
 * Tests how bubbles fly, tie, break and leave, on a field that SetUp starts anew for each test.
 * Bubbles are put at chosen places or fired by Shoot, then a number of frames is run and the
 * field, the score and the combo are read. Kinds are given as indexes into the deck. The last test
 * fires nothing and asks the guide on the launch pad where a shot would end.
 */
#include "StageWorld.h"
#include "engine/base/Random.h"
#include "ingame/chara/CharaModel.h"
#include "ingame/field/FieldLayers.h"
#include "ingame/player/BallisticGuide.h"

using namespace Orbwell;

namespace {

class ShootingTest : public StageWorld {
protected:
    void SetUp() override { Play(); }

    // Fires without the launch pad: a bubble from the pool is shot and then set at its place. The
    // direction is normalized, so {1, 1} flies no faster than {0, 1}; a zero vector has no
    // direction and must not be passed.
    BubbleChara& Shoot(int chara, Vec2 place, Vec2 direction) {
        const auto shot =
            BubbleManager::I()->GetBubbleCharaFromPoolOrCreate(GameManager::I()->DeckCharaDataList()[chara], 1);
        shot->Shot(glm::normalize(direction), FieldManager::I()->PlayerSpeed(), BubbleChara::ShotBuff::None);
        shot->CachedTransform().SetLocalPosition({place, 0});
        return *shot;
    }
};

TEST_F(ShootingTest, BubblesRiseTieAndComeToRest) {
    // Rows of eight, 0.8 apart, in three kinds by turns: bubble 8 begins the second row at y 8.7,
    // and the last, bubble 49, starts at {-2, 4.7}.
    for (int i = 0; i < 50; ++i) Put(i % 3, {-2.8f + 0.8f * float(i % 8), 9.5f - 0.8f * float(i / 8)});
    Frames(20 * 60);
    EXPECT_TRUE(FieldManager::I()->IsSteady());
    for (const auto& bubble : FieldManager::I()->BubbleObjectList()) {
        const Vec3 place = bubble->CachedTransform().LocalPosition();
        EXPECT_LT(std::abs(place.x), 3.2f);
        EXPECT_LT(place.y, 10);
    }
}

TEST_F(ShootingTest, AShotFlyingByTheWallIsReflectedAndTiesToItsGroup) {
    BubbleChara& target = Put(0, {0, 9.6f});
    Put(1, {0.9f, 9.6f});
    Frames(120);
    // Flying straight on at 45 degrees, the shot would reach the target's height at x = 6.6.
    // Mirrored at a wall near 3.2 that becomes about -0.2, close to the target at 0.
    BubbleChara& shot = Shoot(0, {2, 5}, {1, 1});
    Frames(120);
    EXPECT_EQ(shot.CurrentCharaStateValue(), BubbleChara::CharaState::Floating);
    // The list counts the target itself, so two means the target and the shot, without the
    // stranger beside it.
    EXPECT_EQ(target.SharedConnectedList().size(), 2u);
}

TEST_F(ShootingTest, FourOfAGroupBreak) {
    for (int i = 0; i < 3; ++i) Put(0, {-0.8f + 0.8f * float(i), 9.6f});
    Frames(180);
    // Three of a kind have had 180 frames and are still there without a combo, so it is the fourth
    // that breaks them, for 100 points each.
    EXPECT_EQ(FieldManager::I()->BubbleObjectList().size(), 3u);
    EXPECT_EQ(GameManager::I()->CurrentCombo(), 0);
    Shoot(0, {0, 3}, {0, 1});
    Frames(600);
    EXPECT_EQ(GameManager::I()->CurrentCombo(), 1);
    EXPECT_EQ(GameManager::I()->Score(), 400);
    EXPECT_TRUE(FieldManager::I()->BubbleObjectList().empty());
}

TEST_F(ShootingTest, FiveGatherAndLeaveAsOne) {
    std::vector<FlyOutInfo> left;
    const auto watcher = BubbleManager::I()->onFlyOut.Add([&](const FlyOutInfo& info) { left.push_back(info); });
    for (int i = 0; i < 5; ++i) Put(1, {-1.5f + 0.75f * float(i), 9.6f}, i == 0 ? 2 : 1);
    Frames(600);
    ASSERT_EQ(left.size(), 1u);
    // The first bubble holds two pomms and the others one: 2 + 4 = 6 pomms in 5 bubbles, reported
    // by a single event.
    EXPECT_EQ(left[0].innerCount, 6);
    EXPECT_EQ(left[0].connectBubbleCount, 5);
    EXPECT_EQ(GameManager::I()->CurrentCombo(), 1);
    EXPECT_TRUE(FieldManager::I()->BubbleObjectList().empty());
    BubbleManager::I()->onFlyOut.Remove(watcher);
}

TEST_F(ShootingTest, APommThatBouncesLeansAsItDidBefore) {
    GameRandom().Seed(3);  // chance says how far it leans, and sometimes hardly at all
    BubbleChara& pomm = Put(1, {0, 9.5f});
    pomm.FlyOut({.charaData = pomm.Data(), .bubbleChara = pomm});
    Ref<CharaModel> model;
    for (const auto& one : GameManager::I()->ModelSpace3D().FindComponents<CharaModel>(Inactive::Include))
        if (!one->IsIdle()) model = one;
    ASSERT_TRUE(model);
    const Engine::Transform& root = model->Object().Children().front()->Transform();
    Vec3 up(0);
    while (pomm.CurrentCharaStateValue() == BubbleChara::CharaState::FlyOut) {
        // Read before the frame runs, so after the loop it holds the lean of the last frame in
        // FlyOut, while root already shows the first one in Bound. The two must nearly agree, or
        // the model would jump at the bounce.
        up = root.rotation * Vec3(0, 1, 0);
        Frames(1);
    }
    ASSERT_EQ(pomm.CurrentCharaStateValue(), BubbleChara::CharaState::Bound);
    EXPECT_GT(glm::distance(up, Vec3(0, 1, 0)), 0.03f);
    EXPECT_LT(glm::distance(up, root.rotation * Vec3(0, 1, 0)), 0.01f);
}

TEST_F(ShootingTest, TiedBubblesShareTheirPommsOutAndForgetOneThatIsTakenAway) {
    BubbleChara& left = Put(0, {-0.95f, 9.4f});
    BubbleChara& middle = Put(0, {0, 9.4f}, 3);
    BubbleChara& right = Put(0, {0.95f, 9.4f});
    Frames(10);
    ASSERT_EQ(left.GetSharedConnectedCount(), 3);
    // The 1 + 3 + 1 = 5 pomms are spread as evenly as whole numbers allow. A multiset, because it
    // doesn't matter which bubble gets the single one.
    EXPECT_EQ((std::multiset{left.InnerCount(), middle.InnerCount(), right.InnerCount()}), (std::multiset{1, 2, 2}));
    // Left and right stand 1.9 apart and were tied through the middle, so each is left with itself
    // alone.
    middle.Release();
    EXPECT_EQ(left.GetSharedConnectedCount(), 1);
    EXPECT_EQ(right.GetSharedConnectedCount(), 1);
}

TEST_F(ShootingTest, ASharpShotBreaksAllOnItsWayUntilItMeetsAWall) {
    Put(1, {1.5f, 5.5f}, 2);
    const BubbleChara& spared = Put(2, {1.4f, 8.3f});
    // The path goes right through {1.5, 5.5} and comes to x = 3.2 at y = 7.2, so the spared bubble
    // at y 8.3 could be met only after the wall, when the buff is gone.
    BubbleChara& shot = Shoot(0, {0.7f, 4.7f}, {1, 1});
    shot.SetShotBuff(BubbleChara::ShotBuff::Arrow);
    Frames(60);
    EXPECT_EQ(GameManager::I()->Score(), 200);
    EXPECT_EQ(shot.GetCurrentShotBuff(), BubbleChara::ShotBuff::None);
    EXPECT_TRUE(spared.IsValidInField());
}

TEST_F(ShootingTest, AShotThatIsFiredDownwardsDoesNotHoldTheNextOne) {
    Shoot(0, {0, 5}, {0, -1});
    Frames(60);
    EXPECT_FALSE(FieldManager::I()->ShootingBubbleChara());
    EXPECT_TRUE(FieldManager::I()->BubbleObjectList().empty());
}

TEST_F(ShootingTest, TheGuideTurnsAtWallsPassesStrangersAndEndsAtWhatHoldsTheShot) {
    const auto pad = PlayerManager::I()->GetCurrentLaunchPad();
    BallisticGuide& guide = *pad->Guide();
    // The guide needs to know the pomm that is to fly, since its kind decides which bubbles hold
    // it.
    guide.SetBubbleChara(pad->RidingBubbleChara());
    const int own = pad->RidingBubbleChara()->CharaIndex();
    const Vec2 foot = FieldManager::I()->CharaSpaceTrans().WorldPosition();
    const auto endsAt = [&](float degrees) {
        guide.Show(foot + Vec2(0, 3), degrees);
        return guide.Points().back() - foot;
    };
    EXPECT_LT(glm::distance(endsAt(80), Vec2(2.85f, 4.51f)), 1.5f);
    EXPECT_EQ(guide.Points().size(), 4u);

    // In a deck of five this is always another kind than the rider's. It hangs lower than the
    // rider's own kind, yet the guide goes past it and ends 0.7 below the centre of the one at y
    // 8.
    Put((own + 1) % 5, {0, 5});
    Put(own, {0, 8});
    EXPECT_NEAR(endsAt(0).y, 7.3f, 0.05f);

    GameObject& bar = FieldManager::I()->GimmickSpaceTrans().Object().AddChild("Bar");
    bar.layer = LAYER_GIMMICK_PLAYER;
    bar.Transform().SetLocalPosition({0, 6.5f, 0});
    bar.AddComponent<CircleCollider2D>().radius = 0.15f;
    // The bar now stops the guide before it gets to the bubble: 0.5 below the bar's centre, of
    // which 0.15 is the bar's own radius.
    EXPECT_NEAR(endsAt(0).y, 6, 0.05f);
}

}
