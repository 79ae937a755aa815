#pragma once
#include "core/Game.h"

namespace Orbwell {

// Slides into view, stays for a while and slides out again, once for each number that it is given, in turn.
class SlidingBanner : public Behaviour {
public:
    Event<int> onStart;
    Event<> onShown;

    void Request(int count) { requestQueue.push_back(count); }

protected:
    void OnFrame() override;

private:
    Routine Play(int count);

    Ref<Transform> moveObject, locatorShown, locatorHidden;
    std::vector<int> requestQueue;
    RoutineHandle moving;

    REFLECT(SlidingBanner, Behaviour, moveObject, locatorShown, locatorHidden)
};

}
