#pragma once
#include "events/framework/result/EventResultManagerStateBase.h"
#include "events/totalpoint/result/EventTotalPointResultManagerCommon.h"
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

namespace Net {
struct AdventureEventResult;
}

class EventEffectController;

// After a stage of the ring: its points or its mission, the rewards, and the balloons that have come.
class EventTotalPointResultManager10012 : public EventTotalPointResultManagerBase {
    MEMBER_ENUM(ResultManagerState, int, ShowScore, ShowPointDetail, ShowPointCharge, ShowSpMissionProccess, ShowBallon,
                GetReward, ShowSpMissionStart, EventComplete, EventEnd)
    const EnumInfo& EventResultManagerStateType() const override { return InfoOf(ResultManagerState()); }
    Routine OnSetUp() override;

    // The stage that was played, unless they say otherwise.
    bool IsCurrentNormalMission() const { return !IsCurrentSpecialMission(); }
    bool IsCurrentSpecialMission() const;
    bool IsChargeOver() const;
    bool IsSpecialMissionStart() const;
    bool IsSpecialMissionOver() const;
    bool IsGetBalloon() const;
    bool IsEventCompleteBeforeChargePoint() const;
    bool IsEventCompleteAfterChargePoint() const;
    bool IsEventEnd() const;

    Shared<Net::AdventureEventResult> Result() const;

    REFLECT(EventTotalPointResultManager10012, EventTotalPointResultManagerBase)
    CONDITIONS(IsCurrentNormalMission, IsCurrentSpecialMission, IsChargeOver, IsSpecialMissionStart,
               IsSpecialMissionOver, IsGetBalloon, IsEventCompleteBeforeChargePoint, IsEventCompleteAfterChargePoint,
               IsEventEnd)
};

// What the balloons say.
class ResultBallonNotificationPanel10012 : public ClosableDialog {
public:
    Routine Show(std::string message);  // until the player has closed it

private:
    Ref<Label> balloonMessageText;

    REFLECT(ResultBallonNotificationPanel10012, ClosableDialog, balloonMessageText)
};

// How many balloons have come. A red one bursts, and may have brought a friend.
class ResultStateAdventureEventShowBalloon10012 : public EventResultManagerStateBase {
protected:
    bool CanSkip() const override { return false; }
    std::vector<std::uint32_t> UseSeArray() const override;
    void OnAwake() override;
    void PrepareExecute() override;
    Routine OnExecuting() override;

private:
    Ref<ResultBallonNotificationPanel10012> notificationPanel;
    Ref<GameObject> redBalloonRoot, blueBalloonRoot;  // each in the group of its color
    Ref<Label> redBalloonCountText, blueBalloonCountText;
    Ref<EventEffectController> balloonEffect;

    int redBalloonCount = 0;

    REFLECT(ResultStateAdventureEventShowBalloon10012, EventResultManagerStateBase, notificationPanel, redBalloonRoot,
            blueBalloonRoot, redBalloonCountText, blueBalloonCountText, balloonEffect)
};

}
