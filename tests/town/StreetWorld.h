#pragma once
#include "outgame/hub/HubWorld.h"
#include "town/street/StreetManager.h"
#include "town/street/StreetPommManager.h"

// The street, with all who are there from the beginning.
class StreetWorld : public HubWorld {
protected:
    void Enter() {
        const auto scene = Orbwell::SceneOutGame::Current();
        scene->StartRoutine(scene->LoadStreetSceneAsync());
        ASSERT_TRUE(Await([] { return Street() && Street()->Pomm()->PommCount() > 0; }));
        Frames(200);
    }
    static Engine::Ref<Orbwell::StreetManager> Street() { return Orbwell::StreetManager::I(); }
    static Orbwell::StreetPommManager& Pomms() { return *Street()->Pomm(); }
};
