/*
 * Checks how each size rule changes a picture of 50 by 80 that is given a sprite of 200 by 100.
 */
#include "TestWorld.h"
#include "engine/ui/Graphic.h"
#include "photo/segment/SceneKit.h"

using namespace Orbwell;

namespace {

class SegmentTest : public TestWorld {};

TEST_F(SegmentTest, APictureKeepsOneSideOfItsImage) {
    using enum SceneUtilityBase::SpriteSizeApply;
    Sprite wide;
    wide.size = {200, 100};
    Image& image = scene.AddChild("picture").AddComponent<Image>();
    for (const auto& [rule, size] : {std::pair(None, Vec2(50, 80)),
                                     {NativeSize, Vec2(200, 100)},
                                     {WithHeight, Vec2(50, 100)},
                                     {WithWidth, Vec2(40, 80)}}) {
        // SetSprite may resize the rectangle, so each rule starts again from 50 by 80 and not from
        // the result before it.
        image.Rectangle().SetSize({50, 80});
        SceneUtilityBase::SetSprite(image, &wide, rule);
        EXPECT_EQ(image.Rectangle().Size(), size);
    }
}

}
