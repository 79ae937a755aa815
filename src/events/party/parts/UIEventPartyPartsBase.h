#pragma once
#include "engine/tween/Tween.h"
#include "events/framework/top/EventTopUiPartsBase.h"
#include "events/party/top/EventPartyTopLobbyController.h"

namespace Orbwell {

// Makes a part one of the party's top, which hears of the lobby from when it is set up:
//
//     class UIEventPartyHelpParts : public UIEventPartyPartsOf<UIEventHelpParts> {
//         void OnChangeLobbyInfo(Lobby lobby) override { ShowOutsideLobby(lobby); }
//         REFLECT(UIEventPartyHelpParts, UIEventPartyPartsOf)
//     };
//
// Each answer tells of the lobby again, so nothing may begin anew by it.
template<class Part>
class UIEventPartyPartsOf : public Part {
public:
    using Lobby = EventPartyTopLobbyController::Lobby;

    Routine SetUp(Ref<RectTransform> root, Shared<Net::EventTopResponse> response,
                  Ref<EventTopDataBase> resource) override {
        partsRoot = root;
        Response = response;
        co_await Part::SetUp(root, response, resource);
        if (const auto lobby = EventPartyTopLobbyController::I())
            lobby->SetOnChangeLobbyInfo({this, &UIEventPartyPartsOf::OnChangeLobbyInfo});
    }

protected:
    virtual void OnChangeLobbyInfo(Lobby) {}

    void ShowRoot(bool isShown) {
        appearing.Kill();
        if (partsRoot) partsRoot->Object().SetActive(isShown);
    }

    // After a lobby it comes a little later than the rest.
    void ShowOutsideLobby(const Lobby& lobby, bool isWanted = true) {
        constexpr float SECONDS_AFTER_LOBBY = 1;
        const bool hasLeft = std::exchange(wasInLobby, bool(lobby)) && !lobby;
        if (!hasLeft) return ShowRoot(!lobby && isWanted);
        ShowRoot(false);
        if (isWanted) appearing = Engine::CallLater(this, SECONDS_AFTER_LOBBY, {this, [this] { ShowRoot(true); }});
    }

    Ref<RectTransform> partsRoot;
    Shared<Net::EventTopResponse> Response;

private:
    bool wasInLobby = false;
    Tween appearing;

    REFLECT(UIEventPartyPartsOf, Part)
};

class UIEventPartyPartsBase : public UIEventPartyPartsOf<EventTopUiPartsBase> {
    REFLECT(UIEventPartyPartsBase, UIEventPartyPartsOf)
};

}
