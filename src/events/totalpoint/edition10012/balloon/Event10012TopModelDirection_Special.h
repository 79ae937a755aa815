#pragma once
#include "events/framework/direction/EventDirectionBase.h"

namespace Engine {
class Animator;
}

namespace Orbwell {

// Between two blocks of the ring: the player's pomm and two of the event's fly on with their balloons, a bit farther
// with each mission. Before they arrive, others join them.
class Event10012TopModelDirection_Special : public EventDirectionBase {
public:
    Routine PlayDirection() override;

protected:
    void Prepare() override;
    void PrepareCharaIdsData() override;
    void OnUpdateCharacterId() override;
    DirectionStateInfo PrepareStateData() const override { return {0, bgProgressIndex}; }
    Routine OnSetUp() override;

private:
    enum CharaEnum { MyPomm, EventPommA, EventPommB, OtherPomm };

    bool IsLast() const { return NextDirectionEnumIndex() < 0; }
    void PlaceEventPomms();
    Routine Play(std::string state);

    std::vector<int> eventCharaIds;     // by the missions that are done
    std::vector<int> otherCharaIds;     // four for each block
    Ref<GameObject> eventPommLocators;  // by the missions, too: where these two are
    Ref<GameObject> others;
    int bgmId = 0;
    Ref<Animator> cutIn;  // the mission begins

    int bgProgressIndex = 0;

    REFLECT(Event10012TopModelDirection_Special, EventDirectionBase, eventCharaIds, otherCharaIds, eventPommLocators,
            others, bgmId, cutIn)
};

}
