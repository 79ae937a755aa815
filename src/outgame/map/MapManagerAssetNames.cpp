/*
 * Builds the names under which the map's pictures, locations and event data are asked for, by
 * joining a fixed beginning to a suffix. Nothing here loads an asset or keeps state, so equal
 * arguments give equal names. A suffix that already carries the location prefix is kept whole by
 * AttractionLocationPath, but stripped by the two event functions that call WithoutLocationPrefix.
 */
#include "outgame/map/MapFromAfar.h"

namespace Orbwell {

constexpr std::string_view LOCATION_PREFIX = "map_location_";

// The server sends some suffixes as whole names.
static std::string WithoutLocationPrefix(std::string suffix) {
    // A suffix that has the prefix only further in is returned as it is. One that begins with it
    // loses it everywhere: "map_location_3_map_location_4" becomes "3_4".
    if (!suffix.starts_with(LOCATION_PREFIX)) return suffix;
    // The search goes on from the cut itself, because the rest of the text has moved up to that
    // place.
    for (auto place = suffix.find(LOCATION_PREFIX); place != suffix.npos; place = suffix.find(LOCATION_PREFIX, place))
        suffix.erase(place, LOCATION_PREFIX.size());
    return suffix;
}

std::string MapFromAfar::MapBackgroundTemplatePath(const std::string& suffix) {
    return "map_attraction_background_" + suffix;
}

// PrepareLoadAssetBundlePaths passes 0 for an open attraction and 1 for a closed one, so a closed
// "12" gives "map_attraction_12_1".
std::string MapFromAfar::AttractionIconTemplatePath(const std::string& suffix, int lockType) {
    return fmt::format("map_attraction_{}_{}", suffix, lockType);
}

std::string MapFromAfar::AttractionLocationPath(const std::string& suffix) {
    return suffix.starts_with(LOCATION_PREFIX) ? suffix : std::string(LOCATION_PREFIX) + suffix;
}

std::string MapFromAfar::AttractionNamePath(const std::string& suffix) { return "map_attraction_name_" + suffix; }
std::string MapFromAfar::StandbyBonusPath(const std::string& suffix) { return "stage_standby_bonus_" + suffix; }
std::string MapFromAfar::GuideAssetPath(const std::string& suffix) { return "guidemap_" + suffix; }
std::string MapFromAfar::StageTargetPath(const std::string& suffix) { return "stage_target_" + suffix; }
std::string MapFromAfar::CastleButtonPath(const std::string& suffix) { return "castle/button_" + suffix; }
std::string MapFromAfar::CastleTopPath(const std::string& suffix) { return "castle/top_" + suffix; }

// ---- Of guide events

std::string MapFromAfar::EventAttractionStageIconDataPath(const std::string& suffix, bool isExtraStage) {
    return "event_attractionstageicon_" + suffix + (isExtraStage ? "_ex" : "");
}

// A star ID of -1 means no star and leaves the name without an ending: "5" gives
// "event_attractiontop_5", and with star 2 "event_attractiontop_5_2".
std::string MapFromAfar::EventAttractionTopDataPath(std::string suffix, int subClearStarID) {
    const std::string name = "event_attractiontop_" + WithoutLocationPrefix(std::move(suffix));
    return subClearStarID == -1 ? name : fmt::format("{}_{}", name, subClearStarID);
}

std::string MapFromAfar::EventStageSelectDataPath(std::string suffix, bool isExtraStage) {
    return "event_stageselect_" + WithoutLocationPrefix(std::move(suffix) + (isExtraStage ? "_ex" : ""));
}

std::string MapFromAfar::EventAttractionPath(const std::string& assetName, const std::string& suffix) {
    return fmt::format("event_attraction_{}_{}", assetName, suffix);
}

}
