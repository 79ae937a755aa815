#pragma once
#include <cstddef>

namespace Engine {

// All that is alive and that a Ref can refer to: objects, components, assets, bundles, routines. For finding leaks, and
// frames that have made many.
std::size_t CountReferables();

}
