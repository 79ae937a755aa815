#pragma once
#include "core/Game.h"

namespace Orbwell {

class StartDirectionControl;
struct InGameParam;

// The start directions of one stage.
class StartDirections : public Referable {
public:
    // Makes them below the parent, and ends when all are set up. One that can't be had is left out. Each is counted at
    // once, and ticks when it is done with.
    Routine Load(Shared<InGameParam> param, Ref<GameObject> parent, std::function<Action<>()> count);

    // In the order of their play. Those that have removed themselves read as null.
    const std::vector<Ref<StartDirectionControl>>& List() const { return list; }

    bool WaitPlayBgm() const { return waitPlayBgm; }
    bool IsAnyPausingGame() const;

private:
    std::vector<Ref<StartDirectionControl>> list;
    bool waitPlayBgm = false;
};

}
