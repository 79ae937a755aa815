#pragma once
#include "core/Game.h"
#include "engine/ui/Graphic.h"

// How an event on the map dresses the preparation of its stages.
namespace Orbwell {

class EventStageSelectBgModel;

class EventStageSelectData : public Asset {
public:
    Ref<Sprite> stageInfoBg, stageInfoBgWithItem, stageInfoBgWithTeam;

    // ---- The name of the stage
    Ref<Sprite> stageInfoStageName;
    Vec2 stageNameTextOffset{0}, stageNameHelpButtonOffset{0};
    Color stageNameColor = WHITE;

    Ref<Sprite> starBg, coinBg, extraStageLogo;
    Color clearTargetIconColor = WHITE;
    Template<EventStageSelectBgModel> stageBgModelManager;  // stands behind it, in the round

    // ---- The pomms that are wanted
    bool isPickupCharaButtonRight = true;
    Vec2 pickupCharaSize{336.6f, 185};
    Ref<Sprite> pickupCharas, pickupCharasTitle, pickupCharasBg, pickupCharasBonus;
    Color pickupCharasTitleTextColor = WHITE;
    Template<Transform> pickupEffectPrefab;

    // ---- A stage that a team plays
    Ref<Sprite> stageInfoTeamStageProgressBg, stageInfoTeamStageComboBg, teamStageBgParts;
    Color teamStageComboColor = WHITE;
    std::string teamStageNextStarText;
    Color teamStageNextStarColor = WHITE, teamStageNextStarColorOutine{0};
    std::vector<Ref<Sprite>> pommMemberNumberSprites;
    Ref<Sprite> pommMemberNextSprite, pommMemberBgSprite, stageResetButtonSprite;

    REFLECT(EventStageSelectData, Asset, stageInfoBg, stageInfoBgWithItem, stageInfoBgWithTeam, stageInfoStageName,
            stageNameTextOffset, stageNameHelpButtonOffset, stageInfoTeamStageProgressBg, stageInfoTeamStageComboBg,
            stageNameColor, teamStageComboColor, starBg, extraStageLogo, teamStageBgParts, clearTargetIconColor,
            stageBgModelManager, isPickupCharaButtonRight, pickupCharaSize, pickupCharas, pickupCharasTitle,
            pickupCharasBg, pickupCharasTitleTextColor, pickupCharasBonus, pickupEffectPrefab, coinBg,
            teamStageNextStarText, teamStageNextStarColor, teamStageNextStarColorOutine, pommMemberNumberSprites,
            pommMemberNextSprite, pommMemberBgSprite, stageResetButtonSprite)
};

// The marks of a team. What is missing stays as the mark has it.
class EventStageSelectTeamUIData : public Asset {
public:
    std::vector<Ref<Sprite>> numberSprites;
    Ref<Sprite> nextSprite, bgSprite;

    REFLECT(EventStageSelectTeamUIData, Asset, numberSprites, nextSprite, bgSprite)
};

}
