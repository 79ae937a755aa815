#include "TestWorld.h"
#include "core/ui/CommonUIManager.h"
#include "tutorial/TutorialManager.h"
#include "tutorial/instruction/TutorialInstruction.h"
#include "tutorial/marker/ButtonMarker.h"

using namespace Orbwell;

namespace {

class LessonTest : public TestWorld {
protected:
    static Instructions Script(std::string_view json) {
        Instructions script;
        ReadFields(fmt::format(R"({{"instructions": [{}]}})", json), script);
        return script;
    }

    CommonUIManager& common = scene.AddComponent<CommonUIManager>();
    TutorialManager& tutorials = scene.AddComponent<TutorialManager>();
};

TEST_F(LessonTest, PlaysStepAfterStepAndThenTellsWhoeverWaits) {
    bool isOver = false;
    tutorials.StartInstruction(Script(R"({"type": "WaitSeconds", "time": 1}, {"time": 5}, {"type": 1})"),
                               [&] { isOver = true; });
    Frames(55);
    EXPECT_TRUE(tutorials.IsTutorialPlaying);
    Frames(10);
    EXPECT_FALSE(tutorials.IsTutorialPlaying);
    EXPECT_TRUE(isOver);
    EXPECT_THROW(Script(R"({"type": 174})"), std::invalid_argument);
}

TEST_F(LessonTest, AForcedEndGivesAllBackAndTellsThatItIsAbandoned) {
    ButtonMarker& marker = Instantiate("Button", scene).AddComponent<ButtonMarker>();
    marker.ChangeMarkerName(MarkerName::HeaderMenu);
    const auto wait = Script(R"({"type": "WaitSeconds", "time": 9})");
    bool isHeld = true;
    Ask<> over([&](auto reply) { tutorials.StartInstruction(wait, reply); });
    tutorials.Hold("shield", Guard([&] { isHeld = false; }));
    common.Lock(marker);
    Frames(2);
    EXPECT_TRUE(marker.isLocked());
    EXPECT_FALSE(over.await_ready());

    tutorials.ForceFinishInstruction();
    EXPECT_FALSE(tutorials.IsTutorialPlaying);
    EXPECT_FALSE(marker.isLocked());
    EXPECT_FALSE(isHeld);
    ASSERT_TRUE(over.await_ready());
    EXPECT_EQ(over.await_resume().outcome, Outcome::Abandoned);
}

}
