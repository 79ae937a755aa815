/*
 * Runs a small HTTPS server on the loopback interface, with certificates made on the spot. The
 * constructor builds a root, an intermediate and a server certificate, loads what the chosen
 * identity calls for into the TLS context and starts to listen. One thread accepts connections,
 * and each accepted connection gets a thread that reads requests and writes answers until the
 * client leaves, the rest time runs out or a fault ends it. Recorded requests and pending faults
 * are shared under one mutex. The destructor ends the accepting thread first, so that the list of
 * connections can no longer grow while it is torn down.
 */
#include "engine/http/TestServer.h"
#include <arpa/inet.h>
#include <openssl/pem.h>
#include <openssl/ssl.h>
#include <openssl/x509v3.h>
#include <poll.h>
#include <unistd.h>
#include "engine/base/Text.h"

using namespace Engine;

// ---- Certificates

using Key = std::shared_ptr<EVP_PKEY>;
using Paper = std::shared_ptr<X509>;

static Key NewKey() { return {EVP_EC_gen("P-256"), &EVP_PKEY_free}; }

struct Signer {
    Key key;
    Paper paper;  // none: it signs itself
};

// The certificate takes a copy of the extension, so the one made here is freed again. No context
// is passed, so the value has to be one that needs no look at the issuer or subject.
static void Extend(X509& paper, int kind, const std::string& value) {
    X509_EXTENSION* const extension = X509V3_EXT_conf_nid(nullptr, nullptr, kind, value.c_str());
    X509_add_ext(&paper, extension, -1);
    X509_EXTENSION_free(extension);
}

// An empty host makes a certificate that may sign others, and a given host makes one for a server
// of that name. The validity starts 20 days back, so even days = -1 gives a proper period, from 20
// days ago until yesterday, that has simply run out.
static Paper Sign(const std::string& name, const Key& key, const Signer& signer, const std::string& host = {},
                  int days = 10) {
    // Counts across all servers of the process, so no two certificates made here share a serial
    // number.
    static std::atomic<long> serial = 1;
    const Paper paper(X509_new(), &X509_free);
    X509_set_version(paper.get(), X509_VERSION_3);
    ASN1_INTEGER_set(X509_get_serialNumber(paper.get()), serial++);
    X509_gmtime_adj(X509_getm_notBefore(paper.get()), -20 * 86400L);
    X509_gmtime_adj(X509_getm_notAfter(paper.get()), days * 86400L);
    X509_set_pubkey(paper.get(), key.get());
    X509_NAME* const subject = X509_get_subject_name(paper.get());
    X509_NAME_add_entry_by_txt(subject, "CN", MBSTRING_UTF8, reinterpret_cast<const unsigned char*>(name.c_str()), -1,
                               -1, 0);
    X509_set_issuer_name(paper.get(), signer.paper ? X509_get_subject_name(signer.paper.get()) : subject);
    if (host.empty()) Extend(*paper, NID_basic_constraints, "critical,CA:TRUE");
    else Extend(*paper, NID_subject_alt_name, "DNS:" + host);
    // The signature covers everything set above, so it has to come last.
    X509_sign(paper.get(), signer.key.get(), EVP_sha256());
    return paper;
}

static std::string Pem(const Paper& paper) {
    const std::unique_ptr<BIO, decltype(&BIO_free)> out(BIO_new(BIO_s_mem()), &BIO_free);
    PEM_write_bio_X509(out.get(), paper.get());
    char* text = nullptr;
    // The text points into the memory of the BIO, so it is copied into the result before that is
    // freed.
    const long size = BIO_get_mem_data(out.get(), &text);
    return {text, std::size_t(size)};
}

static std::vector<std::uint8_t> Der(const Paper& paper) {
    // Without a target the first call only measures. The second one moves the pointer it gets past
    // the written bytes, which is why it gets a copy and not the start of the buffer itself.
    std::vector<std::uint8_t> bytes(std::size_t(i2d_X509(paper.get(), nullptr)));
    unsigned char* end = bytes.data();
    i2d_X509(paper.get(), &end);
    return bytes;
}

