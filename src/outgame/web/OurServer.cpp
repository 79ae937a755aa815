#include "outgame/web/OurServer.h"
#include <filesystem>
#include "engine/base/Text.h"
#include "engine/http/Address.h"
#include "engine/http/Http.h"
#include "net/NetworkManager.h"

namespace Orbwell {

constexpr std::string_view PAGES = "/web/";

bool IsOnOurServer(const std::string& address) {
    const auto network = Net::NetworkManager::I();
    const auto asked = ParseAddress(address);
    const auto ours = network ? ParseAddress(network->Settings().ApiBaseUri) : std::nullopt;
    return asked && ours && asked->scheme == ours->scheme && asked->port == ours->port &&
           ToLower(asked->host) == ToLower(ours->host);
}

bool IsPageOfOurServer(const std::string& address) {
    if (!IsOnOurServer(address)) return false;
    const std::filesystem::path path = UrlDecode(ParseAddress(address)->path);
    return path.lexically_normal().generic_string().starts_with(PAGES);
}

}
