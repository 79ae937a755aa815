#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct BuildingCorrection : Model<BuildingCorrection> {
    std::int16_t Id = 0;
    std::string Description;
    float RoundValue = 0;
    std::string Unit;

    std::int16_t GetKey() const { return Id; }
};

struct BuildingCorrectionInfo : Model<BuildingCorrectionInfo> {
    std::int16_t Type = 0;
    List<std::int16_t> Conditions;
    std::string PrefixDescription;
    List<int> Params;
};

// What a level of a building or decoration tells of its bonus: only the first of several is told.
std::string CorrectionPrefix(const List<BuildingCorrectionInfo>& corrections, bool withLineBreak);
std::string CorrectionText(const List<BuildingCorrectionInfo>& corrections, bool isUseParamStyle);

}
