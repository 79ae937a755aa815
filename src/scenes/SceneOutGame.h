#pragma once
#include "core/scene/SceneAbstract.h"

namespace Orbwell {

// The host of everything but the puzzle. It begins on the map.
class SceneOutGame : public SceneAbstract {
public:
    Routine PrepareSync() override;
    REFLECT(SceneOutGame, SceneAbstract)
};

}
