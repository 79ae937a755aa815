/*
 * Holds the parts of a stage's data as they are transferred: its characters, its place on the map
 * or in the score attack, and the directions to show. InGameData collects them, and its
 * GetCharaData turns the character records into those that the bubbles share.
 */
#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct Position;
struct SpriteLayout;

ENUM(InGameDirectionType, int, Common = 1, ShotCountPlus = 2)

// A character that takes part in a stage.
struct InGameCharaInfo : Model<InGameCharaInfo> {
    int Id = 0;
    int Score = 0;
    int GroupId = 0;
    List<int> Tagids;
    // Reaches the bubbles' record for characters of the deck only, as do the tags and the effect
    // and movie of the skill.
    bool StandbyChara = false;
    int SkillLevel = 0;
    float RequiredSkillPoint = 0;
    float RequiredVariableSkillPoint = 0;
    std::string SkillEffectAssetPath;
    std::string SkillMoviePath;
    int SkillMovieVersion = 0;
    // A whole number here; GetCharaData converts it to float.
    int SkillMovieSize = 0;
    std::string CharaAssetSuffix;
    Shared<Net::SpriteLayout> SpriteLayout;
    std::string AnimatorPrefix;
};

// Where a stage of the map lies.
struct InGameNormal : Model<InGameNormal> {
    int LocationId = 0;
    int StageId = 0;
    int PrevClearStar = 0;
};

struct InGameScoreAttack : Model<InGameScoreAttack> {
    int HighScore = 0;
    std::string Title;
    bool IsFriendCharaTraining = false;
};

struct InGameDirection : Model<InGameDirection> {
    // Starts as 0, which is neither of the named types, until a value is read.
    InGameDirectionType Type{};
    int Priority = 0;
    std::string AssetPath;
    int Duration = 0;
    int SeId = 0;
    // In milliseconds; SeWaitTime gives it in seconds.
    int SeWaitMiliSec = 0;
    Shared<Position> StartPosition;
    Shared<Position> EndPosition;
    bool IsDelete = false;
    std::string Attribute;
    List<int> EventDurations;  // in milliseconds

    // ---- Only other editions call these, in seconds

    float SeWaitTime() const { return float(SeWaitMiliSec) / 1000; }
    List<float> EventDurationsTime() const;
};

}