// ---- Life

struct TestServer::Connection {
    // The thread uses the socket and the TLS state until it returns, so it is joined before either
    // is released.
    ~Connection() {
        if (thread.joinable()) thread.join();
        SSL_free(tls);
        close(socket);
    }

    int socket;
    SSL* tls;
    std::string received;
    std::thread thread;
};

TestServer::TestServer(Http::Server answer, Identity identity)
    : answer(std::move(answer)),
      context(SSL_CTX_new(TLS_server_method()), [](void* old) { SSL_CTX_free(static_cast<SSL_CTX*>(old)); }) {
    const Key rootKey = NewKey(), middleKey = NewKey(), key = NewKey();
    const Signer root{rootKey, Sign("Test root", rootKey, {rootKey, nullptr})};
    const Signer middle{middleKey, Sign("Test authority", middleKey, root)};
    const std::string host = identity == Identity::OtherHost ? "elsewhere.example" : "localhost";
    const Signer signer = identity == Identity::SelfSigned ? Signer{key, nullptr} : middle;
    const Paper own = Sign("Test server", key, signer, host, identity == Identity::Expired ? -1 : 10);

    std::vector<Paper> sent{own};
    // A good chain is the server's own certificate and the intermediate, in this order. A
    // self-signed one goes alone, and only WithRoot adds the root.
    if (identity != Identity::SelfSigned) sent.push_back(middle.paper);
    if (identity == Identity::WithRoot) sent.push_back(root.paper);
    auto* const tls = static_cast<SSL_CTX*>(context.get());
    SSL_CTX_use_PrivateKey(tls, key.get());
    SSL_CTX_use_certificate(tls, own.get());
    for (const Paper& paper : sent) {
        chain.push_back(Der(paper));
        // The context takes a reference of its own, so the local pointers may go at the end of the
        // constructor.
        if (paper != own) SSL_CTX_add1_chain_cert(tls, paper.get());
    }
    // Even with a self-signed identity this is the root, to which nothing in the sent chain then
    // leads.
    authority = Pem(root.paper);
    Listen();
}

TestServer::~TestServer() {
    isEnding = true;
    thread.join();
    // Wakes threads that wait in poll or in a read. Without it, the joins in clear() could wait
    // for as long as a client stays connected.
    for (const auto& connection : connections) shutdown(connection->socket, SHUT_RDWR);
    connections.clear();
    close(listener);
}

void TestServer::Spoil(Fault fault) {
    const std::lock_guard lock(mutex);
    faults.push_back(fault);
}

std::vector<HttpRequest> TestServer::Requests() const {
    const std::lock_guard lock(mutex);
    return requests;
}

// ---- Connections

void TestServer::Listen() {
    listener = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof address;
    // The port is still 0 here, which lets the system choose a free one; getsockname then tells
    // which. The thread starts last, when listener and port are both set.
    bind(listener, reinterpret_cast<sockaddr*>(&address), size);
    listen(listener, 8);
    getsockname(listener, reinterpret_cast<sockaddr*>(&address), &size);
    port = ntohs(address.sin_port);
    thread = std::thread([this] { Accept(); });
}

void TestServer::Accept() {
    while (!isEnding) {
        pollfd waits{listener, POLLIN, 0};
        // Waits 10 ms at most, so that the loop soon notices isEnding even if nobody connects.
        if (poll(&waits, 1, 10) <= 0) continue;
        const int socket = accept4(listener, nullptr, nullptr, SOCK_CLOEXEC);
        if (socket < 0) continue;
        // A refused connection is closed before any TLS and doesn't count in connectionCount.
        if (refusals > 0) {
            --refusals;
            close(socket);
            continue;
        }
        ++connectionCount;
        // Each connection lives on the heap, so this reference stays valid for its thread when the
        // vector grows.
        Connection& connection =
            *connections.emplace_back(new Connection{socket, SSL_new(static_cast<SSL_CTX*>(context.get())), {}, {}});
        connection.thread = std::thread([this, &connection] { Serve(connection); });
    }
}

