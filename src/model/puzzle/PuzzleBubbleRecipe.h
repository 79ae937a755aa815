#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct PuzzleBubbleTemplateItem;

ENUM(PuzzleBubbleRecipeRule, int, Default = 0, Specified = 1, DontCreate = 2, Template = 3)

// What is to be in one place of the field. They travel by the hundred, so their keys are single letters.
struct PuzzleBubbleRecipe : Model<PuzzleBubbleRecipe> {
    PuzzleBubbleRecipeRule Rule{};
    int BubbleType = 0;  // 1: pomms, 2: an item
    int Id = 0;          // of the item or the template
    int BubbleSize = 0;

    int Index() const { return Id; }  // of a pomm, in the deck
};

// One of several bubbles, drawn by their weights.
struct PuzzleBubbleTemplate : Model<PuzzleBubbleTemplate> {
    int Id = 0;
    List<PuzzleBubbleTemplateItem> Items;
};

struct PuzzleBubbleTemplateItem : Model<PuzzleBubbleTemplateItem> {
    int BubbleType = 0;
    int Id = 0;
    int BubbleSize = 0;
    int Weight = 0;
};

// Takes the place of a line that the lottery would have filled.
struct PuzzleFixedBubbleLine : Model<PuzzleFixedBubbleLine> {
    int LineCount = 0;  // which line, from 1
    List<int> Lcs;
    List<PuzzleBubbleRecipe> BubbleRecipes;  // one for each spawn point
};

}
