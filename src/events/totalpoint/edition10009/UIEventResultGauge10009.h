#pragma once
#include "events/totalpoint/edition10008/UIEventResultGauge10008.h"

namespace Orbwell {

class UIEventHelpPomm10009;

// The tower: its missions are fights. The play's points hurt the villain, more for each prisoner who is free; as long
// as he holds out, the player sees how near the others are.
class UIEventResultGauge10009 : public UIEventResultGauge10008 {
protected:
    Routine PrepareSync() override;
    void HideGauge() override;
    Routine ShowMission() override;
    Routine AnnounceMission() override { return {}; }  // the top does so

private:
    Routine Fight();
    void ShowOutcome();
    void ShowDamage(double damage);
    Routine ShowHelpers();

    Ref<GameObject> expiredRoot;  // in place of the points of an event that is over
    Ref<GameObject> enemyCharaRoot, enemyDamageEffectRoot, specialSupportRoot;
    Template<Transform> enemyDamageEffectResource;
    Ref<Label> specialDamageText, specialSupportRatioText;
    Ref<Label> specialDefeatEnemyText;  // with a place for his name
    Ref<Animator> specialDamageAnimator, specialSupportAnimator;

    Ref<ResultWindow> pommHelpRoot;
    Ref<GameObject> helpPommGroupRoot;
    Template<UIEventHelpPomm10009> helpPommResource;

    std::vector<Ref<UIEventHelpPomm10009>> helpPomms;

    REFLECT(UIEventResultGauge10009, UIEventResultGauge10008, expiredRoot, enemyCharaRoot, enemyDamageEffectRoot,
            specialSupportRoot, enemyDamageEffectResource, specialDamageText, specialSupportRatioText,
            specialDefeatEnemyText, specialDamageAnimator, specialSupportAnimator, pommHelpRoot, helpPommGroupRoot,
            helpPommResource)
};

}
