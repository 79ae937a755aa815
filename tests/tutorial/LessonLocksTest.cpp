#include "core/scene/SceneManager.h"
#include "journeys/Stranger.h"
#include "outgame/map/input/MapTouchHandler.h"
#include "standin/world/Veteran.h"
#include "tutorial/LessonOf.h"
#include "tutorial/TutorialManager.h"

using namespace Orbwell;

namespace {

// What has no marker isn't locked, and would lead out of the lesson.
TEST(LessonLocks, LeaveNothingOnTheMapThatLeadsSomewhere) {
    Stranger player;
    player.beforeStart = &MakeVeteran;
    player.Start();
    ASSERT_TRUE(player.WaitUntil([&] { return player.Scene() == "Map"; }));
    player.Wait(4);
    ASSERT_GT(player.Keys().size(), 10u);

    const auto lessons = TutorialManager::I();
    lessons->StartInstruction(LessonOf(R"({"type": "AllLockUI"}, {"type": "WaitSeconds", "time": 9})"));
    player.Wait(1);
    for (const Stranger::Key& key : player.Keys())
        EXPECT_TRUE(key.name == "Back" || key.name == "Next") << key.name;  // which turn over the banners of events
    for (const auto& icon : World::I().Root().FindComponents<MapTouchHandler>())
        EXPECT_FALSE(icon->IsCollidersEnabled()) << icon->Object().name;

    SceneManager::I()->BackToTitleForce();  // what is locked may go
    EXPECT_TRUE(player.WaitUntil([&] { return player.Scene() == "Opening"; }));
    EXPECT_EQ(fmt::to_string(fmt::join(player.errors, "\n")), "");
}

}
