#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct GuideReward;
struct GuideSubReward;
struct Position;
struct ResultRewardChara;

// What a stage has changed on the map.
struct AttractionDirection : Model<AttractionDirection> {
    int StageId = 0;
    int PrevClearStartAmount = 0;
    int ClearStartAmount = 0;
    List<GuideReward> GuideClearStarRewards;
    List<GuideSubReward> GuideSubClearStarRewards;
    List<int> OpenStageIds;
    List<int> OpenLocationIds;
    List<int> OpenGuideIds;
    List<std::string> OpenGuideSuffixes;
    int ClearLocationId = 0;
    int CompleteLocationId = 0;
    Shared<Position> CompletePosition;
    bool IsOpenScoreAttack = false;
    List<ResultRewardChara> ResultCharas;

    // ---- For the stage top. The stage, and its stars before and after, are filled in when the play is over.

    bool IsFirstClear() const { return PrevClearStartAmount == 0 && ClearStartAmount > 0; }
    bool IsShowStarGetEffect() const { return PrevClearStartAmount < ClearStartAmount; }
    bool IsCompleteClearStar() const { return PrevClearStartAmount <= 2 && ClearStartAmount > 2; }
    bool IsShowMapStage() const { return IsShowStarGetEffect(); }  // which the two others imply
    bool IsOpenStage() const { return !OpenStageIds.empty(); }
    bool IsClearLocation() const { return ClearLocationId > 0; }
    bool IsGetGuidMainRewards() const { return !GuideClearStarRewards.empty(); }
    bool IsGetGuideSubRewards() const { return !GuideSubClearStarRewards.empty(); }
    bool IsGetGuideRewards() const { return IsGetGuidMainRewards() || IsGetGuideSubRewards(); }

    // ---- For the attraction top

    bool IsComepleteLocation() const { return CompleteLocationId > 0; }
    bool IsOpenLocation() const { return !OpenLocationIds.empty(); }
    bool IsOpenGuide() const { return !OpenGuideIds.empty() && !OpenGuideSuffixes.empty(); }
    bool IsShowMapAttraction() const {
        return IsComepleteLocation() || IsOpenLocation() || IsOpenGuide() || IsOpenScoreAttack;
    }

    Shared<AttractionDirection> CopyForAttractions() const;

    // What an earlier play has changed, and nobody has seen, counts as changed by this one.
    void TakeOver(const AttractionDirection& earlier);
};

}
