#pragma once
#include "core/scene/SceneAbstract.h"

namespace Orbwell {

class UIOpeningTitle;

// The title, where the player logs in.
class SceneOpening : public SceneAbstract {
public:
    struct OpeningSceneParam : SceneParam {
        bool isFromMap = false;
    };

    Routine PrepareSync() override;

private:
    void OnClickStart();

    Ref<UIOpeningTitle> title;

    REFLECT(SceneOpening, SceneAbstract, title)
};

}
