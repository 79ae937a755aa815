#pragma once
#include "core/Game.h"
#include "engine/template/Templates.h"
#include "model/event/party/PartyLobbyInfo.h"

namespace Orbwell {

// Tells how good the party was.
class ResultJudgePerformance : public Behaviour {
public:
    struct EffectTableItem {
        Net::MissionStep missionStep{};
        Template<GameObject> effectTemplate, permanentEffectTemplate;  // the second stays
        float performanceDuration = 0;
        FIELDS(missionStep, Optional(effectTemplate), Optional(permanentEffectTemplate), performanceDuration)
    };
    struct Resource {
        std::vector<EffectTableItem> EffectTable;
        FIELDS(EffectTable)
    };

    void Prepare(const Resource& resource, Net::MissionStep grade);
    Routine Perform();

private:
    std::optional<EffectTableItem> targetEffectTableItem;  // none for a grade that isn't told

    REFLECT(ResultJudgePerformance, Behaviour)
};

}
