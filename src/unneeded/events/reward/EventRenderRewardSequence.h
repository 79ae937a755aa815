#pragma once
#include "core/Game.h"
#include "engine/content/Assets.h"

namespace Orbwell {

namespace Net {
struct SnapReward;
}

// How the pomms of snapshots pose, one after the other. The scene has a camera and a "CharaRoot" with a "mychara", in
// whose place they come, and maybe a "buddy" beside it.
class EventRenderRewardData : public Asset {
public:
    struct RenderRewardInfo {
        std::string MyPommStateName, BuddyStateName;
        FIELDS(MyPommStateName, BuddyStateName)
    };

    Template<Transform> RenderSceneObject;
    std::vector<RenderRewardInfo> RenderRewardInfos;

    REFLECT(EventRenderRewardData, Asset, RenderSceneObject, RenderRewardInfos)
};

namespace EventRenderRewardSequence {

// Takes the snapshots that the player has got and that aren't kept on this device yet. What can't be had is left out.
Routine Proc(Shared<Net::SnapReward> reward, Action<> onComplete);

}

}
