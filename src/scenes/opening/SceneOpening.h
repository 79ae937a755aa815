#pragma once
#include "core/scene/SceneAbstract.h"

namespace Orbwell {

// The title, where the player logs in.
class SceneOpening : public SceneAbstract {
public:
    struct OpeningSceneParam : SceneParam {
        bool isFromMap = false;
    };

    Routine PrepareSync() override;

    REFLECT(SceneOpening, SceneAbstract)
};

}
