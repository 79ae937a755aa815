/*
 * Gives what a finished play brings: coins for the score, a treasure for a win and experience for
 * the pomms in the play log. GiveCoinsAndTreasure pays the coins and lets OpenOneAndAddOne change
 * the stock of treasures, while GiveExperience lets Gain raise one pomm at a time. They change the
 * player's account directly and return what the result screen needs to show it, often as values
 * before and after.
 */
#include "standin/play/Rewards.h"
#include "model/player/Item.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "model/puzzle/PuzzlePlayLog.h"
#include "model/stage/AttractionResult.h"
#include "model/stage/AttractionUserCharaExp.h"
#include "model/stage/Stage.h"
#include "model/treasure/ResultTreasure.h"
#include "model/treasure/UserTreasure.h"
#include "standin/StandIn.h"
#include "standin/answers/Player.h"
#include "standin/play/Play.h"

namespace Orbwell::StandInPlay {

constexpr int SCORE_OF_A_COIN = 200;
constexpr int EXP_OF_A_PLAY = 10;
constexpr int EXP_OF_A_LEVEL = 100;
constexpr int SCORE_OF_A_LEVEL = 20;
constexpr int COINS_IN_A_TREASURE = 300;
constexpr int DAYS_OF_A_TREASURE = 7;

// ---- Coins and treasures

static Net::OpenTreasure Open(const Net::UserTreasure& treasure) {
    Net::OpenTreasure opened{.Id = treasure.Id,
                             .TreasureType = treasure.Type,
                             .TreasureRarity = treasure.Rarity,
                             .ModelName = treasure.ModelName};
    auto& charas = ThePlayer().UserCharas;
    // Coins also stand in where the player has no pomms yet. Without that, the remainder below
    // would divide by zero.
    if (treasure.Type == Net::TreasureType::Coin || charas.empty()) {
        opened.Type = Net::ItemType::Coin;
        opened.Amount = COINS_IN_A_TREASURE;
        ThePlayer().User->Coin += opened.Amount;
        return opened;
    }
    // The id picks the pomm: 7 with five of them gives 7 % 5 = 2, the third in the list.
    Net::UserChara& chara = charas[treasure.Id % charas.size()];
    opened.Type = Net::ItemType::Chara;
    opened.Amount = 1;
    opened.CharaId = chara.CharaId;
    // The old count has to be taken before the next line raises it. The other pairs are equal, as
    // one more of the same raises nothing but the stack.
    opened.PrevStackCount = chara.StackCnt;
    opened.CurrentStackCount = ++chara.StackCnt;
    opened.PrevSkillExp = opened.CurrentSkillExp = chara.SkillExp;
    opened.PrevScore = opened.CurrentScore = chara.Score;
    opened.PrevCharaCrown = opened.CurrentCharaCrown = chara.CharaCrown;
    return opened;
}

static void OpenOneAndAddOne(Net::ResultTreasure& result) {
    // The stock is taken out whole and filled again with what stays closed, so the list isn't
    // changed while the loop goes through it.
    const Net::List<Net::UserTreasure> before = std::exchange(ThePlayer().UserTreasures, {});
    std::uint64_t id = 1;
    for (const Net::UserTreasure& treasure : before) {
        // The opened treasure counts here, too, so the new one gets a higher id than any held
        // before: after 4 and 7 comes 8. An empty stock begins with 1.
        id = std::max(id, treasure.Id + 1);
        if (result.OpenTreasures.empty()) result.OpenTreasures.Add(Open(treasure));
        else ThePlayer().UserTreasures.Add(treasure);
    }
    // Every third id is one of coins: 9 is, 10 and 11 are not.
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
    // The score is divided first, and what is left over is lost: 2150 / 200 = 10 coins, and a
    // bonus of 50 percent makes them 10 * 150 / 100 = 15.
    result->Coin = score / SCORE_OF_A_COIN * (100 + ThePlay().CoinBonusPercent) / 100;
    ThePlayer().User->Coin += result->Coin;
    result->EnableRetry = true;
    result->Treasure = std::make_shared<Net::ResultTreasure>();
    // Listed before OpenOneAndAddOne runs, so the treasure that it opens is still among them.
    for (const Net::UserTreasure& treasure : ThePlayer().UserTreasures)
        result->Treasure->DrawingTreasures.Add(treasure);
    if (isWin) OpenOneAndAddOne(*result->Treasure);
    return result;
}

// ---- Experience

static Net::AttractionUserCharaExp Gain(Net::UserChara& chara, int exp) {
    // Taken before anything changes. Scores begins with the old score and gets one more for each
    // level gained: 50, 70, 90 after two.
    Net::AttractionUserCharaExp told{.CharaId = chara.CharaId,
                                     .BeforeExpPrev = chara.ExpPrev,
                                     .BeforeExpNext = chara.ExpNext,
                                     .BeforeExp = chara.Exp,
                                     .BeforeLevel = chara.Level,
                                     .GetExp = exp,
                                     .Scores = {chara.Score}};
    chara.Exp += exp;
    // ExpNext is a total and not a distance. With 95 of 100, a gain of 15 makes 110: one level up,
    // ExpPrev becomes 100 and ExpNext 200. A large gain may pass several levels.
    while (chara.Exp >= chara.ExpNext && chara.Level < chara.MaxLevel) {
        ++chara.Level;
        chara.ExpPrev = std::exchange(chara.ExpNext, chara.ExpNext + EXP_OF_A_LEVEL);
        told.Scores.Add(chara.Score += SCORE_OF_A_LEVEL);
    }
    // This cuts something off only at the highest level, where the loop stops although ExpNext is
    // reached. Below that, the experience is already less.
    told.CurrentExp = chara.Exp = std::min(chara.Exp, chara.ExpNext);
    told.CurrentLevel = chara.Level;
    return told;
}

Net::List<Net::AttractionUserCharaExp> GiveExperience(const Shared<Net::PuzzlePlayLog>& log) {
    Net::List<Net::AttractionUserCharaExp> all;
    if (!log) return all;
    // Pomms that the player doesn't own are left out. The others get 10 for taking part and 1 for
    // each drop, so 25 drops bring 35.
    for (const auto& drop : log->CharaDrops)
        if (Net::UserChara* chara = ThePlayer().Owned(drop.CharaId))
            all.Add(Gain(*chara, EXP_OF_A_PLAY + drop.DropCount));
    return all;
}

}
