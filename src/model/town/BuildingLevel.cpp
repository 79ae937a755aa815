#include "model/town/BuildingLevel.h"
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
    const auto part = [](std::int16_t value) { return float(value & 0xff) / 255; };
    return {part(R), part(G), part(B), 1};
}

}
