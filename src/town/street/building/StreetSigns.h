#pragma once
#include "town/street/building/StreetBuildObject.h"

namespace Orbwell {

// What the town itself has put up beside the houses.
class StreetSign : public StreetBuildObject {
protected:
    void OnSelect() override;

    REFLECT(StreetSign, StreetBuildObject)
};

// The plot behind the last one, as long as the road can get longer.
class StreetSellSign : public StreetSign {
public:
    void PutAway(Action<> onComplete) override { PutAwayAtOnce(std::move(onComplete)); }

protected:
    void PlayBuildAnimation(float) override { PlayFadeInAnimation(); }

    REFLECT(StreetSellSign, StreetSign)
};

// Where parades begin. It tells whether one can, and by an arch over it whether a special one can.
class StreetParadeSign : public StreetSign {
public:
    void OnExecute() override;
    void PlayParadeStartEffect();

private:
    Ref<Sprite> prepare, ready;
    Ref<SpriteRenderer> specialReady;
    Ref<GameObject> paradeStartEffectObj;

    REFLECT(StreetParadeSign, StreetSign, prepare, ready, specialReady, paradeStartEffectObj)
};

}
