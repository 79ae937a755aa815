#pragma once
#include "engine/flow/Answer.h"
#include "engine/flow/Event.h"
#include "engine/flow/Guard.h"
#include "net/Error.h"

namespace Zelkor::Net {

ENUM(HTTPMethods, std::uint8_t, Get, Head, Post, Put, Delete, Patch, Merge)

// Those who wait for a record, in the order in which they came.
class RecordListeners {
public:
    void Add(std::function<void(void* record)> call) { calls.push_back(std::move(call)); }
    bool IsEmpty() const { return calls.empty(); }
    void operator()(void* record) const;

protected:
    std::vector<std::function<void(void*)>> calls;
};

template<class T>
class ListenersOf : public RecordListeners {
public:
    // A function, or a method, that takes the record. It is skipped once the owner is gone.
    template<class Owner, class Call>
    void Add(Owner* owner, Call call) {
        calls.push_back([owner = Engine::Ref<Owner>(owner), call = std::move(call)](void* record) mutable {
            if (!owner) return;
            if constexpr (std::is_member_function_pointer_v<Call>) ((*owner).*call)(*static_cast<T*>(record));
            else call(*static_cast<T*>(record));
        });
    }
    template<class Call>
    void Add(Call call) {
        calls.push_back([call = std::move(call)](void* record) mutable { call(*static_cast<T*>(record)); });
    }
};

// What is common to all endpoints of the server.
class ApiBase {
public:
    ApiBase(HTTPMethods method, std::string path) : Method(method), Path(std::move(path)) {}

    HTTPMethods Method;
    std::string Path;

    bool authorize = false;                 // for players who are logged in; the token goes along whenever there is one
    bool checkAssetBundleManifest = false;  // the server wants to know which content we have
    bool isDeed = false;        // changes something, though it is a GET: done once, however often it is sent
    bool ignoreError = false;   // an error only completes the call: no dialog, no onError
    bool comesAgain = false;    // soon, by itself: a lost network ends it as ignoreError would
    bool ignoreVerify = false;  // a server that fails the game's own check can still say that there is a newer version

    // At each sending, and when that is answered: a call that fails and is sent again does both twice.
    Engine::Event<> onBeforeSend, onComplete;

    // Once, when nothing more will come: answered, failed for good, or dropped with the whole queue.
    Engine::Event<Engine::Outcome> onEnd;

    // Something that is kept until the request has ended, however it ends: a hidden header, a flag that says "busy".
    // It goes with the next sending; one that is sent again needs a new one.
    void Hold(Engine::Guard hold) { holds.push_back(std::make_shared<Engine::Guard>(std::move(hold))); }

    // The same for each sending, from when it is asked for until it is answered: what others wait for may go first, and
    // the player must not be elsewhere by then. He can use the dialog that tells of an error:
    //     api.HoldWhileSent(&Waiting::Shielded);
    void HoldWhileSent(std::function<Engine::Guard()> hold) { holdsWhileSent.push_back(std::move(hold)); }

    std::vector<std::shared_ptr<Engine::Guard>> holds;
    std::vector<std::function<Engine::Guard()>> holdsWhileSent;
};

// A call as the queue takes it, whatever its endpoint.
struct ApiCall : ApiBase {
    std::string query;
    std::vector<std::uint8_t> body;
    RecordListeners onSuccess, onError;
    const Serializer& response;
    const Serializer& error;
    IError& (*asError)(void* record);
};

// One endpoint of the server: fill its Param, say who waits, and give it to NetworkManager::Request. That takes what it
// needs, so the same object can be sent again.
template<class TRequest, class TResponse, class TError>
class Api : public ApiBase {
public:
    using ApiBase::ApiBase;
    using Request = TRequest;
    using Response = TResponse;

    TRequest Param;
    ListenersOf<TResponse> onSuccess;
    ListenersOf<TError> onError;  // at each error but ignored ones

    ApiCall MakeCall() {
        const bool hasBody = Method != HTTPMethods::Get && Method != HTTPMethods::Head;
        ApiCall call{*this,
                     hasBody ? std::string() : Param.BuildQuery(),
                     hasBody ? Param.Pack() : std::vector<std::uint8_t>(),
                     onSuccess,
                     onError,
                     Known(serializerOf<TResponse>),
                     Known(serializerOf<TError>),
                     [](void* record) -> IError& { return *static_cast<TError*>(record); }};
        holds.clear();  // they are the call's from now on
        return call;
    }

protected:
    template<class... Flags>
    void Set(Flags&... flags) {
        ((flags = true), ...);
    }
};

}

namespace Orbwell::Net {

using Zelkor::Net::HTTPMethods;

template<class TRequest, class TResponse, class TError = Error>
using Api = Zelkor::Net::Api<TRequest, TResponse, TError>;

}

// ENDPOINT(GameHeartbeatApi, GameHeartbeatRequest, GameHeartbeatResponse, Get, "/api/game/heartbeat", ignoreError)
// defines the class GameHeartbeatApi. Its flags come last.
#define ENDPOINT(Name, Request, Response, method, path, ...)                                     \
    class Name : public ::Orbwell::Net::Api<Request, Response> {                                 \
    public:                                                                                      \
        Name() : Api(::Zelkor::Net::HTTPMethods::method, path) { __VA_OPT__(Set(__VA_ARGS__);) } \
    };
