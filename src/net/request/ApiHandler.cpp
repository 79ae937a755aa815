#include "net/request/ApiHandler.h"
#include "engine/flow/Background.h"
#include "net/request/SslVerifyer.h"
#include "net/wire/Serializer.h"

namespace Zelkor::Net {

using namespace Engine;

constexpr int IDEMPOTENCY_KEY_SIZE = 16;

struct ApiHandler::QueuedCall {
    enum class State { Waiting, Sent, Failed, Answered };

    ApiCall api;
    std::shared_ptr<ApiRequest> request;
    State state = State::Waiting;
    std::vector<Guard> holds;   // until the next answer
    std::vector<Guard> covers;  // until that, or until the player is asked about another one

    void Cover() {
        for (const auto& hold : api.holdsWhileSent) Protect("a hold", [&] { covers.push_back(hold()); });
    }

    void End(Outcome outcome) {
        holds.clear();
        covers.clear();
        api.onEnd(outcome);
        api.holds.clear();
    }
};

ApiHandler& ApiHandler::Setup(std::string newBaseUri, std::string token, CertificateVerifyer verifyer) {
    if (newBaseUri.empty()) return *this;  // not configured
    baseUri = std::move(newBaseUri);
    authToken = std::move(token);
    certificateVerifyer = verifyer ? std::move(verifyer) : &SslVerifyer::IsValid;
    return *this;
}

// ---- A call comes in

static std::string Origin(const std::string& uri) {
    const auto host = uri.find("://");
    return host == uri.npos ? uri : uri.substr(0, uri.find('/', host + 3));
}

static void ValidateAndSetHeader(ApiRequest& request, std::string_view name, const std::string& value) {
    if (value.empty()) throw std::invalid_argument(std::string(name) + " cannot be null or empty!");
    request.SetHeader(name, value);
}

std::shared_ptr<ApiRequest> ApiHandler::MakeRequest(const ApiCall& call) {
    auto request = std::make_shared<ApiRequest>(call.Method, Origin(baseUri) + call.Path + call.query, call.body);
    if (!authToken.empty()) request->SetHeader("Authorization", authToken);
    if (call.checkAssetBundleManifest) ValidateAndSetHeader(*request, "AssetBundle-Manifest", assetBundleManifest);
    if ((call.Method != HTTPMethods::Get && call.Method != HTTPMethods::Head) || call.isDeed)
        request->SetHeader("Idempotency-Key", RandomString::Generate(IDEMPOTENCY_KEY_SIZE));
    if (call.ignoreVerify) request->SetKeepAlive(false);
    else request->SetCertificateVerifier(certificateVerifyer);
    request->onComplete = {this, [this](ApiResponse response) { StartRoutine(HandleResponse(std::move(response))); }};
    return request;
}

void ApiHandler::Request(ApiCall api) {
    auto request = MakeRequest(api);
    const auto call = std::make_shared<QueuedCall>(std::move(api), std::move(request));
    if (holdWhileRequested) call->holds.push_back(holdWhileRequested());
    apiQueue.push_back(call);
    const auto first = apiQueue.front()->state;
    if (first == QueuedCall::State::Sent || first == QueuedCall::State::Answered) call->Cover();
    SendNext();
}

void ApiHandler::SendNext() {
    if (!apiQueue.empty() && apiQueue.front()->state == QueuedCall::State::Waiting) Send(*apiQueue.front());
}

// Its turn is covered anew: the first cover may have gone with its scene, or with the one fade that all share. Those
// behind it have lost theirs if the player was asked about this one.
void ApiHandler::Send(QueuedCall& call) {
    call.state = QueuedCall::State::Sent;
    for (const auto& each : apiQueue)
        if (each.get() == &call || each->covers.empty()) each->Cover();
    onBeforeSendGlobal(*call.request);
    call.api.onBeforeSend();
    call.request->Send();
}

bool ApiHandler::IsFirst(const std::shared_ptr<ApiRequest>& request) const {
    return !apiQueue.empty() && apiQueue.front()->request == request;
}

void ApiHandler::Retry(const std::shared_ptr<ApiRequest>& request) {
    if (!IsFirst(request) || apiQueue.front()->state != QueuedCall::State::Failed) return;
    const auto call = apiQueue.front();
    if (holdWhileRequested) call->holds.push_back(holdWhileRequested());
    Send(*call);
}

// Whatever was to be posted after a refused post may count on that, and fails with it. All else goes on: the end of a
// stage must reach the server, and whoever asks would else go on with what was true before.
void ApiHandler::GiveUp(const std::shared_ptr<ApiRequest>& request) {
    if (!IsFirst(request) || apiQueue.front()->state != QueuedCall::State::Failed) return;
    const auto isPost = [](const QueuedCall& call) { return call.api.Method != HTTPMethods::Get; };
    const bool wasPost = isPost(*apiQueue.front());
    Drop([&](const QueuedCall& call) { return call.request == request || (wasPost && isPost(call)); }, Outcome::Failed);
    SendNext();
}

// Also the one that has failed is only abandoned: the player is leaving, and whoever asks once more after a refusal
// would hold him back.
void ApiHandler::ResetQueue() {
    Drop([](const QueuedCall&) { return true; }, Outcome::Abandoned);
}

void ApiHandler::Drop(const std::function<bool(const QueuedCall&)>& isDropped, Outcome outcome) {
    std::deque<std::shared_ptr<QueuedCall>> dropped;
    for (const auto& call : std::exchange(apiQueue, {})) (isDropped(*call) ? dropped : apiQueue).push_back(call);
    for (const auto& call : dropped) {
        call->request->Abort();
        call->End(call->state == QueuedCall::State::Answered ? Outcome::Done : outcome);
    }
}

// ---- Its answer

struct Decoded {
    std::shared_ptr<void> record;
    std::exception_ptr error;
};

// Errors keep what could be read of them.
static Ask<Decoded> Decode(const Serializer& serializer, std::vector<std::uint8_t> body) {
    return Ask<Decoded>([&](Reply<Decoded> reply) {
        Background::I().Run([&serializer, body = std::move(body), reply] {
            Decoded decoded{serializer.Create(), nullptr};
            try {
                serializer.Unpack(decoded.record.get(), body);
                serializer.CheckComplete(decoded.record.get());
            } catch (...) {
                decoded.error = std::current_exception();
            }
            return [reply, decoded] { reply(decoded); };
        });
    });
}

Routine ApiHandler::HandleResponse(ApiResponse response) {
    if (!IsFirst(response.Request)) co_return;
    const auto call = apiQueue.front();
    const ApiCall& api = call->api;

    bool isSuccess = response.IsSuccess();
    auto decoding = Decode(isSuccess ? api.response : api.error, std::move(response.RawData));
    co_await NextFrame();  // also where it is ready by now: a run is the same each time
    Decoded decoded = (co_await decoding).value;
    if (!IsFirst(response.Request)) co_return;  // dropped meanwhile
    if (isSuccess && decoded.error) {
        // Cut off or damaged on the way. The server has done what was asked, and repeats its answer under the same key.
        Protect("the answer of " + api.Path, [&] { std::rethrow_exception(decoded.error); });
        isSuccess = false;
        response.StatusCode = 0;
        decoded.record = api.error.Create();
    }

    // Whoever is called may send the request again or empty the queue.
    const bool isSilent = api.ignoreError || (api.comesAgain && response.IsTimeout());
    const bool isAsked = !isSuccess && !isSilent;  // the player, what to do
    std::vector<Guard> holds = std::exchange(call->holds, {});
    for (const auto& each : apiQueue)
        if (each == call || isAsked) std::ranges::move(std::exchange(each->covers, {}), std::back_inserter(holds));
    call->state = isSuccess ? QueuedCall::State::Answered : QueuedCall::State::Failed;
    response.isGivenUp = isSuccess || isSilent;
    onResponseGlobal(response);
    if (isSuccess) {
        api.onSuccess(decoded.record.get());
    } else if (!isSilent) {
        onErrorGlobal(response, api.asError(decoded.record.get()));
        api.onError(decoded.record.get());
    }
    holds.clear();
    onCompleteGlobal(response);
    api.onComplete();

    if (!response.isGivenUp || !IsFirst(response.Request) || call->state == QueuedCall::State::Sent) co_return;
    apiQueue.pop_front();
    call->End(isSuccess ? Outcome::Done : Outcome::Failed);
    SendNext();
}

}
