/*
 * Answers questions about a stage's id, its stars and the characters that bring bonuses. A
 * character's parameters give only the ids of its bonuses, which BonusesOf looks up in the
 * client's data. Both bonus queries go through it, so they see the same entries.
 */
#include "model/stage/Stage.h"
#include "data/GlobalDataManager.h"
#include "data/cache/StageData.h"
#include "model/map/StandbyBonus.h"

namespace Orbwell::Net {

SERIALIZER(Stage, Id, StandbyCharas, StandbyBonuses, ClearMission, Location, Condition, UserStage, RequiredCharaScore,
           StandbyCharaData, ExAssetSuffix, StageReward)
SERIALIZER(UserStageInfo, ClearStarAmount)
SERIALIZER(CharaDrop, CharaId, DropCount)

int Stage::ClearStarAmount() const { return UserStage ? UserStage->ClearStarAmount : 0; }

bool Stage::isChallenge() const {
    // Both ends belong to the range.
    return Id >= GlobalDataManager::ChallengeStageIDMin && Id <= GlobalDataManager::ChallengeStageIDMax;
}

int Stage::GetStadnByCharaIndex(int charaId) const {
    for (int i = 0; i < int(StandbyCharas.size()); ++i)
        if (StandbyCharas[i] == charaId) return i;
    // Can't be 0, which is the first place; isStandbyChara relies on the sign.
    return -1;
}

static std::vector<Shared<StandbyBonus>> BonusesOf(const StandbyChara& chara) {
    std::vector<Shared<StandbyBonus>> bonuses;
    for (const StandbyBonusParam& param : chara.StandyBonusParams)
        bonuses.push_back(Data<StandbyBonusData>().Get(param.Id));
    return bonuses;
}

bool Stage::IsMemberTargetStandbyChara(int charaId) const {
    // The two lists are read side by side by index, so the loop ends with the shorter one.
    for (std::size_t i = 0; i < std::min(StandbyCharas.size(), StandbyCharaData.size()); ++i) {
        if (StandbyCharas[i] != charaId) continue;
        for (const auto& bonus : BonusesOf(StandbyCharaData[i]))
            if (bonus && bonus->TargetType == int(StandbyBonusTargetType::AllMember)) return true;
    }
    return false;
}

std::vector<Shared<StandbyBonus>> Stage::GetStandByBonus(int charaId) const {
    // Goes by CharaId and not by place, and stops at the first match.
    for (const StandbyChara& chara : StandbyCharaData)
        if (chara.CharaId == charaId) return BonusesOf(chara);
    return {};
}

}
