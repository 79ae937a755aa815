/*
 * Drives one bare bubble on a running stage through its pool, its pops, its moves and a pause. The
 * fixture starts play first, then builds the bubble; the tests let frames pass and read its place,
 * scale and velocity.
 */
#include "StageWorld.h"
#include "ingame/bubble/BubbleRenderer.h"

using namespace Orbwell;

namespace {

class PlainBubble : public BubbleObject {
public:
    Type ObjectType() const override { return Type::Item; }
    Net::ShotCollideReactionType ShotCollideReactionType() const override { return {}; }

protected:
    // The renderer is fetched before the base awakes, so that the base finds the field already
    // set.
    void AwakeAction() override {
        bubbleRenderer = Object().GetComponent<BubbleRenderer>();
        BubbleObject::AwakeAction();
    }
    REFLECT(PlainBubble, BubbleObject)
};

class BubbleObjectTest : public StageWorld {
protected:
    void SetUp() override {
        Play();
        pause = PauseManager::I();
        field = FieldManager::I();
        GameObject& object = scene.AddChild("bubble");
        // Stays inactive until the last component is on, so the bubble awakes with its renderer,
        // body and collider in place.
        object.SetActive(false);
        object.AddComponent<Body2D>();
        object.AddComponent<CircleCollider2D>();
        object.AddComponent<BubbleRenderer>();
        bubble = object.AddComponent<PlainBubble>();
        object.SetActive(true);
    }

    Vec3 Place() { return bubble->CachedTransform().LocalPosition(); }

    Ref<PauseManager> pause;
    Ref<FieldManager> field;
    Ref<PlainBubble> bubble;
};

TEST_F(BubbleObjectTest, RisesFromThePoolAndGoesBackAsItCame) {
    EXPECT_EQ(bubble->Object().Parent(), &field->CharaPoolTrans().Object());
    bubble->SetInnerCount(4);
    bubble->Emit({1, 2}, {0, 0});
    Frames(30);
    EXPECT_GT(Place().y, 2);
    EXPECT_TRUE(bubble->IsValidInField());
    bubble->Select();
    EXPECT_FALSE(bubble->IsValidInField());
    EXPECT_TRUE(bubble->IsCountingInField());

    int broken = 0;
    BubbleManager::I()->onBreakBubble.Add([&](Ref<BubbleObject>) { ++broken; });
    bubble->Break();
    // Break and EraseBubble both end the bubble, yet onBreakBubble may fire just once.
    bubble->EraseBubble();
    EXPECT_EQ(broken, 1);
    EXPECT_TRUE(field->BubbleObjectList().empty());
    EXPECT_EQ(Place(), Vec3(0));
    EXPECT_FALSE(bubble->IsSelected());
}

TEST_F(BubbleObjectTest, APopLeavesItsSizeAlone) {
    bubble->SetInnerCount(1);
    bubble->PunchScaleAnimation(0.3f, 1.5f);
    Frames(5);
    bubble->PunchScaleAnimation(0.3f, 1.5f);
    Frames(5);
    EXPECT_GT(bubble->CachedTransform().scale.x, 1);
    // The count changes while a pop still stretches the bubble. It must settle at 2, the scale for
    // a count of 4, with nothing of the pops left.
    bubble->SetInnerCount(4);
    Frames(60);
    EXPECT_FLOAT_EQ(bubble->CachedTransform().scale.x, 2);
}

TEST_F(BubbleObjectTest, MovesToItsPlaceStaysAndFloatsOn) {
    int ended = 0;
    bubble->OnMoveToEnd.Add([&] { ++ended; });
    bubble->MoveTo({3, 0, 0}, 0, 0.5f, false, false);
    Frames(2);
    EXPECT_EQ(Place(), Vec3(3, 0, 0));
    bubble->StayOn(0.5f, false);
    EXPECT_EQ(ended, 1);
    // The 20 frames before the pause and the 15 after it outlast the stay together; the 60 between
    // must not count.
    Frames(20);
    pause->Pause();
    Frames(60);  // it doesn't get older
    EXPECT_EQ(ended, 1);
    pause->Resume();
    Frames(15);
    EXPECT_EQ(ended, 2);
    Frames(30);
    EXPECT_GT(Place().y, 0);
}

TEST_F(BubbleObjectTest, APauseHoldsItsMotion) {
    bubble->Emit({0, 0}, {2, 0});
    Frames(5);
    const Vec2 velocity = bubble->CachedRigidbody2D()->Velocity();
    const Vec3 place = Place();
    pause->Pause();
    // A second pause must not overwrite the velocity kept by the first, as one Resume has to bring
    // it back.
    pause->Pause();
    Frames(10);
    EXPECT_EQ(Place(), place);
    pause->Resume();
    EXPECT_EQ(bubble->CachedRigidbody2D()->Velocity(), velocity);
}

}
