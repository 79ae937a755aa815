/*
 * Gives the serializer the members of recipes, templates and fixed lines, many of them under short
 * keys.
 */
#include "model/puzzle/PuzzleBubbleRecipe.h"

namespace Orbwell::Net {

// The short keys belong to the data format, so a member can be renamed here while its key must
// stay.
SERIALIZER(PuzzleBubbleRecipe, Named(Rule, "r"), Named(BubbleType, "t"), Named(Id, "i"), Named(BubbleSize, "s"))
SERIALIZER(PuzzleBubbleTemplate, Id, Items)
SERIALIZER(PuzzleBubbleTemplateItem, Named(BubbleType, "t"), Named(Id, "i"), Named(BubbleSize, "s"), Named(Weight, "w"))
SERIALIZER(PuzzleFixedBubbleLine, Named(LineCount, "lc"), Lcs, Named(BubbleRecipes, "brs"))

}
