#pragma once
#include "core/Game.h"

namespace Engine {
class Label;
}

namespace Orbwell {

namespace Net {
struct Stage;
}

class EffectControl;
class EventStagePresentation;

// The bonuses that an event's team brings to a stage: those who bring one for all light up, and each bonus pops up once
// over the member whose turn it is.
class TeamBonusEffects : public Behaviour {
public:
    void Show(Shared<Net::Stage> stage, Ref<EventStagePresentation> scenery);
    void Clear();

private:
    void OnDestroy() override;
    Routine ShowTeamEventBonusEffect(Shared<Net::Stage> stage, Ref<EventStagePresentation> scenery);
    void AddEffect(Ref<GameObject> effect, Ref<GameObject> root);

    Ref<Label> eventBonusEffectText;
    Ref<EffectControl> eventBonusEffectObj;
    std::vector<Ref<GameObject>> eventPickUpCharaEffectObjects;
    RoutineHandle eventBonusEffectRoutine;

    REFLECT(TeamBonusEffects, Behaviour, eventBonusEffectText, eventBonusEffectObj)
};

}
