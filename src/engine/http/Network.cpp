#include "engine/http/Network.h"
#include <csignal>
#include <curl/curl.h>
#include <openssl/ssl.h>
#include "engine/base/Text.h"

namespace Engine {

// How late the end of an exchange may be noticed that takes too long.
constexpr int WAKE_MILLISECONDS = 100;

// ---- One exchange, as curl sees it

struct Network::Transfer {
    Transfer(int id, HttpRequest request, Progress progress, std::string authorities);
    ~Transfer();
    void SetBody();
    void SetHeaders();
    void SetSecurity();
    HttpAnswer TakeAnswer(CURLcode result);

    static size_t OnHeader(const char* data, size_t, size_t size, Transfer* transfer);
    static size_t OnBody(const char* data, size_t, size_t size, Transfer* transfer);
    static int OnProgress(Transfer* transfer, curl_off_t total, curl_off_t loaded, curl_off_t, curl_off_t);
    static int BeforeSending(Transfer* transfer, char*, char*, int, int);

    template<class Value>
    void Set(CURLoption option, Value value) {
        curl_easy_setopt(easy, option, value);
    }

    const int id;
    const HttpRequest request;
    const Progress progress;
    const std::string authorities;
    CURL* const easy = curl_easy_init();
    curl_slist* headers = nullptr;
    char error[CURL_ERROR_SIZE] = "";
    HttpAnswer answer;

