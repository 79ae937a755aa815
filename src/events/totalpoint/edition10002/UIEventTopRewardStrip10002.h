#pragma once
#include "core/Game.h"
#include "engine/tween/Tween.h"
#include "engine/ui/RectTransform.h"
#include "net/List.h"

namespace Orbwell {

namespace Net {
struct TotalPointEventReward;
}

// The coming rewards side by side, the next one larger. When it has been won, the others hop up.
class UIEventTopRewardStrip10002 : public UiBehaviour {
public:
    using Rewards = Zelkor::Net::List<Net::TotalPointEventReward>;

    void SetRewards(const Rewards& rewards, int indexOffset);  // 1: as if the first place were just free
    Routine UpdateRewardSync(Rewards rewards);

private:
    void Clear();
    void ShowWhetherAnyComes(bool any);
    RectTransform& Place(int slot, const Net::TotalPointEventReward& reward);
    Tween MoveItemIcon(RectTransform& icon, Vec3 from) const;

    std::vector<Ref<GameObject>> itemRoots;  // one more than are shown
    Ref<GameObject> nextRewardEffectResource;
    Ref<GameObject> nextCaption, allWonCaption;
    std::vector<Ref<GameObject>> rewardIcons;

    REFLECT(UIEventTopRewardStrip10002, UiBehaviour, itemRoots, Optional(nextRewardEffectResource),
            Optional(nextCaption), Optional(allWonCaption))
};

}
