#include "ingame/bubble/PlayPop.h"
#include "core/sound/AudioObject.h"
#include "core/sound/SoundManager.h"
#include "ingame/SE_ID.h"

namespace Orbwell {

constexpr std::array SCALE{0, 2, 4, 7, 9, 12, 14, 16, 19};  // in semitones; the rest of a long row stays at the top

void PlayPop() {
    static Ref<AudioObject> last;  // nothing once it has faded away
    static std::size_t place = 0;
    const auto sounds = SoundManager::I();
    if (!sounds) return;
    const std::size_t next = last ? std::min(place + 1, SCALE.size() - 1) : 0;
    const auto pop = sounds->PlaySE(SE_ID::BREAK_EMPTY_BUBBLE, 1, std::exp2(float(SCALE[next]) / 12));
    if (pop) last = pop, place = next;
}

}
