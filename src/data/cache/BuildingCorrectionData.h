#pragma once
#include "data/ServerDataModel.h"
#include "model/town/BuildingCorrection.h"

namespace Orbwell {

// The bonuses that buildings and decorations grant, by kind.
class BuildingCorrectionData : public ServerDataModel<Net::BuildingCorrection, std::int16_t> {
public:
    using Corrections = Zelkor::Net::List<Net::BuildingCorrectionInfo>;

    // What everything that the player has placed grants now, summed by kind.
    Corrections GetCorrections() const;

    // "Score +{0}" with its value, which may be coloured. `buildingCorrection` is what this cache knows of its type.
    static std::string GetCorrectionText(const Net::BuildingCorrection& buildingCorrection,
                                         const Net::BuildingCorrectionInfo& info, bool isUseParamStyle);
};

}
