#pragma once
#include "core/sound/SoundManager.h"

namespace Orbwell {

// A sound that may be missing: what a screen plays where its design names one.
struct SEPlayer {
    std::optional<std::uint32_t> ID;

    // False when there is none.
    bool Play() const {
        if (ID) SoundManager::I()->PlaySE(*ID);
        return ID.has_value();
    }
};

}
