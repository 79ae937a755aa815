#include "StageWorld.h"

using namespace Orbwell;

namespace {

class ShootingTest : public StageWorld {
protected:
    void SetUp() override { Play(); }

    BubbleChara& Shoot(int chara, Vec2 place, Vec2 direction) {
        const auto shot =
            BubbleManager::I()->GetBubbleCharaFromPoolOrCreate(GameManager::I()->DeckCharaDataList()[chara], 1);
        shot->Shot(glm::normalize(direction), FieldManager::I()->PlayerSpeed(), BubbleChara::ShotBuff::None);
        shot->CachedTransform().SetLocalPosition({place, 0});
        return *shot;
    }
};

TEST_F(ShootingTest, BubblesRiseTieAndComeToRest) {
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
    BubbleChara& shot = Shoot(0, {2, 5}, {1, 1});
    Frames(120);
    EXPECT_EQ(shot.CurrentCharaStateValue(), BubbleChara::CharaState::Floating);
    EXPECT_EQ(target.SharedConnectedList().size(), 2u);
}

TEST_F(ShootingTest, FourOfAGroupBreak) {
    for (int i = 0; i < 3; ++i) Put(0, {-0.8f + 0.8f * float(i), 9.6f});
    Frames(180);
    EXPECT_EQ(FieldManager::I()->BubbleObjectList().size(), 3u);
    EXPECT_EQ(GameManager::I()->CurrentCombo(), 0);
    Shoot(0, {0, 3}, {0, 1});
    Frames(600);
    EXPECT_EQ(GameManager::I()->CurrentCombo(), 1);
    EXPECT_EQ(GameManager::I()->Score(), 400);
    EXPECT_TRUE(FieldManager::I()->BubbleObjectList().empty());
}

}
