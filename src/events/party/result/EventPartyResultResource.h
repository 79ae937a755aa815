#pragma once
#include "events/party/result/AvatarCharaGroup.h"
#include "events/party/result/EachUserResultWidget.h"
#include "events/party/result/EarnedEventPointWidget.h"
#include "events/party/result/ResultJudgePerformance.h"
#include "events/party/result/TotalResultWidget.h"

namespace Orbwell {

class AudioData;

// What one event puts into the layout of a party's result.
class EventPartyResultResource : public Asset {
public:
    TotalResultWidget::Resource totalResultWidgetResource;
    ResultJudgePerformance::Resource resultJudgePerformanceResource;
    EachUserResultWidget::Resource eachUserResultWidgetResource;
    EarnedEventPointWidget::Resource earnedEventPointWidgetResource;
    AvatarCharaGroup::Resource avatarCharaGroupResource;
    std::vector<Ref<AudioData>> loadRequiredSes;  // only as long as the result is shown

    REFLECT(EventPartyResultResource, Asset, totalResultWidgetResource, resultJudgePerformanceResource,
            eachUserResultWidgetResource, earnedEventPointWidgetResource, avatarCharaGroupResource, loadRequiredSes)
};

}
