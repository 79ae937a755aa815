/*
 * Boots the game, has CharaManager create the model of a newly saved character, and checks which
 * state its Animator is in.
 */
#include "core/scene/GameWorld.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/CharaData.h"
#include "engine/animation/Animator.h"
#include "ui/model/CharaManager.h"

using namespace Orbwell;

namespace {

using CharaManagerTest = GameWorld;

TEST_F(CharaManagerTest, AModelComesWithItsMotions) {
    ASSERT_TRUE(Boot());
    Net::Chara sun;
    sun.Id = 12345;
    sun.AssetSuffix = "sun";
    GlobalDataManager::I()->Data.Chara.Save(std::make_shared<Net::Chara>(sun));

    Ref<GameObject> model;
    CharaManager::CreateCharaModel(sun.Id, [&](GameObject& created) { model = created; });
    // Waits 300 frames at most and stops once the model is there; the assertion keeps an empty Ref
    // from being used.
    for (int i = 0; i < 300 && !model; ++i) Frames(1);
    ASSERT_TRUE(model);
    Frames(2);
    EXPECT_EQ(model->FindComponent<Animator>()->CurrentState().name, "IdleB");
}

}
