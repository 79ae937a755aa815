#include "town/StreetWorld.h"
#include "town/street/StreetPlayer.h"
#include "tutorial/TutorialManager.h"
#include "tutorial/instruction/TutorialInstruction.h"

using namespace Orbwell;

namespace {

class StreetLessonTest : public StreetWorld {};

TEST_F(StreetLessonTest, WhatTwoStepsTakeIsTakenUntilTheEnd) {
    Enter();
    Instructions script;
    ReadFields(R"({"instructions": [
        {"type": "StreetCameraTrackingPomm", "panTime": 0.2}, {"type": "StreetCameraTrackingPomm", "panTime": 0.2},
        {"type": "EndStreetCameraTrackingPomm"}, {"type": "StreetCameraMoveStop"}, {"type": "StreetCameraMoveStop"},
        {"type": "SetFreeClearFrinedQuest", "SetValue": true}, {"type": "WaitSeconds", "time": 9}]})",
               script);
    const auto lessons = TutorialManager::I();
    lessons->StartInstruction(script);
    ASSERT_TRUE(Await([=] { return lessons->IsFreeClearFriendQuest; }));
    EXPECT_FALSE(Street()->Player()->MoveEnable);
    lessons->ForceFinishInstruction();
    EXPECT_TRUE(Street()->Player()->MoveEnable);
}

}
