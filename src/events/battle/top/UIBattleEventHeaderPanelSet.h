#pragma once
#include "core/Game.h"

namespace Engine {
class Label;
}

namespace Orbwell {

namespace Net {
struct BattleEventTop;
}

class SlicedImageFillHorizon;

// How far the next league is, and what it brings, which take turns at a tap; or why there is none.
class UIBattleEventHeaderPanelSet : public Behaviour {
public:
    void Setup(const Net::BattleEventTop& battle);
    void Flip();

private:
    Ref<GameObject> flipButton, pointPanel, rewardPanel, rankUpSuppressionPanel, completePanel;
    Ref<GameObject> gridLayoutGroup;  // of rewards
    Ref<Label> userLeaguePointText, requirePointText, suppressionNoticeText;
    Ref<SlicedImageFillHorizon> guage;

    REFLECT(UIBattleEventHeaderPanelSet, Behaviour, flipButton, pointPanel, rewardPanel, rankUpSuppressionPanel,
            completePanel, gridLayoutGroup, userLeaguePointText, requirePointText, suppressionNoticeText, guage)
    METHODS(Flip)
};

}
