/*
 * Keeps two sizes for the tapping game: the one to return to, and the one that taps have reached
 * so far.
 */
#pragma once
#include "engine/base/Math.h"
#include "engine/tween/Tween.h"
#include "town/minigame/StreetGame.h"

namespace Orbwell {

// The host grows with each tap.
class StreetManyTap : public StreetGame {
public:
    void Begin() override;
    void OnPlay() override;
    void End() override;

private:
    void PommTap();
    void Shrivel();

    Vec3 defaultScale{1}, targetScale{1};
    Tween enlargeTweener;

    REFLECT(StreetManyTap, StreetGame)
};

}
