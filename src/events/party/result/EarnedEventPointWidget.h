/*
 * Declares the point widget as a small tree: the outer widget holds a detail window and a gauge,
 * and the window makes its lines from a template. Each of the four classes has a Resource, nested
 * in the same way, so that an event's look is passed down level by level. Prepare has to run on a
 * part before it plays. The outer widget and the gauge share the result, while the window keeps
 * only its lines.
 */
#pragma once
#include "core/Game.h"
#include "engine/base/Math.h"
#include "engine/template/Templates.h"
#include "engine/tween/Tween.h"
#include "model/event/party/PartyEventResult.h"

namespace Engine {
class Animator;
class Image;
class Label;
class Sprite;
}

// The points of a party's play add up line by line, and then pour into the gauge that leads from reward to reward.
namespace Orbwell {

class AudioData;
class ItemIcon;
class SlicedImageFillHorizon;
class UIResultControl;

// Where some of the points have come from.
class EarnedEventPointDetailWidgetListItem : public Behaviour {
public:
    struct Resource {
        Color CaptionTextColor = WHITE, PointTextColor = WHITE;
        // May be null; the line then appears without a sound.
        Ref<AudioData> ShowListItemSe;
        FIELDS(CaptionTextColor, PointTextColor, ShowListItemSe)
    };

    void Prepare(const Resource& resource, const Net::PartyEventPointResult& source);
    void Show();  // until then it is empty
    // The window adds these up in Show, when it no longer has the sources.
    int EarnedPoint() const { return earnedPoint; }

private:
    void SetTextsActive(bool active);

    Ref<Label> caption, pointCountText;
    Ref<Image> backgroundImage;

    int earnedPoint = 0;
    Ref<AudioData> showListItemSe;

    REFLECT(EarnedEventPointDetailWidgetListItem, Behaviour, caption, pointCountText, backgroundImage)
};

// The window with these lines.
class EarnedEventPointDetailWidget : public Behaviour {
public:
    struct Resource {
        Ref<Sprite> WindowSprite;
        EarnedEventPointDetailWidgetListItem::Resource WidgetListItemResouce;
        FIELDS(WindowSprite, WidgetListItemResouce)
    };

    void Prepare(const Resource& resource, const Net::List<Net::PartyEventPointResult>& sources);
    // The callback gets the sum so far after each line, not the points of that line.
    Routine Show(Action<int> onTotal);
    // Waits for the closing animation before it switches the window off.
    Routine Hide();

private:
    Ref<Image> windowImage;
    Ref<GameObject> detailListItemRoot;
    Template<EarnedEventPointDetailWidgetListItem> detailListItemTemplate;
    Ref<Animator> widgetAnimator;

    // In the order of the sources, without those that gave no points. Show reveals them in this
    // order.
    std::vector<Ref<EarnedEventPointDetailWidgetListItem>> cachedListItems;

    REFLECT(EarnedEventPointDetailWidget, Behaviour, windowImage, detailListItemRoot, detailListItemTemplate,
            widgetAnimator)
};

// Works in two phases that write the same label. While the lines come in, only the remaining
// points count up; in Progress the bar fills and they count down. Prepare decides once whether
// there is a bar at all.
class EarnedEventPointCountDownGauge : public Behaviour {
public:
    struct Resource {
        Ref<Sprite> GaugeBaseSprite, GaugeFillSprite, CompleteSprite;
        Color CurrentPointColor = WHITE, GaugeMaxPointColor = WHITE;
        FIELDS(GaugeBaseSprite, GaugeFillSprite, CompleteSprite, CurrentPointColor, GaugeMaxPointColor)
    };

    void Prepare(const Resource& newResource, Shared<Net::PartyEventResult> result, Ref<UIResultControl> screen);
    void UpdateOnlyRemainingEarnedPointText(int total);  // counts up to it
    Routine Progress();

private:
    using Segment = Net::PartyEventResult::GaugeDirectionParam;

    // Takes the segment by value, so that the routine has its own through all its waits.
    Routine ProgressGauge(Segment segment);
    void ShowSegment(const Segment& segment);
    // The points are on the scale of the segment's limits and not counted from its start.
    void ApplyEarnedEventPoint(const Segment& segment, int points);
    void ShowRemaining(int points);

    Ref<GameObject> barRoot;
    Ref<Image> gaugeBaseImage, gaugeFillImage, completeImage;  // the last one when no reward is left
    Ref<SlicedImageFillHorizon> gaugeFill;
    Ref<Label> remainingEarnedPointText, progressValueText;
    Ref<ItemIcon> nextRewardItemIcon;

    Resource resource;
    Shared<Net::PartyEventResult> resultData;
    Ref<UIResultControl> uiResultControl;
    // Computed once in Prepare and played in order by Progress. Empty when the complete image is
    // shown.
    std::vector<Segment> segments;
    // Held so that a new sum, or the start of the filling, can finish a count that is still
    // running.
    Tween counting;
    // The number last shown by the count up, from which the next count starts. The filling doesn't
    // change it.
    int counted = 0;

    REFLECT(EarnedEventPointCountDownGauge, Behaviour, barRoot, gaugeBaseImage, gaugeFillImage, completeImage,
            gaugeFill, remainingEarnedPointText, progressValueText, nextRewardItemIcon)
};

// Runs the window and the gauge one after the other. The gauge's counter already works while the
// window is adding lines, so both must be prepared before Perform.
class EarnedEventPointWidget : public Behaviour {
public:
    struct Resource {
        Ref<Sprite> FrameSprite;
        EarnedEventPointCountDownGauge::Resource GaugeResource;
        EarnedEventPointDetailWidget::Resource DetailWidgetResource;
        FIELDS(FrameSprite, GaugeResource, DetailWidgetResource)
    };

    void Prepare(const Resource& resource, Shared<Net::PartyEventResult> result, Ref<UIResultControl> screen);
    Routine Perform();

private:
    Ref<Image> frameImage;
    Ref<EarnedEventPointDetailWidget> detailWidget;
    Ref<EarnedEventPointCountDownGauge> gauge;

    // Perform checks it for earned points before it plays.
    Shared<Net::PartyEventResult> resultData;

    REFLECT(EarnedEventPointWidget, Behaviour, frameImage, detailWidget, gauge)
};

}
