/*
 * Checks the pictures of event rewards, first by saving and loading one directly and then by
 * letting the reward sequence draw them in a map. Pictures are kept under an event id and a
 * snapshot id. The picture drawn last is also copied to the screenshots to be looked at.
 */
#include "PictureWorld.h"
#include "Screenshot.h"
#include "TestFolder.h"
#include "model/event/party/SnapReward.h"
#include "outgame/map/MapWorld.h"
#include "unneeded/events/framework/scenes/EventUtil.h"
#include "unneeded/events/reward/EventRenderRewardSequence.h"

using namespace Orbwell;

namespace {

class RewardPicturesTest : public PictureWorld {
    TestFolder folder;
};

TEST_F(RewardPicturesTest, TheyAreKept) {
    EXPECT_EQ(EventUtil::LoadAchieveRendererTexture(1, 2), nullptr);
    RenderTexture picture(4, 2);
    // Saves green and then red under the same ids; the red letters below show that the later
    // picture replaces the earlier.
    for (const Color& color : {Color(0, 1, 0, 1), Color(1, 0, 0, 1)}) {
        picture.Clear(color);
        EventUtil::SaveAchieveTexture(picture, 1, 2);
    }
    EXPECT_TRUE(EventUtil::IsExistAchieveRenderTexture(1, 2));
    // The order of the two ids matters, so swapped ids must not find the picture.
    EXPECT_FALSE(EventUtil::IsExistAchieveRenderTexture(2, 1));
    EXPECT_EQ(Letters(EventUtil::LoadAchieveRendererTexture(1, 2)->Read()), "RRRR\nRRRR\n");
}

using SnapshotTest = MapWorld;

TEST_F(SnapshotTest, SnapshotsAreTakenUpToTheFirstThatIsMissing) {
    ASSERT_TRUE(EnterMap());
    const auto reward = std::make_shared<Net::SnapReward>();
    reward->EventId = 7;
    reward->SnapShotAsset = "partysnap";
    // Snapshot 3 is acquired but comes after the missing 2, so the sequence must stop before it
    // and draw only the first.
    for (const auto& [id, isAcquired] : {std::pair(1, true), {2, false}, {3, true}})
        reward->SnapShots.Add({.Id = id, .CharaId = 1002, .IsAcquired = isAcquired});
    EXPECT_EQ(reward->GetCurrent()->Id, 1);
    bool isDone = false;
    {
        // Is held for this block alone, around the drawing; what follows only looks for the
        // results.
        const Graphics graphics;
        OutGameUI::I()->StartRoutine(EventRenderRewardSequence::Proc(reward, [&] { isDone = true; }));
        EXPECT_TRUE(Within(5, [&] { return isDone; }));
    }
    EXPECT_TRUE(EventUtil::IsExistAchieveRenderTexture(7, 1));
    EXPECT_FALSE(EventUtil::IsExistAchieveRenderTexture(7, 2) || EventUtil::IsExistAchieveRenderTexture(7, 3));
    std::filesystem::create_directories(ScreenshotFolder() / "itemget");
    // Without overwrite_existing, a second run would throw because the target is there from the
    // first.
    std::filesystem::copy_file(EventUtil::GetAchieveRenderTexturePath(7, 1),
                               ScreenshotFolder() / "itemget/snapshot.png",
                               std::filesystem::copy_options::overwrite_existing);
}

}
