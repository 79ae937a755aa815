/*
 * Checks that a fade that closes a hole over the screen pauses on the way, closes fully and opens
 * again, and that calls out of this order do nothing. The callbacks write into story, which thus
 * holds the order of events.
 */
#include "TestWorld.h"
#include "engine/content/Bundle.h"
#include "ui/fade/HoleCover.h"
#include "ui/fade/UIMaskFade.h"

using namespace Orbwell;

namespace {

class MaskFadeTest : public TestWorld {
protected:
    Action<> Tell(const std::string& what) {
        return [=, this] { story += what + " "; };
    }

    // The comma calls Resources::I() before the fade is instantiated, and cover is then looked up
    // inside it, so these members have to keep their order.
    UIMaskFade& fade = (Resources::I(), Instantiate<UIMaskFade>(scene));
    HoleCover& cover = *fade.Object().FindComponent<HoleCover>();
    std::string story;
};

TEST_F(MaskFadeTest, ClosesRestsAndOpensOnlyInThisOrder) {
    fade.FadeIn(Tell("never"));  // nothing is covered
    fade.HalfStopFadeOut(Tell("covered"));
    fade.FadeOut(Tell("never"));
    Frames(29);
    const float resting = cover.radius;
    Frames(3);
    EXPECT_EQ(cover.radius, resting);
    EXPECT_GT(resting, 0);
    EXPECT_EQ(story, "");
    Frames(60);
    EXPECT_EQ(cover.radius, 0);
    EXPECT_TRUE(fade.IsPlaying());  // the screen stays covered
    fade.FadeIn(Tell("open"));
    Frames(60);
    EXPECT_FALSE(fade.IsPlaying());
    EXPECT_EQ(story, "covered open ");
}

}
