/*
 * Builds one HTTP request, sends it and turns what comes back into an ApiResponse for onComplete.
 * The headers stay with the object, so a second Send repeats the same request, idempotency key
 * included. No answer at all and an answer of a foreign content type both come out as a timeout,
 * which lets the caller treat them alike.
 */
#include "net/request/ApiRequest.h"
#include "engine/base/Log.h"
#include "engine/device/Device.h"

namespace Zelkor::Net {

constexpr std::string_view CONTENT_TYPE = "application/msgpack";
// 32 * 1,048,576 = 33,554,432 bytes, the limit for an answer.
constexpr std::size_t MAX_BYTES = 32 << 20;

static std::string_view MethodName(HTTPMethods method) {
    // In the order of HTTPMethods, whose value is the index; one beyond the seven makes at()
    // throw.
    constexpr std::array<std::string_view, 7> NAMES = {"GET", "HEAD", "POST", "PUT", "DELETE", "PATCH", "MERGE"};
    return NAMES.at(std::size_t(method));
}

ApiRequest::ApiRequest(HTTPMethods method, std::string uri, std::vector<std::uint8_t> data)
    : Method(method), Uri(std::move(uri)) {
    request.method = MethodName(method);
    request.url = Uri;
    request.body = std::move(data);
    request.connectSeconds = request.totalSeconds = timeoutSec;
    request.maxBytes = MAX_BYTES;
    SetHeader("Accept-Encoding", "gzip");
    SetHeader("App-Version", Engine::Device::I().appVersion);
    SetHeader("Accept", std::string(CONTENT_TYPE));
    SetHeader("Content-Type", std::string(CONTENT_TYPE));
    SetHeader("User-Agent", UserAgent::Value());
}

void ApiRequest::SetHeader(std::string_view name, std::string value) {
    // Replaces a header of the same name instead of sending it twice. Names are compared exactly,
    // so another case makes another header.
    for (auto& [known, present] : request.headers)
        if (known == name) {
            present = std::move(value);
            return;
        }
    request.headers.emplace_back(name, std::move(value));
}

void ApiRequest::SetCertificateVerifier(CertificateVerifyer verifyer) { VerifyServer(request, std::move(verifyer)); }

void ApiRequest::Send(Engine::HttpProgress onProgress) {
    // Comes before the request is handed to Http, so a listener can still set headers.
    onBeforeSend(*this);
    onProgress(0, 0);
    const auto start = std::chrono::steady_clock::now();
    // Holding itself keeps the request alive until the answer is there. That needs an owner by
    // shared_ptr, as ReadAnswer does too.
    const auto onDone = [self = shared_from_this(), onProgress, start](const Engine::HttpAnswer& answer) {
        ApiResponse response = self->ReadAnswer(answer);
        const auto elapsed = std::chrono::steady_clock::now() - start;
        response.ElapsedMilliseconds = std::chrono::duration_cast<std::chrono::milliseconds>(elapsed).count();
        if (answer.status != 0) onProgress(std::int64_t(answer.body.size()), std::int64_t(answer.body.size()));
        self->onComplete(std::move(response));
    };
    call = Engine::Http::I().Send(request, onDone, onProgress);
}

ApiResponse ApiRequest::ReadAnswer(const Engine::HttpAnswer& answer) {
    ApiResponse response{.Request = shared_from_this(), .StatusMessage = "Timeout"};
    if (answer.status == 0) return response;
    // A page of somebody on the way, a full gateway for one: the server itself has not answered.
    if (const std::string type = answer.Header("content-type"); type != CONTENT_TYPE) {
        Engine::LogError("Invalid Content Type: " + type);
        return response;
    }
    response.StatusCode = answer.status;
    response.StatusMessage = answer.statusText;
    response.RawData = answer.body;
    // A name that comes twice gets one entry with both values, in the order of arrival.
    for (const auto& [name, value] : answer.headers) response.Headers[name].push_back(value);
    return response;
}

void ApiRequest::Abort() {
    call.Cancel();
    // The callbacks go as well, so an answer that still gets through reaches nobody. An aborted
    // request is therefore of no use for another Send.
    onBeforeSend = {};
    onComplete = {};
}

std::string ApiRequest::DumpHeaders() const {
    std::string text;
    // The token would let its reader act as the player, so the dump shows only stars.
    for (const auto& [name, value] : request.headers)
        text += name + ": " + (name == "Authorization" ? "***" : value) + "\n";
    return text;
}

// ---- Texts

std::string UserAgent::Value() {
    const Engine::Device& device = Engine::Device::I();
    return fmt::format("{}/{} ({}; {})", device.bundleId, device.appVersion, device.system, device.model);
}

// What repeats an answer must not be guessed by others.
std::string RandomString::Generate(int size) {
    constexpr std::string_view chars = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";
    std::string text;
    // There are 62 characters, and 4 * 62 = 248, so bytes from 248 on are skipped: they would make
    // the first eight characters more frequent. Byte 65 gives 65 % 62 = 3, a D. Skipped bytes
    // leave the text short, and another round of random bytes fills it up.
    while (int(text.size()) < size)
        for (const std::uint8_t byte : Engine::SecureRandom(std::size_t(size)))
            if (byte < 4 * chars.size() && int(text.size()) < size) text += chars[byte % chars.size()];
    return text;
}

}
