/*
 * Passes a decoration level's corrections to the same text functions that building levels use, so
 * both treat empty lists alike.
 */
#include "model/town/DecoLevel.h"
#include "model/town/BuildingCorrection.h"

namespace Orbwell::Net {

SERIALIZER(DecoLevel, Level, EvolveId, Corrections, StartAt, EndAt)

std::string DecoLevel::GetCorrectionPrefix(bool withLineBreak) const {
    return CorrectionPrefix(Corrections, withLineBreak);
}
std::string DecoLevel::GetCorrectionText(bool isUseParamStyle) const {
    return CorrectionText(Corrections, isUseParamStyle);
}

}
