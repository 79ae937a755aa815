#include "net/UserAuth.h"
#include "net/NetworkHooks.h"

namespace Orbwell::Net {

UserAuth::UserAuth(ServerSettings::HostType host) : host(NameOf(host)) {
    if (const auto& load = NetworkHooks::I().loadToken) authToken = load(this->host);
}

void UserAuth::SetAuthToken(std::string token) {
    authToken = std::move(token);
    if (!authToken.empty()) NetworkHooks::I().saveToken(host, authToken);
}

}
