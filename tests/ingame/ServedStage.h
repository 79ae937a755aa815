/*
 * Runs the full game for a test, frame by frame. Begin loads the common scene with a shortcut to
 * one stage and waits for play to start, PlayOut shoots until the game is over, and Verdict waits
 * for the result. Call them in that order: the latter two dereference GameManager::I() without
 * asking, and Begin is what waits for it. The device clock and SceneInGame::StageOtherwise are
 * global, so the destructor clears both.
 */
#pragma once
#include "AutoPlayer.h"
#include "core/scene/GameWorld.h"
#include "engine/app/Options.h"
#include "engine/base/Random.h"
#include "ingame/dialog/UIFailDialog.h"
#include "ingame/fever/MagicInstructManager.h"
#include "ingame/hud/UIManager.h"
#include "ingame/mission/MissionManager.h"
#include "ingame/scene/SceneInGame.h"
#include "ingame/scene/SceneInGameResult.h"
#include "ingame/scene/StageShortcut.h"
#include "ingame/skill/SkillManager.h"
#include "model/puzzle/StageMissionInGame.h"
#include "model/stage/StageClearMission.h"

namespace Orbwell {

// The whole game, gone straight to a stage of the stand-in for its server. Dates keep pace with the frames.
class ServedStage : public GameWorld {
public:
    ServedStage() {
        SetDeviceClock(
            [this, start = DateTime::UtcNow()] { return start + TimeSpan::FromSeconds(world.clock.RealTime()); });
    }
    ~ServedStage() override {
        // The clock's lambda holds this and reads world, so it has to go before they do.
        SetDeviceClock({});
        SceneInGame::StageOtherwise = nullptr;
    }

    bool Begin(int stageId, int seed = 1) {
        TeachPlayer();
        Options::I().scene = "InGame";
        SceneInGame::StageOtherwise = [=] { return TakeShortcutToStage(stageId); };
        world.LoadScene("Common");
        for (int i = 0; i < 1200 && !GameManager::I(); ++i) Frames(1);
        // Seeded after the game manager has come, so that draws made while loading don't shift the
        // stage's own.
        GameRandom().Seed(seed);
        return Comes([] { return GameManager::I() && GameManager::I()->IsPlayingMode(); });
    }

    template<class Condition>
    bool Comes(Condition condition, int seconds = 20) {
        // The condition is asked before each frame and once more at the end, so it should change
        // nothing.
        for (int i = 0; i < seconds * 60 && !condition(); ++i) Frames(1);
        return condition();
    }

    // Shoots, uses the skill whenever it can, and orders where the mission asks for them, and takes no continue.
    bool PlayOut(const Aim& aim = AimOfAutoPlayer) {
        GameManager& game = *GameManager::I();
        game.isClickClose = true;
        // The limit of 300 turns makes a stage without end return false instead of hanging.
        for (int turn = 0; turn < 300 && game.CurrentMode() != GameManager::Mode::GAME_OVER; ++turn) {
            SkillManager::I()->DoSkill();
            if (AreOrdersWanted())
                MagicInstructManager::I()->RealseOrder(MagicInstructManager::InstrcuType::Magic_Empty);
            ShootOnce(aim);
            Frames(75);
        }
        return Comes([&] { return game.HasRecordFixed(); });
    }

    // What the server has said to the end.
    Shared<SceneInGameResultParam> Verdict() {
        const auto param = GameManager::I()->Param();
        for (int seconds = 0; seconds < 90 && !param->subSceneParam; ++seconds) {
            for (const auto& dialog : UIManager::I()->Object().FindComponents<UIFailDialog>())
                if (dialog->IsOpen()) dialog->OnClickOK();
            Frames(60);
        }
        // Null when 90 rounds of 60 frames brought no result, or one of another type.
        return std::dynamic_pointer_cast<SceneInGameResultParam>(param->subSceneParam);
    }

private:
    static bool AreOrdersWanted() {
        const auto mission = MissionManager::I()->StageClearMission();
        return mission && mission->Mission && mission->Mission->Type == Net::PuzzleTargetType::MagicInstruct;
    }
};

}
