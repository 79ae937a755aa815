#pragma once
#include "TestFolder.h"
#include "TestWorld.h"
#include "core/scene/SceneManager.h"
#include "data/save/SaveData.h"
#include "engine/content/Bundle.h"
#include "net/ServerSettings.h"
#include "standin/StandIn.h"
#include "standin/account/Account.h"
#include "standin/map/DailyNews.h"
#include "standin/phone/Phone.h"
#include "standin/world/Veteran.h"

// The whole game as it starts, against the stand-in for its server.
class GameWorld : public TestWorld {
protected:
    GameWorld() {
        Engine::Resources::I();
        const Orbwell::Net::ServerSettings servers;
        Orbwell::StandIn::I().Serve(servers.ApiBaseUri, servers.AssetBaseUri);
        Orbwell::DailyNews::I().Skip();
    }

    // To a title that stands still: it doesn't tap itself. The player has had all lessons.
    bool Boot() {
        Orbwell::TeachPlayer();
        world.LoadScene("Common");
        if (!Reaches(Orbwell::SceneType::Opening)) return false;
        Orbwell::SceneManager::I()->CurrentScene()->StopRoutines();
        return true;
    }

    // As a player whom the server knows, from the title until the out-game is ready.
    bool LogIn() {
        KnowPlayer();
        world.LoadScene("Common");
        return Reaches(Orbwell::SceneType::OutGame);
    }

    // He has agreed, registered and played on this device before.
    static void KnowPlayer() { Orbwell::KnowPlayer(); }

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
