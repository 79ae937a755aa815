#pragma once
#include "core/animation/AnimationEvents.h"
#include "engine/ui/RectTransform.h"

namespace Engine {
class Animator;
class Camera;
class CanvasGroup;
class Label;
}

namespace Orbwell {

namespace Net {
struct IItemIconData;
}

// What an edition shows of the next rewards above its scenery, on a canvas of its own. The top's view model decides what
// and when; the motions tell it of their cues.
class EventTopRewardOverlay : public AnimationEventReceiver {
public:
    Ref<Canvas> GetCanvas() const { return uiCanvas; }
    void SetCamera(Ref<Camera> camera);
    void SetSortingOrder(int order);

    // The places of the next rewards, the nearest first. None beyond the last.
    int uiRewardShowCount() const { return int(uiRewardLocators.size()); }
    Ref<GameObject> GetRewardItemLocator(int index) const;

    void SetAnimatorFlag(std::string_view name, bool value);
    bool IsAnimatorStateName(std::string_view name) const;
    Routine WaitForState(std::string name) const;  // gives up on one that never comes

private:
    Ref<Canvas> uiCanvas;
    Ref<Animator> uiAnimator;
    std::vector<Ref<GameObject>> uiRewardLocators;

    REFLECT(EventTopRewardOverlay, AnimationEventReceiver, uiCanvas, Optional(uiAnimator), uiRewardLocators)
};

// One of the next rewards. It looks different in front, and where it has to be earned by a mission.
class EventTopRewardListItem : public UiBehaviour {
public:
    struct RewardItemStep {
        Ref<GameObject> stepRoot;
        Ref<GameObject> iconRoot, textRoot;  // where icon and amount go
        float iconScale = 1;
        FIELDS(Optional(stepRoot), Optional(iconRoot), Optional(textRoot), iconScale)
    };

    void Setup(const Net::IItemIconData& item, bool isNewSpecial);
    void SetListItemStyle(int index);  // its place in the row
    void SetListItemRootActive(bool active);
    void SetActiveEffect(bool active);
    void ShowDelayShowObjectGroup(float seconds);  // the amount

private:
    const RewardItemStep& GetCurrentRewardItemStep(int index) const;

    RewardItemStep firstItemStep, subItemStep, firstSpecialItemStep, subSpecialItemStep;
    Ref<GameObject> iconLocator;
    std::vector<Ref<GameObject>> effects;
    Ref<CanvasGroup> delayShowObjectGroup;
    Ref<Label> itemIconAmountText;
    float iconSize = 90;

    bool isSpecial = false;
    Ref<GameObject> shownRoot;

    REFLECT(EventTopRewardListItem, UiBehaviour, firstItemStep, subItemStep, firstSpecialItemStep, subSpecialItemStep,
            iconLocator, effects, Optional(delayShowObjectGroup), Optional(itemIconAmountText), iconSize)
};

}
