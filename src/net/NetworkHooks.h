#pragma once
#include "core/Game.h"
#include "core/text/Message.h"
#include "ui/screen/Dialog.h"

namespace Orbwell::Net {

// What the network asks of services that lie above it. Each puts its part here when it starts; what is missing does
// nothing.
class NetworkHooks : public Service {
public:
    static NetworkHooks& I() { return World::I().Get<NetworkHooks>(); }

    // ---- The common UI
    Action<Dialog::ButtonType, std::string, Action<Dialog::Result>> openNetworkErrorDialog;
    Action<std::optional<Color>, float, float, float, Action<>>
        showFade;  // seconds, from and to which alpha, at its end
    Action<> hideFade;

    // Each is held as long as something is so.
    std::function<Guard()> countRequest;  // on the loading indicator
    std::function<Guard()> showSimpleLoading;
    std::function<Guard(bool isFade)> fillShield;  // over the out-game UI, without an overlay
    std::function<Guard()> lockMarkers;

    // ---- Texts and scenes
    std::function<std::string(Message)> textOf;
    std::function<bool()> isInOpening;  // the scenes before a player is known
    Action<> backToTitleForce;

    // ---- The local save, by the name of the server
    std::function<std::string(const std::string& host)> loadToken;
    Action<std::string, std::string> saveToken;  // host, token
};

}
