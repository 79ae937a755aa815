#pragma once
#include "engine/flow/Action.h"
#include "engine/object/World.h"

namespace Engine {

struct HttpRequest {
    std::string method = "GET";
    std::string url = {};  // also file:// and a path, for what comes with the program
    std::vector<std::pair<std::string, std::string>> headers = {};
    std::vector<std::uint8_t> body = {};
    float connectSeconds = 6;
    float totalSeconds = 6;            // from then on; 0: as long as it takes
    bool keepsAlive = true;            // the connection, for the next request; else it has one of its own
    std::size_t maxBytes = 256 << 20;  // an answer with a longer body, unpacked, counts as none

    // Gets the certificates as the server sent them, its own first, after the usual checks and before anything is sent.
    // False refuses them. Called on the thread of the requests.
    std::function<bool(const std::vector<std::vector<std::uint8_t>>& chain)> verify = {};
};

struct HttpAnswer {
    int status = 0;               // 0: there was none
    std::string statusText = {};  // as "Not Found"
    std::string error = {};
    std::vector<std::pair<std::string, std::string>> headers = {};  // names in lower case
    std::vector<std::uint8_t> body = {};                            // unpacked

    std::string Header(std::string_view name) const;
    bool IsSuccess() const { return status >= 200 && status < 300; }
};

// Hears how many bytes of the body have come, and how many there will be; 0 where the server doesn't say.
using HttpProgress = Action<std::int64_t, std::int64_t>;

// One exchange. It can be asked how it goes, and ended.
class HttpCall {
public:
    bool IsDone() const;
    float Progress() const;       // 0 to 1 of the body
    std::int64_t Loaded() const;  // bytes of it that have come
    const HttpAnswer& Answer() const;
    void Cancel();  // onDone is not called any more, and is dropped at once

    struct State;
    std::shared_ptr<State> state;
};

// Requests go out on a thread of their own; answers come on the main thread. Nothing is sent twice, redirected or
// cached.
class Http : public Service {
public:
    Http();
    ~Http() override;
    static Http& I() { return World::I().Get<Http>(); }

    HttpCall Send(HttpRequest request, Action<const HttpAnswer&> onDone = {}, HttpProgress onProgress = {});

    // Answers the requests whose address begins like this, in place of the network; the latest that fits is asked.
    // It is called on the main thread, and like a file its answer comes a fixed number of frames after the request: a
    // run without a network is the same each time. Whatever it throws is a failed connection. An empty function gives
    // the address back to the network.
    using Server = std::function<HttpAnswer(const HttpRequest&)>;
    void SetServer(std::string addressPrefix, Server server);

    // Certificates in PEM to trust in place of the system's, for a server on this machine.
    void SetAuthorities(std::string certificates);

private:
    friend class HttpCall;
    struct Machinery;
    std::unique_ptr<Machinery> machinery;
};

std::string UrlEncode(std::string_view text);
std::string UrlDecode(std::string_view text);

}
