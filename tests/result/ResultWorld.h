/*
 * Starts a stage, ends it with a result of the test's choosing and finds the screen that shows it.
 * Begin() leads to the running play and keeps its parameters in `stage`; End() puts a copy of
 * `finish` into them and loads the result as a sub scene, which fills `screen`. The waiting
 * methods run frame by frame through Comes(), which also records the screen's steps.
 */
#pragma once
#include "Screenshot.h"
#include "data/GlobalDataManager.h"
#include "engine/app/Options.h"
#include "ingame/scene/SceneInGame.h"
#include "ingame/scene/StageShortcut.h"
#include "ingame/stage/GameManager.h"
#include "model/player/User.h"
#include "model/puzzle/InGameData.h"
#include "model/stage/AttractionResult.h"
#include "result/UIResultControl.h"
#include "scenes/PlayerWorld.h"

namespace Orbwell {

// A stage that has just begun, and that the test ends as it likes.
class ResultWorld : public PlayerWorld {
protected:
    using Step = ResultStateId;
    using Steps = std::vector<Step>;
    static constexpr int STAGE = 11001;

    // The hook is static and outlives the test, so it is cleared lest the next test start this
    // one's stage.
    ~ResultWorld() override { SceneInGame::StageOtherwise = nullptr; }

    void Begin(int stageId = STAGE) {
        Begin([=] { return TakeShortcutToStage(stageId); });
    }
    void Begin(std::function<Ask<Shared<InGameParam>>()> anyStage) {
        TeachPlayer();
        Options::I().scene = "InGame";
        // The hook has to be set before the scene loads, since the scene asks it for its stage.
        SceneInGame::StageOtherwise = std::move(anyStage);
        world.LoadScene("Common");
        ASSERT_TRUE(Reaches(SceneType::InGame));
        ASSERT_TRUE(Comes([] { return GameManager::I() && GameManager::I()->IsPlayingMode(); }));
        stage = GameManager::I()->Param();
    }

    // Shows the result that `finish` tells.
    void End() {
        if (!stage) Begin();
        // `finish` is copied but its Result is a shared pointer: later changes to `finish` go
        // unseen, while those to `*result` reach the same object.
        stage->subSceneParam = std::make_shared<SceneInGameResultParam>(finish);
        SceneInGame::Current()->ShowFade(0, 0, 1);
        SceneManager::I()->LoadSubScene({SceneType::InGameResult, false, stage});
        ASSERT_TRUE(Comes([this] { return bool(screen = Find<UIResultControl>()); }));
    }

    // Waits up to `seconds` at 60 frames each. The condition runs once more after the loop, so it
    // may have side effects only if repeating them does no harm.
    template<class Condition>
    bool Comes(Condition condition, int seconds = 30) {
        for (int i = 0; i < seconds * 60 && !condition(); ++i) {
            Frames(1);
            const Step now = screen ? screen->CurrentStep() : Step::None;
            if (now > Step::Prepare && (steps.empty() || steps.back() != now)) steps.push_back(now);
        }
        return condition();
    }
    bool ComesTo(Step step) {
        return Comes([&] { return screen && screen->CurrentStep() == step; });
    }
    // The extra frames let the button's motion end, so that it can be pressed where it stands.
    bool Offers(const std::string& caption) {
        if (!Comes([&] { return bool(Seen(caption, true)); })) return false;
        Frames(MOTION);
        return true;
    }

    // Loads of what the test has not brought along are logged.
    void ForgetMissingBundles() {
        std::erase_if(errors, [](const std::string& error) { return error.find("Message:404") != error.npos; });
    }

    // Where no button is.
    void Tap() {
        // Press and release each get a frame of their own, with the input advanced between them;
        // within a single frame the touch might not be noticed.
        Input::I().Press({5, 600});
        Frames(1);
        Input::I().BeginFrame();
        Input::I().Release();
        Frames(1);
        Input::I().BeginFrame();
    }

    // For people, who ask for it with RESULT_PICTURES=1.
    static void Picture(const std::string& name) {
        if (std::getenv("RESULT_PICTURES")) TakeScreenshot("result/" + name);
    }

    static Net::User& Player() { return GlobalDataManager::I()->User(); }

    // The pointer is fixed but the record can be changed. It must stay declared before `finish`,
    // whose initializer uses it.
    const Shared<Net::AttractionResult> result = std::make_shared<Net::AttractionResult>(
        Net::AttractionResult{.BaseScore = 128450, .Coin = 642, .ClearStarAmount = 3, .EnableRetry = true});
    SceneInGameResultParam finish{
        .IsClear = true, .InGameType = Net::InGameType::Normal, .Result = result, .MaxCombo = 37};

    Shared<InGameParam> stage;
    Ref<UIResultControl> screen;
    Steps steps;  // that lasted a frame
};

// For the lists and members of records.
template<class T>
Shared<T> Record(T record) {
    return std::make_shared<T>(std::move(record));
}

}
