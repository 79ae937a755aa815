/*
 * Turns texts about network traffic into records for the manager's list. The JSON of a request is
 * cut from its text at once, while a response only brings a function that GetJson runs later.
 */
#include "unneeded/net/DebugNetworkLogManager.h"

namespace Orbwell::Net {

const std::string& NetworkLog::GetJson() {
    // Text is kept after the first call, but an empty result makes data run again next time.
    if (json.empty() && data) json = data();
    return json;
}

static std::string FirstLine(const std::string& text) { return text.substr(0, text.find('\n')); }

void NetworkLogger::LogRequest(const std::string& message) {
    const auto json = message.find('{');
    DebugNetworkLogManager::I().AddLog({.type = NetworkLogType::Request,
                                        .url = FirstLine(message),
                                        .json = json == message.npos ? "" : message.substr(json)});
}

void NetworkLogger::LogResponse(const std::string& tag, std::function<std::string()> data) {
    DebugNetworkLogManager::I().AddLog(
        {.type = NetworkLogType::Response, .url = FirstLine(tag), .data = std::move(data)});
}

}
