#pragma once
#include "town/pomm/TownPomm.h"

namespace Orbwell {

namespace Net {
struct TapGame;
}

class TownCharaModelBubble;

// He floats above the road in a bubble. Whoever pops it plays a small game with him; then he leaves.
class StreetMiniGamePomm : public TownPomm {
public:
    PommType pommType() const override { return PommType::MiniGamePomm; }
    TownPommWish Wish() const override { return TownPommWish::NONE; }

    Shared<Net::TapGame> Game;
    Action<> onTapInGame;  // for as long as taps count

    void EnterBubble();
    void OnPop(float groundX);

protected:
    void OnUpdate() override;

private:
    Routine MiniGame(float groundX);
    Routine ComeDown(float groundX);

    Ref<TownCharaModelBubble> bubble;

    REFLECT(StreetMiniGamePomm, TownPomm)
};

}
