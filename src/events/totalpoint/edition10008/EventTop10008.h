#pragma once
#include "events/totalpoint/top/TotalPointTopBase.h"
#include "model/event/totalpoint/ProgressValue.h"

namespace Orbwell {

class EventTopBackGroundManager10008;

// The road of lamps. What the player sees first depends on what his last stage has changed: a mission begins, a light
// comes on, all lights are on and begin anew, or everything is won.
class EventTop10008 : public TotalPointTopBase {
public:
    Routine Open() override;

protected:
    Routine OnSetup() override;
    Routine EventInviteCardProcess() override;
    Routine OnOpen() override;
    Routine PlayTutorialProcess() override;
    std::optional<float> TicketTurn() const override { return {}; }

private:
    bool CanPlayOpening() const;
    bool HasRoadChanged() const;  // by the last stage
    int PreviousLevel() const;
    std::string DirectionScenery() const;  // none where the server only tells the level of the light
    std::string SceneryOfLastVisit() const;
    Ref<EventTopBackGroundManager10008> Road() const;

    Routine CreateRoad();  // as it is now
    Routine LightRoad();
    Routine ShowOnly(std::uint32_t layers);  // of the scenery
    Routine EventOpening();
    Routine EndOpening();
    Routine PlayEventCompletePerformance();

    bool isShowWebNews = false;
    int currentStageLevel = 1;
    Net::TotalPointEventRewardType lastMissionType{}, currentMissionType{};  // of the next reward, then and now

    REFLECT(EventTop10008, TotalPointTopBase)
};

}
