#pragma once
#include "core/Game.h"

namespace Orbwell {

class StreetMiniGamePomm;
class UI_StreetMiniGame;

// What is played with the pomm from the bubble, for as long as the screen lets it.
class StreetGame : public Behaviour {
public:
    // ---- As the layout says

    float timeLimit = 0;   // in seconds
    float timeScale = 1;   // of the clock
    float firstDepth = 0;  // from where the player looks: 0 is the usual place
    std::string scoreType;
    Ref<GameObject> rule;

    void SetUp(UI_StreetMiniGame& newScreen) { screen = newScreen; }

    virtual Routine LoadResource() { return {}; }
    virtual void Begin() = 0;
    virtual void OnPlay() = 0;  // once a frame
    virtual void End() = 0;
    virtual void CleanUp() {}  // when the player leaves

protected:
    UI_StreetMiniGame& Screen() const { return *screen; }
    StreetMiniGamePomm& Pomm() const;

private:
    Ref<UI_StreetMiniGame> screen;

    REFLECT(StreetGame, Behaviour, timeLimit, timeScale, firstDepth, scoreType, rule)
};

}
