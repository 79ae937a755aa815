#pragma once
#include "events/totalpoint/top/TotalPointTopBase.h"
#include "model/event/totalpoint/ProgressValue.h"

namespace Orbwell {

class EventTopBackGroundManager10008;

// The road of lamps. What the player sees first depends on what his last stage has changed: a mission begins, a light comes
// on, all lights are on and begin anew, or everything is won.
class EventTop10008 : public TotalPointTopBase {
protected:
    Routine OnSetup() override;
    Routine EventInviteCardProcess() override;
    Routine OnOpen() override;
    Routine PlayTutorialProcess() override;

private:
    bool CanPlayOpening() const;
    bool IsAlreadyCompletedReward() const;  // before the last stage
    std::string DirectionScenery() const;  // none where the server only tells the level of the light
    std::string SceneryOfLastVisit() const;
    Ref<EventTopBackGroundManager10008> Road() const;

    Routine EventOpening();
    Routine ShowNewLight(int previousLevel);
    Routine PlayEventCompletePerformance();
    Routine ChangeScenery(std::string path);

    int currentStageLevel = 1;
    Net::TotalPointEventRewardType lastMissionType{}, currentMissionType{};  // of the next reward, then and now

    REFLECT(EventTop10008, TotalPointTopBase)
};

}
