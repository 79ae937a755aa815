/*
 * Checks how PlayTimeManager carries the seconds played from one run to the next through SaveData.
 * Nothing counts or is saved before SetStart; after that time adds up until Stop, and destroying
 * the object saves it.
 */
#include "TestFolder.h"
#include "TestWorld.h"
#include "core/time/Heartbeat.h"
#include "core/time/PlayTimeManager.h"
#include "data/save/SaveData.h"
#include "engine/content/Bundle.h"

using namespace Orbwell;

namespace {

class PlayTimeManagerTest : public TestWorld {
protected:
    PlayTimeManagerTest() { Resources::I(); }

    static float Saved() { return SaveData::GetFloat(SaveData::Key::PlayTime, "PlayTimeManager_PlayTime"); }
    static void Save(float seconds) {
        SaveData::SetFloat(SaveData::Key::PlayTime, "PlayTimeManager_PlayTime", seconds);
    }

    TestFolder folder;
};

TEST_F(PlayTimeManagerTest, CountsAcrossRunsUntilItHasBeenTold) {
    Save(100);
    auto& first = scene.AddChild("First").AddComponent<PlayTimeManager>();
    Frames(60);
    EXPECT_EQ(first.GetFloat(), 0);
    first.SaveCurrent();  // before the log-in, as at each change of scenes
    EXPECT_EQ(Saved(), 100);

    first.SetStart();
    Frames(120);
    EXPECT_NEAR(first.GetFloat(), 102, 0.01);
    // From 102 this leaves 0.5; the 60 frames that follow add a second, so 1.5 is saved.
    first.Sub(101.5f);
    Frames(60);
    first.Object().Destroy();
    Frames(1);
    EXPECT_NEAR(Saved(), 1.5f, 0.05);

    auto& second = scene.AddChild("Second").AddComponent<PlayTimeManager>();
    second.SetStart();
    EXPECT_EQ(second.GetInt(), 1);
    second.Stop();
    Frames(60);
    EXPECT_EQ(second.GetInt(), 1);
    // More is taken off than the 1.5 left, and the count stops at 0.
    second.Sub(10);
    EXPECT_EQ(second.Seconds(), 0);
}

}
