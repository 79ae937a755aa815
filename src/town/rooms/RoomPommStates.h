#pragma once
#include "town/pomm/state/TownPommState.h"
#include "town/rooms/RoomPomm.h"

namespace Orbwell {

// He looks at what is shown. A tap makes him turn round for a moment.
class RoomPommStateWatch : public TownPommStateBase {
public:
    using TownPommStateBase::TownPommStateBase;

    void Start() override;
    Shared<IState> Update() override;
    void OnTap() override;

protected:
    static constexpr double NEVER = std::numeric_limits<double>::infinity();

    // Each frame: he has to walk, or he stands there.
    virtual void Walk();
    virtual void Stand();
    void Watch(float normalizedTime);
    RoomPomm& Who() const { return static_cast<RoomPomm&>(Owner()); }

    double nextAnimationTime = NEVER;  // when he looks again
    double nextTapTime = 0;            // from when he feels a tap
};

}
