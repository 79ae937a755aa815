/*
 * Looks up an event's sounds by name, or lists their ids in the data's order.
 */
#include "events/framework/data/TotalPointEventData.h"

namespace Orbwell {

std::vector<std::uint32_t> EventTotalPointSecOutGameData::SeIds() const {
    std::vector<std::uint32_t> ids;
    for (const SeData& sound : seData) ids.push_back(sound.SeId);
    return ids;
}

std::uint32_t EventTotalPointSecOutGameData::GetSeId(std::string_view name) const {
    const auto found = std::ranges::find(seData, name, &SeData::Name);
    // The first of equal names wins; an empty name always gives 0.
    return name.empty() || found == seData.end() ? 0 : found->SeId;
}

}
