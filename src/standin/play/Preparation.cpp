/*
 * Applies support items and the bonus of an expected leader to a play that is being prepared. Each
 * item asked for is looked up in the attraction top's file, taken from the player's stock and
 * turned into shots, a start direction or cheaper skills. A bonus raises the leader's score at
 * once, or leaves a percentage in the kept play, by which GiveCoinsAndTreasure reckons later. The
 * response must already have its puzzle and in-game data, as both are changed in place.
 */
#include "standin/play/Preparation.h"
#include "model/map/Attraction.h"
#include "model/map/AttractionTop.h"
#include "model/map/Map.h"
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
#include "standin/answers/Map.h"
#include "standin/answers/Player.h"
#include "standin/play/Play.h"

namespace Orbwell::StandInPlay {

// The ids that the attraction top's file gives them.
enum SupportCategory { MORE_SHOTS = 1, MORE_SCORE, FASTER_SKILL };
enum Bonus { LEADER_SCORE = 1, MORE_COINS = 3 };

// A stage's id divided by this gives the number that MapOf takes: 120034 / 10000 = 12.
constexpr int STAGES_OF_A_GUIDE = 10000;

// ---- Support items

static void Spend(const Net::SupportItem& item) {
    // An entry at 0 is passed over, so the item counts as missing although the list still has it.
    for (Net::UserSupportItem& own : ThePlayer().UserSupportItems)
        if (own.ItemId == item.Id && own.Amount > 0) return void(--own.Amount);
    throw StandIn::Refusal{.message = "道具不足"};
}

// It opens the stage and shows what the item does. Where the stage has such a gift of its own, both come in one.
static void AddDirection(Net::InGameData& stage, const std::string& assetPath, int amount) {
    for (Net::PuzzleStartDirection& direction : stage.PuzzleStartDirections)
        if (direction.AssetPath == assetPath) {
            // The amount is kept as text, so it is read, raised and written again: "3" and 5 more
            // become "8". It must begin with a number, or stoi throws.
            direction.Attribute = std::to_string(std::stoi(direction.Attribute) + amount);
            return;
        }
    stage.PuzzleStartDirections.Add({.Type = std::int16_t(Net::PuzzleStartDirectionType::SupportItem),
                                     .AssetPath = assetPath,
                                     .Attribute = std::to_string(amount)});
}

static void Use(const Net::SupportItem& item, Net::AttractionPrepareResponse& stage) {
    // Comes first, so that a refusal leaves the stage as it was.
    Spend(item);
    const int value = std::stoi(item.Value);
    switch (item.CategoryId) {
        case MORE_SHOTS:
            stage.Puzzle->Data->ShotCount += value;
            return AddDirection(*stage.InGameData, "direction_shotcountplus", value);
        case MORE_SCORE: return AddDirection(*stage.InGameData, "direction_scorebonus", value);
        case FASTER_SKILL:
            // It holds for the whole deck, not just the leader. A value of 20 multiplies by 0.8,
            // so 50 points become 40; a second such item takes its share of those 40.
            for (Net::InGameCharaInfo& chara : stage.InGameData->CharaInfos)
                chara.RequiredSkillPoint *= float(100 - value) / 100;
    }
}

// ---- Expected pomms

static void Welcome(Net::InGameCharaInfo& leader, const Net::Stage& stage) {
    leader.StandbyChara = true;
    for (const Net::StandbyBonusParam& bonus : stage.StandbyBonuses) {
        // Read before the kind of bonus is known, so each bonus needs a number as its first
        // parameter. With 20, a leader's score of 150 becomes 180.
        const int percent = std::stoi(bonus.Params[0]);
        if (bonus.Id == LEADER_SCORE) leader.Score += leader.Score * percent / 100;
        if (bonus.Id == MORE_COINS) ThePlay().CoinBonusPercent = percent;
    }
}

void UseItemsAndBonuses(const Net::AttractionPrepareRequest& request, Net::AttractionPrepareResponse& response) {
    Net::AttractionTopResponse top;
    StandIn::I().ReadFile("/api/attraction/top", top);
    // An id that is listed twice is used, and paid for, twice.
    for (const int id : request.UseSupportItemIds)
        for (const Net::SupportItemCategory& category : top.SupportItemCategories)
            for (const Net::SupportItem& item : category.SupportItems)
                if (item.Id == id) Use(item, response);

    // Smaller ids would give 0 as the number of the map, so they have no expected pomms.
    if (request.StageId < STAGES_OF_A_GUIDE) return;
    for (const Net::Attraction& attraction : StandInMap::MapOf(request.StageId / STAGES_OF_A_GUIDE).Attractions)
        for (const Net::Stage& stage : attraction.Stages)
            if (stage.Id == request.StageId && stage.isStandbyChara(request.CharaId))
                Welcome(response.InGameData->CharaInfos[0], stage);
}

}