    using Clock = std::chrono::steady_clock;
    std::optional<Clock::time_point> timeSent;
};

Network::Transfer::Transfer(int id, HttpRequest taken, Progress progress, std::string authorities)
    : id(id), request(std::move(taken)), progress(std::move(progress)), authorities(std::move(authorities)) {
    Set(CURLOPT_PRIVATE, this);
    Set(CURLOPT_ERRORBUFFER, error);
    Set(CURLOPT_URL, request.url.c_str());
    Set(CURLOPT_PROTOCOLS_STR, "http,https");
    Set(CURLOPT_HTTP_VERSION, long(CURL_HTTP_VERSION_1_1));
    Set(CURLOPT_ACCEPT_ENCODING, "gzip");
    Set(CURLOPT_NOSIGNAL, 1L);
    Set(CURLOPT_CONNECTTIMEOUT_MS, long(request.connectSeconds * 1000));
    Set(CURLOPT_FORBID_REUSE, request.keepsAlive ? 0L : 1L);
    Set(CURLOPT_FRESH_CONNECT, request.keepsAlive ? 0L : 1L);
    SetBody();
    SetHeaders();
    SetSecurity();

    Set(CURLOPT_PREREQDATA, this);
    Set(CURLOPT_PREREQFUNCTION, &BeforeSending);
    Set(CURLOPT_HEADERDATA, this);
    Set(CURLOPT_HEADERFUNCTION, &OnHeader);
    Set(CURLOPT_MAXFILESIZE_LARGE, curl_off_t(request.maxBytes));
    Set(CURLOPT_WRITEDATA, this);
    Set(CURLOPT_WRITEFUNCTION, &OnBody);
    Set(CURLOPT_NOPROGRESS, 0L);
    Set(CURLOPT_XFERINFODATA, this);
    Set(CURLOPT_XFERINFOFUNCTION, &OnProgress);
}

Network::Transfer::~Transfer() {
    curl_easy_cleanup(easy);
    curl_slist_free_all(headers);
}

void Network::Transfer::SetBody() {
    if (request.method == "GET") return;
    if (request.method == "HEAD") return Set(CURLOPT_NOBODY, 1L);
    Set(CURLOPT_POST, 1L);
    Set(CURLOPT_CUSTOMREQUEST, request.method.c_str());
    Set(CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(request.body.size()));
    Set(CURLOPT_POSTFIELDS, request.body.empty() ? "" : reinterpret_cast<const char*>(request.body.data()));
}

void Network::Transfer::SetHeaders() {
    const auto add = [this](const std::string& line) { headers = curl_slist_append(headers, line.c_str()); };
    add("Expect:");  // curl would ask before it sends a long body, and wait
    if (!request.keepsAlive) add("Connection: close");
    if (std::ranges::none_of(request.headers, [](const auto& header) { return header.first == "Content-Type"; }))
        add("Content-Type:");
    for (const auto& [name, value] : request.headers) add(value.empty() ? name + ";" : name + ": " + value);
    Set(CURLOPT_HTTPHEADER, headers);
}

void Network::Transfer::SetSecurity() {
    // A session taken up again comes without the server's certificates.
    Set(CURLOPT_SSL_SESSIONID_CACHE, 0L);
    if (authorities.empty()) return;
    curl_blob blob{const_cast<char*>(authorities.data()), authorities.size(), CURL_BLOB_NOCOPY};
    Set(CURLOPT_CAINFO_BLOB, &blob);
    Set(CURLOPT_CAPATH, static_cast<char*>(nullptr));
}

// ---- What curl tells, in this order

static std::vector<std::vector<std::uint8_t>> SentChain(CURL* easy) {
    const curl_tlssessioninfo* session = nullptr;
    curl_easy_getinfo(easy, CURLINFO_TLS_SSL_PTR, &session);
    const auto* certificates =
        session && session->internals ? SSL_get_peer_cert_chain(static_cast<SSL*>(session->internals)) : nullptr;
    std::vector<std::vector<std::uint8_t>> chain;
    for (int i = 0; i < sk_X509_num(certificates); ++i) {
        X509* const certificate = sk_X509_value(certificates, i);
        auto& bytes = chain.emplace_back(i2d_X509(certificate, nullptr));
        unsigned char* end = bytes.data();
        i2d_X509(certificate, &end);
    }
    return chain;
}

int Network::Transfer::BeforeSending(Transfer* transfer, char*, char*, int, int) {
    // Where a kept connection turns out to be closed, curl would quietly send the request once more.
    if (transfer->timeSent) return CURL_PREREQFUNC_ABORT;
    const HttpRequest& request = transfer->request;
    bool isFine = !request.verify || !request.url.starts_with("https:");
    try {
        isFine = isFine || request.verify(SentChain(transfer->easy));
    } catch (...) {
    }
    transfer->timeSent = Clock::now();
    return isFine ? CURL_PREREQFUNC_OK : CURL_PREREQFUNC_ABORT;
}

size_t Network::Transfer::OnHeader(const char* data, size_t, size_t size, Transfer* transfer) {
    std::string_view line(data, size);
    while (line.ends_with('\n') || line.ends_with('\r')) line.remove_suffix(1);
    if (line.starts_with("HTTP/")) {
        transfer->answer = {};  // what came before was provisional
        CutItem(line, ' ');
        CutItem(line, ' ');
        transfer->answer.statusText = line;
        return size;
    }
    std::string name(CutItem(line, ':'));
    for (char& c : name)
        if (c >= 'A' && c <= 'Z') c += 'a' - 'A';
    if (!name.empty()) transfer->answer.headers.emplace_back(std::move(name), line);
    return size;
}

size_t Network::Transfer::OnBody(const char* data, size_t, size_t size, Transfer* transfer) {
    auto& body = transfer->answer.body;
    if (body.size() + size > transfer->request.maxBytes) return 0;
    body.insert(body.end(), data, data + size);
    return size;
}

int Network::Transfer::OnProgress(Transfer* transfer, curl_off_t total, curl_off_t loaded, curl_off_t, curl_off_t) {
    transfer->progress->total = total;
    transfer->progress->loaded = loaded;
    // Curl's own limit would count the time that it took to connect.
    const std::chrono::duration<float> limit(transfer->request.totalSeconds);
    const bool isLate = limit.count() > 0 && transfer->timeSent && Clock::now() - *transfer->timeSent > limit;
    return isLate;
}

HttpAnswer Network::Transfer::TakeAnswer(CURLcode result) {
    if (result != CURLE_OK) return {.error = *error ? error : curl_easy_strerror(result)};
    long status = 0;
    curl_easy_getinfo(easy, CURLINFO_RESPONSE_CODE, &status);
    answer.status = int(status);
    return std::move(answer);
}

// ---- The orders of the main thread

Network::Network(Done done) : done(std::move(done)), multi((curl_global_init(CURL_GLOBAL_ALL), curl_multi_init())) {
    std::signal(SIGPIPE, SIG_IGN);  // a server that hangs up ends the exchange, not the game
    thread = std::thread([this] { RunThread(); });
}

Network::~Network() {
    {
        const std::lock_guard lock(mutex);
        isEnding = true;
    }
    curl_multi_wakeup(multi);
    thread.join();
    for (const auto& [id, transfer] : transfers) curl_multi_remove_handle(multi, transfer->easy);
    transfers.clear();
    curl_multi_cleanup(multi);
}

void Network::Start(int id, HttpRequest request, Progress progress) {
    {
        const std::lock_guard lock(mutex);
        added.push_back(std::make_unique<Transfer>(id, std::move(request), std::move(progress), authorities));
    }
    curl_multi_wakeup(multi);
}

void Network::Cancel(int id) {
    {
        const std::lock_guard lock(mutex);
        cancelled.push_back(id);
    }
    curl_multi_wakeup(multi);
}

void Network::SetAuthorities(std::string certificates) {
    const std::lock_guard lock(mutex);
    authorities = std::move(certificates);
}

// ---- The thread

void Network::RunThread() {
    while (TakeOrders()) {
        int running = 0;
        curl_multi_perform(multi, &running);
        FinishTransfers();
        curl_multi_poll(multi, nullptr, 0, transfers.empty() ? 1000 : WAKE_MILLISECONDS, nullptr);
    }
}

bool Network::TakeOrders() {
    const std::lock_guard lock(mutex);
    for (auto& transfer : added) {
        curl_multi_add_handle(multi, transfer->easy);
        transfers[transfer->id] = std::move(transfer);
    }
    added.clear();
    for (const int id : cancelled)
        if (const auto found = transfers.find(id); found != transfers.end()) {
            curl_multi_remove_handle(multi, found->second->easy);
            transfers.erase(found);
        }
    cancelled.clear();
    return !isEnding;
}

void Network::FinishTransfers() {
    int left = 0;
    while (const CURLMsg* message = curl_multi_info_read(multi, &left)) {
        Transfer* transfer = nullptr;
        curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &transfer);
        HttpAnswer answer = transfer->TakeAnswer(message->data.result);
        curl_multi_remove_handle(multi, transfer->easy);
        const int id = transfer->id;
        transfers.erase(id);
        done(id, std::move(answer));
    }
}

}
