#pragma once
#include "events/totalpoint/edition10010/direction/EventTotalPoint10010TopModelDirectionBase.h"

namespace Orbwell {

class Event10010ParadeAudienceController;
class Event10010ParadeController_Parade;
class Event10010RewardItemShooter;

// The parade itself: its name, floats that shoot bubbles for the player to tap, treasures at its end, and what it all
// was. He may skip it between its name and the treasures, where the server lets him.
class Event10010TopModelDirection_Parade : public EventTotalPoint10010TopModelDirectionBase {
public:
    Routine PlayDirection() override;

private:
    void Prepare() override;
    void PrepareCharaIdsData() override {}
    void OnUpdateCharacterId() override {}
    DirectionStateInfo PrepareStateData() const override { return {Normal, BackGroundByName()}; }
    Routine OnLoadAssets() override;

    Routine LogoDirection();
    Routine StartParade();
    Routine FinishDirection();
    void OnShowSkipFade();
    void OnHideSkipFade();
    void Tell(const std::string& part, const std::string& function, std::vector<Action<>> actions = {}) const;

    Ref<Event10010ParadeController_Parade> paradeController;
    Ref<Event10010ParadeAudienceController> audienceController;
    Ref<Event10010RewardItemShooter> rewardItemShooter;
    Ref<GameObject> logo;
    float logoDuration = 2.5f;

    Shared<Net::EventParadeResponse> paradeResponse;
    RoutineHandle parade;

    REFLECT(Event10010TopModelDirection_Parade, EventTotalPoint10010TopModelDirectionBase, paradeController,
            audienceController, rewardItemShooter, logo, logoDuration)
};

}
