#pragma once
#include "core/Game.h"

namespace Orbwell {

// What several objects will play, to be loaded before. Empty places are passed over.
template<class Objects>
std::vector<std::uint32_t> SoundsOf(const Objects& objects) {
    std::vector<std::uint32_t> ids;
    for (const auto& object : objects)
        if (object) std::ranges::copy(object->GetUsedSE(), std::back_inserter(ids));
    return ids;
}

}
