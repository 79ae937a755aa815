/*
 * Describes what a stage counts towards its mission and how that is shown, along with the layout
 * of character pictures and the settings of the chance time.
 */
#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

// No name has the value 0, which is what Type holds until it is filled in.
ENUM(PuzzleTargetType, int, Skill = 1, Pop = 2, ItemUseByEffect = 3, ItemUseById = 4, Score = 5, Bubble = 6, Chara = 7,
     GimmickEffect = 8, GimmickDestroy = 9, TotalCombo = 10, ItemUseByTag = 11, CharaTag = 12, CharaRole = 13,
     ItemAndGimmickUseByEffect = 14, ItemAndGimmickUseByTag = 15, Shot = 16, CharaIndex = 17, MagicInstruct = 18)

// What counts in a stage.
struct StageMissionInGame : Model<StageMissionInGame> {
    int Id = 0;
    PuzzleTargetType Type{};
    List<int> TargetIds;
    std::string FormatText;
    std::string UnitText;
    std::string ShortText;
    std::string InGameAssetSuffix;

    // Compares ids only and does not look at Type, so the caller must know which kind of id it is
    // asking about.
    bool ContainsTargetId(int id) const;
    // A suffix of "pop" gives "ingame_headr_clear_icon_pop". The prefix must match the sprite
    // names letter for letter.
    std::string GetMissionTargetIconSpriteName() const { return "ingame_headr_clear_icon_" + InGameAssetSuffix; }
};

// How a character's picture sits in its bubble, and out of it.
struct SpriteLayout : Model<SpriteLayout> {
    float Scale = 0;
    float OffsetY = 0;
    float OffsetYInBubble = 0;
};

struct InGameChanceTime : Model<InGameChanceTime> {
    bool IsChanceTime = false;
    int ChanceTimeScoreRate = 0;
    int ChanceTimeBgmId = 0;
};

}
