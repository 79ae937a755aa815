#pragma once
#include "core/Game.h"

namespace Orbwell {

class EventAnimatorGameObject;
class EventTopBackGroundBase;

// The road whose lamps light up one after the other. There are two such sceneries: the road itself, with a look for
// each level of its light and one more for missions, and one in which the event begins and ends.
class EventTopBackGroundManager10008 : public Behaviour {
public:
    static constexpr int StageLevelMax = 3;

    // ---- At once

    Routine SetStageLevel(int level);
    Routine SetStageMission(int previousLevel);  // over the light as it was before
    Routine PlayStageFin();                      // all rewards are won

    // ---- Shows. Each ends with its look

    Routine PlayChangeStageLevel(int level);
    Routine PlayStageMissionComp();
    Routine PlayOpeningDirection() { return PlayDirection("OP"); }
    Routine PlaySpiralDirection() { return PlayDirection("Spiral"); }

private:
    using Objects = std::vector<Ref<EventAnimatorGameObject>>;

    Ref<EventTopBackGroundBase> GetStageLevelBG(int level) const;
    void HideAll();
    Routine PlayDirection(std::string state);
    Objects Charas() const;  // others may stand there by now
    static void PlayAnimationTogether(const Objects& objects, const std::string& state, float fade = -1,
                                      bool keepsTime = false);

    std::vector<Ref<EventTopBackGroundBase>> stageLevelBg;
    Ref<EventTopBackGroundBase> stageMissionBG;
    float changeStageLevelTime = 3.5f;
    Ref<GameObject> cat2DChara,
        rabbitChara;  // their places: the one comes for missions, the other when they are cleared
    Objects bgObjectControllers, lightControllers;

    Ref<EventTopBackGroundBase> currentStageBG;

    REFLECT(EventTopBackGroundManager10008, Behaviour, stageLevelBg, Optional(stageMissionBG), changeStageLevelTime,
            Optional(cat2DChara), Optional(rabbitChara), bgObjectControllers, lightControllers)
};

}
