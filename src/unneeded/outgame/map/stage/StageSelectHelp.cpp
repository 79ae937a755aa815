/*
 * Blinks an image while a pomm wobbles, in rounds of two with a random rest before each round,
 * until the pomm is gone.
 */
#include "unneeded/outgame/map/stage/StageSelectHelp.h"
#include "core/util/Utility.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Graphic.h"

namespace Orbwell {

constexpr float SHORTEST_REST = 5;
constexpr float LONGEST_REST = 15;
constexpr float BETWEEN_BLINKS = 0.2f;
constexpr Vec3 WOBBLE{0, 0, 10};
constexpr int VIBRATO = 8;

Routine StageSelectHelp::Blink(Ref<Transform> charaTrans) {
    image->SetEnabled(false);
    Random random = Utility::NewRandom();
    while (charaTrans) {
        const float rest = random.Range(SHORTEST_REST, LONGEST_REST);
        // The first blink follows 5 to 15 seconds of rest and lasts 0.6; the second follows after
        // 0.2 and lasts 0.7.
        for (const auto& [pause, seconds] : std::array{std::pair(rest, 0.6f), std::pair(BETWEEN_BLINKS, 0.7f)}) {
            co_await Seconds(pause);
            if (!charaTrans) co_return;
            image->SetEnabled(true);
            co_await PunchRotation(charaTrans, WOBBLE, seconds, VIBRATO);
            image->SetEnabled(false);
        }
    }
}

}
