/*
 * Plays a sound effect with the manager's default settings.
 */
#include "core/sound/PlaySE.h"
#include "core/sound/SoundManager.h"

namespace Orbwell {

void PlaySE(std::uint32_t id) {
    if (SoundManager::IsValid()) SoundManager::I()->PlaySE(id);
}

}
