/*
 * Turns a puzzle written in signs into the data that the game reads. PlanOf fetches the kept plan,
 * and MakePuzzle copies its ready data, then adds the first field, the fixed lines, the surprises
 * and the lotteries, with items and gimmicks picked from a shared store of parts. The signs of
 * field, lines and surprises all pass through RecipeOf, so each means the same in all three. The
 * kept plan stays as it was.
 */
#include "standin/ingame/Plan.h"
#include "model/player/Item.h"
#include "model/puzzle/Puzzle.h"
#include "model/puzzle/PuzzleBubbleRecipe.h"
#include "model/puzzle/PuzzleCharaWeight.h"
#include "model/puzzle/PuzzleData.h"
#include "model/puzzle/PuzzleItem.h"
#include "model/stage/AttractionFailed.h"
#include "standin/StandIn.h"
#include "standin/map/Map.h"

namespace Orbwell::StandInPlay {

SERIALIZER(PlannedLine, Number, Bubbles)
SERIALIZER(Plan, DeckSize, Data, Items, ItemsInLine, PommsInBubble, Field, Surprises, Lines, Hint, FirstReward)

constexpr int EMPTY_BUBBLE = 1001;
constexpr int PLACED_BOMB = 7001;
constexpr int SURPRISES = 1;  // the only template of bubbles

// Refuses a plan without data, so callers may follow plan.Data unchecked. What they get is the
// kept record, not a copy.
const Plan& PlanOf(int puzzleId) {
    const Plan& plan = StandIn::I().Kept<Plan>(fmt::format("puzzle_{}", puzzleId));
    if (!plan.Data) throw StandIn::Refusal{.message = "没有这个关卡"};
    return plan;
}

// A number that PuzzleOf gives back unchanged is a puzzle's own and is looked up among the plans;
// another is sought on the map. Unlike PlanOf, this answers false instead of refusing.
bool HasStage(int stageId) {
    if (StandInMap::PuzzleOf(stageId) == stageId)
        return bool(StandIn::I().Kept<Plan>(fmt::format("puzzle_{}", stageId)).Data);
    return StandInMap::FindStage(stageId);
}

static Net::PuzzleBubbleRecipe RecipeOf(char sign, const Plan& plan) {
    using Rule = Net::PuzzleBubbleRecipeRule;
    constexpr int POMMS = 1, ITEM = 2;
    if (sign == '.') return {.Rule = Rule::DontCreate};
    if (sign == '*') return {.Rule = Rule::Default};
    if (sign == '?') return {.Rule = Rule::Template, .Id = SURPRISES};
    // "o" has to be caught before the letters below, or it would become a pomm with Id 14. Digits
    // count from 1: "1" reads Items[0], "3" reads Items[2].
    if (sign == 'o' || std::isdigit(sign))
        return {.Rule = Rule::Specified,
                .BubbleType = ITEM,
                .Id = sign == 'o' ? EMPTY_BUBBLE : plan.Items[sign - '1'].Value,
                .BubbleSize = 1};
    // "b" gives Id 1 in size 1, "B" the same Id in size 2.
    return {.Rule = Rule::Specified,
            .BubbleType = POMMS,
            .Id = std::tolower(sign) - 'a',
            .BubbleSize = std::isupper(sign) ? 2 : 1};
}

static Net::List<Net::PuzzleBubbleRecipe> RecipesOf(const std::string& signs, const Plan& plan) {
    Net::List<Net::PuzzleBubbleRecipe> recipes;
    for (const char sign : signs) recipes.Add(RecipeOf(sign, plan));
    return recipes;
}

// Each is as likely as the others.
static Net::PuzzleBubbleTemplate SurprisesOf(const Plan& plan) {
    // Type, id and size pass over but not the rule, so only signs that name a bubble fit here. A
    // sign written twice counts twice: "aab" makes "a" two chances in three.
    Net::PuzzleBubbleTemplate surprises{.Id = SURPRISES};
    for (const Net::PuzzleBubbleRecipe& one : RecipesOf(plan.Surprises, plan))
        surprises.Items.Add({.BubbleType = one.BubbleType, .Id = one.Id, .BubbleSize = one.BubbleSize, .Weight = 1});
    return surprises;
}

// The weights of that number and those that follow.
static Net::List<Net::PuzzleLotteryElement> LotteryOf(int first, const Net::List<int>& weights) {
    // A weight's place is its number: from 1 on, {5, 3} gives 1 the weight 5 and 2 the weight 3. A
    // number that should not come up still needs a 0 to hold its place.
    Net::List<Net::PuzzleLotteryElement> lottery;
    for (const int weight : weights) lottery.Add({.Value = first++, .Weight = weight});
    return lottery;
}

// Every kind of the deck is as likely as the others, in the sling and in new lines.
static void AddLotteries(Net::PuzzleData& data, const Plan& plan) {
    Net::PuzzleSpawnLottery lines;
    for (int index = 0; index < plan.DeckSize; ++index) {
        data.ShotCharaWeights.Add({.Index = index, .Weight = 1});
        lines.CharaLotteryElements.Add({.Value = index, .Weight = 1});
    }
    lines.ItemLotteryElements = plan.Items;
    lines.ItemCountLotteryElements = LotteryOf(0, plan.ItemsInLine);
    lines.CharaSizeLotteryElements = LotteryOf(1, plan.PommsInBubble);
    data.SpawnBubbleLotteries.Add(lines);
}

// With only the items that it needs, for the game loads all that it is told of.
Shared<Net::Puzzle> MakePuzzle(int puzzleId) {
    const Plan& plan = PlanOf(puzzleId);
    const auto& parts = StandIn::I().Kept<Net::Puzzle>("puzzle_parts");
    const auto puzzle = std::make_shared<Net::Puzzle>();
    for (const Net::PuzzleItem& item : parts.Items)
        if (item.Id == PLACED_BOMB || std::ranges::count(plan.Items, item.Id, &Net::PuzzleLotteryElement::Value))
            puzzle->Items.Add(item);
    for (const Net::PuzzleGimmick& gimmick : parts.Gimmicks)
        if (std::ranges::count(plan.Data->InitGimmickLayouts, gimmick.Id, &Net::PuzzleGimmickPosition::Id))
            puzzle->Gimmicks.Add(gimmick);

    puzzle->Data = std::make_shared<Net::PuzzleData>();
    // Sharing the pointer instead would write the additions below into the kept plan, and each
    // further call would add the field once more.
    puzzle->Data->Unpack(plan.Data->Pack());  // a copy all the way down
    // The rows run together into one list with no mark between them, so an empty place needs its
    // "." or all that follow would move up.
    for (const std::string& row : plan.Field)
        for (const Net::PuzzleBubbleRecipe& place : RecipesOf(row, plan)) puzzle->Data->InitBubbleLayouts.Add(place);
    for (const PlannedLine& line : plan.Lines)
        puzzle->Data->SpawnFixedBubbleLines.Add(
            {.LineCount = line.Number, .BubbleRecipes = RecipesOf(line.Bubbles, plan)});
    // A "?" names this template by its id, so a plan that uses the sign has to list surprises.
    if (!plan.Surprises.empty()) puzzle->BubbleTemplates.Add(SurprisesOf(plan));
    AddLotteries(*puzzle->Data, plan);
    return puzzle;
}

}
