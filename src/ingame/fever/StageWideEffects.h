#pragma once
#include "core/Game.h"

namespace Orbwell {

class ParticleEffect;

// What the fever and the magic orders lay over the whole stage. Each comes from its bundle when it is first needed.
class StageWideEffects : public Singleton<StageWideEffects> {
public:
    enum class Kind { Ferver, FerverFade, Carnival, MagicArrow, MagicBoom, MagicEmpty };

    static std::vector<std::string> Bundles();

    Routine Play(Kind kind);  // until it is stopped
    void Stop(Kind kind);

    // With a fanfare, for as long as that kind takes.
    Routine Announce(Kind kind);

private:
    std::map<Kind, Ref<ParticleEffect>> effects;

    REFLECT(StageWideEffects, Behaviour)
};

}
