#pragma once
#include "events/framework/top/parts/UIEventOpenDialogButtonParts.h"
#include "events/totalpoint/edition10012/ui/UIEventShopDialog10012.h"
#include "town/SE_ID.h"
#include "ui/screen/ClosableDialog.h"

namespace Engine {
class Camera;
class CanvasGroup;
}

// What the top of the ring has beside the parts of every event.
namespace Orbwell {

namespace Net {
struct ProgressValue;
}

class CountBadge;
class SlicedImageFillBase;
class UIFollowTransformObject;

// How far it is to the next area.
class UIEventTotalPoint10012CollectedPointParts : public EventTopUiPartsBase {
public:
    Routine SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response, Ref<EventTopDataBase>) override;
    int CurrentPoint() const;
    Routine PlayTweenGrowCurrentPoint(int point);  // at once where there is nothing to fill

private:
    void SetCurrentPoint(int point);

    Ref<Label> remainingPointText;
    Ref<SlicedImageFillBase> collectedPointGauge;

    Shared<Net::ProgressValue> nextRewardProgressValue;
    std::string stageProgressFormatText;

    REFLECT(UIEventTotalPoint10012CollectedPointParts, EventTopUiPartsBase, remainingPointText, collectedPointGauge)
};

// What is to be done on the way to the next block.
class UIEventTotalPoint10012SpecialMissionParts : public EventTopUiPartsBase {
public:
    Routine SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response, Ref<EventTopDataBase>) override;

private:
    std::vector<Ref<GameObject>> missionNumbers;
    Ref<SlicedImageFillBase> missionGauge;
    Ref<Label> missionDescriptionText, missionProgressText;

    REFLECT(UIEventTotalPoint10012SpecialMissionParts, EventTopUiPartsBase, missionNumbers, missionGauge,
            missionDescriptionText, missionProgressText)
};

// The way to what balloons bring, with how much of it waits.
class UIEventTotalPoint10012ExchangeListButtonParts : public UIEventOpenDialogButtonParts<UIEventShopDialog10012> {
public:
    Routine SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse>, Ref<EventTopDataBase>) override;
    void UpdateBadge();
    Routine TakeBalloon(Vec2 screen);  // bursts there, and flies here

    std::vector<std::uint32_t> UseSeArray() const override { return {SE_ID::PARADE_BUBBLE_BREAK_A}; }

private:
    Routine SetUpDialog(UiEventNotification notification) override;

    Ref<CountBadge> badge;
    Ref<RectTransform> balloon;
    Ref<GameObject> getEffect;

    REFLECT(UIEventTotalPoint10012ExchangeListButtonParts, UIEventOpenDialogButtonParts, badge, balloon, getEffect)
};

// Arrows at the sides of the screen, which lead to a word about them.
class UIEventTotalPoint10012NoticeParts : public EventTopUiPartsBase {
public:
    void SetShown(bool isLeft, bool isRight);

protected:
    void OnClick(const UiEventNotification& notification) override;

private:
    Ref<CanvasGroup> leftCanvasGroup, rightCanvasGroup;
    float fadeDuration = 0.25f;
    Template<ClosableDialog> noticeDialogTemplate;

    REFLECT(UIEventTotalPoint10012NoticeParts, EventTopUiPartsBase, Optional(leftCanvasGroup), rightCanvasGroup,
            fadeDuration, noticeDialogTemplate)
};

// Over the player's pomm, when he sees that something is hidden there.
class UIEventTotalPoint10012HiddenMarkNoticeParts : public EventTopUiPartsBase {
public:
    void Setup(Ref<Camera> camera, Ref<Transform> target);
    bool IsShow() const;
    void SetShown(bool isShown);

private:
    Ref<UIFollowTransformObject> follower;
    Ref<CanvasGroup> canvasGroup;
    float fadeDuration = 0.25f;

    REFLECT(UIEventTotalPoint10012HiddenMarkNoticeParts, EventTopUiPartsBase, follower, canvasGroup, fadeDuration)
};

}
