/*
 * Applies what the player picks before a stage. UseItemsAndBonuses takes the support items and
 * then the bonuses of an expected leader; other stages call the two steps apart. Shots, skill
 * points and score change in the puzzle and the stage, while coin percentages and the items to be
 * paid are noted in ThePlay. PreparePlay must therefore have run before, since it would wipe them.
 */
#include "standin/ingame/Preparation.h"
#include "model/map/StandbyBonus.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "model/puzzle/InGameCharaInfo.h"
#include "model/puzzle/InGameData.h"
#include "model/puzzle/Puzzle.h"
#include "model/puzzle/PuzzleData.h"
#include "model/puzzle/PuzzleStartDirection.h"
#include "model/shop/UserSupportItem.h"
#include "model/stage/AttractionPrepare.h"
#include "model/stage/Stage.h"
#include "standin/StandIn.h"
#include "standin/ingame/Play.h"
#include "standin/map/Map.h"
#include "standin/world/Catalogue.h"
#include "standin/world/Player.h"

namespace Orbwell::StandInPlay {

// The ids that the attraction top's file gives them.
enum SupportCategory { MORE_SHOTS = 1, MORE_SCORE, FASTER_SKILL, COINS_BACK };
enum Bonus { LEADER_SCORE = 1, MORE_COINS = 3 };

// ---- Support items

// It opens the stage and shows what the item does. Where the stage has such a gift of its own, both come in one.
static void AddDirection(Net::InGameData& stage, const std::string& assetPath, int amount) {
    for (Net::PuzzleStartDirection& direction : stage.PuzzleStartDirections)
        if (direction.AssetPath == assetPath) {
            // The amount is kept as text, so it is read, raised and written back: "5" and 3 become
            // "8". A text that doesn't begin with a number makes stoi throw.
            direction.Attribute = std::to_string(std::stoi(direction.Attribute) + amount);
            return;
        }
    stage.PuzzleStartDirections.Add({.Type = std::int16_t(Net::PuzzleStartDirectionType::SupportItem),
                                     .AssetPath = assetPath,
                                     .Attribute = std::to_string(amount)});
}

static void Use(const Net::SupportItem& item, Net::Puzzle& puzzle, Net::InGameData& stage) {
    // Nothing is paid yet: the id is noted in the play, and StartPlay takes one item for each
    // noted id.
    ThePlayer().Require(Net::ItemType::SupportItem, 1, item.Id);
    ThePlay().UseSupportItems.Add(item.Id);
    const int value = std::stoi(item.Value);
    switch (item.CategoryId) {
        case MORE_SHOTS: puzzle.Data->ShotCount += value; return AddDirection(stage, "direction_shotcountplus", value);
        case MORE_SCORE: return AddDirection(stage, "direction_scorebonus", value);
        // Both thresholds shrink for the whole deck: a value of 20 turns 50 points into 40. A
        // second such item works on what the first has left, 40 into 32.
        case FASTER_SKILL:
            for (Net::InGameCharaInfo& chara : stage.CharaInfos)
                for (float* const points : {&chara.RequiredSkillPoint, &chara.RequiredVariableSkillPoint})
                    *points *= float(100 - value) / 100;
            return;
        // Added rather than set, as a leader's bonus may put its own percentage on top.
        case COINS_BACK: ThePlay().CoinBonusPercent += value;
    }
}

// An id that the catalogue doesn't have is passed over without a refusal.
void UseSupportItems(const Net::List<int>& ids, Net::Puzzle& puzzle, Net::InGameData& stage) {
    for (const int id : ids)
        for (const Net::SupportItem& item : Catalogue::SupportItems())
            if (item.Id == id) Use(item, puzzle, stage);
}

// ---- Expected pomms

static void GiveBonuses(Net::InGameData& stage, const Net::List<Net::StandbyBonusParam>& bonuses) {
    // The leader is the first of the stage's characters, so the deck has to be in the stage before
    // this runs.
    Net::InGameCharaInfo& leader = stage.CharaInfos[0];
    leader.StandbyChara = true;
    for (const Net::StandbyBonusParam& bonus : bonuses) {
        const int percent = std::stoi(bonus.Params[0]);
        // Each bonus builds on the score that the one before has raised: 10 percent twice makes
        // 242 of 200, not 240.
        if (bonus.Id == LEADER_SCORE) leader.Score += leader.Score * percent / 100;
        if (bonus.Id == MORE_COINS) ThePlay().CoinBonusPercent += percent;
    }
}

void WelcomeLeader(Net::InGameData& stage, int leaderId, const Net::List<Net::StandbyChara>& expected) {
    for (const Net::StandbyChara& chara : expected)
        if (chara.CharaId == leaderId) GiveBonuses(stage, chara.StandyBonusParams);
}

// Id 0 marks a pomm of no kind yet; effects that name a kind, or bring no pomm, stay as they are.
// The stage needs its deck by now, for its first character is read.
void BringLeaders(Net::List<Net::PuzzleSupportEffectList>& help, const Net::InGameData& stage) {
    for (Net::PuzzleSupportEffectList& list : help)
        for (Net::PuzzleSupportEffect& effect : list.List)
            if (effect.DestChara && effect.DestChara->CharaId == 0) effect.DestChara->CharaId = stage.CharaInfos[0].Id;
}

void UseItemsAndBonuses(const Net::AttractionPrepareRequest& request, Net::AttractionPrepareResponse& response) {
    UseSupportItems(request.UseSupportItemIds, *response.Puzzle, *response.InGameData);

    const Net::Stage* const stage = StandInMap::FindStage(request.StageId);
    // A stage that isn't found gives no bonuses, but the items used above still count.
    if (stage && stage->isStandbyChara(request.CharaId)) GiveBonuses(*response.InGameData, stage->StandbyBonuses);
}

}
