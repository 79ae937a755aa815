#pragma once
#include "core/Game.h"

namespace Orbwell::Net {

ENUM(NetworkLogType, int, Request, Response)

// What went out or came in, for somebody who looks for an error.
struct NetworkLog {
    // Written when first asked for.
    const std::string& GetJson();

    NetworkLogType type{};
    std::string url;
    std::function<std::string()> data = {};  // gives the record's JSON, if there is a record
    std::string json = {};
};

class DebugNetworkLogManager : public Service {
public:
    static DebugNetworkLogManager& I() { return World::I().Get<DebugNetworkLogManager>(); }

    void AddLog(NetworkLog log) { logs.push_back(std::move(log)); }
    std::vector<NetworkLog>& GetLogs() { return logs; }

private:
    std::vector<NetworkLog> logs;
};

// Files texts of the log there: the first line is the address, and JSON follows.
struct NetworkLogger {
    static void LogRequest(const std::string& message);
    static void LogResponse(const std::string& tag, std::function<std::string()> data);
};

}
