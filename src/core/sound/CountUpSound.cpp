/*
 * Starts a repeating sound and hands out a guard that ends it, by fading or by letting the present
 * pass finish.
 */
#include "core/sound/CountUpSound.h"
#include "core/sound/AudioObject.h"
#include "core/sound/SoundManager.h"

namespace Orbwell {

Guard PlayCountUpSound(std::uint32_t id, float fadeSeconds) {
    const auto sounds = SoundManager::I();
    const auto ticking = sounds ? sounds->PlaySE(id, 1, 1, true) : nullptr;
    return Guard({ticking.Get(), [=] {
                      if (fadeSeconds > 0) ticking->FadeOut(fadeSeconds);
                      else ticking->StopLoop();
                  }});
}

}
