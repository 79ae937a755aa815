#pragma once
#include "events/framework/result/EventResultManagerBase.h"

namespace Orbwell {

namespace Net {
struct JigsawEventResult;
}

class JigsawPieceCharge;

// Leads through the result of a jigsaw: points, then piece after piece, and at last who has helped.
class EventJigsawResultManagerCommon : public EventResultManagerBase {
public:
    MEMBER_ENUM(ResultManagerState, int, None = -1, ShowScore, ShowPointDetail, ShowPointCharge, PieceComplete,
                GetReward, ShowAssistantUsers, Max)

private:
    const EnumInfo& EventResultManagerStateType() const override { return InfoOf(ResultManagerState()); }
    void Prepare() override;
    Routine OnSetUp() override;

    Shared<Net::JigsawEventResult> Result() const;
    Ref<JigsawPieceCharge> Charge() const { return GetTargetState<JigsawPieceCharge>(); }
    bool HasProgresses() const;

    // ---- What its graph asks

    bool IsLastPieceCharged() const;
    bool IsChargeOver() const;
    bool IsEventComplete() const;  // also while another piece waits: leave a loop by the two above
    bool IsEventEnd() const;
    bool IsEventCompleteBeforeChargePoint() const;  // there was nothing left to fill
    bool IsEventCompleteAfterChargePoint() const;
    bool HasAssistantUsers() const;

    REFLECT(EventJigsawResultManagerCommon, EventResultManagerBase)
    CONDITIONS(IsLastPieceCharged, IsChargeOver, IsEventComplete, IsEventEnd, IsEventCompleteBeforeChargePoint,
               IsEventCompleteAfterChargePoint, HasAssistantUsers)
};

}
