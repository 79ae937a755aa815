#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct StageMissionInGame;

struct StageClearMission : Model<StageClearMission> {
    Shared<StageMissionInGame> Mission;
    std::string FormatText;
    int MissionId = 0;
    int TargetValue1 = 0;
    int TargetValue2 = 0;
    int TargetValue3 = 0;
    std::string DirectionAttribute;

    // The stage tells its missions once, and its clear mission only which of them it is.
    void SetMissionInGame(Shared<StageMissionInGame> mission);

    int GetTargetValue(int starCount) const;  // the third for any count but 1 and 2
    std::array<int, 3> GetClearStarConditions() const { return {TargetValue1, TargetValue2, TargetValue3}; }

    std::string GetTargetText(int value) const;
    std::string GetClearStar1Text() const { return GetTargetText(TargetValue1); }
    std::string GetClearStar2Text() const { return GetTargetText(TargetValue2); }
    std::string GetClearStar3Text() const { return GetTargetText(TargetValue3); }
};

struct StageMission : Model<StageMission> {
    int Id = 0;
    std::string OutGameText;
    std::string FormatText;
    std::string OutGameAssetSuffix;

    int GetKey() const { return Id; }
};

}
