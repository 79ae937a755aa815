#include "engine/http/Network.h"
#include <csignal>
#include <curl/curl.h>
#include <openssl/ssl.h>
#include "engine/base/Text.h"

namespace Engine {

// How late the end of an exchange may be noticed that takes too long.
constexpr std::chrono::milliseconds WAKE_TIME(100);

// Servers close a connection that has rested for a while, some after 5 seconds. What goes out on it at that moment is
// lost, and nobody could tell whether it was done.
constexpr long LONGEST_REST_SECONDS = 2;

// An answer that may take as long as it likes, but has fallen silent in the middle, was on a line that is dead.
constexpr std::chrono::seconds LONGEST_SILENCE(25);

// A server with too much to do, or a phone that has just found its network, refuses for a moment. That isn't worth a
// question to the player: nothing has been sent.
constexpr std::chrono::seconds PATIENCE_WITH_REFUSALS(2);
constexpr std::chrono::milliseconds TIME_BETWEEN_CONNECTS(200);

// ---- One exchange, as curl sees it

struct Network::Transfer {
    Transfer(int id, HttpRequest request, Progress progress, std::string authorities);
    ~Transfer();
    void SetBody();
    void SetHeaders();
    void SetSecurity();
    void Use(std::shared_ptr<void> connections);
    bool WasRefused(CURLcode result);
    bool ConnectsAgain();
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
    std::shared_ptr<void> connections;
    CURL* const easy = curl_easy_init();
    curl_slist* headers = nullptr;
    char error[CURL_ERROR_SIZE] = "";
    HttpAnswer answer;

