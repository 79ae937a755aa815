/*
 * Turns a star count into a target and a target into text. The format of that text isn't among the
 * serialized fields: SetMissionInGame copies it from the mission, so that call has to come before
 * GetTargetText.
 */
#include "model/stage/StageClearMission.h"
#include "engine/base/Format.h"
#include "model/puzzle/StageMissionInGame.h"

namespace Orbwell::Net {

SERIALIZER(StageClearMission, MissionId, TargetValue1, TargetValue2, TargetValue3, DirectionAttribute)
SERIALIZER(StageMission, Id, OutGameText, FormatText, OutGameAssetSuffix)

void StageClearMission::SetMissionInGame(Shared<StageMissionInGame> mission) {
    Mission = std::move(mission);
    // Reads the member because the parameter has been moved from. A null mission leaves the former
    // format in place.
    if (Mission) FormatText = Mission->FormatText;
}

int StageClearMission::GetTargetValue(int starCount) const {
    return starCount == 1 ? TargetValue1 : starCount == 2 ? TargetValue2 : TargetValue3;
}

std::string StageClearMission::GetTargetText(int value) const {
    return Engine::Format(FormatText, Engine::ToText(value, "N0"));
}

}
