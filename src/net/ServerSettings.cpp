/*
 * Looks up the addresses of a host in the build settings; a server named in the options takes
 * their place.
 */
#include "net/ServerSettings.h"
#include "core/BuildSettings.h"
#include "engine/app/Options.h"

namespace Orbwell::Net {

ServerSettings::ServerSettings() {
    SetHost(GetHostBySysmol());
    // Has to follow SetHost, which would overwrite it. One address then serves for both.
    if (const std::string& server = Options::I().server; !server.empty()) ApiBaseUri = AssetBaseUri = server;
}

void ServerSettings::SetHost(HostType type) {
    hostType = type;
    const std::string prefix = "server." + NameOf(type);
    const std::string api = BuildSettings::I().Get(prefix + ".api");
    // Checked before anything is written, so the two addresses change together.
    if (api.empty()) return;
    ApiBaseUri = api;
    AssetBaseUri = BuildSettings::I().Get(prefix + ".assets");
}

}
