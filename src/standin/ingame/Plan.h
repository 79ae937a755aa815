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

struct PlannedLine : Net::Model<PlannedLine> {
    int Number = 0;  // from 1
    std::string Bubbles;
};

// A puzzle as its designer writes it: content/server/records/puzzle_N.json.
struct Plan : Net::Model<Plan> {
    int DeckSize = 0;
    Shared<Net::PuzzleData> Data;

    // The stage's items by id, with how often each rises in new lines; and how often a line has none, one, two...
    Net::List<Net::PuzzleLotteryElement> Items;
    Net::List<int> ItemsInLine;

    // How often a bubble of new lines holds one pomm, two, three... Without it most hold one. Other lines, with
    // lotteries of their own, may come before: they are in the data.
    Net::List<int> PommsInBubble;

    // The first bubbles, row by row from the top: "a" to "e" a pomm of the deck, "A" to "E" two in one bubble, "1" the
    // first of the items and so on, "o" an empty bubble, "?" one of the surprises, "." nothing.
    Net::List<std::string> Field;
    std::string Surprises;

    // New lines that are no chance, each by its number and in the same signs. At "*" there is a pomm by chance.
    Net::List<PlannedLine> Lines;

    Shared<Net::AttractionFailed> Hint;
    Shared<Net::Item> FirstReward;
};

const Plan& PlanOf(int puzzleId);

// Of the map, or a puzzle by its own number.
bool HasStage(int stageId);

// The same as the game wants to be told it.
Shared<Net::Puzzle> MakePuzzle(int puzzleId);

}
