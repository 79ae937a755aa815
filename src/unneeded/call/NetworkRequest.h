#pragma once
#include "net/NetworkManager.h"

namespace Orbwell::Net {

// Something that goes on around each sending of a call.
class INetworkOnRequestBehaviour {
public:
    virtual ~INetworkOnRequestBehaviour() = default;
    virtual void OnBeforeSend() = 0;
    virtual void OnComplete() = 0;  // answered, or dropped
};

using RequestBehaviours = std::vector<Shared<INetworkOnRequestBehaviour>>;

// Ends when there is an answer, or an error that the player can't send again.
Routine SendWith(RequestBehaviours behaviours, Zelkor::Net::ApiCall call);

// A call that can be waited for:
//
//     auto request = NetworkRequestBuilder().AddShieldApplier().Create(api);
//     co_await request.FetchResponseAsync();
//     if (const auto& response = request.Response()) Show(*response);
template<class TRequest, class TResponse>
class NetworkRequest {
public:
    NetworkRequest(Api<TRequest, TResponse> api, RequestBehaviours behaviours)
        : api(std::move(api)), behaviours(std::move(behaviours)) {}

    Routine FetchResponseAsync() {
        response->reset();
        auto call = api.MakeCall();
        call.onSuccess.Add([response = response](void* record) { *response = *static_cast<TResponse*>(record); });
        return SendWith(behaviours, std::move(call));
    }

    const std::optional<TResponse>& Response() const { return *response; }
    bool TryGetResponse(TResponse& received) const {
        if (*response) received = **response;
        return response->has_value();
    }

private:
    Api<TRequest, TResponse> api;
    RequestBehaviours behaviours;
    Shared<std::optional<TResponse>> response = std::make_shared<std::optional<TResponse>>();
};

class NetworkRequestBuilder {
public:
    NetworkRequestBuilder& AddShieldApplier();  // over the out-game UI
    NetworkRequestBuilder& AddFadeApplier(float duration = 0.5, float sAlpha = 0, float eAlpha = 0.3);
    NetworkRequestBuilder& AddFadeApplier(Color color, float duration = 0.5, float sAlpha = 0, float eAlpha = 0.3);
    NetworkRequestBuilder& AddSimpleLoadingWidgetApplier();
    NetworkRequestBuilder& AddNetworkOnRequestBehaviour(Shared<INetworkOnRequestBehaviour> behaviour);

    template<class TRequest, class TResponse>
    NetworkRequest<TRequest, TResponse> Create(Api<TRequest, TResponse> api) const {
        return {std::move(api), behaviours};
    }

private:
    RequestBehaviours behaviours;
};

}
