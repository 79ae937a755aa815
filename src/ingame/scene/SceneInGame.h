#pragma once
#include "ingame/stage/InGameParam.h"

namespace Orbwell {

// The host of a stage: first the puzzle is played in it, and then the result shown.
class SceneInGame : public SceneAbstract {
public:
    int TargetFrameRate() const override;
    Routine PrepareSync() override;

    // What is played when somebody opens the scene without a stage, to have a look at it.
    inline static std::function<Ask<std::shared_ptr<InGameParam>>()> StageOtherwise;

    REFLECT(SceneInGame, SceneAbstract)
};

class SceneInGamePuzzle : public SceneAbstract {
public:
    int TargetFrameRate() const override;
    Routine PrepareSync() override;

    REFLECT(SceneInGamePuzzle, SceneAbstract)
};

}
