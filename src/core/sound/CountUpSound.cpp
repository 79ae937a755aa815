#include "core/sound/CountUpSound.h"
#include "core/sound/AudioObject.h"
#include "core/sound/SE_ID.h"
#include "core/sound/SoundManager.h"

namespace Orbwell {

Guard PlayCountUpSound() {
    const auto sounds = SoundManager::I();
    const auto ticking = sounds ? sounds->PlaySE(SE_ID::RESULT_SCORE_OR_COIN_COUNT, 1, 1, true) : nullptr;
    return Guard({ticking.Get(), &AudioObject::StopLoop});
}

}
