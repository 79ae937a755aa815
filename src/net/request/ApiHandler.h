#pragma once
#include <deque>
#include "engine/object/Behaviour.h"
#include "net/request/ApiRequest.h"

namespace Zelkor::Net {

// The queue of all requests: only the first is under way, and the next one goes when that has ended. A request that
// failed stays first and holds up the others, until the game sends it again or empties the queue.
//
// Every request ends exactly once for whoever made it, with onEnd and the return of all that it holds.
class ApiHandler : public Engine::Behaviour {
public:
    // The queue stays as it is. Without a verifyer the usual one of this layer looks at certificates.
    ApiHandler& Setup(std::string baseUri, std::string authToken, CertificateVerifyer certificateVerifyer = {});
    void SetAuthToken(std::string token) { authToken = std::move(token); }
    void SetAssetBundleManifest(std::string manifest) { assetBundleManifest = std::move(manifest); }
    bool IsAuthenticated() const { return !authToken.empty(); }

    // Throws where the endpoint needs what we don't have; then nothing is queued.
    void Request(ApiCall call);
    void Retry(const std::shared_ptr<ApiRequest>& request);   // the very same, with its idempotency key
    void GiveUp(const std::shared_ptr<ApiRequest>& request);  // after a refusal; the queue goes on
    void ResetQueue();

    // Held by each request from when it is made, or sent again, until it is answered.
    std::function<Engine::Guard()> holdWhileRequested;

    Engine::Event<ApiRequest&> onBeforeSendGlobal;
    Engine::Event<ApiResponse&> onResponseGlobal;        // any answer, before the endpoint hears of it
    Engine::Event<ApiResponse&> onCompleteGlobal;        // after that
    Engine::Event<ApiResponse&, IError&> onErrorGlobal;  // but ignored ones

private:
    struct QueuedCall;

    void OnDestroy() override { ResetQueue(); }
    std::shared_ptr<ApiRequest> MakeRequest(const ApiCall& call);
    void Drop(const std::function<bool(const QueuedCall&)>& isDropped, Engine::Outcome outcome);
    void SendNext();
    void Send(QueuedCall& call);
    Engine::Routine HandleResponse(ApiResponse response);
    bool IsFirst(const std::shared_ptr<ApiRequest>& request) const;

    std::string baseUri;
    std::string authToken;
    std::string assetBundleManifest;
    CertificateVerifyer certificateVerifyer;
    std::deque<std::shared_ptr<QueuedCall>> apiQueue;

    REFLECT(ApiHandler, Engine::Behaviour)
};

}
