#pragma once
#include "model/player/RewardData.h"
#include "model/player/UserChara.h"

namespace Orbwell {

// What a present has made of a pomm, for whatever shows that. There is none `before` where the player hadn't got it.
inline Net::ResultRewardChara PommPresentCharaData(const Net::UserChara* before, const Net::UserChara& after) {
    const Net::UserChara& was = before ? *before : after;
    Net::ResultRewardChara got;
    got.CharaId = after.CharaId;
    got.IsNew = !before;
    got.PrevScore = was.Score;
    got.PrevSkillExp = was.SkillExp;
    got.PrevStackCount = was.StackCnt;
    got.PrevCharaCrown = was.CharaCrown;
    got.CurrentScore = after.Score;
    got.CurrentSkillExp = after.SkillExp;
    got.CurrentStackCount = after.StackCnt;
    got.CurrentCharaCrown = after.CharaCrown;
    return got;
}

}
