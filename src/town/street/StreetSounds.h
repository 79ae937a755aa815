#pragma once
#include <cstdint>

namespace Orbwell {

// For what happens on the street itself: screens that cover it hush this, too. Silent elsewhere.
void PlayOnStreet(std::uint32_t id);

}
