#pragma once
#include "outgame/map/reward/ClearStarRewardNode.h"

namespace Orbwell {

class SlicedImageFillHorizon;
struct EventClearStarMainRewardListNodeResource;
struct GuidRewardNodeData;

// A reward for the stars of an event, in the event's colours.
class EventClearStarRewardNode : public ClearStarRewardNode {
public:
    bool SetRewardData(const Net::GuideReward& reward, int currentAmount);
    virtual void SetEventData(const EventClearStarMainRewardListNodeResource& look);

protected:
    std::string TargetAmountTextFormart() const override { return "{0}"; }
    Color HeaderImageAcquired() const override { return {0, 0, 0, 0.51f}; }
    Color HeaderImageNotAcquired() const override { return {0, 0, 0, 0}; }

private:
    Ref<Image> bgImage;
    Ref<Label> getText;

    REFLECT(EventClearStarRewardNode, ClearStarRewardNode, bgImage, getText)
};

// One that may also be a title. Where all stars count, it says how far the player is.
class EventClearStarRewardTabListNode : public EventClearStarRewardNode {
public:
    bool SetRewardData(const GuidRewardNodeData& row, int stars);
    void SetTitleStr(const std::string& text);  // where the event has no other
    void SetEventData(const EventClearStarMainRewardListNodeResource& look) override;

private:
    Ref<GameObject> gaugeRoot, titleRoot;
    Ref<Image> titleImage;
    Ref<Label> titleText;
    Ref<SlicedImageFillHorizon> gaugeFill;

    REFLECT(EventClearStarRewardTabListNode, EventClearStarRewardNode, gaugeRoot, titleRoot, titleImage, titleText,
            gaugeFill)
};

}
