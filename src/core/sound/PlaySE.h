#pragma once
#include <cstdint>
#include "core/sound/SE_ID.h"

namespace Orbwell {

// Silent where there is no sound manager.
void PlaySE(std::uint32_t id);

}
