#include "outgame/web/OurServer.h"
#include "engine/base/Text.h"
#include "engine/http/Address.h"
#include "engine/http/Http.h"
#include "net/NetworkManager.h"

namespace Orbwell {

bool IsOnOurServer(const std::string& address) {
    const auto network = Net::NetworkManager::I();
    const auto asked = ParseAddress(address);
    const auto ours = network ? ParseAddress(network->Settings().ApiBaseUri) : std::nullopt;
    return asked && ours && asked->scheme == ours->scheme && asked->port == ours->port &&
           ToLower(asked->host) == ToLower(ours->host);
}

// Plain ".." are resolved by now. What is left may only mean something to the server, and lead out again: our pages
// have none of it.
bool IsPageOfOurServer(const std::string& address) {
    if (!IsOnOurServer(address)) return false;
    const std::string pages = ParseAddress(Net::NetworkManager::I()->Page("/web/"))->path;
    const std::string path = ParseAddress(address)->path, meant = UrlDecode(path);
    return path.starts_with(pages) && meant.find("..") == meant.npos && meant.find('%') == meant.npos;
}

}
