#pragma once
#include "core/Game.h"
#include "model/event/party/PartyEventResult.h"

namespace Engine {
class Image;
class Label;
}

namespace Orbwell {

class ItemIcon;
class SlicedImageFillHorizon;
class UIResultControl;

// Where some of the points have come from.
class EarnedEventPointDetailWidgetListItem : public Behaviour {
public:
    void Prepare(const Net::PartyEventPointResult& source);

private:
    Ref<Label> caption, pointCountText;
    Ref<Image> backgroundImage;

    REFLECT(EarnedEventPointDetailWidgetListItem, Behaviour, caption, pointCountText, backgroundImage)
};

// The points of a party's play add up line by line, and then pour into the gauge that leads from reward to reward.
class EarnedEventPointWidget : public Behaviour {
public:
    void Prepare(Shared<Net::PartyEventResult> result, Ref<UIResultControl> screen);
    Routine Perform();

private:
    using Segment = Net::PartyEventResult::GaugeDirectionParam;

    Routine ShowPointDetail();
    Routine ProgressGauge(Segment segment);
    void ShowSegment(const Segment& segment);
    void ApplyEarnedEventPoint(const Segment& segment, int points);
    void ShowRemaining(int points);

    Ref<GameObject> detailListItemRoot;
    Template<EarnedEventPointDetailWidgetListItem> detailListItemTemplate;
    Ref<GameObject> barRoot, completeImage;  // the second when no reward is left
    Ref<SlicedImageFillHorizon> gaugeFill;
    Ref<Label> remainingEarnedPointText, progressValueText;
    Ref<ItemIcon> nextRewardItemIcon;

    Shared<Net::PartyEventResult> resultData;
    Ref<UIResultControl> uiResultControl;
    std::vector<Segment> segments;

    REFLECT(EarnedEventPointWidget, Behaviour, detailListItemRoot, detailListItemTemplate, barRoot, completeImage,
            gaugeFill, remainingEarnedPointText, progressValueText, nextRewardItemIcon)
};

}
