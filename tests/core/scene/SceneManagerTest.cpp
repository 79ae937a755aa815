/*
 * Checks the order in which SceneManager prepares, unloads and reports scenes. The fixture puts a
 * TestScene in the place of the real ones; these write to the log story, as do the callbacks of
 * Change and LoadSub. A test asks for something, lets Settle run frames until the manager is idle
 * and compares the log, which TakeStory empties for the next comparison. Loaded looks at the world
 * itself and so also shows scenes that the manager has lost.
 */
#include "core/scene/GameWorld.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "engine/device/Device.h"
#include "model/account/TimeTopApi.h"
#include "ui/loading/screen/InGameLoadingDialog.h"
#include "ui/loading/screen/LoadingDialog.h"

using namespace Orbwell;

namespace {

using Log = std::vector<std::string>;
Log story;

struct TestParam : SceneParam {
    std::string text;
    bool isBroken = false;
};

class TestScene : public SceneAbstract {
public:
    int TargetFrameRate() const override { return 60; }

    Routine PrepareSync() override {
        const auto given = ParamAs<TestParam>();
        // With a parameter a space follows the name even if the text is empty, hence "prepare
        // OutGame " where a broken scene is expected.
        story.push_back("prepare " + Object().name + (given ? " " + given->text : ""));
        // This frame makes preparation last, so that requests can arrive in the midst of it. A
        // broken scene fails after it, when the routine has been resumed.
        co_await NextFrame();
        if (given && given->isBroken) throw std::runtime_error("broken");
    }
    Routine UnloadImpl() override {
        story.push_back("unload " + Object().name);
        co_await NextFrame();
    }

    void OpenHelp(int page) { story.push_back(Object().name + " help " + std::to_string(page)); }

    // Called when a scene can't be prepared: type is the one that failed, the name in the log is
    // the scene that was told.
    void LeaveFailed(SceneType type) { story.push_back(Object().name + " leaves " + NameOf(type)); }

    REFLECT(TestScene, SceneAbstract)
    METHODS(OpenHelp, LeaveFailed)
};

class SceneManagerTest : public GameWorld {
protected:
    SceneManagerTest() {
        // Has to come before Boot, which already loads Opening from these templates. The log
        // outlives a test and Boot writes to it, so it is cleared last.
        for (const auto& [name, value] : InfoOf(SceneType()).members)
            world.templates.Describe(std::string(name), R"({"TestScene": {}})");
        Boot();
        manager = SceneManager::I();
        story.clear();
    }

    void Change(SceneType type, Shared<SceneParam> param = nullptr, bool isForce = false) {
        manager->ChangeScene({type, false, param}, [=] { story.push_back("done " + NameOf(type)); }, isForce);
    }
    void LoadSub(SceneType type, bool tail = false, Shared<SceneParam> param = nullptr) {
        manager->LoadSubScene({type, false, param}, [=] { story.push_back("done " + NameOf(type)); }, tail);
    }
    void Settle() {
        // Gives up after 600 frames rather than hang on a change that doesn't end. The 60 further
        // frames let what follows a change, such as a fade, run out.
        for (int i = 0; i < 600 && (manager->IsSceneChangeWorking() || manager->IsSubSceneChangeWorking()); ++i)
            Frames(1);
        Frames(60);
    }
    static Log TakeStory() { return std::exchange(story, {}); }

    // The scenes that are there, whoever knows of them.
    Log Loaded() {
        Log names;
        for (const auto& loaded : world.Root().FindComponents<TestScene>()) names.push_back(loaded->Object().name);
        return names;
    }

