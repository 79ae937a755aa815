#pragma once
#include "core/Game.h"
#include "engine/reflect/Enum.h"

namespace Orbwell {

namespace Net {
struct SpriteLayout;
}

ENUM(CharaType, int, Main, Sub, Extra, Support)

// One character of the stage. All its bubbles share this, and know each other's kind by it.
struct BubbleCharaData {
    int Index = 0;  // in the stage's list: the deck first, then extra ones, then supporters
    CharaType Type = CharaType::Main;
    int CharaId = 0;
    int GroupId = 0;  // only bubbles of one group tie together
    std::vector<int> TagIds;
    int Score = 0;
    int SkillLevel = 0;
    float RequiredSkillPoint = 0;
    float RequiredVariableSkillPoint = 0;  // more with each use
    std::string SkillEffectAssetPath;
    std::string SkillMoviePath;
    int SkillMovieVersion = 0;
    float SkillMovieSize = 0;
    std::string CharaAssetSuffix;
    Shared<Net::SpriteLayout> SpriteLayout;
    bool IsStandbyChara = false;
};

using CharaList = std::vector<Shared<const BubbleCharaData>>;

}
