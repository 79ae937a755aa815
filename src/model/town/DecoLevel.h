/*
 * Describes one level of a decoration with its bonuses and its two dates; the texts cover only the
 * first bonus.
 */
#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct BuildingCorrectionInfo;

struct DecoLevel : Model<DecoLevel> {
    std::int16_t Level = 0;
    std::int16_t EvolveId = 0;
    List<BuildingCorrectionInfo> Corrections;
    DateTime StartAt;
    DateTime EndAt;

    std::string GetCorrectionPrefix(bool withLineBreak) const;
    std::string GetCorrectionText(bool isUseParamStyle) const;
};

}
