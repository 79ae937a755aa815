#pragma once
#include "net/NetworkManager.h"

namespace Orbwell::Net {

// Where calls are answered.
class IOrbwellApiProvider {
public:
    virtual ~IOrbwellApiProvider() = default;
    virtual Routine Request(Zelkor::Net::ApiCall call) = 0;  // ends with the first answer, be it an error
    virtual void RequestForget(Zelkor::Net::ApiCall call) = 0;
};

// By the game server.
class NetworkManagerOrbwellApi : public IOrbwellApiProvider {
public:
    Routine Request(Zelkor::Net::ApiCall call) override;
    void RequestForget(Zelkor::Net::ApiCall call) override;
};

}

namespace Orbwell::ApiProviderSwitch {

// For callers that don't care who answers:
//
//     co_await OrbwellApiProviderSwitch::GetInstance().Request(api, {this, &Shop::OnLoaded});
//
// After an error the routine ends, but the handler still gets the answer if the player sends the call again.
class OrbwellApiProviderSwitch {
public:
    static OrbwellApiProviderSwitch& GetInstance();

    template<class TRequest, class TResponse, class TError>
    Routine Request(Net::Api<TRequest, TResponse, TError>& api, Action<TResponse&> resultHandler) {
        auto call = api.MakeCall();
        call.onSuccess.Add([resultHandler](void* response) { resultHandler(*static_cast<TResponse*>(response)); });
        return CurrentProvider().Request(std::move(call));
    }
    template<class Endpoint>
    void RequestForget(Endpoint&& api) {
        CurrentProvider().RequestForget(api.MakeCall());
    }

    Net::IOrbwellApiProvider& CurrentProvider() { return DefaultProvider; }

private:
    Net::NetworkManagerOrbwellApi DefaultProvider;
};

}
