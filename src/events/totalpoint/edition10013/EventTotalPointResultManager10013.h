#pragma once
#include "events/totalpoint/result/EventTotalPointResultManagerCommon.h"

namespace Orbwell {

namespace Net {
struct AdventureEventResult;
}

class JigsawPieceCharge;

// Leads through the result of a play for pieces: points, then piece after piece. It notes those that are won, so that
// the top can bring them to the board.
class EventTotalPointResultManager10013 : public EventTotalPointResultManagerBase {
public:
    MEMBER_ENUM(ResultManagerState, int, None = -1, ShowScore, ShowPointDetail, ShowPointCharge, PieceComplete,
                GetReward, Max)

    // Only those of one picture: what is won of the next one lies there when its turn comes.
    static void SaveJigsaw(const Net::AdventureEventResult& result);

private:
    const EnumInfo& EventResultManagerStateType() const override { return InfoOf(ResultManagerState()); }
    Routine OnSetUp() override;

    Shared<Net::AdventureEventResult> Result() const;
    Ref<JigsawPieceCharge> Charge() const;

    // ---- What its graph asks

    bool IsLastPieceCharged() const;
    bool IsChargeOver() const;
    bool IsEventComplete() const;  // no points came, or they came for the last stage
    bool IsEventEnd() const;
    bool IsEventCompleteBeforeChargePoint() const;
    bool IsEventCompleteAfterChargePoint() const;

    REFLECT(EventTotalPointResultManager10013, EventTotalPointResultManagerBase)
    CONDITIONS(IsLastPieceCharged, IsChargeOver, IsEventComplete, IsEventEnd, IsEventCompleteBeforeChargePoint,
               IsEventCompleteAfterChargePoint)
};

}
