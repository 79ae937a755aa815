#pragma once
#include "core/Game.h"

namespace Engine {
class Label;
}

namespace Orbwell::Net {
struct Item;
}

namespace Orbwell {

struct GradeTextSizes {
    int number = 0;
    int max = 0;  // of the word for the highest grade
};

// The badge on a building that is given, from that grade on. Other items have none.
void ShowGradeBadge(GameObject& badge, Label& text, const Net::Item& item, GradeTextSizes sizes, int leastGrade = 2);

}
