/*
 * Keeps a flag and the bundle names of the map as static members, so that code can use them
 * without a MapManager or its header.
 */
#pragma once
#include <string>

namespace Orbwell {

// What those need of the map who never see it.
class MapFromAfar {
public:
    // A stage of the map is being played.
    inline static bool TongGuaning = false;

    // ---- Names of bundles: MapManagerAssetNames.cpp

    static constexpr const char* UnpublishedAttractionIconPath = "notopenattraction";
    static constexpr const char* EventAttractionStageIconStarEffect = "stageicon_clearstar_effect";

    // This and the functions below return a string by value. Store the result before taking
    // `c_str()` from it, since the pointer dies with the temporary at the end of the statement.
    static std::string MapBackgroundTemplatePath(const std::string& suffix);
    static std::string AttractionNamePath(const std::string& suffix);
    static std::string AttractionIconTemplatePath(const std::string& suffix, int lockType);  // 0 open, 1 locked
    static std::string AttractionLocationPath(const std::string& suffix);
    static std::string StandbyBonusPath(const std::string& suffix);
    static std::string GuideAssetPath(const std::string& suffix);
    static std::string StageTargetPath(const std::string& suffix);
    static std::string CastleButtonPath(const std::string& suffix);
    static std::string CastleTopPath(const std::string& suffix);
    static std::string EventAttractionStageIconDataPath(const std::string& suffix, bool isExtraStage);
    // The suffix is taken by value here, so the function may alter its own copy and the caller's
    // string stays as it was.
    static std::string EventAttractionTopDataPath(std::string suffix, int subClearStarID);
    static std::string EventStageSelectDataPath(std::string suffix, bool isExtraStage);
    static std::string EventAttractionPath(const std::string& assetName, const std::string& suffix);
};

}
