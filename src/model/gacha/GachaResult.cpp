/*
 * Serializes the pomms of a draw, and flattens each one into the before-and-after values of an
 * IGetCharaData.
 */
#include "model/gacha/GachaResult.h"

namespace Orbwell::Net {

SERIALIZER(GachaResult, CharaId, CharaName, CharaRarity, IsPickup, IsNew, PrevGachaResultParam, CurrentGachaResultParam)
SERIALIZER(GachaResultParam, StackCount, SkillExp, Score, CharaCrown)

IGetCharaData GachaResult::GetCharaData() const {
    // Stands in for a missing earlier state: with a current StackCount of 1, the counts run from 0
    // to 1.
    static const GachaResultParam NOTHING;
    const GachaResultParam& before = PrevGachaResultParam ? *PrevGachaResultParam : NOTHING;
    // Without a current state nothing has changed: a SkillExp of 40 before gives 40 for both.
    const GachaResultParam& now = CurrentGachaResultParam ? *CurrentGachaResultParam : before;
    return {.CharaId = CharaId,
            .IsNew = IsNew,
            .PrevStackCount = before.StackCount,
            .CurrentStackCount = now.StackCount,
            .PrevSkillExp = before.SkillExp,
            .CurrentSkillExp = now.SkillExp,
            .PrevScore = before.Score,
            .CurrentScore = now.Score,
            .PrevCharaCrown = before.CharaCrown,
            .CurrentCharaCrown = now.CharaCrown};
}

}
