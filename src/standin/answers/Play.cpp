/*
 * Does the work that the stage and score attack answers share: it builds a deck and a puzzle,
 * opens a play, and afterwards pays out coins, treasures and experience. Plans are looked up by
 * puzzle number, while the running play sits in the one record behind Current(). Cast() fills in
 * its deck and clears the coin bonus, Start() resets its time and continues, and Reward() reads
 * the bonus at the end, so a play passes through them in that order. Payments go straight into the
 * player's record.
 */
#include "standin/answers/Play.h"
#include "model/account/UserTop.h"
#include "model/chara/Chara.h"
#include "model/chara/CharaSkill.h"
#include "model/player/Item.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "model/puzzle/InGameCharaInfo.h"
#include "model/puzzle/InGameData.h"
#include "model/puzzle/Puzzle.h"
#include "model/puzzle/PuzzleBubbleRecipe.h"
#include "model/puzzle/PuzzleCharaWeight.h"
#include "model/puzzle/PuzzleData.h"
#include "model/puzzle/PuzzleItem.h"
#include "model/puzzle/PuzzlePlayLog.h"
#include "model/stage/AttractionFailed.h"
#include "model/stage/AttractionResult.h"
#include "model/stage/AttractionUserCharaExp.h"
#include "model/stage/Stage.h"
#include "model/treasure/ResultTreasure.h"
#include "model/treasure/UserTreasure.h"
#include "standin/StandIn.h"

