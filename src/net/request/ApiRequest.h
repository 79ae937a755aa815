#pragma once
#include <map>
#include <span>
#include "net/Api.h"
#include "net/request/SslVerifyer.h"

namespace Zelkor::Net {

class ApiRequest;

// What came of a request, be it nothing.
struct ApiResponse {
    std::shared_ptr<ApiRequest> Request;
    int StatusCode = 0;
    std::string StatusMessage;
    std::map<std::string, std::vector<std::string>> Headers;  // names in lower case
    std::vector<std::uint8_t> RawData;
    std::int64_t ElapsedMilliseconds = 0;

    bool IsSuccess() const { return StatusCode == 304 || (StatusCode >= 200 && StatusCode < 300); }
    bool IsTimeout() const { return StatusCode == 0; }  // or no connection, or a refused certificate

    // For whoever handles errors: set it where nobody will send the request again, and the next one may go.
    bool isGivenUp = false;
};

// One exchange with the game server, which can be sent again as it is.
class ApiRequest : public std::enable_shared_from_this<ApiRequest> {
public:
    static constexpr float timeoutSec = 6;

    ApiRequest(HTTPMethods method, std::string uri, std::vector<std::uint8_t> data);

    const HTTPMethods Method;
    const std::string Uri;

    Engine::Action<ApiRequest&> onBeforeSend;
    Engine::Action<ApiResponse> onComplete;  // whatever came of it

    void Send(Engine::HttpProgress onProgress = {});
    void SetHeader(std::string_view name, std::string value);
    void SetCertificateVerifier(CertificateVerifyer verifyer);
    void SetKeepAlive(bool keepsAlive) { request.keepsAlive = keepsAlive; }
    void Abort();  // nobody is called any more

    // ---- Only other editions call these

    std::string DumpHeaders() const;

private:
    ApiResponse ReadAnswer(const Engine::HttpAnswer& answer);

    Engine::HttpRequest request;
    Engine::HttpCall call;
};

// "com.orbwell.pomms/1.0.0 (Android OS 10; Desk)"
struct UserAgent {
    static std::string Value();
};

struct RandomString {
    static std::string Generate(int size);  // letters and digits
};

}
