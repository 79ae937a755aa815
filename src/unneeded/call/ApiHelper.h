#pragma once
#include "net/call/WaitForApi.h"

namespace Orbwell::Net {

// The shield, the loading indicator and all markers of the tutorial, held together.
class CallLock {
public:
    void Lock();
    void Unlock() { held.clear(); }
    void End();  // also for what comes later

private:
    std::vector<Guard> held;
    bool hasEnded = false;
};

// A call during which the player can do nothing, from each sending to its answer. When the helper goes, so does its
// lock.
//
//     ApiHelper helper(api);
//     co_await helper.SendRequestAndWaitForResponse();
//     if (!helper.IsSuccess()) co_return;
template<class TRequest, class TResponse, class TError>
class ApiHelper {
public:
    explicit ApiHelper(Api<TRequest, TResponse, TError> api) : api(std::move(api)) {}
    ApiHelper(ApiHelper&&) = default;
    ~ApiHelper() {
        if (lock) lock->End();
    }

    void SendRequest() {
        auto call = api.MakeCall();
        call.onSuccess.Add([response = response](void* record) { *response = *static_cast<TResponse*>(record); });
        call.onEnd.Add([isOver = isOver](Outcome) { *isOver = true; });
        call.HoldWhileSent([lock = lock] {
            lock->Lock();
            return Guard([lock] { lock->Unlock(); });
        });
        *isOver = false;
        NetworkManager::I()->Request(std::move(call));
    }
    Routine WaitForResponse() { return WaitFor(isOver); }
    Routine SendRequestAndWaitForResponse() {
        SendRequest();
        return WaitForResponse();
    }

    bool IsSuccess() const { return response->has_value(); }
    const std::optional<TResponse>& Response() const { return *response; }

private:
    Api<TRequest, TResponse, TError> api;
    Shared<std::optional<TResponse>> response = std::make_shared<std::optional<TResponse>>();
    Shared<bool> isOver = std::make_shared<bool>(false);
    Shared<CallLock> lock = std::make_shared<CallLock>();
};

}
