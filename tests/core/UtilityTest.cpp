/*
 * Checks the small helpers of Utility and its neighbours: number and text formats, screen
 * measures, random picks, easing, scene objects and skippable waits. Most are plain calls with a
 * known answer. The tests of screens and taps also change the Device or Input that the helpers
 * read, so there the order of the lines counts.
 */
#include "TestWorld.h"
#include "core/Constant.h"
#include "core/scene/BootUtil.h"
#include "core/util/Utility.h"
#include "engine/device/Device.h"
#include "engine/device/Input.h"

using namespace Orbwell;
using namespace Orbwell::Utility;

namespace {

using UtilityTest = TestWorld;

TEST_F(UtilityTest, NumbersAreReadable) {
    EXPECT_EQ(FormatNumber(1234567), "1,234,567");
    // Ranks below 1 have no text, and just 1, 2 and 3 have endings of their own.
    for (const auto& [rank, text] :
         {std::pair(-1, ""), {0, ""}, {1, "1st"}, {2, "2nd"}, {3, "3rd"}, {4, "4th"}, {21, "21th"}})
        EXPECT_EQ(FormatRank(rank), text);
    // A unit is left only above 1024, not at it: 1024 is still in bytes, and 1024 * 1024 still in
    // KB.
    const std::pair<float, std::string> sizes[] = {
        {500, "500B"}, {1024, "1,024B"}, {1025, "1KB"}, {1536, "1.5KB"}, {1048576, "1,024KB"}};
    for (const auto& [bytes, text] : sizes) EXPECT_EQ(GetSizeFormat(bytes), text);
}

TEST_F(UtilityTest, TextsFromOutside) {
    EXPECT_EQ(ReplaceNewLine("a\r\nb\rc\nd"), "a\nb\nc\nd");
    EXPECT_EQ(ReplaceNewLineTag("a<br><br>b"), "a\n\nb");
    EXPECT_EQ(ParseStartParamCode("/bf?code=abc&x=1", "code="), "abc");
    EXPECT_EQ(ParseStartParamCode("code=abc", "code="), "abc");
    EXPECT_EQ(ParseStartParamCode("code=&x=1", "code="), "&x=1");
    EXPECT_EQ(ParseStartParamCode("/rf", "code="), "");
    EXPECT_EQ(StrArray2IntArray({"3", "-4"}), (std::vector{3, -4}));
    // One bad entry fails the whole list.
    EXPECT_THROW(StrArray2IntArray({"3", "4x"}), std::invalid_argument);
    EXPECT_TRUE(BootUtil::IsBootRegisterBestFriend("/bf123"));
    EXPECT_FALSE(BootUtil::IsRegisterFriend("rf123"));

    // Among these are a zero-width space and control characters, which a player wouldn't see.
    for (const char* text : {"a\tb", "a\u200bb", "\x7f", "\u0085"}) EXPECT_TRUE(HasDisallowedCharacter(text));
    EXPECT_FALSE(HasDisallowedCharacter("Pomm 泡泡 ♪"));

    EXPECT_EQ(StringToColor("#ff0000"), Color(1, 0, 0, 1));
    EXPECT_EQ(StringToColor("no color"), WHITE);
    EXPECT_EQ(TakeError(), "Color convert fail : no color");
}

TEST_F(UtilityTest, ThinAndNotchedScreens) {
    EXPECT_EQ(GetAspectRatioCoeff(), 1);
    EXPECT_EQ(SafeArea(), ScreenSafeArea::EdgeInsets());
    Device::I().screenSize = {1080, 2340};
    EXPECT_EQ(Constant::SCREEN_WIDTH(), 640);  // as it was at first
    // 2340 / 1080 is about 2.17, so the rate is about 0.97.
    EXPECT_EQ(GetScaleRateFromAspectRatio(), 2.1f / (2340 / 1080.f));

    ScreenSafeArea::EdgeInsets insets;
    // The first number is the top and the third the bottom. A text with too few numbers also
    // resets the insets left from before.
    EXPECT_TRUE(ScreenSafeArea::TryGetEdgeInsetsFromString("{10, 0,20,0}", insets));
    EXPECT_EQ(insets, (ScreenSafeArea::EdgeInsets{.top = 10, .bottom = 20}));
    EXPECT_FALSE(ScreenSafeArea::TryGetEdgeInsetsFromString("{10,0,20}", insets));
    EXPECT_EQ(insets, ScreenSafeArea::EdgeInsets());

    FetchSafeArea({.top = 2436, .bottom = 1218, .left = 5});
    // Top and bottom are scaled by 1136 / 2436, which makes 568 of 1218; the left stays as given.
    EXPECT_EQ(SafeArea(), (ScreenSafeArea::EdgeInsets{.top = 1136, .bottom = 568, .left = 5}));
}

TEST_F(UtilityTest, RandomIdsRepeatOnlyWhenThereAreTooFew) {
    // Without 2 there are three candidates for five places: each is used, and two places get
    // repeats.
    auto ids = GetRandomIds(5, {1, 2, 3, 4}, {2});
    EXPECT_EQ(ids.size(), 5u);
    std::ranges::sort(ids);
    ids.erase(std::unique(ids.begin(), ids.end()), ids.end());
    EXPECT_EQ(ids, (std::vector{1, 3, 4}));
    EXPECT_EQ(GetRandomIds(2, {1}, {1}), std::vector<int>());

    const std::vector<int> all{1, 2, 3, 4, 5, 6, 7, 8, 9};
    auto shuffled = Shuffle(all);
    // A fair shuffle would return the same order once in 362,880 times.
    EXPECT_NE(shuffled, all);
    std::ranges::sort(shuffled);
    EXPECT_EQ(shuffled, all);
}

TEST_F(UtilityTest, MotionFollowsItsCurves) {
    EXPECT_EQ(RubberDelta(0, 100), 0);
    // A pull by the whole length of 100 moves things by about a third of it, in the direction of
    // the pull.
    EXPECT_NEAR(RubberDelta(-100, 100), -35.48f, 0.01f);
    EXPECT_EQ(EaseInOutCubic(10, 20, 0), 10);
    EXPECT_EQ(EaseInOutCubic(10, 20, 0.5f), 15);
    EXPECT_EQ(EaseInOutCubic(10, 20, 1), 20);
}

TEST_F(UtilityTest, ObjectsAreMadeAndEndedWhetherOrNotTheyAreThere) {
    GameObject& original = CreateEmptyObject("Original", scene);
    original.Transform().position = {1, 2, 3};
    GameObject& copy = InstantiateSceneObject(original, scene, false);
    EXPECT_EQ(copy.name, "Original");
    EXPECT_EQ(copy.Transform().position, Vec3(1, 2, 3));
    EXPECT_FALSE(copy.IsActive());

    std::vector<Ref<GameObject>> objects{original, nullptr, copy};
    DestroySceneObjects(objects);
    // The empty entry does no harm, and the list keeps its three places, now all empty.
    EXPECT_EQ(objects, std::vector<Ref<GameObject>>(3));
    EXPECT_EQ(scene.Find("Original"), nullptr);
    EXPECT_THROW(InstantiateFromResources("Nowhere"), std::runtime_error);
}

TEST_F(UtilityTest, ATapEndsAWait) {
    int taps = 0;
    auto& owner = scene.AddChild("Owner").AddComponent<Behaviour>();
    const RoutineHandle wait = owner.StartRoutine(SkipableWait(0.1f, [&] { ++taps; }));
    const RoutineHandle tapped = owner.StartRoutine(SkipableWait(10, [&] { ++taps; }));
    // A wait of no length is over before StartRoutine returns.
    EXPECT_FALSE(owner.StartRoutine(SkipableWait(0)).IsRunning());
    Frames(7);
    EXPECT_FALSE(wait.IsRunning());
    EXPECT_TRUE(tapped.IsRunning());
    Input::I().Press({10, 10});
    Frames(1);
    EXPECT_FALSE(tapped.IsRunning());
    // The callback runs for a tap, not when the time runs out, so the first wait added nothing.
    EXPECT_EQ(taps, 1);
}

}
