#pragma once
#include "events/totalpoint/edition10010/direction/EventTotalPoint10010TopModelDirectionBase.h"

namespace Orbwell {

// While a mission is open, and once all of them are cleared: the player's pomm dances before the float of those who
// have joined, with a partner.
class Event10010TopModelDirection_Performance : public EventTotalPoint10010TopModelDirectionBase {
public:
    Routine PlayDirection() override;

private:
    enum CharaEnum { MyPomm, PairChara };

    void Prepare() override;
    void PrepareStartEffectEnable();
    void PrepareCharaIdsData() override;
    void OnUpdateCharacterId() override;
    DirectionStateInfo PrepareStateData() const override { return {CharaStateFor(vehicleState), BackGroundByName()}; }
    Routine OnLoadAssets() override;
    Routine OnSetUp() override;

    Ref<GameObject> vehicleLocator;
    std::vector<int> pairCharaIds;              // by the floats
    Ref<GameObject> specialMissionStartEffect;  // when the player comes here first
    int regularCharaChoiceLength = 20;          // how many different pomms watch

    Net::VehicleState vehicleState{};
    bool isShowStartEffect = false;

    REFLECT(Event10010TopModelDirection_Performance, EventTotalPoint10010TopModelDirectionBase, vehicleLocator,
            pairCharaIds, specialMissionStartEffect, regularCharaChoiceLength)
};

}
