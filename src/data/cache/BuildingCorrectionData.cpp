/*
 * Sums the bonuses of what the player has placed and turns a single bonus into text.
 * GetCorrections walks the buildings, then the decorations that are in effect, and AddCorrecion
 * merges each of their corrections into a new list. The sums are made anew with each call.
 */
#include "data/cache/BuildingCorrectionData.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserBuildingData.h"
#include "engine/base/Format.h"
#include "model/town/BuildingLevel.h"
#include "model/town/DecoLevel.h"

namespace Orbwell {

using Net::BuildingCorrectionInfo;

constexpr const char* PARAM_STYLE = " <color=#00b84c>{0}</color> ";

template<class T>
static Zelkor::Net::List<T> CopyOf(const Zelkor::Net::List<T>& list) {
    return std::vector<T>(list.begin(), list.end());
}

// Never changes the one that is added: it belongs to a building.
static void AddCorrecion(BuildingCorrectionData::Corrections& corrections, const BuildingCorrectionInfo& added) {
    // Type and PrefixDescription together make the kind, and each kind has one entry. Params add
    // up by position, and surplus ones are appended: {3, 5} and {2, 1, 4} give {5, 6, 4}.
    for (BuildingCorrectionInfo& sum : corrections) {
        if (sum.Type != added.Type || sum.PrefixDescription != added.PrefixDescription) continue;
        for (std::size_t i = 0; i < added.Params.size(); ++i) {
            if (i < sum.Params.size()) sum.Params[i] += added.Params[i];
            else sum.Params.Add(added.Params[i]);
        }
        return;
    }
    BuildingCorrectionInfo first = added;
    // The new entry needs lists of its own, because later corrections of its kind are added into
    // its Params in place.
    first.Conditions = CopyOf(added.Conditions);
    first.Params = CopyOf(added.Params);
    corrections.Add(first);
}

// A level without dates always grants its bonus.
static bool IsInEffect(const Net::DecoLevel& level, DateTime now) {
    // A date before the epoch stands for a missing one, and one missing date of the two is enough.
    // Otherwise both ends belong to the period.
    if (level.StartAt < DateTime::UNIX_EPOCH || level.EndAt < DateTime::UNIX_EPOCH) return true;
    return level.StartAt <= now && now <= level.EndAt;
}

BuildingCorrectionData::Corrections BuildingCorrectionData::GetCorrections() const {
    const GlobalDataManager& all = *GlobalDataManager::I();
    Corrections corrections{std::initializer_list<BuildingCorrectionInfo>()};
    for (const Net::UserBuilding& building : Data<UserBuildingData>().GetBuildBuildings())
        if (building.Now)
            for (const auto& correction : building.Now->Corrections) AddCorrecion(corrections, correction);
    for (const Net::UserDeco& deco : Data<UserDecoData>().GetBuildDecos())
        if (deco.Now && IsInEffect(*deco.Now, all.Now()))
            for (const auto& correction : deco.Now->Corrections) AddCorrecion(corrections, correction);
    return corrections;
}

std::string BuildingCorrectionData::GetCorrectionText(const Net::BuildingCorrection& buildingCorrection,
                                                      const BuildingCorrectionInfo& info, bool isUseParamStyle) {
    // Only the first parameter is shown, scaled by RoundValue. Without parameters the value is 0.
    const float value = info.Params.empty() ? 0 : buildingCorrection.RoundValue * float(info.Params[0]);
    // Rounds to two decimals in double, which hides the error of the float: 0.1f * 3 is about
    // 0.30000001, times 100 is rounded to 30, and 0.3 is shown.
    const double rounded = std::nearbyint(double(value) * 100) / 100;
    const std::string text = ToText(rounded) + buildingCorrection.Unit;
    return Format(buildingCorrection.Description, isUseParamStyle ? Format(PARAM_STYLE, text) : text);
}

}
