#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct GuideReward;
struct GuideSubReward;
struct Position;
struct ResultRewardChara;

struct AttractionDirection : Model<AttractionDirection> {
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
    std::shared_ptr<Position> CompletePosition;
    bool IsOpenScoreAttack = false;
    List<ResultRewardChara> ResultCharas;
};

}
