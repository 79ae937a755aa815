#include <gtest/gtest.h>
#include <malloc.h>
#include "core/scene/SceneManager.h"
#include "data/save/AttractionSaveData.h"
#include "engine/app/Options.h"
#include "engine/base/Text.h"
#include "engine/content/HeavyAssets.h"
#include "engine/device/Input.h"
#include "engine/draw/Camera.h"
#include "engine/object/Census.h"
#include "engine/tween/TweenState.h"
#include "ingame/AutoPlayer.h"
#include "ingame/scene/SceneInGame.h"
#include "ingame/scene/StageShortcut.h"
#include "journeys/Stranger.h"
#include "standin/map/DailyNews.h"
#include "standin/world/Veteran.h"

using namespace Orbwell;

namespace {

class FeelTest : public testing::Test {
protected:
    FeelTest() {
        player.beforeStart = &TeachPlayer;
        player.Start();
        DailyNews::I().Skip();
        Options::I().scene = "OutGame";
        AttractionSaveData().SetGuideId(1);
        EXPECT_TRUE(Reaches("Map"));
    }
    ~FeelTest() override { EXPECT_EQ(player.errors, std::vector<std::string>()); }

    bool Reaches(std::string_view scene) {
        return player.WaitUntil([&] { return player.Scene() == scene; });
    }

    bool Enter(int stageId) {
        SceneInGame::StageOtherwise = [=] { return TakeShortcutToStage(stageId); };
        SceneManager::I()->ChangeScene({SceneType::InGame});
        return Reaches("InGamePuzzle") && player.WaitUntil(&CanShoot);
    }

    // Won or lost, through the result, until the map has come to rest.
    bool PlayBackToTheMap() {
        for (int i = 0; i < 400 && player.Scene() != "Map"; ++i, player.Wait(0.7f)) {
            const std::vector<Stranger::Key> keys = player.Keys();
            const auto key = std::ranges::find_if(keys, [](const Stranger::Key& key) {
                return key.name == "GiveUp" || key.name == "Ok" || key.name == "Close" || key.caption == "跳过";
            });
            if (key != keys.end()) player.Tap(key->place);
            else player.Shoot(true);
        }
        player.Wait(10);
        return player.Scene() == "Map";
    }

    Stranger player{{90, 160}};  // small, for those who have it drawn
};

TEST_F(FeelTest, TheSlingFollowsAFingerInTheSameFrameAtSixtyASecond) {
    ASSERT_TRUE(Enter(101));
    EXPECT_EQ(Device::I().targetFrameRate, 60);
    const auto pad = PlayerManager::I()->GetCurrentLaunchPad();
    const Vec3 rest = pad->Object().Transform().WorldPosition();
    const Camera& camera = *GameManager::I()->MainCamera();
    Vec2 drawn{0};
    const auto watcher = World::I().onDraw.Add(
        [&, pomm = pad->RidingBubbleChara()] { drawn = pomm->CachedTransform().WorldPosition() - rest; });

    Input::I().Press(camera.WorldToScreen(rest));
    player.Wait(1 / 60.f);
    EXPECT_TRUE(pad->IsAiming());
    for (const float side : {-0.6f, 0.6f, -0.3f}) {
        Input::I().Move(camera.WorldToScreen(rest + Vec3(side, -1, 0)));
        player.Wait(1 / 60.f);
        const Vec2 atOnce = drawn;
        EXPECT_GT(atOnce.x / side, 0.1f);
        player.Wait(0.2f);
        EXPECT_LT(glm::distance(drawn, atOnce), 0.001f) << "it had not yet arrived";
    }

    Input::I().Release();
    player.Wait(1 / 60.f);
    EXPECT_FALSE(pad->RidingBubbleChara());
    World::I().onDraw.Remove(watcher);
}

// Beyond what the loading screen's own motions take, a stage that is on the device costs only the steps of the change.
TEST_F(FeelTest, AStageLoadsWhileItsPommsArePresented) {
    auto asked = TakeShortcutToStage(101);
    ASSERT_TRUE(player.WaitUntil([&] { return asked.await_ready(); }));
    const Shared<InGameParam> stage = asked.await_resume().value;
    const auto pomms =
        std::ranges::count_if(stage->charaDataList, [](const auto& chara) { return chara->Type <= CharaType::Sub; });

    bool isThere = false;
    SceneManager::I()->ChangeScene({SceneType::InGame, true, stage}, [&] { isThere = true; });
    player.Wait(0.5f + 0.1f * float(pomms) + 0.2f + 0.1f);
    int frames = 0;
    for (; !isThere && frames < 300; ++frames) player.Wait(1 / 60.f);
    EXPECT_LE(frames, 24);
}

struct Stock {
    double referables = double(CountReferables());
    double tweens = double(Tweens::I().Count());
    double kilobytes = double(mallinfo2().uordblks + mallinfo2().hblkhd) / 1024;  // where listeners would show
};

// The least, for a leak shows after each stage. Treasures and pomms that the player wins for the first time bring what
// they look like, and that stays at hand.
double LeastGrowth(const std::vector<Stock>& stocks, double Stock::* what) {
    std::vector<double> steps;
    for (std::size_t i = 1; i < stocks.size(); ++i) steps.push_back(stocks[i].*what - stocks[i - 1].*what);
    return steps.empty() ? 0 : std::ranges::min(steps);
}

// STAGES=50 plays that many, of all six kinds, and tells what is there after each.
TEST_F(FeelTest, StagesLeaveNothingBehind) {
    const char* wish = std::getenv("STAGES");
    const int count = wish ? ReadNumber<int>(wish).value() : 12;
    std::vector<Stock> stocks;
    for (int i = 0; i < count; ++i) {
        ASSERT_TRUE(Enter(wish ? 101 + i % 6 : 101));
        ASSERT_TRUE(PlayBackToTheMap()) << player.Describe();
        HeavyAssets::I().MakeRoom(0);  // what may go and come back doesn't count
        const Stock now = stocks.emplace_back();
        if (wish) fmt::print("{} referables, {} tweens, {:.0f} kB\n", now.referables, now.tweens, now.kilobytes);
    }
    stocks.erase(stocks.begin());
    EXPECT_LE(LeastGrowth(stocks, &Stock::referables), 0);
    EXPECT_LE(LeastGrowth(stocks, &Stock::tweens), 0);
    EXPECT_LT(LeastGrowth(stocks, &Stock::kilobytes), 50);
}

}
