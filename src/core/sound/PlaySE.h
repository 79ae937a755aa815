#pragma once
#include <cstdint>

namespace Orbwell {

// Silent where there is no sound manager.
void PlaySE(std::uint32_t id);

}
