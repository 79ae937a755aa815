/*
 * Serializes clear missions and lets the in-game mission be attached to one later. Neither Mission
 * nor FormatText is in the serialized list.
 */
#include "model/map/StageClearMission.h"
#include "model/puzzle/StageMissionInGame.h"

namespace Orbwell::Net {

SERIALIZER(StageClearMission, MissionId, TargetValue1, TargetValue2, TargetValue3, DirectionAttribute)
SERIALIZER(StageMission, Id, OutGameText, FormatText, OutGameAssetSuffix)

void StageClearMission::SetMissionInGame(std::shared_ptr<StageMissionInGame> mission) {
    Mission = std::move(mission);
    // A null mission drops the link but leaves the earlier text standing.
    if (Mission) FormatText = Mission->FormatText;
}

}
