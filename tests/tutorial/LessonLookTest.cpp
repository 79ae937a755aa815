/*
 * Looks at lessons as the player sees them, in the running game. Each test logs in, gives the
 * first screens 240 frames to settle, starts a lesson and then watches its widgets or the markers
 * it locks. Where a widget points is compared with its target in screen pixels, because the two
 * are seen through different cameras. Pictures are taken along the way, one set for each screen
 * shape.
 */
#include "Screenshot.h"
#include "core/scene/GameWorld.h"
#include "core/ui/CommonUIManager.h"
#include "engine/device/Device.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/attraction/AttractionIcon.h"
#include "outgame/map/attraction/UIMapAttraction.h"
#include "tutorial/LessonOf.h"
#include "tutorial/TutorialManager.h"
#include "tutorial/ui/TutorialCommonUIManager.h"
#include "ui/marker/LockableMarker.h"
#include "ui/marker/Marker.h"

using namespace Orbwell;

namespace {

// Ends what is still being taught first, since several scripts below keep their widgets up with a
// wait of 9 seconds, longer than the test looks at them.
void Teach(std::string_view json) {
    TutorialManager::I()->ForceFinishInstruction();
    TutorialManager::I()->StartInstruction(LessonOf(json));
}

// Measures the child Mark through the camera of the pointer's own canvas.
Vec2 PlaceOf(const UI_Base& pointer) {
    return Vec2(pointer.CachedCanvas()->ActiveCamera()->WorldToScreen(
        pointer.Object().Find("Mark")->Transform().WorldPosition()));
}

void ExpectNear(Vec2 place, Vec2 wanted) {
    EXPECT_NEAR(place.x, wanted.x, 2);
    EXPECT_NEAR(place.y, wanted.y, 2);
}

struct Shape {
    const char* name;
    Vec2 screen;
};
void PrintTo(const Shape& shape, std::ostream* out) { *out << shape.name; }
// The names become parts of test names and picture names, so they must differ and, for the test
// library, hold only letters, digits or underscores.
const Shape SHAPES[] = {{"phone", {640, 1136}}, {"tablet", {852, 1136}}, {"tall", {640, 1386}}};

using LessonAfterLessonTest = GameWorld;

// Its first script only says which one follows, and that comes later.
TEST_F(LessonAfterLessonTest, LeavesThePlayerNoMomentToWanderOff) {
    ASSERT_TRUE(LogIn());
    Frames(240);
    OutGameUI::I()->OpenTreasure(OutGameUI::Panel::Gacha);
    Frames(240);
    TutorialManager::I()->ForceFinishInstruction();
    const auto draws = Ref<LockableMarker>::From(CommonUIManager::I()->GetMarker(MarkerName::FooterBubble, 0));
    ASSERT_TRUE(draws && !draws->isLocked());
    bool isShielded = true;
    TutorialManager::I()->StartAssetInstruction("tutorial/outgame_gacha", {}, {}, Guard([&] { isShielded = false; }));
    for (int frame = 0; frame < 60; ++frame) {
        Frames(1);
        // Holds in each single frame: the shield may go only when the marker is locked already.
        // One frame with neither would let a tap through.
        EXPECT_TRUE(isShielded || draws->isLocked()) << frame;
    }
    EXPECT_FALSE(isShielded);
}

// Windows may follow each other faster than it sinks and rises.
TEST_F(LessonAfterLessonTest, SaysAllInTheSamePlace) {
    ASSERT_TRUE(LogIn());
    Frames(240);
    Teach(R"({"type": "ShowGuideComment", "text": "在这里！", "offset": [0, 0]}, {"type": "WaitSeconds", "time": 9})");
    Frames(60);
    const auto place = TutorialCommonUIManager::I().GuideComment()->MoveRootTrans();
    const float height = place->position.y;
    for (int window = 0; window < 2; ++window) {
        // Given back at the end of each round, and taken again without a frame between, so the
        // second sinking begins before anything has risen. If the resting place were measured anew
        // then, the comment would end up too low.
        const Guard aside = TutorialCommonUIManager::DodgeAllUI();
        Frames(60);
        EXPECT_LT(place->position.y, height);
    }
    Frames(60);
    EXPECT_EQ(place->position.y, height);
}

// Whatever the shape of the screen: each points at what it is meant to.
class LessonOnMapTest : public GameWorld, public testing::WithParamInterface<Shape> {
protected:
    void Keep(const char* name) { TakeScreenshot(fmt::format("lessons/map-{}-{}", name, GetParam().name)); }
};

TEST_P(LessonOnMapTest, PointsAtWhatIsMeant) {
    // Set before the login, so that the screens are laid out for this shape from the start.
    Device::I().screenSize = GetParam().screen;
    ASSERT_TRUE(LogIn());
    Frames(240);
    TutorialCommonUIManager& widgets = TutorialCommonUIManager::I();

    Teach(R"({"type": "MapTrackShowCursor", "MarkerName": "AttractionIcon", "uniqueId": 101, "Offset": [0, 0]},
             {"type": "WaitSeconds", "time": 9})");
    Frames(30);
    const auto map = OutGameUI::ShownMap();
    ASSERT_TRUE(map && widgets.Cursor());
    // The script knows the attraction by its unique id 101, the map by 11. Both must lead to the
    // same icon.
    const auto icon = map->MapAttraction()->GetAttractionIcon(11);
    ExpectNear(PlaceOf(*widgets.Cursor()),
               Vec2(map->MapCamera()->WorldToScreen(icon->Object().Transform().WorldPosition())));
    Keep("arrow");

    Teach(
        R"({"type": "ShowSpotLight", "MarkerName : ※以Undefined直接指定坐标": "FooterMyPomm", "SpotLightType": "Circle",
              "SizeDelta": [150, 150], "Offset": [0, 0]},
             {"type": "ShowGuideComment", "text": "在这里选你的噗噗队长！", "offset": [0, -200]},
             {"type": "WaitSeconds", "time": 9})");
    Frames(40);
    const auto footer = CommonUIManager::I()->GetMarker(MarkerName::FooterMyPomm);
    ExpectNear(PlaceOf(*widgets.AssistantSpotLight()),
               Vec2(OutGameUI::I()->UiCamera()->WorldToScreen(footer->Object().Transform().WorldPosition())));
    Keep("light");

