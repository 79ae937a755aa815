#pragma once
#include "core/Game.h"
#include "core/text/Message.h"

namespace Orbwell::Net {

// What the network asks of services that aren't there yet. Each puts its part here when it starts.
class NetworkHooks : public Service {
public:
    static NetworkHooks& I() { return World::I().Get<NetworkHooks>(); }

    std::function<std::string(Message)> textOf;
};

}