    using Clock = std::chrono::steady_clock;
    const Clock::time_point begin = Clock::now();
    std::optional<Clock::time_point> refused;  // and not yet tried again
    std::optional<Clock::time_point> looked;   // for an answer; none before the request is sent
    Clock::duration waited{};                  // for it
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
    Set(CURLOPT_QUICK_EXIT, 1L);  // else whoever gives up a dead name server waits for it all the same
    Set(CURLOPT_CONNECTTIMEOUT_MS, long(request.connectSeconds * 1000));
    Set(CURLOPT_FORBID_REUSE, request.keepsAlive ? 0L : 1L);
    Set(CURLOPT_FRESH_CONNECT, request.keepsAlive ? 0L : 1L);
    Set(CURLOPT_MAXAGE_CONN, LONGEST_REST_SECONDS);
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

void Network::Transfer::Use(std::shared_ptr<void> open) {
    connections = std::move(open);
    Set(CURLOPT_SHARE, connections.get());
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
    if (transfer->looked) return CURL_PREREQFUNC_ABORT;
    const HttpRequest& request = transfer->request;
    bool isFine = !request.verify || !request.url.starts_with("https:");
    try {
        isFine = isFine || request.verify(SentChain(transfer->easy));
    } catch (...) {
    }
    transfer->looked = Clock::now();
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
    const std::int64_t loadedBefore = transfer->progress->loaded.exchange(loaded);
    if (!transfer->looked) return 0;  // curl's own limit would count the time that it took to connect
    // The whole program may have stood still, and the answer has come meanwhile.
    const auto now = Clock::now();
    transfer->waited += std::min<Clock::duration>(now - std::exchange(*transfer->looked, now), 2 * WAKE_TIME);
    if (const std::chrono::duration<float> limit(transfer->request.totalSeconds); limit.count() > 0)
        return transfer->waited > limit;
    if (loadedBefore != loaded) transfer->waited = {};
    return loaded > 0 && transfer->waited > LONGEST_SILENCE;
}

// For a moment only: it may still be let in.
bool Network::Transfer::WasRefused(CURLcode result) {
    const bool isRefusal =
        result == CURLE_COULDNT_CONNECT || result == CURLE_COULDNT_RESOLVE_HOST || result == CURLE_SSL_CONNECT_ERROR;
    if (!isRefusal || looked || Clock::now() - begin > PATIENCE_WITH_REFUSALS) return false;
    refused = Clock::now();
    return true;
}

bool Network::Transfer::ConnectsAgain() {
    if (!refused || Clock::now() - *refused < TIME_BETWEEN_CONNECTS) return false;
    refused.reset();
    return true;
}

HttpAnswer Network::Transfer::TakeAnswer(CURLcode result) {
    long status = 0;
    curl_easy_getinfo(easy, CURLINFO_RESPONSE_CODE, &status);
    if (result != CURLE_OK) {
        HttpAnswer broken{.error = *error ? error : curl_easy_strerror(result)};
        const bool isFile = request.totalSeconds == 0 && (status == 200 || status == 206);
        if (isFile && answer.Header("content-encoding").empty()) {  // whoever waits for it can ask for the rest
            broken.headers = std::move(answer.headers);
            broken.body = std::move(answer.body);
        }
        return broken;
    }
    answer.status = int(status);
    return std::move(answer);
}

// ---- The orders of the main thread

Network::Network(Done done) : done(std::move(done)), multi((curl_global_init(CURL_GLOBAL_ALL), curl_multi_init())) {
    std::signal(SIGPIPE, SIG_IGN);  // a server that hangs up ends the exchange, not the game
    ForgetConnections();
    thread = std::thread([this] { RunThread(); });
}

Network::~Network() {
    Order([](Orders& orders) { orders.isEnding = true; });
    thread.join();
    for (const auto& [id, transfer] : transfers) curl_multi_remove_handle(multi, transfer->easy);
    transfers.clear();
    connections = nullptr;
    curl_multi_cleanup(multi);
}

void Network::Order(const std::function<void(Orders&)>& change) {
    {
        const std::lock_guard lock(mutex);
        change(orders);
    }
    curl_multi_wakeup(multi);
}

void Network::Start(int id, HttpRequest request, Progress progress) {
    Order([&](Orders& orders) {
        orders.added.push_back(std::make_unique<Transfer>(id, std::move(request), std::move(progress), authorities));
    });
}

void Network::Cancel(int id) {
    Order([id](Orders& orders) { orders.cancelled.push_back(id); });
}

void Network::ForgetConnections() {
    Order([](Orders& orders) { orders.forgetsConnections = true; });
}

void Network::SetAuthorities(std::string certificates) {
    const std::lock_guard lock(mutex);
    authorities = std::move(certificates);
}

// ---- The thread

void Network::RunThread() {
    while (TakeOrders()) {
        for (const auto& [id, transfer] : transfers)
            if (transfer->ConnectsAgain()) curl_multi_add_handle(multi, transfer->easy);
        int running = 0;
        curl_multi_perform(multi, &running);
        FinishTransfers();
        curl_multi_poll(multi, nullptr, 0, transfers.empty() ? 1000 : int(WAKE_TIME.count()), nullptr);
    }
}

// Open ones that several exchanges may use, one after another.
static std::shared_ptr<void> NewConnections() {
    CURLSH* const share = curl_share_init();
    curl_share_setopt(share, CURLSHOPT_SHARE, CURL_LOCK_DATA_CONNECT);
    return {share, &curl_share_cleanup};
}

bool Network::TakeOrders() {
    Orders taken;
    {
        const std::lock_guard lock(mutex);
        taken = std::exchange(orders, {});
    }
    if (taken.forgetsConnections) connections = NewConnections();
    for (auto& transfer : taken.added) {
        transfer->Use(connections);
        curl_multi_add_handle(multi, transfer->easy);
        transfers[transfer->id] = std::move(transfer);
    }
    for (const int id : taken.cancelled)
        if (const auto found = transfers.find(id); found != transfers.end()) {
            curl_multi_remove_handle(multi, found->second->easy);
            transfers.erase(found);
        }
    return !taken.isEnding;
}

void Network::FinishTransfers() {
    int left = 0;
    while (const CURLMsg* message = curl_multi_info_read(multi, &left)) {
        Transfer* transfer = nullptr;
        curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &transfer);
        const CURLcode result = message->data.result;
        curl_multi_remove_handle(multi, transfer->easy);
        if (transfer->WasRefused(result)) continue;
        HttpAnswer answer = transfer->TakeAnswer(result);
        const int id = transfer->id;
        transfers.erase(id);
        done(id, std::move(answer));
    }
}

}
