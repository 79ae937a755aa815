#pragma once
#include "net/NetworkManager.h"

namespace Orbwell::Net {

// Sends the call and waits until it has ended:
//
//     const Answer<TimeTopResponse> answer = co_await WaitForApi(api);
//     if (!answer) co_return;  // refused, or dropped with the whole queue
//
// After an error it goes on waiting as long as the player may send the call again.
template<class TRequest, class TResponse, class TError>
Ask<TResponse> WaitForApi(Api<TRequest, TResponse, TError>& api) {
    return Ask<TResponse>([&](Reply<TResponse> reply) {
        auto call = api.MakeCall();
        call.onSuccess.Add([reply](void* response) { reply(*static_cast<TResponse*>(response)); });
        call.onEnd.Add([reply](Outcome outcome) {
            if (outcome == Outcome::Failed) reply.Fail();
        });
        NetworkManager::I()->Request(std::move(call));
    });
}

// The same, and what `hold` gives is held while it is sent:
//
//     const auto answer = co_await WaitForApi(api, &Waiting::Shielded);
template<class TRequest, class TResponse, class TError>
Ask<TResponse> WaitForApi(Api<TRequest, TResponse, TError>& api, std::function<Guard()> hold) {
    api.HoldWhileSent(std::move(hold));
    return WaitForApi(api);
}

// For calls whose end sets a flag.
Routine WaitFor(Shared<bool> isOver);

}
