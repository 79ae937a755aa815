#include "standin/ingame/Rewards.h"
#include "model/player/RewardData.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "model/puzzle/PuzzlePlayLog.h"
#include "model/stage/AttractionResult.h"
#include "model/stage/AttractionUserCharaExp.h"
#include "model/stage/Stage.h"
#include "model/treasure/ResultTreasure.h"
#include "model/treasure/UserTreasure.h"
#include "standin/StandIn.h"
#include "standin/ingame/Play.h"
#include "standin/world/Player.h"

namespace Orbwell::StandInPlay {

constexpr int SCORE_OF_A_COIN = 200;
constexpr int EXP_OF_A_PLAY = 10;
constexpr int COINS_IN_A_TREASURE = 300;
constexpr int DAYS_OF_A_TREASURE = 7;

// ---- Coins and treasures

static Net::OpenTreasure Open(const Net::UserTreasure& treasure) {
    Net::OpenTreasure opened{.Id = treasure.Id,
                             .TreasureType = treasure.Type,
                             .TreasureRarity = treasure.Rarity,
                             .ModelName = treasure.ModelName};
    auto& charas = ThePlayer().UserCharas;
    if (treasure.Type == Net::TreasureType::Coin || charas.empty()) {
        opened.Type = Net::ItemType::Coin;
        opened.Amount = COINS_IN_A_TREASURE;
        ThePlayer().Give({.Type = opened.Type, .Amount = opened.Amount});
        return opened;
    }
    const auto pomm = ThePlayer().GivePomm(charas[treasure.Id % charas.size()].CharaId);
    opened.Type = Net::ItemType::Chara;
    opened.Amount = 1;
    opened.CharaId = pomm->CharaId;
    opened.PrevStackCount = pomm->PrevStackCount;
    opened.CurrentStackCount = pomm->CurrentStackCount;
    opened.PrevSkillExp = pomm->PrevSkillExp;
    opened.CurrentSkillExp = pomm->CurrentSkillExp;
    opened.PrevScore = pomm->PrevScore;
    opened.CurrentScore = pomm->CurrentScore;
    opened.PrevCharaCrown = pomm->PrevCharaCrown;
    opened.CurrentCharaCrown = pomm->CurrentCharaCrown;
    return opened;
}

static void OpenOneAndAddOne(Net::ResultTreasure& result) {
    const Net::List<Net::UserTreasure> before = std::exchange(ThePlayer().UserTreasures, {});
    for (const Net::UserTreasure& treasure : before)
        if (result.OpenTreasures.empty()) result.OpenTreasures.Add(Open(treasure));
        else ThePlayer().UserTreasures.Add(treasure);
    const std::uint64_t id = ThePlayer().NewId();
    const bool isCoin = id % 3 == 0;
    result.GetTreasures.Add({.Id = id,
                             .Type = isCoin ? Net::TreasureType::Coin : Net::TreasureType::Chara,
                             .Rarity = Net::TreasureRarity::Rarity1,
                             .Attribute = isCoin ? std::to_string(COINS_IN_A_TREASURE) : "",
                             .ExpireDate = DateTime::UtcNow() + TimeSpan::FromDays(DAYS_OF_A_TREASURE)});
    ThePlayer().UserTreasures.Add(result.GetTreasures[0]);
    result.DrawingTreasures.Add(result.GetTreasures[0]);
}

Shared<Net::AttractionResult> GiveCoinsAndTreasure(int score, bool isWin) {
    const auto result = std::make_shared<Net::AttractionResult>();
    result->BaseScore = score;
    result->Coin = score / SCORE_OF_A_COIN * (100 + ThePlay().CoinBonusPercent) / 100;
    ThePlayer().User->Coin += result->Coin;
    result->EnableRetry = true;
    result->Treasure = std::make_shared<Net::ResultTreasure>();
    for (const Net::UserTreasure& treasure : ThePlayer().UserTreasures)
        result->Treasure->DrawingTreasures.Add(treasure);
    if (isWin) OpenOneAndAddOne(*result->Treasure);
    return result;
}

// ---- Experience

Net::List<Net::AttractionUserCharaExp> GiveExperience(const Shared<Net::PuzzlePlayLog>& log) {
    Net::List<Net::AttractionUserCharaExp> all;
    if (!log) return all;
    for (const auto& drop : log->CharaDrops)
        if (Net::UserChara* chara = ThePlayer().Owned(drop.CharaId))
            all.Add(Player::GiveExperience(*chara, EXP_OF_A_PLAY + drop.DropCount));
    return all;
}

}