    Ref<SceneManager> manager;
};

TEST_F(SceneManagerTest, OneChangeAtATimeAndTheInnermostSceneLeavesFirst) {
    Change(SceneType::OutGame);
    EXPECT_TRUE(manager->IsSceneChangeWorking());
    Change(SceneType::InGame);  // dropped
    Settle();
    EXPECT_EQ(TakeStory(), (Log{"unload Opening", "prepare OutGame", "done OutGame"}));
    EXPECT_EQ(Device::I().targetFrameRate, 60);

    LoadSub(SceneType::Event);
    Settle();
    // With tail the scene is added below Event instead of replacing it; the next change then
    // unloads from the innermost outwards.
    LoadSub(SceneType::EventTop, true);
    Settle();
    TakeStory();
    Change(SceneType::InGame);
    Settle();
    EXPECT_EQ(TakeStory(), (Log{"unload EventTop", "unload Event", "unload OutGame", "prepare InGame", "done InGame"}));
    EXPECT_EQ(Loaded(), Log{"InGame"});
}

// A stage may take an hour.
TEST_F(SceneManagerTest, TheServersClockIsAskedForAfterAStage) {
    int questions = 0;
    StandIn::I().On<Net::TimeTopApi>([&](const auto&, Net::TimeTopResponse& response) {
        // Only the second question is refused: the first stage sets the clock to 2030, the second
        // shows that a failure doesn't stop the return to OutGame.
        if (++questions == 2) throw StandIn::Refusal{.message = "no time"};
        response.Time = DateTime(2030, 1, 1);
    });
    world.onLateFrame.Add([&] {  // the player accepts whatever message there is
        for (const auto& dialog : CommonUIManager::I()->Object().FindComponents<Dialog>())
            if (dialog->IsOpened()) dialog->OnClickOk();
    });
    const TimeManager& clock = GlobalDataManager::I()->Time;
    const auto playAStage = [&] {
        Change(SceneType::InGame);
        Settle();
        Change(SceneType::OutGame);
        Settle();
    };
    playAStage();
    EXPECT_EQ(questions, 1);
    EXPECT_EQ(GlobalDataManager::I()->Now().Year(), 2030);
    playAStage();  // the server refuses, and the game goes on
    EXPECT_EQ(questions, 2);
    EXPECT_TRUE(manager->IsSceneLoaded(SceneType::OutGame));
    EXPECT_FALSE(clock.IsStopCountDown);
}

TEST_F(SceneManagerTest, AForcedChangeReplacesTheOneUnderWayWhereverThatIs) {
    int frames = 0;
    // Each round lets the change to OutGame run one frame longer before the forced one breaks in,
    // at 0, 1, 2 frames and so on, until it finishes unhindered. Opening with Event below it is
    // set up anew every time.
    for (;; ++frames) {
        Change(SceneType::Opening);
        Settle();
        LoadSub(SceneType::Event);
        Settle();
        TakeStory();
        Change(SceneType::OutGame);
        Frames(frames);
        if (manager->IsLoaded()) break;
        Change(SceneType::InGame, nullptr, true);
        Settle();
        const Log told = TakeStory();
        EXPECT_EQ(told.back(), "done InGame") << frames;
        EXPECT_EQ(std::ranges::count(told, "done OutGame"), 0) << frames;
        EXPECT_EQ(Loaded(), Log{"InGame"}) << frames;
        EXPECT_FALSE(CommonUIManager::I()->LoadingDialog()->IsOpen());
        EXPECT_FALSE(CommonUIManager::I()->InGameLoadingDialog()->IsOpen());
    }
    // Guards against a loop that ended at once and so tested next to nothing.
    EXPECT_GT(frames, 3);
}

TEST_F(SceneManagerTest, SubScenesReplaceEachOtherOrWaitForTheirTurn) {
    LoadSub(SceneType::Map);  // below nothing
    Change(SceneType::OutGame);
    Settle();
    EXPECT_EQ(manager->GetSubSceneType(), SceneType::None);
    EXPECT_EQ(manager->GetSubScene(true), manager->CurrentScene());
    TakeStory();

    LoadSub(SceneType::Map);
    LoadSub(SceneType::Street);       // dropped
    LoadSub(SceneType::Event, true);  // waits, and comes below the map
    Settle();
    EXPECT_EQ(TakeStory(), (Log{"prepare Map", "done Map", "prepare Event", "done Event"}));
    EXPECT_EQ(Loaded(), (Log{"OutGame", "Map", "Event"}));

    LoadSub(SceneType::Map);
    LoadSub(SceneType::OutGame);
    Settle();
    // Not even the callback comes for a scene that is already there.
    EXPECT_EQ(TakeStory(), Log());  // both are there

    const auto param = std::make_shared<TestParam>();
    param->text = "from the map";
    // Without tail the new scene takes the place of the whole chain below the main scene.
    LoadSub(SceneType::Street, false, param);
    Settle();
    EXPECT_EQ(TakeStory(), (Log{"unload Event", "unload Map", "prepare Street from the map", "done Street"}));

    manager->StartRoutine(manager->UnloadSubScene(SceneType::Street));
    Settle();
    EXPECT_FALSE(manager->IsSceneLoaded(SceneType::Street));
    EXPECT_EQ(Loaded(), Log{"OutGame"});
}

TEST_F(SceneManagerTest, WhoAsksForASubSceneMayBeGoneBeforeItIsThere) {
    Change(SceneType::OutGame);
    Settle();
    auto& asker = scene.AddChild("Asker").AddComponent<CommonUIManager>();
    asker.StartRoutine(manager->LoadSubSceneAsync({SceneType::Map}));
    // Destroyed before a frame has passed; the load has to go on without the one who asked.
    asker.Object().Destroy();
    Settle();
    EXPECT_EQ(manager->GetSubSceneType(), SceneType::Map);

    LoadSub(SceneType::Street);
    Frames(2);
    // The change comes two frames into the loading of Street. Were that load still counted as
    // under way afterwards, the request for InGamePuzzle would be dropped.
    Change(SceneType::InGame);
    Settle();
    LoadSub(SceneType::InGamePuzzle);
    Settle();
    EXPECT_EQ(Loaded(), (Log{"InGame", "InGamePuzzle"}));
}

TEST_F(SceneManagerTest, ASceneThatCannotBePreparedIsLeft) {
    const auto param = std::make_shared<TestParam>();
    param->isBroken = true;
    Change(SceneType::OutGame, param);
    Settle();
    EXPECT_EQ(TakeError(), "what opens a page: broken");
    // A failed main scene still reports done and is told itself; a failed sub-scene doesn't
    // report, and the main scene is told.
    EXPECT_EQ(TakeStory(), (Log{"unload Opening", "prepare OutGame ", "done OutGame", "OutGame leaves OutGame"}));
    EXPECT_FALSE(CommonUIManager::I()->IsFadeShown());

    LoadSub(SceneType::Street, false, param);
    Settle();
    EXPECT_EQ(TakeError(), "what opens a page: broken");
    EXPECT_EQ(TakeStory(), (Log{"prepare Street ", "OutGame leaves Street"}));
}

TEST_F(SceneManagerTest, ScenesAreCalledByName) {
    Change(SceneType::OutGame);
    Settle();
    LoadSub(SceneType::Map);
    Settle();
    TakeStory();
    EXPECT_TRUE(manager->Dispatch(SceneType::Map, "OpenHelp", 3));
    EXPECT_FALSE(manager->Dispatch(SceneType::Map, "openHelp", 3));
    EXPECT_FALSE(manager->Dispatch(SceneType::Street, "OpenHelp", 3));
    // A wrong name or an absent scene gives false, but a wrong argument type throws.
    EXPECT_THROW(manager->Dispatch(SceneType::Map, "OpenHelp", "three"), std::bad_any_cast);
    EXPECT_TRUE(manager->DispatchAll("OpenHelp", 4));
    EXPECT_EQ(TakeStory(), (Log{"Map help 3", "OutGame help 4", "Map help 4"}));
}

}
