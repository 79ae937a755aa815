#pragma once
#include "ui/screen/DialogBase.h"

namespace Engine {
class Label;
}

namespace Orbwell {

namespace Net {
struct Stage;
}

// What waits in a stage, and the button that begins it.
class UIStageTop : public DialogBase {
public:
    void Show(const Net::Stage& stage, int number, Action<int> onPlay);
    void OnClickPlay();
    void OnClickClose();

private:
    Ref<Label> stageName;
    std::vector<Ref<GameObject>> stars;  // lit
    Action<int> onPlay;
    int stageId = 0;

    REFLECT(UIStageTop, DialogBase, stageName, stars)
    METHODS(OnClickPlay, OnClickClose)
};

}
