/*
 * Works out what a finished play brings and books it on the player at once. GiveCoinsAndTreasure
 * turns the score into coins and, after a win, opens one treasure and adds another; GiveExperience
 * goes through the log of the play. The coins depend on what ThePlay has gathered since the
 * preparation, so they have to be given before another play replaces that record.
 */
#include "standin/ingame/Rewards.h"
#include "model/account/TutorialStatus.h"
#include "model/player/RewardData.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "model/puzzle/PuzzlePlayLog.h"
#include "model/social/Friend.h"
#include "model/stage/AttractionResult.h"
#include "model/stage/AttractionUserCharaExp.h"
#include "model/stage/Stage.h"
#include "model/treasure/ResultTreasure.h"
#include "model/treasure/UserTreasure.h"
#include "standin/StandIn.h"
#include "standin/ingame/Play.h"
#include "standin/ingame/Strength.h"
#include "standin/treasure/Shelf.h"
#include "standin/world/Player.h"

namespace Orbwell::StandInPlay {

constexpr int SCORE_OF_A_COIN = 500;
constexpr int EXP_OF_A_PLAY = 10;
constexpr int COINS_IN_A_TREASURE = 150;
constexpr int DAYS_OF_A_TREASURE = 7;

// ---- Coins and treasures

// The shelf's lesson has a free draw, and waits for a bubble that is worth it.
static bool IsPreciousOneDue() {
    // Turns false as soon as such a bubble lies on the shelf, so the lesson brings no second one
    // while the first waits.
    return ThePlayer().TutorialTreasure == int(Net::TutorialTreasureStatus::Now) &&
           std::ranges::none_of(ThePlayer().UserTreasures, [](const Net::UserTreasure& bubble) {
               return Net::IsCharaBubble(bubble.Type) && bubble.Rarity == Net::TreasureRarity::Rarity2;
           });
}

// Takes the bubble by value, to set the expiry once and put the same copy into both lists of the
// result and onto the shelf.
void BringTreasure(Net::ResultTreasure& result, Net::UserTreasure bubble) {
    bubble.ExpireDate = DateTime::UtcNow() + TimeSpan::FromDays(DAYS_OF_A_TREASURE);
    result.GetTreasures.Add(bubble);
    result.DrawingTreasures.Add(bubble);
    ThePlayer().UserTreasures.Add(bubble);
}

static void OpenOneAndAddOne(Net::ResultTreasure& result) {
    const auto& shelf = ThePlayer().UserTreasures;
    // The front is the oldest, as BringTreasure adds at the end. An empty shelf opens nothing but
    // still gets its new bubble.
    if (!shelf.empty()) result.OpenTreasures.Add(StandInShelf::Open(shelf[0].Id));
    const std::uint64_t id = ThePlayer().NewId();
    // A precious bubble is always one with a pomm. Otherwise the id decides: 9 and 12 bring coins,
    // 10 and 11 a pomm.
    const bool isPrecious = ThePlay().BringsPreciousTreasure || IsPreciousOneDue(), isCoin = !isPrecious && id % 3 == 0;
    BringTreasure(result, {.Id = id,
                           .Type = isCoin ? Net::TreasureType::Coin : Net::TreasureType::Chara,
                           .Rarity = isPrecious ? Net::TreasureRarity::Rarity2 : Net::TreasureRarity::Rarity1,
                           .Attribute = isCoin ? std::to_string(COINS_IN_A_TREASURE) : ""});
}

Shared<Net::AttractionResult> GiveCoinsAndTreasure(int score, bool isWin) {
    const auto result = std::make_shared<Net::AttractionResult>();
    result->BaseScore = score;
    // Only full steps of 500 count, and the percentage comes after: 12700 points make 25 coins,
    // and with 30 percent more 32, the half being dropped. The max keeps a score below ScoreBefore
    // from taking coins away.
    result->Coin =
        std::max(score - ThePlay().ScoreBefore, 0) / SCORE_OF_A_COIN * (100 + ThePlay().CoinBonusPercent) / 100;
    ThePlayer().User->Coin += result->Coin;
    result->EnableRetry = true;
    result->Treasure = std::make_shared<Net::ResultTreasure>();
    // Copied before the win is handled, so the list still holds the treasure about to be opened;
    // BringTreasure then adds the new one behind.
    for (const Net::UserTreasure& treasure : ThePlayer().UserTreasures)
        result->Treasure->DrawingTreasures.Add(treasure);
    if (isWin) OpenOneAndAddOne(*result->Treasure);
    return result;
}

// ---- Experience

Net::List<Net::AttractionUserCharaExp> GiveExperience(const Shared<Net::PuzzlePlayLog>& log,
                                                      const Shared<Net::Friend>& lender) {
    Net::List<Net::AttractionUserCharaExp> all;
    if (!log) return all;
    // The lender is asked about first: if the player owns the same character, his own gains
    // nothing. A character that is neither lent nor owned is left out. Twelve drops make 10 + 12 =
    // 22 before the town adds its share.
    for (const auto& drop : log->CharaDrops)
        if (lender && lender->CharaId == drop.CharaId) all.Add({.CharaId = drop.CharaId, .Friend = lender});
        else if (Net::UserChara* chara = ThePlayer().Owned(drop.CharaId))
            all.Add(Player::GiveExperience(*chara, ExperienceWithTown(EXP_OF_A_PLAY + drop.DropCount)));
    return all;
}

}
