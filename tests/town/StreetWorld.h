#pragma once
#include "outgame/hub/HubWorld.h"
#include "town/street/StreetManager.h"
#include "town/street/StreetPommManager.h"

// The street of a player who has just come there.
class StreetWorld : public HubWorld {
protected:
    void Enter() {
        using namespace Orbwell;
        SceneOutGame::Current()->StartRoutine(SceneOutGame::Current()->LoadStreetSceneAsync());
        ASSERT_TRUE(Await([] { return StreetManager::I() && StreetManager::I()->Pomm()->PommCount() > 0; }));
        Frames(200);
    }
    static Orbwell::StreetPommManager& Pomms() { return *Orbwell::StreetManager::I()->Pomm(); }
};
