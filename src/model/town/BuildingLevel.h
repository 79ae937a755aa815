/*
 * Describes one level of a building, and a building category with its colour. A level gets its
 * texts from the shared correction functions, which look only at the first entry of Corrections.
 */
#pragma once
#include "core/Game.h"
#include "net/Model.h"

namespace Orbwell::Net {

struct BuildingCorrectionInfo;

struct BuildingLevel : Model<BuildingLevel> {
    std::int16_t Level = 0;
    std::int16_t EvolveId = 0;
    int AddExp = 0;
    int PurchasePrice = 0;
    List<BuildingCorrectionInfo> Corrections;
    std::int16_t MaxLeval = 0;

    std::string GetCorrectionPrefix(bool withLineBreak) const;
    std::string GetCorrectionText(bool isUseParamStyle) const;
};

struct BuildingCategory : Model<BuildingCategory> {
    std::int16_t Id = 0;
    std::string Name;
    std::int16_t R = 0;
    std::int16_t G = 0;
    std::int16_t B = 0;
    std::string HexRgb;

    int GetKey() const { return Id; }
    /* Made from R, G and B; HexRgb isn't read for it. */
    Color GetColor() const;
};

}
