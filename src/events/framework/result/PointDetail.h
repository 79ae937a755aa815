#pragma once
#include "events/framework/result/EventResultManagerStateBase.h"
#include "events/framework/result/PointRows.h"

namespace Orbwell {

// Where the points of a play have come from, row by row, while their sum runs up. It stays while a later step, which
// comes into view before the rows do, takes the points away. Kinds of events differ in whose points these are.
class PointDetail : public EventResultManagerStateBase {
public:
    void UpdatePointGetText(std::int64_t points);
    void ShowPanel();
    void HidePanel();

protected:
    using PointInfos = std::optional<std::vector<PointInfo>>;  // none: the play was of another kind

    virtual PointInfos AcquiredPoints() const = 0;
    virtual Ref<EventResultManagerStateBase> ChargeState() const = 0;
    virtual float BeforeChargeState() const { return 0.5f; }

    bool CanSkip() const override { return false; }
    std::vector<std::uint32_t> UseSeArray() const override;
    bool isHideUiWhenExit() const override { return false; }
    void OnAwake() override { HidePanel(); }
    void PrepareExecute() override;
    Routine OnExecuting() override;

private:
    Ref<GameObject> detailPanel;
    Ref<Label> pointGetText;
    std::vector<PointRow> pointDetailUiSetting;
    float countUpDuration = 1;  // of all rows together
    std::string GetPointFormat = "{0}";

    PointInfos acquiredPoints;

    REFLECT(PointDetail, EventResultManagerStateBase, detailPanel, pointGetText, pointDetailUiSetting, countUpDuration,
            GetPointFormat)
};

class ResultStateTotalPointEventShowGetPointDetail : public PointDetail {
    PointInfos AcquiredPoints() const override;
    Ref<EventResultManagerStateBase> ChargeState() const override;
    float BeforeChargeState() const override { return 0; }
    REFLECT(ResultStateTotalPointEventShowGetPointDetail, PointDetail)
};

class ResultStateTotalPointJigsawEventShowGetPointDetail : public PointDetail {
    PointInfos AcquiredPoints() const override;
    Ref<EventResultManagerStateBase> ChargeState() const override;
    REFLECT(ResultStateTotalPointJigsawEventShowGetPointDetail, PointDetail)
};

class ResultStateJigsawEventShowGetPointDetail : public PointDetail {
    PointInfos AcquiredPoints() const override;
    Ref<EventResultManagerStateBase> ChargeState() const override;
    REFLECT(ResultStateJigsawEventShowGetPointDetail, PointDetail)
};

}
