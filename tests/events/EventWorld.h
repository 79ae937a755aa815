#pragma once
#include "outgame/map/MapWorld.h"
#include "standin/world/Player.h"

namespace Orbwell {

// The map, from which the player goes to an event and comes back.
class EventWorld : public MapWorld {
protected:
    void SetUp() override {
        ThePlayer().IsVeteran = true;  // all events are there
        ASSERT_TRUE(EnterMap());
    }

    bool ComesToMap() {
        const bool isThere = Within(30, [] { return SceneManager::I()->IsSceneLoaded(SceneType::Map); });
        Frames(200);
        return isThere;
    }
};

}
