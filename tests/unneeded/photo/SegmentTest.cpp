/*
 * Checks which sound a scene fade takes from its template, and which score a presented pomm had
 * before.
 */
#include "TestWorld.h"
#include "engine/template/Templates.h"
#include "unneeded/photo/campaign/PommPresentCharaData.h"
#include "unneeded/photo/segment/SceneKit.h"

using namespace Orbwell;

namespace {

using PlaceTest = TestWorld;

TEST_F(PlaceTest, EachFadeHasTheSoundThatItsTemplateNames) {
    world.templates.Describe("Fader", R"({"template": "SceneFaderBase",
        "SceneFaderBase": {"colorFadeInSe": 13, "colorFadeOutSe": 18, "fadeInSe": [0, 26], "fadeOutSe": [27]}})");
    const SceneFaderBase& fader = *Instantiate("Fader", scene).GetComponent<SceneFaderBase>();
    // The 0 in fadeInSe means no sound and is left out.
    EXPECT_EQ(fader.GetUsedAudio(), (std::vector<std::uint32_t>{13, 18, 26, 27}));
    // A mask of -1 takes the colour sounds, and others are places in the lists. Covering uses the
    // fade-in side. Place 1 of fadeOutSe is past its end and gives 0.
    for (const auto& [mask, covers, sound] :
         {std::tuple(-1, true, 13u), {-1, false, 18u}, {0, true, 0u}, {1, true, 26u}, {0, false, 27u}, {1, false, 0u}})
        EXPECT_EQ(fader.SoundOf(mask, covers), sound);
}

TEST(PommPresentTest, ANewPommWasBeforeWhatItIsNow) {
    Net::UserChara before, after;
    before.Score = 100;
    after.Score = 150;
    EXPECT_EQ(PommPresentCharaData(&before, after).PrevScore, 100);
    // Without an earlier state the new score stands for the previous one, so no gain is shown.
    EXPECT_EQ(PommPresentCharaData(nullptr, after).PrevScore, 150);
    EXPECT_TRUE(PommPresentCharaData(nullptr, after).IsNew);
}

}
