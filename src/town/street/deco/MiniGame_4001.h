#pragma once
#include "engine/flow/Guard.h"
#include "town/street/deco/MiniGame.h"

namespace Orbwell {

class PresentBox;

// Presents fly out of the decoration, each with another number of points. The player opens one.
class MiniGame_4001 : public MiniGame {
public:
    enum ActionId { PlaySE_TapPresentBox, PlaySE_CollectParadePoint };

    void SetEnableObjects(bool enabled) override;

protected:
    void OnSetUp() override;
    void OnPlay() override { StartRoutine(MiniGameSequence()); }
    Vec3 ParadePointWorldOffset() const override { return {0, 2.8f, 0}; }

private:
    Routine MiniGameSequence();
    Guard ShowJoy();

    std::vector<Ref<PresentBox>> presentBox;
    Ref<GameObject> effect;  // while they fly out

    Ref<PresentBox> chosen;

    REFLECT(MiniGame_4001, MiniGame, presentBox, effect)
};

}
