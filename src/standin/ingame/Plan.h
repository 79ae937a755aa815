#pragma once
#include "net/Model.h"

namespace Orbwell::Net {
struct AttractionFailed;
struct Item;
struct Puzzle;
struct PuzzleData;
struct PuzzleLotteryElement;
}

namespace Orbwell::StandInPlay {

// A puzzle as its designer writes it: content/server/records/puzzle_N.json.
struct Plan : Net::Model<Plan> {
    int DeckSize = 0;
    Shared<Net::PuzzleData> Data;

    // The stage's items by id, with how often each rises in new lines; and how often a line has none, one, two...
    Net::List<Net::PuzzleLotteryElement> Items;
    Net::List<int> ItemsInLine;

    // The first bubbles, row by row from the top: "a" to "e" a pomm of the deck, "A" to "E" two in one bubble, "1" the
    // first of the items and so on, "o" an empty bubble, "." nothing.
    Net::List<std::string> Field;

    Shared<Net::AttractionFailed> Hint;
    Shared<Net::Item> FirstReward;
};

const Plan& PlanOf(int puzzleId);

// Of the map, or a puzzle by its own number.
bool HasStage(int stageId);

// The same as the game wants to be told it.
Shared<Net::Puzzle> MakePuzzle(int puzzleId);

}