void TestServer::Serve(Connection& connection) {
    SSL_set_fd(connection.tls, connection.socket);
    if (SSL_accept(connection.tls) == 1)
        while (AnswerNext(connection)) {
        }
    // Only shuts down and leaves closing to the destructor of the connection. Until then the
    // descriptor can't be given to another socket, which the server's destructor would otherwise
    // shut down by mistake.
    shutdown(connection.socket, SHUT_RDWR);
}

// ---- One exchange

static bool ReadMore(SSL* tls, std::string& received) {
    char part[4096];
    const int size = SSL_read(tls, part, sizeof part);
    if (size > 0) received.append(part, std::size_t(size));
    return size > 0;
}

static std::optional<HttpRequest> ReadRequest(SSL* tls, std::string& received) {
    while (received.find("\r\n\r\n") == received.npos)
        if (!ReadMore(tls, received)) return std::nullopt;
    const auto headSize = received.find("\r\n\r\n") + 4;
    std::string_view head = std::string_view(received).substr(0, headSize - 4);

    HttpRequest request;
    std::string_view line = CutItem(head, '\r');
    request.method = CutItem(line, ' ');
    request.url = CutItem(line, ' ');
    std::size_t bodySize = 0;
    while (!head.empty()) {
        line = CutItem(head, '\r');
        const std::string name(CutItem(line, ':'));
        if (name == "Content-Length") bodySize = std::stoul(std::string(line));
        request.headers.emplace_back(name, line);
    }
    // Appending may move the buffer that head and line look into, so neither is used from here on.
    while (received.size() < headSize + bodySize)
        if (!ReadMore(tls, received)) return std::nullopt;
    request.body.assign(received.begin() + long(headSize), received.begin() + long(headSize + bodySize));
    // Removes just this request; bytes of a following one stay for the next call.
    received.erase(0, headSize + bodySize);
    return request;
}

bool TestServer::AnswerNext(Connection& connection) {
    pollfd next{connection.socket, POLLIN, 0};
    // Bytes already taken from the socket are invisible to poll, so it waits only when none are
    // left over. With -1 it waits without limit.
    if (connection.received.empty() && poll(&next, 1, restMilliseconds) == 0) {
        SSL_shutdown(connection.tls);
        return false;
    }
    const auto request = ReadRequest(connection.tls, connection.received);
    if (!request) return false;
    Fault fault = Fault::None;
    HttpAnswer given;
    {
        // The lock is held while answer runs, which keeps its calls one at a time. So answer must
        // not call Requests or Spoil, which take the same mutex.
        const std::lock_guard lock(mutex);
        requests.push_back(*request);
        // Each request uses up one fault, the oldest first. With Stall and NoAnswer the request is
        // still recorded, but answer isn't called.
        if (!faults.empty()) {
            fault = faults.front();
            faults.erase(faults.begin());
        }
        if (fault != Fault::Stall && fault != Fault::NoAnswer) given = answer(*request);
    }
    if (fault == Fault::NoAnswer) return false;
    if (fault == Fault::Stall) return ReadMore(connection.tls, connection.received);  // until the other side gives up

    std::size_t length = given.body.size();
    if (fault == Fault::HugeLength) length = std::size_t(1) << 40;
    std::string text =
        "HTTP/1.1 " + std::to_string(given.status) + " Status\r\nContent-Length: " + std::to_string(length) + "\r\n";
    for (const auto& [name, value] : given.headers) text += name + ": " + value + "\r\n";
    text += "\r\n";
    text.append(given.body.begin(), given.body.end());
    // The announced length stays whole: a body of 5 bytes is announced as 5 and sent as 4.
    if (fault == Fault::CutBody) text.resize(text.size() - 1);
    SSL_write(connection.tls, text.data(), int(text.size()));
    // After any fault the connection ends, so the client meets the end of the stream instead of
    // waiting for the missing bytes.
    return fault == Fault::None;
}
