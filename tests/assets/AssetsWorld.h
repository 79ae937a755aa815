/*
 * Lets tests run the bundle loader against a content server that lives in memory and records each
 * request. Offer keeps three things in step: the served file under its address, the entry for the
 * manifest, and the names that the bundle depends on, the last two at the same index. Start builds
 * the manifest from what has been offered by then, so offers come before it and loads after it.
 * Later changes to the served files play a server that has lost, damaged or replaced something.
 */
#pragma once
#include "TestFolder.h"
#include "TestWorld.h"
#include "assets/AssetBundleLoader.h"
#include "assets/bundle/BundleCache.h"
#include "engine/content/BundleFile.h"
#include "engine/device/Crypto.h"
#include "engine/http/Http.h"

// A device and a content server, with bundles that each hold one text.
class AssetsWorld : public TestWorld {
protected:
    static constexpr const char* SERVER = "https://content.example";
    static constexpr const char* BUNDLES = "/assets/03/a/";
    static constexpr const char* MANIFEST = "custom_manifest/a_custom_manifest";
    using Text = Engine::TextAsset;
    using Type = Orbwell::ErrorInfo::Type;

    AssetsWorld() {
        loader.SetAssetBaseUri(SERVER);
        Engine::Http::I().SetServer(SERVER, [this](const Engine::HttpRequest& request) {
            keptConnections += request.keepsAlive;
            const std::string path = request.url.substr(std::string(SERVER).size());
            // Recorded without the version but looked up with it, so a request for a wrong version
            // gets a 404 and still counts. A bundle is recorded by its bare name, such as "a.ab",
            // anything else by its whole path.
            downloads.push_back(path.substr(0, path.find('?')));
            if (downloads.back().starts_with(BUNDLES)) downloads.back().erase(0, std::string(BUNDLES).size());
            const auto found = files.find(path);
            return found == files.end() ? Engine::HttpAnswer{.status = 404, .statusText = "Not Found"} : found->second;
        });
    }

    // The text is named like the bundle.
    void Offer(const std::string& name, const std::string& text, const std::vector<std::string>& dependencies = {}) {
        // For "town/house.ab" this is "house".
        const std::string asset = std::filesystem::path(name).stem();
        const std::string version = Serve(name, {{"TextAsset", asset, "{}", {}}}, text);
        // The size is the length of the text, not of the file, which gives tests simple sums.
        bundles.push_back({name, version, 0, int(text.size()), int(bundles.size())});
        needs.push_back(dependencies);
    }

    // The name must have been offered, as the result of the search is used unchecked.
    std::string VersionOf(const std::string& name) const {
        return std::ranges::find(bundles, name, &Zelkor::AssetBundles::BundleData::m_Name)->m_Version;
    }
    std::string AddressOf(const std::string& name) const { return BUNDLES + name + "?v=" + VersionOf(name); }

    // Gives its version.
    std::string Serve(const std::string& name, std::vector<Engine::BundleEntry> entries, const std::string& text = {}) {
        const Engine::Bytes content = text.empty() ? Engine::Bytes() : Engine::Squeeze({text.begin(), text.end()});
        const Engine::Bytes file = Engine::WriteBundle({name, {}, entries}, {content});
        // The version is the hash of the whole file, so other content gets another address and the
        // former file remains available.
        const std::string version = Engine::Md5({reinterpret_cast<const char*>(file.data()), file.size()});
        files[BUNDLES + name + "?v=" + version] = {.status = 200, .body = file};
        return version;
    }

    // Makes the manifest of all that is offered.
    std::string Publish() {
        std::string data, lists;
        const auto placeOf = [&](const std::string& name) {
            // Dependencies are written as places in the list of bundles. They are looked up when
            // publishing, so a bundle may be offered before those it needs, but all must be there
            // by now.
            return std::ranges::find(bundles, name, &Zelkor::AssetBundles::BundleData::m_Name) - bundles.begin();
        };
        for (std::size_t i = 0; i < bundles.size(); ++i) {
            const auto& bundle = bundles[i];
            data += fmt::format(R"({}{{"m_Name": "{}", "m_Version": "{}", "m_Size": {}, "m_DependenciesIndex": {}}})",
                                i ? "," : "", bundle.m_Name, bundle.m_Version, bundle.m_Size, i);
            std::vector<std::ptrdiff_t> places;
            for (const std::string& name : needs[i]) places.push_back(placeOf(name));
            lists += fmt::format(R"({}{{"m_NameIndices": [{}]}})", i ? "," : "", fmt::join(places, ","));
        }
        const std::string tables = fmt::format(R"({{"m_Data": [{}], "m_Dependencies": [{}]}})", data, lists);
        // The manifest is itself a bundle, and its version is what the loader must be given to ask
        // for it.
        return Serve(MANIFEST, {{"DefaultCustomManifestDataAsset", "custom_manifest", tables, {}}});
    }

    void Start() {
        loader.RequestLoadingManifest(Publish());
        Finish();
        ASSERT_TRUE(loader.Initialized());
        // Forgets the request for the manifest, so that tests count their own downloads only.
        downloads.clear();
    }

    void Finish() {
        // Stops after 100 frames even if something still loads, so tests with slow answers play
        // frames of their own first.
        for (int i = 0; i < 100 && (loader.HasLoading() || loader.HasRequestQueue()); ++i) Frames(1);
        Frames(1);
    }

    // What a load comes to: the text, or the name of the error.
    std::string Load(const std::string& name) {
        // Remains if neither callback has run by the end of Finish.
        std::string result = "nothing";
        loader.Load<Text>(
            name, [&](Engine::Ref<Text> text) { result = text ? text->text : "null"; },
            [&](const Orbwell::ErrorInfo& error) { result = Engine::NameOf(error.type); });
        Finish();
        return result;
    }

    // Declared before the loader, so that the device has its folders when the loader is created.
    TestFolder folder;
    std::map<std::string, Engine::HttpAnswer> files;  // by their address on the server
    std::vector<std::string> downloads;               // names, in the order of the requests
    int keptConnections = 0;                          // that they could take
    // The comma has the resources created before the loader.
    Orbwell::AssetBundleLoader& loader = (Engine::Resources::I(), Orbwell::AssetBundleLoader::Create());
    std::vector<Zelkor::AssetBundles::BundleData> bundles;  // for the manifest

private:
    std::vector<std::vector<std::string>> needs;
};
