#pragma once
#include "events/totalpoint/edition10010/direction/Event10010DirectionText.h"
#include "events/totalpoint/edition10010/direction/EventTotalPoint10010TopModelDirectionBase.h"

namespace Orbwell {

class Event10010ParadeController_March;

// The parade on its way. Where the player hasn't seen its present stop, it comes there from the one before. A march
// that is over goes to its end first, and then leads on.
class Event10010TopModelDirection_March : public EventTotalPoint10010TopModelDirectionBase {
public:
    Routine PlayDirection() override;

private:
    using ProgressState = Event10010DirectionText::ProgressState;

    // Behind the first two: who stands at the left and right of each stop.
    enum CharaEnum { MyPomm, PrveMyPomm, AudienceProgress1_L };

    void Prepare() override;
    void PrepareCharaIdsData() override;
    void OnUpdateCharacterId() override;
    DirectionStateInfo PrepareStateData() const override { return {CharaStateFor(vehicleState), BackGroundByName()}; }
    Routine OnLoadAssets() override;
    Routine OnSetUp() override;

    bool ShouldMoveForward() const { return seenProgress < int(progressState); }
    Routine MoveForward();
    std::string SaveKey() const;
    void SaveDirectionProgressState() const;

    Ref<Event10010ParadeController_March> wholeParadeController;

    ProgressState progressState{};
    Net::VehicleState vehicleState{};
    int seenProgress = 0;

    REFLECT(Event10010TopModelDirection_March, EventTotalPoint10010TopModelDirectionBase, wholeParadeController)
};

}
