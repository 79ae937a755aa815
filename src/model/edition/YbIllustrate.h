#pragma once
#include "net/Model.h"

// The pomms as the handbook shows them.
namespace Orbwell::Net {

struct CharaSkill;
struct YbIllustrateChara;

// A series, and how much of it the player has.
struct YbIllustrate : Model<YbIllustrate> {
    int Id = 0;
    int CharaId = 0;  // stands for the series
    std::optional<std::string> Name;
    int CharaNum = 0;
    int UserCharaNum = 0;
    bool HasUnlockChara = false;
    List<int> Charas;
    List<YbIllustrateChara> YbIllustrateCharas;
};

struct YbIllustrateChara : Model<YbIllustrateChara> {
    int Id = 0;
    std::optional<std::string> Name;
    bool UserHasChara = false;
    bool IsNeedUnlock = false;
    Shared<CharaSkill> Skill;
    std::optional<std::string> MovieName;
    std::optional<std::string> MovieImage;
};

}
