#pragma once
#include "core/animation/AnimationEvents.h"
#include "engine/template/Templates.h"
#include "engine/ui/RectTransform.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "ui/widget/ItemIcon.h"

namespace Engine {
class Animator;
class Camera;
class CanvasGroup;
class Label;
}

namespace Orbwell {

namespace Net {
struct IItemIconData;
struct TotalPointEventTop;
}

class EventTopRewardListItem;
class SlicedImageFillBase;
class UIEventResultGaugeChallengeItem;

// What an edition shows of the next rewards above its scenery, on a canvas of its own: a row of them, and how far it is
// to the first. The top's view model decides when; the motions tell it of their cues. Editions differ by their
// templates.
//
// The motions are the states "Idle", "Out" and "In", and the flags "Prepare" and "In" that lead there.
class EventTopRewardOverlay : public AnimationEventReceiver {
public:
    Ref<Canvas> GetCanvas() const { return uiCanvas; }
    void SetCamera(Ref<Camera> camera);

    // How far it is to a reward of that type. None is for those that have no box of their own.
    struct PointBox {
        Net::TotalPointEventRewardType type{};
        Ref<GameObject> root;
        Ref<Label> titleText, progressText, pointText;
        std::string pointFormat = "{0}/{1}";  // {2} is what is missing
        Ref<SlicedImageFillBase> gauge;
        Ref<GameObject> itemRoot;  // for the items that a mission wants
        Template<UIEventResultGaugeChallengeItem> itemTemplate;
        FIELDS(type, root, Optional(titleText), Optional(progressText), Optional(pointText), pointFormat,
               Optional(gauge), Optional(itemRoot), Optional(itemTemplate))
    };

    // Where all are won, there is only the mark of that.
    void Setup(const Net::TotalPointEventTop& top, Ref<Transform> itemTemplate);

    // The places of the next rewards, the nearest first. None beyond the last.
    Ref<GameObject> GetRewardItemLocator(int index) const;
    const std::vector<Ref<EventTopRewardListItem>>& Items() const { return items; }

    Routine PlayOut();  // before the player sees it
    Routine PlayIn();   // new ones
    Routine CompleteUIDirection();
    void ShowDetails();  // amounts and effects, when all else is there

    void SetAnimatorFlag(std::string_view name, bool value);
    bool IsAnimatorStateName(std::string_view name) const;
    Routine WaitForState(std::string name) const;  // gives up on one that never comes

    // ---- Only other editions call these

    void SetSortingOrder(int order);
    int uiRewardShowCount() const { return int(uiRewardLocators.size()); }

private:
    void ShowPoints(const Net::TotalPointEventTop& top);
    static void ShowWantedItems(const PointBox& box, const Net::TotalPointEventTop& top);

    Ref<Canvas> uiCanvas;
    Ref<Animator> uiAnimator, completeUIAnimator;
    std::vector<Ref<GameObject>> uiRewardLocators, uiRewardArrows;  // and what leads from one to the next
    std::vector<PointBox> pointBoxes;
    Ref<GameObject> completePointRoot;

    std::vector<Ref<EventTopRewardListItem>> items;

    REFLECT(EventTopRewardOverlay, AnimationEventReceiver, uiCanvas, Optional(uiAnimator), Optional(completeUIAnimator),
            uiRewardLocators, uiRewardArrows, pointBoxes, Optional(completePointRoot))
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
    void SetActiveEffect(bool active);
    void ShowDelayShowObjectGroup(float seconds);  // the amount

    // ---- Only other editions call these

    void SetListItemRootActive(bool active);

private:
    const RewardItemStep& GetCurrentRewardItemStep(int index) const;

    RewardItemStep firstItemStep, subItemStep, firstSpecialItemStep, subSpecialItemStep;
    Ref<GameObject> iconLocator;
    std::vector<Ref<GameObject>> effects;
    Ref<CanvasGroup> delayShowObjectGroup;
    Ref<Label> itemIconAmountText;  // in place of the icon's own amount; one alone isn't told there
    ItemIcon::TextPlacement amountPlace = ItemIcon::TextPlacement::Bottom;  // of the icon's own
    float iconSize = 90;

    bool isSpecial = false;
    Ref<GameObject> shownRoot;

    REFLECT(EventTopRewardListItem, UiBehaviour, firstItemStep, subItemStep, firstSpecialItemStep, subSpecialItemStep,
            iconLocator, effects, Optional(delayShowObjectGroup), Optional(itemIconAmountText), amountPlace, iconSize)
};

}
