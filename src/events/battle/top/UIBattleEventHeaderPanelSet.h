#pragma once
#include "core/Game.h"

namespace Engine {
class Label;
}

namespace Orbwell {

namespace Net {
struct BattleEventTop;
}

class ItemIcon;
class SlicedImageFillHorizon;

// How far the next league is, and what it brings, which take turns at a tap; or why there is none.
class UIBattleEventHeaderPanelSet : public Behaviour {
public:
    void Setup(const Net::BattleEventTop& battle);
    void Flip();

private:
    static constexpr int MOST_REWARDS = 4;

    Ref<GameObject> flipButton, pointPanel, rewardPanel, rankUpSuppressionPanel, completePanel;
    Ref<Label> userLeaguePointText, requirePointText, suppressionNoticeText;
    Ref<SlicedImageFillHorizon> guage;
    std::array<Ref<ItemIcon>, MOST_REWARDS> rewards;

    REFLECT(UIBattleEventHeaderPanelSet, Behaviour, flipButton, pointPanel, rewardPanel, rankUpSuppressionPanel,
            completePanel, userLeaguePointText, requirePointText, suppressionNoticeText, guage, rewards)
    METHODS(Flip)
};

}
