/*
 * Makes the texts about a bonus for building and decoration levels alike, from the first entry of
 * their list.
 */
#include "model/town/BuildingCorrection.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/cache/BuildingCorrectionData.h"

namespace Orbwell::Net {

SERIALIZER(BuildingCorrection, Id, Description, RoundValue, Unit)
SERIALIZER(BuildingCorrectionInfo, Type, Conditions, PrefixDescription, Params)

std::string CorrectionPrefix(const List<BuildingCorrectionInfo>& corrections, bool withLineBreak) {
    // The line break only ever follows a prefix, so a missing one doesn't leave a blank line.
    if (corrections.empty() || corrections[0].PrefixDescription.empty()) return "";
    return corrections[0].PrefixDescription + (withLineBreak ? "\n" : "");
}

std::string CorrectionText(const List<BuildingCorrectionInfo>& corrections, bool isUseParamStyle) {
    if (corrections.empty()) return TextOf(Message::BUILDING_CORRECTION_NONE);
    const auto kind = Data<BuildingCorrectionData>().Get(corrections[0].Type);
    // An unknown type gives an empty text, while an empty list has got the message for no bonus
    // above.
    return kind ? BuildingCorrectionData::GetCorrectionText(*kind, corrections[0], isUseParamStyle) : "";
}

}
