#pragma once
#include "TestFolder.h"
#include "TestWorld.h"
#include "core/scene/SceneManager.h"
#include "engine/content/Bundle.h"
#include "net/ServerSettings.h"
#include "scenes/opening/UIOpeningTitle.h"
#include "standin/StandIn.h"

// The whole game as it starts, against the stand-in for its server.
class GameWorld : public TestWorld {
protected:
    GameWorld() {
        Engine::Resources::I();
        const Orbwell::Net::ServerSettings servers;
        Orbwell::StandIn::I().Serve(servers.ApiBaseUri, servers.AssetBaseUri);
    }

    bool Boot() {
        world.LoadScene("Common");
        return Reaches(Orbwell::SceneType::Opening);
    }

    // As a player whom the server knows, from the title until the out-game is ready.
    bool LogIn() {
        if (!Boot()) return false;
        Orbwell::SceneManager::I()->CurrentScene()->Object().FindComponent<Orbwell::UIOpeningTitle>()->OnClickTapArea();
        return Reaches(Orbwell::SceneType::OutGame);
    }

    // Plays on until that is the top scene, and ready.
    bool Reaches(Orbwell::SceneType type) {
        const auto isThere = [=] {
            const auto scenes = Orbwell::SceneManager::I();
            return scenes && scenes->IsLoaded() && scenes->CurrentScene() && scenes->CurrentScene()->Type() == type;
        };
        for (int i = 0; i < 1200 && !isThere(); ++i) Frames(1);
        return isThere();
    }

    TestFolder folder;
};
