/*
 * Hangs a gift on a pomm, lets it be thrown and checks where the gift is when the callback comes.
 */
#include "TestWorld.h"
#include "engine/animation/Animator.h"
#include "unneeded/outgame/treasure/result/ResultThrowChara.h"

using namespace Orbwell;

namespace {

using ThrowTest = TestWorld;

TEST_F(ThrowTest, APommThrowsWhatItCarries) {
    GameObject& model = scene.AddChild("Pomm");
    model.AddComponent<Animator>();
    // The gift is hung on the child of this name, so the model must have it.
    model.AddChild("Spine1Top");
    auto& pomm = model.AddComponent<ResultThrowChara>();
    pomm.Initialize(nullptr, 1, model.layer);
    GameObject &gift = scene.AddChild("Gift"), &sparks = scene.AddChild("Sparks");
    pomm.HaveItObj(gift, sparks);
    EXPECT_EQ(gift.Parent()->name, "Spine1Top");
    EXPECT_FALSE(sparks.IsActive());

    Vec3 landed(0);
    // Notes the position inside the callback, so the gift must have landed before completion is
    // told.
    pomm.Throw(0, {30, 40, 0}, scene, [&] { landed = gift.Transform().LocalPosition(); });
    // The sparks stay hidden until the throw begins.
    EXPECT_TRUE(sparks.IsActive() && !pomm.IsCompleteThrow());
    Frames(60);
    EXPECT_TRUE(pomm.IsCompleteThrow());
    EXPECT_EQ(landed, Vec3(30, 40, 0));
}

}
