#pragma once
#include "events/totalpoint/result/GaugeParts.h"
#include "events/totalpoint/result/PointWalk.h"
#include "events/totalpoint/result/UIEventResultGaugeBase.h"

namespace Orbwell {

// The gauge of an edition with special missions: it shows the way to the next reward, or the mission that is open, or
// that one has opened. The result goes on by itself behind it.
class UIEventResultMissionGauge : public UIEventResultGaugeBase {
public:
    bool NeedOkButton() const override { return false; }

protected:
    void HideGauge() override;
    void ShowGauge(bool isSpecial);

    // Where the points come from. The window stays until somebody closes it.
    Routine ShowDetail(float staysFor = 0.5f, std::uint32_t finishSEId = 0);
    Routine OccurSpecialMission(std::uint32_t seId);
    Routine GivePointReward(std::size_t index, std::string headerFormat, Ref<Sprite> icon = {});
    Routine GiveMissionReward(bool isDimmed = true);
    Routine EndShort();  // the last points have reached nothing, so nobody has to touch

    Ref<ResultPointWindow> detailPanel;

private:
    Ref<GameObject> normalGaugeRoot, specialGaugeRoot;
    Ref<ResultMissionNotice> occurGaugeRoot;  // none where missions open unheard
    Ref<Sprite> itemGetSprite;
    Template<Transform> specialGetEffectTemplate;  // around the reward of a mission

    REFLECT(UIEventResultMissionGauge, UIEventResultGaugeBase, detailPanel, normalGaugeRoot, specialGaugeRoot,
            Optional(occurGaugeRoot), itemGetSprite, specialGetEffectTemplate)
};

}
