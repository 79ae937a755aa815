#pragma once
#include "model/player/UserChara.h"

namespace Orbwell::Net {

// A pomm that the player has got, with what it was before and is now.
struct IGetCharaData {
    int CharaId = 0;
    bool IsNew = false;
    int PrevStackCount = 0;
    int CurrentStackCount = 0;
    int PrevSkillExp = 0;
    int CurrentSkillExp = 0;
    int PrevScore = 0;
    int CurrentScore = 0;
    CharaCrown PrevCharaCrown{};
    CharaCrown CurrentCharaCrown{};

    // Silver is for the skill's last level, gold for the last stack.
    bool IsSkillLevelMax() const { return CurrentCharaCrown == CharaCrown::SILVER || HasGoldCrown(); }
    bool IsSkillLevelMaxOnJustNow() const { return HasCrownSinceNow(CharaCrown::SILVER); }
    bool HasGoldCrown() const { return CurrentCharaCrown == CharaCrown::GOLD; }
    bool IsGoldCrownOnJustNow() const { return HasCrownSinceNow(CharaCrown::GOLD); }

    // ---- Only other editions call these

    bool IsSkillLevelMaxFromBefore() const { return IsSkillLevelMax() && !IsSkillLevelMaxOnJustNow(); }

private:
    bool HasCrownSinceNow(CharaCrown crown) const { return PrevCharaCrown != crown && CurrentCharaCrown == crown; }
};

}
