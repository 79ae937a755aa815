#pragma once
#include "events/totalpoint/parts/TotalPointParts.h"

// What the top of the house of snacks shows otherwise than other editions.
namespace Orbwell {

// How many points are missing.
class UIEventTotalPoint10011CollectedPointParts : public EventTopUiPartsBase {
public:
    Routine SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response, Ref<EventTopDataBase>) override;

private:
    Ref<Label> remainingPointText;
    Ref<SlicedImageFillBase> collectedPointGauge;

    REFLECT(UIEventTotalPoint10011CollectedPointParts, EventTopUiPartsBase, remainingPointText, collectedPointGauge)
};

// What is to be done, and how much of it is missing, in the words of the reward.
class UIEventTotalPoint10011SpecialMissionParts : public EventTopUiPartsBase {
public:
    Routine SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response, Ref<EventTopDataBase>) override;

private:
    Ref<Label> missionText, missionDescriptionText;
    Ref<SlicedImageFillBase> missionGauge;

    REFLECT(UIEventTotalPoint10011SpecialMissionParts, EventTopUiPartsBase, missionText, missionDescriptionText,
            missionGauge)
};

// A string of rewards, with a dot from each to the next. The nearest hangs lower than the others, at its end.
class UIEventTotalPoint10011NextRewardListParts : public UIEventTotalPointNextRewardListParts {
public:
    Routine SetUp(Ref<RectTransform> partsRoot, Shared<Net::EventTopResponse> response,
                  Ref<EventTopDataBase> resource) override;

private:
    REFLECT(UIEventTotalPoint10011NextRewardListParts, UIEventTotalPointNextRewardListParts)
};

}
