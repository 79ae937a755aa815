#pragma once
#include "core/Game.h"

namespace Engine {
class CanvasGroup;
class RectTransform;
}

namespace Orbwell {

namespace Net {
struct IItemIconData;
}

// What a pomm gives pops up, and flies to the menu, where the present box is.
class DecoViewerRewardEffect : public Behaviour {
public:
    void PlayAnimation(const Net::IItemIconData& item);

private:
    Ref<CanvasGroup> menuButtonImage;  // lights up when it arrives
    Ref<RectTransform> itemRoot, itemControlPoint;
    Ref<GameObject> burst;

    REFLECT(DecoViewerRewardEffect, Behaviour, menuButtonImage, itemRoot, itemControlPoint, burst)
};

}
