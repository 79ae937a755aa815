#include "outgame/web/OurServer.h"
#include "engine/base/Text.h"
#include "engine/http/Address.h"
#include "net/NetworkManager.h"

namespace Orbwell {

bool IsOnOurServer(const std::string& address) {
    const auto network = Net::NetworkManager::I();
    const auto asked = ParseAddress(address);
    const auto ours = network ? ParseAddress(network->Settings().ApiBaseUri) : std::nullopt;
    return asked && ours && asked->scheme == ours->scheme && asked->port == ours->port &&
           ToLower(asked->host) == ToLower(ours->host);
}

}
