/*
 * Gives tests a running stage whose data they can shape themselves. The constructor loads the
 * bundles and fills param with five charas and a puzzle. A test may change these through param or
 * Puzzle(), and then calls Play(), which loads the scene, prepares it with param and starts it.
 * Put() uses the managers of that scene, so it has to come after Play().
 */
#pragma once
#include "core/ContentWorld.h"
#include "core/scene/SceneAbstract.h"
#include "engine/base/Random.h"
#include "engine/content/Bundle.h"
#include "engine/device/Device.h"
#include "ingame/bubble/BubbleManager.h"
#include "ingame/bubble/PhysicsObject.h"
#include "ingame/chara/BubbleChara.h"
#include "ingame/field/FieldManager.h"
#include "ingame/player/LaunchPad.h"
#include "ingame/player/PlayerManager.h"
#include "ingame/stage/GameManager.h"
#include "ingame/stage/InGameParam.h"
#include "model/puzzle/InGameCharaInfo.h"
#include "model/puzzle/InGameData.h"
#include "model/puzzle/Puzzle.h"
#include "model/puzzle/PuzzleBubbleRecipe.h"
#include "model/puzzle/PuzzleCharaWeight.h"
#include "model/puzzle/PuzzleData.h"

namespace Orbwell {

// The real scene of a stage, with five kinds of pomms and nothing in its field yet.
class StageWorld : public ContentWorld {
protected:
    StageWorld() {
        std::vector<std::string> names;
        for (const std::string& name : loader.GetAllAssetBundles())
            if (name.starts_with("chara_") || name.starts_with("com_ingame") || name.starts_with("skill_"))
                names.push_back(name);
        // The holders arrive in a callback, so frames are run until they are there, at most 100,
        // and the fixture then keeps them as long as it lives.
        loader.Load(names, [this](std::vector<BundleHolder> loaded) { bundles = std::move(loaded); });
        for (int i = 0; i < 100 && bundles.empty(); ++i) Frames(1);
        param->inGameData = std::make_shared<Net::InGameData>();
        param->inGameData->InGameType = Net::InGameType::Normal;
        for (const char* suffix : {"coral", "sun", "mint", "sky", "plum"}) {
            Net::InGameCharaInfo chara;
            // The size is read before the chara is added, so the ids run from 1 to 5, while the
            // indexes of the weights below run from 0 to 4.
            chara.Id = chara.GroupId = int(param->inGameData->CharaInfos.size()) + 1;
            chara.Score = 100;
            chara.RequiredSkillPoint = 10;
            chara.CharaAssetSuffix = suffix;
            chara.SkillEffectAssetPath = std::string("skill_") + suffix;
            param->inGameData->CharaInfos.Add(chara);
        }
        param->charaDataList = param->inGameData->GetCharaData();
        param->puzzle = std::make_shared<Net::Puzzle>();
        param->puzzle->Data = std::make_shared<Net::PuzzleData>();
        Puzzle().ShotCount = 20;
        Puzzle().ComboExpireTimeRateBp = 10'000;
        for (int index = 0; index < 5; ++index) Puzzle().ShotCharaWeights.Add({.Index = index, .Weight = 1});
    }

    Net::PuzzleData& Puzzle() { return *param->puzzle->Data; }

    // Prepares the stage and lets the player shoot.
    void Play() {
        // Play() may be called again within a test: the scene of the call before is destroyed
        // first.
        if (stage) stage->DestroyNow();
        stage = world.LoadScene("InGamePuzzle");
        Frames(1);
        GameManager& game = *GameManager::I();
        // The preparation is a routine that needs frames to go on, so they are run until it ends,
        // at most 100, before the stage is started.
        const RoutineHandle preparation = game.StartRoutine(game.PrepareStage(param));
        for (int i = 0; i < 100 && preparation.IsRunning(); ++i) Frames(1);
        game.StartStage();
        Frames(30);
    }

    // In the field's own space: the sides are at 3.2 and -3.2, the ceiling at 10.
    BubbleChara& Put(int chara, Vec2 place, int count = 1) {
        // chara is a place in the deck's list, counted from 0, and not an Id.
        const auto bubble =
            BubbleManager::I()->GetBubbleCharaFromPoolOrCreate(GameManager::I()->DeckCharaDataList()[chara], count);
        bubble->Emit(place, Vec2(0));
        return *bubble;
    }

    Ref<GameObject> stage;
    std::vector<BundleHolder> bundles;
    Shared<InGameParam> param = std::make_shared<InGameParam>();
};

}
