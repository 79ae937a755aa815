/*
 * Builds a scene with the managers that widgets draw on, and turns what is visible in it into a
 * string that tests can compare. The managers are members and exist before SetUp, which answers
 * each web request with 404, so that pictures come from the bundles at hand, then loads the
 * manifest and saves the pomm.
 */
#pragma once
#include "TestFolder.h"
#include "TestWorld.h"
#include "assets/AssetBundleLoader.h"
#include "core/resource/ResourceManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/CharaData.h"
#include "engine/http/Http.h"
#include "engine/ui/Label.h"

// The game's managers and the bundles that come with it, and one pomm, the sunny number 3.
class WidgetWorld : public TestWorld {
protected:
    void SetUp() override {
        Engine::Http::I().SetServer("", [](const Engine::HttpRequest&) { return Engine::HttpAnswer{.status = 404}; });
        loader.RequestLoadingManifest(loader.OwnManifestHash());
        // The manifest request needs frames to be worked off before a test asks for pictures.
        Frames(2);
        Orbwell::Net::Chara chara;
        chara.Id = 3;
        chara.AssetSuffix = "sun";
        chara.Rarity = Orbwell::Net::CharaRarity::S;
        data.Data.Chara.Save(std::make_shared<Orbwell::Net::Chara>(chara));
    }

    // All texts and the names of all pictures that are seen below the object.
    static std::string Seen(const Engine::GameObject& object) {
        std::string seen;
        for (const Engine::Ref<Engine::Graphic>& graphic : object.FindComponents<Engine::Graphic>()) {
            if (!graphic->IsEnabled()) continue;
            // Each entry ends with a space and empty ones add nothing, so a view without texts and
            // pictures gives "". The order is that of FindComponents.
            if (auto* label = Engine::CastTo<Engine::Label>(*graphic); label && !label->text.empty())
                seen += label->text + " ";
            if (auto* image = Engine::CastTo<Engine::Image>(*graphic); image && image->sprite)
                seen += image->sprite->name + " ";
        }
        return seen;
    }

    // Declared before the managers, so it is there when they are built and goes away after them.
    TestFolder folder;
    // The comma runs Resources::I() first and drops its result, which fixes the order of the two
    // calls within one initializer.
    Orbwell::AssetBundleLoader& loader = (Engine::Resources::I(), Orbwell::AssetBundleLoader::Create());
    Orbwell::GlobalDataManager& data = scene.AddComponent<Orbwell::GlobalDataManager>();
    Orbwell::ResourceManager& resources = scene.AddComponent<Orbwell::ResourceManager>();
    Orbwell::CommonUIManager& commonUI = Engine::Instantiate<Orbwell::CommonUIManager>(scene);
};
