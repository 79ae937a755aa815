#pragma once
#include <atomic>
#include <mutex>
#include <thread>
#include <vector>
#include "engine/http/Http.h"

// A server behind TLS on this machine, for one test. Its certificates come from an authority that the test makes
// itself:
//
//     TestServer server(answer);
//     Http::I().SetAuthorities(server.authority);
//     Http::I().Send({.url = server.Url("/hello")}, ...);
class TestServer {
public:
    // How it presents itself: with its own and an intermediate certificate, unless the test wants another.
    enum class Identity { Good, OtherHost, Expired, SelfSigned, WithRoot };

    // What becomes of an answer on its way.
    enum class Fault { None, Stall, NoAnswer, CutBody, HugeLength };

    // `answer` is called on the server's threads, one at a time.
    explicit TestServer(Engine::Http::Server answer, Identity identity = Identity::Good);
    ~TestServer();

    std::string Url(const std::string& path) const { return "https://localhost:" + std::to_string(port) + path; }
    void Spoil(Fault fault);  // the next answer

    std::atomic<int> refusals = 0;           // of the next connections
    std::atomic<int> restMilliseconds = -1;  // after which it says so and closes a connection; -1: never

    // All requests so far.
    std::vector<Engine::HttpRequest> Requests() const;
    int ConnectionCount() const { return connectionCount; }

    std::string authority;                         // in PEM
    std::vector<std::vector<std::uint8_t>> chain;  // as it sends them

private:
    struct Connection;

    void Listen();
    void Accept();
    void Serve(Connection& connection);
    bool AnswerNext(Connection& connection);

    const Engine::Http::Server answer;
    std::shared_ptr<void> context;  // OpenSSL's
    int port = 0;
    int listener = -1;
    std::atomic<int> connectionCount = 0;
    std::atomic<bool> isEnding = false;

    mutable std::mutex mutex;
    std::vector<Engine::HttpRequest> requests;
    std::vector<Fault> faults;

    std::vector<std::unique_ptr<Connection>> connections;
    std::thread thread;
};
