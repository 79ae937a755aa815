/*
 * Polls the particle systems and calls End when none plays; empty references don't count, and an
 * empty list ends at once.
 */
#include "unneeded/ui/effect/ParticleEnd.h"
#include "engine/particles/ParticleSystem.h"

namespace Orbwell {

Routine ParticleEnd::EndWhenStopped() {
    while (std::ranges::any_of(particleSystems,
                               [](const auto& particles) { return particles && particles->IsPlaying(false); }))
        co_await Seconds(checkStopPerTime);
    End();
}

}
