#pragma once
#include "Item.h"

namespace Pack {

struct Source;

// A glTF file gives its meshes and materials, its motions by their names, and a template with the name of the file that
// holds the nodes. Motions may say more in their "extras": {"loops": true, "events": [{"time": 0.5, "method":
// "Step"}]}.
std::vector<Item> ConvertModel(const Source& source);

}
