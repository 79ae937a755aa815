#pragma once
#include "core/text/MessageData.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/TimeManager.h"
#include "engine/base/DateTime.h"
#include "net/NetworkWorld.h"
#include "standin/StandIn.h"

// The client's data on a phone whose clock only the test moves, against the stand-in for the server.
class DataWorld : public NetworkWorld {
protected:
    DataWorld() {
        Orbwell::BuildSettings::I().values.insert(
            {{"save.key", std::string(32, 'k')}, {"save.iv", "AAECAwQFBgcICQoLDA0ODw=="}});
        Engine::SetDeviceClock([this] { return now; });
        Orbwell::StandIn::I().Serve(ADDRESS, "https://content.example");
    }
    ~DataWorld() override { Engine::SetDeviceClock({}); }

    // As texts, so that a test shows which message with which number.
    void ShowMessages() {
        auto& table = Engine::Assets::I().Keep(std::make_unique<Orbwell::MessageData>());
        for (const auto& member : InfoOf(Orbwell::Message()).members)
            table.messages.emplace(member.first, std::string(member.first) + " {0}");
        scene.AddComponent<Orbwell::MessageManager>().messageData = table;
    }

    void LogIn() {
        bool isIn = false;
        data.UserTopApi([&](auto&) { isIn = true; });
        Frames(10);
        ASSERT_TRUE(isIn);
    }

    Engine::DateTime now{2024, 3, 5, 12, 0, 0, Engine::DateTime::Kind::Utc};
    Orbwell::GlobalDataManager& all = scene.AddComponent<Orbwell::GlobalDataManager>();
    Orbwell::ServerDataManager& data = all.Data;
    Orbwell::TimeManager& clock = all.Time;
};
