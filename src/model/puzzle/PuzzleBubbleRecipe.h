#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct PuzzleBubbleTemplateItem;

ENUM(PuzzleBubbleRecipeRule, int, Default = 0, Specified = 1, DontCreate = 2, Template = 3)

struct PuzzleBubbleRecipe : Model<PuzzleBubbleRecipe> {
    PuzzleBubbleRecipeRule R{};
    int T = 0;
    int I = 0;
    int S = 0;
};

struct PuzzleBubbleTemplate : Model<PuzzleBubbleTemplate> {
    int Id = 0;
    List<PuzzleBubbleTemplateItem> Items;
};

struct PuzzleBubbleTemplateItem : Model<PuzzleBubbleTemplateItem> {
    int T = 0;
    int I = 0;
    int S = 0;
    int W = 0;
};

struct PuzzleFixedBubbleLine : Model<PuzzleFixedBubbleLine> {
    int Lc = 0;
    List<int> Lcs;
    List<PuzzleBubbleRecipe> Brs;
};

}
