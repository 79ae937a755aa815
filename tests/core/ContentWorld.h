/*
 * Sets up a loader whose server answers each request with 404, so that tests get by on the
 * program's own content.
 */
#pragma once
#include "TestFolder.h"
#include "TestWorld.h"
#include "assets/AssetBundleLoader.h"
#include "engine/content/Bundle.h"
#include "engine/http/Http.h"

// All content that comes with the program, and a content server that has no more.
class ContentWorld : public TestWorld {
protected:
    ContentWorld() {
        constexpr const char* SERVER = "https://content.example";
        Engine::Http::I().SetServer(SERVER,
                                    [](const Engine::HttpRequest&) { return Engine::HttpAnswer{.status = 404}; });
        loader.SetAssetBaseUri(SERVER);
        // Asks for the manifest by the loader's own hash, then gives it up to 100 frames to
        // initialize before a test begins.
        loader.RequestLoadingManifest(loader.OwnManifestHash());
        for (int i = 0; i < 100 && !loader.Initialized(); ++i) Frames(1);
    }

    TestFolder folder;
    Engine::Resources& resources = Engine::Resources::I();
    Orbwell::AssetBundleLoader& loader = scene.AddComponent<Orbwell::AssetBundleLoader>();
};
