/*
 * Sends a call together with behaviours that start before each sending and stop after it, and
 * returns a routine that waits for the outcome. The builder collects the behaviours. Those that it
 * makes itself are Appliers, which take a guard in OnBeforeSend and give it back in OnComplete.
 * SendWith ties each behaviour in the list to the call.
 */
#include "unneeded/call/NetworkRequest.h"
#include "core/ui/CommonUIManager.h"
#include "net/call/WaitForApi.h"
#include "ui/loading/OutGameShield.h"
#include "ui/loading/Waiting.h"

namespace Orbwell::Net {

// ---- Sending

Routine SendWith(RequestBehaviours behaviours, Zelkor::Net::ApiCall call) {
    const auto isOver = std::make_shared<bool>(false);
    call.onSuccess.Add([isOver](void*) { *isOver = true; });
    call.onError.Add([isOver, asError = call.asError](void* error) {
        // A retryable error leaves the wait open, since the call may be sent again. The wait then
        // ends with a success, another kind of error or the end of the call.
        if (ExceptionType(asError(error).Type) != ExceptionType::Retryable) *isOver = true;
    });
    call.onEnd.Add([isOver](Outcome) { *isOver = true; });
    // The handlers own a share of the behaviour, so it lives on even when the request and its
    // builder are gone.
    for (const auto& behaviour : behaviours)
        call.HoldWhileSent([behaviour] {
            behaviour->OnBeforeSend();
            return Guard([behaviour] { behaviour->OnComplete(); });
        });
    NetworkManager::I()->Request(std::move(call));
    return WaitFor(isOver);
}

// ---- What can go on meanwhile

namespace {

// Holds something for as long as the call is under way.
class Applier : public INetworkOnRequestBehaviour {
public:
    explicit Applier(std::function<Guard()> hold) : hold(std::move(hold)) {}

private:
    void OnBeforeSend() override {
        held.GiveBack();  // before it is held anew: there is one fade for all
        held = hold();
    }
    void OnComplete() override { held.GiveBack(); }

    const std::function<Guard()> hold;
    Guard held;
};

}

NetworkRequestBuilder& NetworkRequestBuilder::AddNetworkOnRequestBehaviour(
    Shared<INetworkOnRequestBehaviour> behaviour) {
    behaviours.push_back(std::move(behaviour));
    return *this;
}

NetworkRequestBuilder& NetworkRequestBuilder::AddShieldApplier() {
    return AddNetworkOnRequestBehaviour(std::make_shared<Applier>([] { return OutGameShield::Hold(true); }));
}

// Without the common UI the guard is empty, and the call goes out with no indicator.
NetworkRequestBuilder& NetworkRequestBuilder::AddSimpleLoadingWidgetApplier() {
    return AddNetworkOnRequestBehaviour(
        std::make_shared<Applier>([] { return CommonUIManager::IsValid() ? Waiting::Plain() : Guard(); }));
}

NetworkRequestBuilder& NetworkRequestBuilder::AddFadeApplier(float duration, float sAlpha, float eAlpha) {
    return AddFadeApplier(Color(0, 0, 0, 1), duration, sAlpha, eAlpha);
}

NetworkRequestBuilder& NetworkRequestBuilder::AddFadeApplier(Color color, float duration, float sAlpha, float eAlpha) {
    // This runs at each sending, so the common UI is looked up then and not when the request is
    // built. If there is none, nothing fades and the guard is empty.
    return AddNetworkOnRequestBehaviour(std::make_shared<Applier>([=] {
        const Ref<CommonUIManager> common = CommonUIManager::I();
        if (!common) return Guard();
        common->ShowFade(color, duration, sAlpha, eAlpha);
        return Guard({common.Get(), [common] { common->HideFade(); }});
    }));
}

}
