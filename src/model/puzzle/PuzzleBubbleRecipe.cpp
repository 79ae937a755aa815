#include "model/puzzle/PuzzleBubbleRecipe.h"

namespace Orbwell::Net {

SERIALIZER(PuzzleBubbleRecipe, R, T, I, S)
SERIALIZER(PuzzleBubbleTemplate, Id, Items)
SERIALIZER(PuzzleBubbleTemplateItem, T, I, S, W)
SERIALIZER(PuzzleFixedBubbleLine, Lc, Lcs, Brs)

}
