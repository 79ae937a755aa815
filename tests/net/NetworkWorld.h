#pragma once
#include "TestFolder.h"
#include "TestWorld.h"
#include "core/BuildSettings.h"
#include "engine/content/Bundle.h"
#include "net/NetworkHooks.h"
#include "net/NetworkManager.h"

// A world with a network manager. What it opens and counts is written down, and the test answers for the player.
class NetworkWorld : public TestWorld {
protected:
    static constexpr const char* ADDRESS = "https://game.example";

    struct ErrorDialog {
        Orbwell::Dialog::ButtonType buttons;
        std::string text;
        Engine::Action<Orbwell::Dialog::Result> answer;
    };

    NetworkWorld() {
        using namespace Orbwell::Net;
        auto settings = std::make_unique<Engine::TextAsset>();
        settings->name = "settings";
        settings->text = "server.Pbt3.api = " + std::string(ADDRESS);
        Engine::Assets::I().Keep(std::move(settings));

        NetworkHooks& hooks = NetworkHooks::I();
        hooks.openNetworkErrorDialog = [this](auto buttons, const std::string& text, auto answer) {
            dialogs.push_back({buttons, text, answer});
        };
        hooks.countRequest = [this] { return Counted(requestCount); };
        hooks.fillShield = [this](bool) { return Counted(shieldCount); };
        hooks.loadToken = [this](const std::string& host) { return tokens[host]; };
        hooks.saveToken = [this](const std::string& host, const std::string& token) { tokens[host] = token; };
        hooks.backToTitleForce = [this] { ++returnsToTitle; };
        network = scene.AddComponent<NetworkManager>();
    }

    // What is still under way ends here, while all that the test has written down is there to hear of it.
    void TearDown() override {
        if (const auto left = world.Scene("Test")) left->DestroyNow();
    }

    static Engine::Guard Counted(int& count) {
        ++count;
        return Engine::Guard([&count] { --count; });
    }

    TestFolder folder;
    std::vector<ErrorDialog> dialogs;
    std::map<std::string, std::string> tokens;
    int requestCount = 0;
    int shieldCount = 0;
    int returnsToTitle = 0;
    Engine::Ref<Orbwell::Net::NetworkManager> network;
};
