#pragma once
#include "core/Game.h"

namespace Engine {
class Animator;
class BoxCollider3D;
}

namespace Orbwell {

namespace Net {
struct BackgroundCharaGame;
}

class AnimationPlaySE;

// Somebody who comes by behind the houses for a while. Who taps him gets points, once.
class StreetBackgroundCharacter : public Behaviour {
public:
    Routine Load();  // his sounds
    virtual void SetUp(Shared<Net::BackgroundCharaGame> newGame) { game = std::move(newGame); }

    void SetActiveCollider(bool active);
    void Disable() { exit = true; }
    bool Tapped() const { return tapped; }
    bool Exit() const { return exit; }  // goes as soon as nobody sees it

    void GetParadePoint();  // called by his motion, when he has shown that he was tapped

protected:
    void OnWake() override;
    void OnFrame() override;
    virtual void OnTapUp();

    Ref<BoxCollider3D> collider;
    Ref<Animator> animator;
    Ref<AnimationPlaySE> playSe;

private:
    Routine ReportCatch();

    Shared<Net::BackgroundCharaGame> game;
    bool tapped = false;
    bool exit = false;

    REFLECT(StreetBackgroundCharacter, Behaviour, collider, animator, playSe)
    METHODS(GetParadePoint)
};

// Along the whole street, again and again.
class StreetBackgroundCharacterLeftToRight : public StreetBackgroundCharacter {
public:
    void SetUp(Shared<Net::BackgroundCharaGame> newGame) override;

private:
    void OnFrame() override;
    void BeginAtLeft();
    float DistanceToScreenOut() const;

    float speed = 0;  // units a second, as his motion says

    REFLECT(StreetBackgroundCharacterLeftToRight, StreetBackgroundCharacter, speed)
};

}
