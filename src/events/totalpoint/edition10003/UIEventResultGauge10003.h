#pragma once
#include "events/totalpoint/result/GaugeParts.h"
#include "events/totalpoint/result/PointWalk.h"
#include "events/totalpoint/result/UIEventResultGaugeBase.h"

namespace Orbwell {

class UIEventGloomworksTank;

// What has come on top of the play's own points. Each text may have copies that glow.
class UIEventResultBonusPointItem10003 : public Behaviour {
public:
    void SetUp(const std::string& bonus, const std::string& bonusPoint);  // an empty one leaves the number as it is

private:
    std::vector<Ref<Label>> bonusNameTexts, bonusPointTexts;

    REFLECT(UIEventResultBonusPointItem10003, Behaviour, bonusNameTexts, bonusPointTexts)
};

// The bubbling workshop: all points together are poured into a tank, and each full one is a reward.
class UIEventResultGauge10003 : public UIEventResultGaugeBase {
protected:
    std::vector<std::uint32_t> UsedSE() const override;
    void SetPoint() override;
    Routine ShowPointUp() override;
    void HideGauge() override;

private:
    Routine Darken();
    Routine DropTank();
    Routine ShowScore(int points);
    void PlaceScore(int points);
    Routine ShowBonuses();
    Routine SumUp(int from);
    Routine PourOut();
    void ShowPoints(std::int64_t points);

    Routine Charge(PointWalk way, bool isLast);
    Routine ShowWork();
    Routine GiveTankReward(std::size_t index, int row);

    Routine PutAway(int needPoint);
    void ShowTankState(int needPoint);  // 0: there is nothing left to fill

    Ref<Label> pointGetText, scoreTextFront;
    Ref<Image> fader;
    Ref<GameObject> eventStateBGImage, eventStateNeed, eventStateCompleteImage;
    Ref<Label> pointNeedText;

    Ref<GameObject> bonusItemContent;
    std::vector<Template<UIEventResultBonusPointItem10003>> bonusObjuectTemplates;

    Ref<UIEventGloomworksTank> tank;
    Ref<Image> tankWorkOverImage, tankWorkOverEffectImage;
    Ref<Sprite> itemGetSprite;

    Ref<GameObject> bonusEffectRoot, chargeTankEffectRoot, completeEffectRoot;
    Template<Transform> bonusEffect, bonusChargeEffect, chargeTankEffect, completeEffect;

    REFLECT(UIEventResultGauge10003, UIEventResultGaugeBase, pointGetText, scoreTextFront, fader, eventStateBGImage,
            eventStateNeed, eventStateCompleteImage, pointNeedText, bonusItemContent, bonusObjuectTemplates, tank,
            tankWorkOverImage, tankWorkOverEffectImage, itemGetSprite, bonusEffectRoot, chargeTankEffectRoot,
            completeEffectRoot, Optional(bonusEffect), Optional(bonusChargeEffect), Optional(chargeTankEffect),
            Optional(completeEffect))
};

}