namespace Orbwell::StandInPlay {

SERIALIZER(Plan, DeckSize, Data, Items, ItemsInLine, Field, Hint, FirstReward)
SERIALIZER(Running, Deck, StartedAt, Continues, CoinBonusPercent)

constexpr int SCORE_OF_A_GUEST = 100;  // a character that the player doesn't own
constexpr float SKILL_POINTS = 15;
constexpr float SKILL_POINTS_MORE = 5;  // after each use: else skills could feed each other for ever
constexpr int EMPTY_BUBBLE = 1001;
constexpr int PLACED_BOMB = 7001;
constexpr int SCORE_OF_A_COIN = 200;
constexpr int EXP_OF_A_PLAY = 10;
constexpr int EXP_OF_A_LEVEL = 100;
constexpr int SCORE_OF_A_LEVEL = 20;
constexpr int COINS_IN_A_TREASURE = 300;
constexpr int DAYS_OF_A_TREASURE = 7;

// Reads the same "player" record as Orbwell::ThePlayer(), so what a play changes is seen by the
// answers outside this namespace.
Player& ThePlayer() { return StandIn::I().Kept<Player>("player"); }

static Net::List<Net::Chara> AllCharas() {
    Net::UserTopResponse all;
    StandIn::I().ReadFile("/api/user/top", all);
    return all.Charas;
}

static Net::UserChara* Owned(int charaId) {
    for (Net::UserChara& chara : ThePlayer().UserCharas)
        if (chara.CharaId == charaId) return &chara;
    return nullptr;
}

const Plan& PlanOf(int puzzleId) {
    const Plan& plan = StandIn::I().Kept<Plan>(fmt::format("puzzle_{}", puzzleId));
    // A plan without Data counts as missing. Deal() relies on this and dereferences Data without a
    // test of its own.
    if (!plan.Data) throw StandIn::Refusal{.message = "没有这个关卡"};
    return plan;
}

Running& Current() { return StandIn::I().Kept<Running>("play"); }

// ---- Before the play

Net::List<int> DeckFor(int leaderId, int puzzleId) {
    // The leader counts towards DeckSize: with a size of 5, four others follow in file order. If
    // there are too few characters, the deck stays shorter.
    Net::List<int> deck{leaderId};
    for (const Net::Chara& chara : AllCharas())
        if (chara.Id != leaderId && int(deck.size()) < PlanOf(puzzleId).DeckSize) deck.Add(chara.Id);
    return deck;
}

std::shared_ptr<Net::InGameData> Cast(Net::InGameData stage, const Net::List<int>& deck) {
    const Net::List<Net::Chara> charas = AllCharas();
    // The stage was passed by value, so replacing its characters leaves the caller's stage with
    // the list it had. An id in the deck that matches no character adds no entry here.
    stage.CharaInfos = {};
    for (const int id : deck)
        for (const Net::Chara& chara : charas) {
            if (chara.Id != id) continue;
            const Net::UserChara* own = Owned(id);
            stage.CharaInfos.Add({.Id = id,
                                  .Score = own ? own->Score : SCORE_OF_A_GUEST,
                                  .GroupId = id,
                                  .SkillLevel = own ? own->SkillRank : 1,
                                  .RequiredSkillPoint = SKILL_POINTS,
                                  .RequiredVariableSkillPoint = SKILL_POINTS_MORE,
                                  .SkillEffectAssetPath = "skill_" + chara.AssetSuffix,
                                  .SkillMoviePath = chara.CharaSkill->PlayMovieName,
                                  .SkillMovieVersion = chara.CharaSkill->PlayMovieVersion,
                                  .CharaAssetSuffix = chara.AssetSuffix});
        }
    using Reason = Net::PlayInfoReason;
    stage.PlayInfoReasons = {Reason::Skill,      Reason::Item,  Reason::Gimmick,
                             Reason::ShootScore, Reason::Combo, Reason::SkillInvoke};
    // The bonus goes back to 0 with each preparation, so that none is carried over from an earlier
    // play. Whatever sets a bonus must therefore run after Cast().
    Current().Deck = deck;
    Current().CoinBonusPercent = 0;
    return std::make_shared<Net::InGameData>(std::move(stage));
}

static Net::PuzzleBubbleRecipe RecipeOf(char sign, const Plan& plan) {
    using Rule = Net::PuzzleBubbleRecipeRule;
    constexpr int POMMS = 1, ITEM = 2;
    if (sign == '.') return {.Rule = Rule::DontCreate};
    // Tested before the letters, or "o" would be taken for a pomm with the id 14. A digit is used
    // as an index without a check: "1" reads Items[0], so it must lie between 1 and the number of
    // items in the plan.
    if (sign == 'o' || std::isdigit(sign))
        return {.Rule = Rule::Specified,
                .BubbleType = ITEM,
                .Id = sign == 'o' ? EMPTY_BUBBLE : plan.Items[sign - '1'].Value,
                .BubbleSize = 1};
    // The letter gives the place in the deck and its case the size: "c" becomes id 2 with size 1,
    // "C" id 2 with size 2.
    return {.Rule = Rule::Specified,
            .BubbleType = POMMS,
            .Id = std::tolower(sign) - 'a',
            .BubbleSize = std::isupper(sign) ? 2 : 1};
}

// Every kind of the deck is as likely as the others, in the sling and in new lines.
static void AddLotteries(Net::PuzzleData& data, const Plan& plan) {
    Net::PuzzleSpawnLottery lines;
    for (int index = 0; index < plan.DeckSize; ++index) {
        data.ShotCharaWeights.Add({.Index = index, .Weight = 1});
        lines.CharaLotteryElements.Add({.Value = index, .Weight = 1});
    }
    lines.ItemLotteryElements = plan.Items;
    // Here the position is the number of items and the entry its weight: {6, 3, 1} means weight 6
    // for no item, 3 for one and 1 for two.
    for (std::size_t count = 0; count < plan.ItemsInLine.size(); ++count)
        lines.ItemCountLotteryElements.Add({.Value = int(count), .Weight = plan.ItemsInLine[count]});
    data.SpawnBubbleLotteries.Add(lines);
}

// With only the items that it needs, for the game loads all that it is told of.
std::shared_ptr<Net::Puzzle> Deal(int puzzleId) {
    const Plan& plan = PlanOf(puzzleId);
    const auto& parts = StandIn::I().Kept<Net::Puzzle>("puzzle_parts");
    const auto puzzle = std::make_shared<Net::Puzzle>();
    // The placed bomb goes along even when the plan doesn't list it; other items must be named in
    // the plan.
    for (const Net::PuzzleItem& item : parts.Items)
        if (item.Id == PLACED_BOMB || std::ranges::count(plan.Items, item.Id, &Net::PuzzleLotteryElement::Value))
            puzzle->Items.Add(item);
    for (const Net::PuzzleGimmick& gimmick : parts.Gimmicks)
        if (std::ranges::count(plan.Data->InitGimmickLayouts, gimmick.Id, &Net::PuzzleGimmickPosition::Id))
            puzzle->Gimmicks.Add(gimmick);

    puzzle->Data = std::make_shared<Net::PuzzleData>();
    // The bubbles and lotteries are appended below. Without a separate copy they would pile up in
    // the kept plan with each deal.
    puzzle->Data->Unpack(plan.Data->Pack());  // a copy all the way down
    // The rows are joined into one list without any mark between them, so a bubble's place follows
    // from its position alone. That is why "." adds a recipe too: leaving it out would shift all
    // the bubbles after it.
    for (const std::string& row : plan.Field)
        for (const char sign : row) puzzle->Data->InitBubbleLayouts.Add(RecipeOf(sign, plan));
    AddLotteries(*puzzle->Data, plan);
    return puzzle;
}

// Those that have come back are counted in first; a full stock begins to refill from now.
static void SpendTicket(Net::User& user) {
    const DateTime now = DateTime::UtcNow();
    // At least 1, as the elapsed seconds are divided by it below.
    const int interval = std::max(1, user.TicketRecoverInterval);
    const int missing = std::max(0, user.GetMaxRecoverableTicketCount() - user.TicketRemaining);
    // Whole intervals only, limited to the tickets that are missing; the limit comes before the
    // cast to int, so a very long absence can't overflow it. Example: an interval of 600, 3
    // missing and 1,300 seconds gone give 2 back. The start then moves on by 1,200 seconds, and
    // the other 100 still count towards the next ticket.
    const int back =
        int(std::clamp((now - user.TicketRecoveryStartedAt).TotalSeconds() / interval, 0.0, double(missing)));
    user.TicketRecoveryStartedAt =
        back == missing ? now : user.TicketRecoveryStartedAt + TimeSpan::FromSeconds(back * interval);
    // With 2 left and 2 back, 3 remain after this play. With none at all the count stays at 0 and
    // the play begins all the same.
    user.TicketRemaining = std::max(0, user.TicketRemaining + back - 1);
}

std::string Start() {
    // Setting Continues to 0 is what makes the first continue of the new play free. The deck is
    // left alone, since Cast() has already stored it.
    SpendTicket(*ThePlayer().User);
    Current().StartedAt = DateTime::UtcNow();
    Current().Continues = 0;
    return "play";
}

// ---- After it

static Net::OpenTreasure Open(const Net::UserTreasure& treasure) {
    Net::OpenTreasure opened{.Id = treasure.Id,
                             .TreasureType = treasure.Type,
                             .TreasureRarity = treasure.Rarity,
                             .ModelName = treasure.ModelName};
    auto& charas = ThePlayer().UserCharas;
    // A character treasure also pays coins when the player has no characters, which keeps the
    // modulo below from dividing by zero.
    if (treasure.Type == Net::TreasureType::Coin || charas.empty()) {
        opened.Type = Net::ItemType::Coin;
        opened.Amount = COINS_IN_A_TREASURE;
        ThePlayer().User->Coin += opened.Amount;
        return opened;
    }
    // The treasure's id decides who gets it: id 7 with 3 characters gives 7 % 3 = 1, the second
    // one.
    Net::UserChara& chara = charas[treasure.Id % charas.size()];
    opened.Type = Net::ItemType::Chara;
    opened.Amount = 1;
    opened.CharaId = chara.CharaId;
    opened.PrevStackCount = chara.StackCnt;
    opened.CurrentStackCount = ++chara.StackCnt;
    // Only the stack count grows, so the previous and current values of experience, score and
    // crown are told as equal.
    opened.PrevSkillExp = opened.CurrentSkillExp = chara.SkillExp;
    opened.PrevScore = opened.CurrentScore = chara.Score;
    opened.PrevCharaCrown = opened.CurrentCharaCrown = chara.CharaCrown;
    return opened;
}

static void TurnShelf(Net::ResultTreasure& result) {
    // The shelf is emptied and refilled in its old order, without its first treasure, which is
    // opened. The new id is one above the highest seen, the opened one included. Example: from 4
    // and 5, number 4 is opened, 5 stays and 6 is added. An empty shelf opens nothing and gets
    // number 1.
    const Net::List<Net::UserTreasure> before = std::exchange(ThePlayer().UserTreasures, {});
    std::uint64_t id = 1;
    for (const Net::UserTreasure& treasure : before) {
        id = std::max(id, treasure.Id + 1);
        if (result.OpenTreasures.empty()) result.OpenTreasures.Add(Open(treasure));
        else ThePlayer().UserTreasures.Add(treasure);
    }
    // Ids divisible by three hold coins, the others a character.
    const bool isCoin = id % 3 == 0;
    result.GetTreasures.Add({.Id = id,
                             .Type = isCoin ? Net::TreasureType::Coin : Net::TreasureType::Chara,
                             .Rarity = Net::TreasureRarity::Rarity1,
                             .Attribute = isCoin ? std::to_string(COINS_IN_A_TREASURE) : "",
                             .ExpireDate = DateTime::UtcNow() + TimeSpan::FromDays(DAYS_OF_A_TREASURE)});
    ThePlayer().UserTreasures.Add(result.GetTreasures[0]);
    result.DrawingTreasures.Add(result.GetTreasures[0]);
}

std::shared_ptr<Net::AttractionResult> Reward(int score, bool isWin) {
    const auto result = std::make_shared<Net::AttractionResult>();
    result->BaseScore = score;
    // Whole coins at each step, from left to right: a score of 2,500 gives 12, and with a bonus of
    // 10 percent 12 * 110 / 100 = 13.
    result->Coin = score / SCORE_OF_A_COIN * (100 + Current().CoinBonusPercent) / 100;
    ThePlayer().User->Coin += result->Coin;
    result->EnableRetry = true;
    result->Treasure = std::make_shared<Net::ResultTreasure>();
    // The shelf is listed before TurnShelf() changes it. Afterwards the opened treasure would be
    // missing and the new one would be listed twice, as TurnShelf() adds that one itself.
    for (const Net::UserTreasure& treasure : ThePlayer().UserTreasures)
        result->Treasure->DrawingTreasures.Add(treasure);
    if (isWin) TurnShelf(*result->Treasure);
    return result;
}

static Net::AttractionUserCharaExp Gain(Net::UserChara& chara, int exp) {
    // The values from before are noted first, as the lines below overwrite them in the character.
    Net::AttractionUserCharaExp told{.CharaId = chara.CharaId,
                                     .BeforeExpPrev = chara.ExpPrev,
                                     .BeforeExpNext = chara.ExpNext,
                                     .BeforeExp = chara.Exp,
                                     .BeforeLevel = chara.Level,
                                     .GetExp = exp,
                                     .Scores = {chara.Score}};
    chara.Exp += exp;
    // One gain can bring several levels, and each adds a score to the list. Example: 95 experience
    // plus 15 is 110; with ExpNext at 100 the level rises by one, ExpPrev becomes 100 and ExpNext
    // 200.
    while (chara.Exp >= chara.ExpNext && chara.Level < chara.MaxLevel) {
        ++chara.Level;
        chara.ExpPrev = std::exchange(chara.ExpNext, chara.ExpNext + EXP_OF_A_LEVEL);
        told.Scores.Add(chara.Score += SCORE_OF_A_LEVEL);
    }
    // This only cuts something at the highest level, where the loop stops early: the surplus above
    // ExpNext is dropped. Below that level Exp is already smaller.
    told.CurrentExp = chara.Exp = std::min(chara.Exp, chara.ExpNext);
    told.CurrentLevel = chara.Level;
    return told;
}

// Each pomm that was sent home counts for its character.
Net::List<Net::AttractionUserCharaExp> Train(const std::shared_ptr<Net::PuzzlePlayLog>& log) {
    Net::List<Net::AttractionUserCharaExp> all;
    if (!log) return all;
    // A drop count of 25 gives 35 experience. Characters that the player doesn't own are passed
    // over, and one that is listed twice is trained twice.
    for (const auto& drop : log->CharaDrops)
        if (Net::UserChara* chara = Owned(drop.CharaId)) all.Add(Gain(*chara, EXP_OF_A_PLAY + drop.DropCount));
    return all;
}

}
