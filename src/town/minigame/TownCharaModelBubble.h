#pragma once
#include "core/Game.h"

namespace Orbwell {

class EffectControl;
class TownTapEvent;

// A soap bubble in which somebody floats.
class TownCharaModelBubble : public Behaviour {
public:
    Action<> onTap;  // as soon as the finger is down

    void Pop();
    bool IsWhole() const;
    void SetEnableCollider(bool enabled);

protected:
    void OnWake() override;

private:
    Ref<TownTapEvent> skin;
    Ref<EffectControl> bubbleBreakEffect;

    REFLECT(TownCharaModelBubble, Behaviour, skin, bubbleBreakEffect)
};

}
