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

}
