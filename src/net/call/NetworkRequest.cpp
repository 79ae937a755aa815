/*
 * Sends a call with behaviours around it, such as a shield, a loading sign or a fade, and gives
 * back a routine that lasts until the call is over. Each behaviour becomes a hold of the call:
 * OnBeforeSend runs when the hold is taken, OnComplete when its guard is given back. The builder
 * collects the behaviours.
 */
#include "net/call/NetworkRequest.h"
#include "core/ui/CommonUIManager.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "ui/loading/UIShield.h"
#include "ui/loading/UISimpleLoadingControl.h"

namespace Orbwell::Net {

// ---- Sending

Routine SendWith(RequestBehaviours behaviours, Zelkor::Net::ApiCall call) {
    // Shared, because the callbacks and the waiting routine may each outlive the other.
    const auto isOver = std::make_shared<bool>(false);
    call.onSuccess.Add([isOver](void*) { *isOver = true; });
    call.onError.Add([isOver, asError = call.asError](void* error) {
        // After a retryable error the player may send the same request again, so the wait goes on.
        // ErrorGlobal has already marked timeouts as such.
        if (ExceptionType(asError(error).Type) != ExceptionType::Retryable) *isOver = true;
    });
    // Also ends the wait where neither callback above does: after an ignored error, or when the
    // queue is emptied.
    call.onEnd.Add([isOver](Outcome) { *isOver = true; });
    for (const auto& behaviour : behaviours)
        call.HoldWhileSent([behaviour] {
            // Can run twice before the first OnComplete: a call queued behind one under way is
            // covered at once, and again at its turn.
            behaviour->OnBeforeSend();
            return Guard([behaviour] { behaviour->OnComplete(); });
        });
    // Queued right here, as SendWith is no coroutine: the call goes out even if nobody awaits the
    // routine.
    NetworkManager::I()->Request(std::move(call));
    return WaitFor(isOver);
}

// ---- What can go on meanwhile

namespace {

class ShieldApplier : public INetworkOnRequestBehaviour {
    void OnBeforeSend() override {
        if (const auto hub = OutGameUI::I()) shield = hub->Shield()->Hold(true);
    }
    void OnComplete() override { shield.GiveBack(); }

    Guard shield;
};

class SimpleLoadingWidgetApplier : public INetworkOnRequestBehaviour {
    void OnBeforeSend() override {
        if (CommonUIManager::IsValid()) loading = CommonUIManager::I()->SimpleLoading()->Show();
    }
    void OnComplete() override { loading.GiveBack(); }

    Guard loading;
};

// Holds no guard, unlike the other two. The fade is a common one, so the end of one call hides it
// for others as well.
class FadeApplier : public INetworkOnRequestBehaviour {
public:
    FadeApplier(Color color, float duration, float sAlpha, float eAlpha)
        : color(color), duration(duration), sAlpha(sAlpha), eAlpha(eAlpha) {}

private:
    void OnBeforeSend() override {
        if (CommonUIManager::IsValid()) CommonUIManager::I()->ShowFade(color, duration, sAlpha, eAlpha);
    }
    void OnComplete() override {
        // Checked anew, as the UI may have gone since the fade was shown.
        if (CommonUIManager::IsValid()) CommonUIManager::I()->HideFade();
    }

    const Color color;
    const float duration, sAlpha, eAlpha;
};

}

NetworkRequestBuilder& NetworkRequestBuilder::AddNetworkOnRequestBehaviour(
    std::shared_ptr<INetworkOnRequestBehaviour> behaviour) {
    behaviours.push_back(std::move(behaviour));
    return *this;
}

NetworkRequestBuilder& NetworkRequestBuilder::AddShieldApplier() {
    return AddNetworkOnRequestBehaviour(std::make_shared<ShieldApplier>());
}

NetworkRequestBuilder& NetworkRequestBuilder::AddSimpleLoadingWidgetApplier() {
    return AddNetworkOnRequestBehaviour(std::make_shared<SimpleLoadingWidgetApplier>());
}

NetworkRequestBuilder& NetworkRequestBuilder::AddFadeApplier(float duration, float sAlpha, float eAlpha) {
    return AddFadeApplier(Color(0, 0, 0, 1), duration, sAlpha, eAlpha);
}

NetworkRequestBuilder& NetworkRequestBuilder::AddFadeApplier(Color color, float duration, float sAlpha, float eAlpha) {
    return AddNetworkOnRequestBehaviour(std::make_shared<FadeApplier>(color, duration, sAlpha, eAlpha));
}

}
