#pragma once
#include "events/totalpoint/result/GaugeParts.h"
#include "events/totalpoint/result/PointWalk.h"
#include "events/totalpoint/result/UIEventResultGaugeBase.h"

namespace Orbwell {

namespace Net {
struct TeamBonus;
}

class MiniCharaIcon;
class SlicedImageFillBase;

// The caravan: each member adds his bonus, and the gauge tells whose turn has brought which part of it. The one whose
// turn it was rides ahead.
class UIEventResultGauge10006 : public UIEventResultGaugeBase {
public:
    bool NeedOkButton() const override { return false; }

protected:
    std::vector<std::uint32_t> UsedSE() const override;
    void SetPoint() override;
    Routine ShowPointUp() override;
    void HideGauge() override;

private:
    Routine ShowSources();
    Routine ShowPoints();
    Routine ShowMission(std::size_t row);
    void ShowRoad(const std::string& title, int filled, int width);
    Routine Charge(int from, int to, int width);
    Routine ChargeMission(int from, int to, int width);
    Routine GiveRoadReward(std::size_t index, std::size_t row);

    Ref<GameObject> normalGaugeRoot;
    Ref<ResultGauge> gauge;
    std::vector<Ref<SlicedImageFillBase>> gaugeFills;  // of the turns before, the latest first and behind the others
    Ref<Label> gaugeGetPtText;
    Ref<MiniCharaIcon> gaugePommImage;
    Ref<Image> teamImage;  // beside him, the sign of his place in the team
    std::vector<Ref<Sprite>> teamSpriteResources;
    Ref<ResultPointWindow> detailPanel, teamBonusPanel;
    std::vector<Ref<MiniCharaIcon>> teamCharaImages;
    Ref<Sprite> itemGetSprite;

    REFLECT(UIEventResultGauge10006, UIEventResultGaugeBase, normalGaugeRoot, gauge, gaugeFills, gaugeGetPtText,
            gaugePommImage, teamImage, teamSpriteResources, detailPanel, teamBonusPanel, teamCharaImages, itemGetSprite)
};

}
