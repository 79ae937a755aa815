#pragma once
#include "unneeded/ui/effect/TrailControl.h"

namespace Orbwell {

// Follows its pomm in the plane, and keeps its own depth.
class FollowCharaTrail : public TrailControl {
public:
    int TrailRank() const { return trailRank; }

protected:
    void OnLateFrame() override;

private:
    int trailRank = 0;
    std::optional<float> depth;

    REFLECT(FollowCharaTrail, TrailControl, trailRank)
};

}