    Teach(R"({"type": "ShowCursorHand", "position": [320, 568]}, {"type": "WaitSeconds", "time": 9})");
    Frames(40);
    Keep("hand");
    // The second step keeps the lesson going while the dialog is open, so EscapeClose has to end
    // the lesson as well.
    Teach(R"({"type": "ShowGuideDialog", "guideId": 11001, "Text": "连在一起的越多，得分越高\n快去试试吧"},
             {"type": "WaitGuideDialogHide"})");
    Frames(60);
    EXPECT_TRUE(widgets.IsOpenGuideDialog());
    Keep("guide");
    widgets.NowGuideDialog()->EscapeClose();
    Frames(40);
    EXPECT_FALSE(TutorialManager::I()->IsTutorialPlaying);

    Teach(R"({"type": "ShowGuideCustomDialogPrefab", "abPath": "", "TitleText": "再看一次", "GuideTextFontSize": 28,
              "ButtonType": "YesNo", "Text": "要再听一遍说明吗？"})");
    Frames(60);
    Keep("question");
    widgets.NowGuideDialog()->EscapeClose();
    Frames(40);
    EXPECT_FALSE(TutorialManager::I()->IsTutorialPlaying);
}

INSTANTIATE_TEST_SUITE_P(, LessonOnMapTest, testing::ValuesIn(SHAPES),
                         [](const auto& shape) { return shape.param.name; });

}
