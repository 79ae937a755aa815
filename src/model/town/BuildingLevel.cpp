/*
 * Hands a level's corrections to the text functions shared with decorations, and builds a
 * category's colour from its parts.
 */
#include "model/town/BuildingLevel.h"
#include "core/util/Utility.h"
#include "model/town/BuildingCorrection.h"

namespace Orbwell::Net {

SERIALIZER(BuildingLevel, Level, EvolveId, AddExp, PurchasePrice, Corrections, MaxLeval)

std::string BuildingLevel::GetCorrectionPrefix(bool withLineBreak) const {
    return CorrectionPrefix(Corrections, withLineBreak);
}
std::string BuildingLevel::GetCorrectionText(bool isUseParamStyle) const {
    return CorrectionText(Corrections, isUseParamStyle);
}

SERIALIZER(BuildingCategory, Id, Name, R, G, B, HexRgb)

// Each part counts only up to 255.
Color BuildingCategory::GetColor() const {
    // The mask wraps and doesn't clamp: 255 stays, but 256 becomes 0 and 300 becomes 44.
    return Utility::GetColor(float(R & 0xff), float(G & 0xff), float(B & 0xff));
}

}
