#pragma once
#include <array>
#include "core/Game.h"
#include "engine/base/Random.h"
#include "model/stage/Advice.h"

namespace Orbwell {

// Where the player comes from, as far as it matters for the advice that he gets on the way.
struct AdviceHint {
    bool isFromInGame = false;
    bool isClearStage = false;
    std::optional<std::array<int, 2>> mapTargets;  // the location that he goes to and the stage that he played
};

// For parameters of scenes that know it.
class IAdviceHint {
public:
    virtual AdviceHint Hint() const = 0;
};

// Drawn by weight from those that fit, or nothing. Whoever has no stars yet gets none about pomms.
std::optional<Net::Advice> ChooseAdvice(const Net::List<Net::Advice>& advices, const AdviceHint& hint, DateTime now,
                                        int clearStars, Random& random);

}
