/*
 * Passes calls on to the network manager, with or without a routine that waits for the answer, and
 * holds the one shared switch.
 */
#include "unneeded/call/ApiProvider.h"
#include "net/call/WaitForApi.h"

namespace Orbwell::Net {

Routine NetworkManagerOrbwellApi::Request(Zelkor::Net::ApiCall call) {
    // Shared, because the handlers and the waiting routine still use it after this method has
    // returned.
    const auto isOver = std::make_shared<bool>(false);
    call.onComplete.Add([isOver] { *isOver = true; });
    call.onEnd.Add([isOver](Outcome) { *isOver = true; });
    RequestForget(std::move(call));
    return WaitFor(isOver);
}

void NetworkManagerOrbwellApi::RequestForget(Zelkor::Net::ApiCall call) {
    NetworkManager::I()->Request(std::move(call));
}

}

namespace Orbwell::ApiProviderSwitch {

OrbwellApiProviderSwitch& OrbwellApiProviderSwitch::GetInstance() {
    static OrbwellApiProviderSwitch instance;
    return instance;
}

}
