#pragma once
#include "engine/ui/Canvas.h"
#include "engine/ui/control/Controls.h"
#include "ingame/fever/FerverManager.h"
#include "ingame/fever/MagicInstructManager.h"

namespace Orbwell {

class OrderFan;
class ParticleEffect;

// The gauge of the magic orders in the HUD. A tap opens a fan of orders, whose middle one opens a second fan.
class UI_MagicInstruct : public Behaviour {
public:
    void Init();

    void OnMagicInstruct();
    void OnMaskBtn();
    bool OpenMask() const { return maskObj->IsActive(); }

private:
    void UpdateGuage(int points);
    void PlayNumChangeAni();

    bool CanClick() const;
    void OnOrder(MagicInstructManager::InstrcuType type);
    void ShowFan(Ref<OrderFan> shown);  // and no other
    void OnChangeMode(GameManager::Mode mode);

    void UpdateFerverNum(int count);
    void OnFerverState(FerverManager::State state);

    Ref<Canvas> canvas;
    Ref<Button> magicInstruct;
    Ref<Image> gauge, gaugeFull;  // the layer that is being filled: the first one, or any later
    Ref<Label> gaugeNumTxt, lockTxt;
    Ref<ParticleEffect> maxEffect;  // for each new layer
    Ref<GameObject> fullEffect;     // while there is any
    Ref<OrderFan> firstFan, secondFan;
    Ref<GameObject> maskObj;
    Ref<GameObject> descRootObj;
    Ref<Label> descTxt;

    int lastedNum = 0;  // full layers

    REFLECT(UI_MagicInstruct, Behaviour, Own(canvas), magicInstruct, gauge, gaugeFull, gaugeNumTxt, lockTxt, maxEffect,
            fullEffect, firstFan, secondFan, maskObj, descRootObj, descTxt)
    METHODS(OnMagicInstruct, OnMaskBtn)
};

}
