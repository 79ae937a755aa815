#pragma once
#include "core/Game.h"
#include "engine/ui/Graphic.h"

namespace Engine {
class ParticleSystem;
}

namespace Orbwell {

// How an event on the map dresses the preparation of its stages, and their result. What it leaves out stays as the
// layout has it, and so do all sizes and places. Words on a ribbon are white: their colour here is that of the edge.
class EventStageSelectData : public Asset {
public:
    // ---- The stage
    Ref<Sprite> stageInfoBg, stageInfoStageName, coinBg;
    Color stageNameColor = WHITE;
    Color clearTargetIconColor = WHITE;  // on top of the field that has its target
    Ref<Sprite> extraStageLogo;

    // ---- The pomms that are wanted
    Ref<Sprite> pickupCharas, pickupCharasTitle, pickupCharasBg, pickupCharasBonus;
    Color pickupCharasTitleTextColor = WHITE;
    Template<ParticleSystem> pickupEffectPrefab;  // around those that the player has

    // ---- A stage that a team plays
    Ref<Sprite> stageInfoTeamStageProgressBg, stageInfoTeamStageComboBg, stageResetButtonSprite;
    Color teamStageComboColor = Rgb(0x3a2747);
    std::string teamStageNextStarText;
    Color teamStageNextStarColor = Rgb(0x3a2747);

    REFLECT(EventStageSelectData, Asset, stageInfoBg, stageInfoStageName, coinBg, stageNameColor, clearTargetIconColor,
            extraStageLogo, pickupCharas, pickupCharasTitle, pickupCharasBg, pickupCharasBonus,
            pickupCharasTitleTextColor, pickupEffectPrefab, stageInfoTeamStageProgressBg, stageInfoTeamStageComboBg,
            stageResetButtonSprite, teamStageComboColor, teamStageNextStarText, teamStageNextStarColor)
};

// The marks of a team. What is missing stays as the mark has it.
class EventStageSelectTeamUIData : public Asset {
public:
    std::vector<Ref<Sprite>> numberSprites;
    Ref<Sprite> nextSprite, bgSprite;

    REFLECT(EventStageSelectTeamUIData, Asset, numberSprites, nextSprite, bgSprite)
};

}
