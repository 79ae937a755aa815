#include <dlfcn.h>
#include <netdb.h>
#include "TestFolder.h"
#include "TestWorld.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/http/Http.h"
#include "engine/http/TestServer.h"

using namespace Engine;

static std::vector<std::uint8_t> Bytes(std::string_view text) { return {text.begin(), text.end()}; }

// Says back what it got.
static HttpAnswer Echo(const HttpRequest& request) {
    return {.status = 200, .headers = {{"X-Method", request.method}}, .body = request.body};
}

// No name server answers for this one.
constexpr std::string_view NAMELESS = "nameless.example";

extern "C" int getaddrinfo(const char* host, const char* port, const addrinfo* hints, addrinfo** found) {
    static const auto real = reinterpret_cast<decltype(&getaddrinfo)>(dlsym(RTLD_NEXT, "getaddrinfo"));
    if (!host || host != NAMELESS) return real(host, port, hints, found);
    std::this_thread::sleep_for(std::chrono::seconds(2));
    return EAI_AGAIN;
}

class HttpTest : public TestWorld {
protected:
    HttpAnswer Wait(const HttpCall& call) {
        for (int i = 0; i < 5000 && !call.IsDone(); ++i) {
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            Frames(1);
        }
        EXPECT_TRUE(call.IsDone());
        return call.Answer();
    }

    Http& http = Http::I();
};

TEST_F(HttpTest, SendsMethodHeadersAndBodyOverOneConnection) {
    TestServer server(Echo);
    http.SetAuthorities(server.authority);
    const HttpRequest request{.method = "POST",
                              .url = server.Url("/a?b=1"),
                              .headers = {{"X-Name", "value"}, {"X-Empty", ""}},
                              .body = Bytes("hello")};
    int answers = 0;
    std::int64_t loadedBytes = 0, allBytes = 0;
    const HttpAnswer answer = Wait(http.Send(
        request, [&](const HttpAnswer& given) { answers += given.status; },
        [&](std::int64_t loaded, std::int64_t total) { loadedBytes = loaded, allBytes = total; }));
    EXPECT_EQ(answers, 200);
    EXPECT_EQ(loadedBytes, 5);
    EXPECT_EQ(allBytes, 5);
    EXPECT_EQ(answer.body, request.body);
    EXPECT_EQ(answer.Header("x-method"), "POST");
    Wait(http.Send({.method = "POST", .url = server.Url("/empty")}));
    Wait(http.Send({.url = server.Url("/get")}));

    const auto seen = server.Requests();
    ASSERT_EQ(seen.size(), 3u);
    EXPECT_EQ(seen[0].url, "/a?b=1");
    const auto has = [](const HttpRequest& request, const std::pair<std::string, std::string>& header) {
        return std::ranges::find(request.headers, header) != request.headers.end();
    };
    EXPECT_TRUE(has(seen[0], {"X-Name", "value"}));
    EXPECT_TRUE(has(seen[0], {"X-Empty", ""}));
    EXPECT_TRUE(has(seen[1], {"Content-Length", "0"}));
    EXPECT_EQ(seen[2].method, "GET");
    EXPECT_EQ(server.ConnectionCount(), 1);

    Wait(http.Send({.url = server.Url("/last"), .keepsAlive = false}));
    Wait(http.Send({.url = server.Url("/new")}));
    EXPECT_EQ(server.ConnectionCount(), 2);
}

TEST_F(HttpTest, GivesEveryStatusAndFollowsNoRedirect) {
    TestServer server([](const HttpRequest& request) {
        return HttpAnswer{.status = std::stoi(request.url.substr(1)), .headers = {{"Location", "/200"}}};
    });
    http.SetAuthorities(server.authority);
    for (const int status : {200, 302, 404, 503})
        EXPECT_EQ(Wait(http.Send({.url = server.Url("/" + std::to_string(status))})).status, status);
    EXPECT_EQ(server.Requests().size(), 4u);
}

TEST_F(HttpTest, UndoesGzip) {
    TestServer server([](const HttpRequest&) {
        constexpr unsigned char PACKED[] = {0x1f, 0x8b, 8, 0, 0,    0,    0,    0,    2, 3, 0xcb, 0x48, 0xcd,
                                            0xc9, 0xc9, 7, 0, 0x86, 0xa6, 0x10, 0x36, 5, 0, 0,    0};
        return HttpAnswer{
            .status = 200, .headers = {{"Content-Encoding", "gzip"}}, .body = {std::begin(PACKED), std::end(PACKED)}};
    });
    http.SetAuthorities(server.authority);
    EXPECT_EQ(Wait(http.Send({.url = server.Url("/")})).body, Bytes("hello"));
}

TEST_F(HttpTest, WhatGoesWrongOnTheWayIsNoAnswerAndNotRetried) {
    TestServer server(Echo);
    http.SetAuthorities(server.authority);
    using enum TestServer::Fault;
    for (const auto fault : {Stall, NoAnswer, CutBody, HugeLength}) {
        Wait(http.Send({.url = server.Url("/")}));  // so that there is a kept connection
        const auto before = server.Requests().size();
        server.Spoil(fault);
        const HttpRequest request{.method = "POST", .url = server.Url("/"), .body = Bytes("x"), .totalSeconds = 0.2};
        const HttpAnswer answer = Wait(http.Send(request));
        EXPECT_EQ(answer.status, 0) << int(fault);
        EXPECT_NE(answer.error, "") << int(fault);
        EXPECT_TRUE(answer.body.empty()) << int(fault);
        EXPECT_EQ(server.Requests().size(), before + 1) << int(fault);
    }
    EXPECT_EQ(Wait(http.Send({.method = "POST", .url = server.Url("/"), .body = Bytes("12345"), .maxBytes = 4})).status,
              0);

    // Of a file, the rest can be asked for.
    server.Spoil(CutBody);
    const HttpRequest file{.method = "POST", .url = server.Url("/"), .body = Bytes("12345"), .totalSeconds = 0};
    EXPECT_EQ(Wait(http.Send(file)).body, Bytes("1234"));
}

TEST_F(HttpTest, SendsNothingOnAConnectionThatTheServerMayHaveClosed) {
    for (const bool isAway : {true, false}) {
        TestServer server(Echo);
        http.SetAuthorities(server.authority);
        server.restMilliseconds = isAway ? 100 : 2900;
        const HttpRequest request{.method = "POST", .url = server.Url("/")};
        EXPECT_EQ(Wait(http.Send(request)).status, 200) << isAway;
        if (isAway) world.onPause(true);  // the phone may sleep, and then no time has passed for it
        std::this_thread::sleep_for(std::chrono::milliseconds(server.restMilliseconds + 200));
        if (isAway) world.onPause(false);
        EXPECT_EQ(Wait(http.Send(request)).status, 200) << isAway;
        EXPECT_EQ(server.Requests().size(), 2u) << isAway;
    }
}

TEST_F(HttpTest, AsksAgainToBeLetIn) {
    TestServer server(Echo);
    http.SetAuthorities(server.authority);
    server.refusals = 3;
    EXPECT_EQ(Wait(http.Send({.method = "POST", .url = server.Url("/")})).status, 200);
    EXPECT_EQ(server.Requests().size(), 1u);
}

TEST_F(HttpTest, ADeadNameServerHoldsUpNobodyElse) {
    TestServer server(Echo);
    http.SetAuthorities(server.authority);
    const std::string nowhere = "https://" + std::string(NAMELESS);
    const auto start = std::chrono::steady_clock::now();
    const HttpCall late = http.Send({.url = nowhere, .connectSeconds = 0.2f});
    HttpCall unwanted = http.Send({.url = nowhere});
    EXPECT_EQ(Wait(http.Send({.url = server.Url("/")})).status, 200);
    unwanted.Cancel();
    EXPECT_EQ(Wait(http.Send({.url = server.Url("/")})).status, 200);
    EXPECT_EQ(Wait(late).status, 0);
    EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(1));
}

TEST_F(HttpTest, AnAnswerIsNotLateThatCameWhileNobodyListened) {
    std::atomic<bool> isAsked = false;
    TestServer server([&](const HttpRequest& request) {
        isAsked = true;
        std::this_thread::sleep_for(std::chrono::milliseconds(300));
        return Echo(request);
    });
    http.SetAuthorities(server.authority);
    const HttpCall call = http.Send({.url = server.Url("/"), .totalSeconds = 0.6f});
    while (!isAsked) std::this_thread::sleep_for(std::chrono::milliseconds(1));
    TestServer other(Echo);
    http.SetAuthorities(other.authority);
    HttpRequest holdsUp{.url = other.Url("/")};
    holdsUp.verify = [](const auto&) { return std::this_thread::sleep_for(std::chrono::seconds(1)), true; };
    EXPECT_EQ(Wait(http.Send(holdsUp)).status, 200);
    EXPECT_EQ(Wait(call).status, 200);
}

TEST_F(HttpTest, BelievesOnlyGoodCertificates) {
    using enum TestServer::Identity;
    for (const auto identity : {Good, OtherHost, Expired, SelfSigned, WithRoot}) {
        TestServer server(Echo, identity);
        http.SetAuthorities(server.authority);
        const bool isFine = identity == Good || identity == WithRoot;
        EXPECT_EQ(Wait(http.Send({.url = server.Url("/")})).status, isFine ? 200 : 0) << int(identity);
        EXPECT_EQ(server.Requests().size(), isFine) << int(identity);
    }
    TestServer unknown(Echo);
    EXPECT_EQ(Wait(http.Send({.url = unknown.Url("/")})).status, 0);
}

TEST_F(HttpTest, TheTimeToConnectIsNotTakenFromTheAnswer) {
    const auto wait = [] { std::this_thread::sleep_for(std::chrono::milliseconds(400)); };
    TestServer server([&](const HttpRequest& request) { return wait(), Echo(request); });
    http.SetAuthorities(server.authority);
    HttpRequest request{.url = server.Url("/"), .totalSeconds = 0.6f};
    request.verify = [&](const auto&) { return wait(), true; };
    EXPECT_EQ(Wait(http.Send(request)).status, 200);
}

TEST_F(HttpTest, ShowsTheChainAsItWasSent) {
    TestServer server(Echo);
    http.SetAuthorities(server.authority);
    std::vector<std::vector<std::uint8_t>> seen;
    HttpRequest request{.url = server.Url("/"), .keepsAlive = false};
    request.verify = [&](const auto& chain) { return seen = chain, true; };
    for (int i = 0; i < 2; ++i) {
        seen.clear();
        EXPECT_EQ(Wait(http.Send(request)).status, 200);
        EXPECT_EQ(seen, server.chain);
    }
    request.verify = [](const auto&) { return false; };
    EXPECT_EQ(Wait(http.Send(request)).status, 0);
    request.verify = [](const auto&) -> bool { throw std::runtime_error("unreadable"); };
    EXPECT_EQ(Wait(http.Send(request)).status, 0);
    EXPECT_EQ(server.Requests().size(), 2u);
}

TEST_F(HttpTest, DropsWhatACancelledCallHolds) {
    TestServer server(Echo);
    http.SetAuthorities(server.authority);
    server.Spoil(TestServer::Fault::Stall);
    const auto held = std::make_shared<int>();
    HttpCall call = http.Send({.url = server.Url("/")}, [held](const HttpAnswer&) { FAIL(); });
    while (server.Requests().empty()) std::this_thread::sleep_for(std::chrono::milliseconds(1));
    EXPECT_EQ(held.use_count(), 2);
    call.Cancel();
    EXPECT_EQ(held.use_count(), 1);
    EXPECT_TRUE(call.IsDone());
    EXPECT_EQ(Wait(http.Send({.url = server.Url("/")})).status, 200);
}

TEST_F(HttpTest, AServerInTheProgramAnswersAfterTwoFrames) {
    http.SetServer("https://game.example/", [](const HttpRequest& request) {
        if (request.url.ends_with("broken")) throw std::runtime_error("out of order");
        return Echo(request);
    });
    const HttpCall first = http.Send({.method = "POST", .url = "https://game.example/a", .body = Bytes("x")});
    const HttpCall second = http.Send({.url = "https://game.example/broken"});
    Frames(1);
    EXPECT_FALSE(first.IsDone());
    Frames(1);
    ASSERT_TRUE(first.IsDone() && second.IsDone());
    EXPECT_EQ(first.Answer().body, Bytes("x"));
    EXPECT_EQ(second.Answer().status, 0);
    EXPECT_EQ(second.Answer().error, "out of order");
}

TEST_F(HttpTest, ReadsFilesOfThePackageOnly) {
    const TestFolder folder;
    Files::Write(Device::I().dataPath + "/secret", "s");
    Device::I().packagePath = Device::I().dataPath + "/package";
    Files::Write(Device::I().packagePath + "/a.txt", "hello");
    const std::string address = "file://" + Device::I().packagePath;
    EXPECT_EQ(Wait(http.Send({.url = address + "/a.txt"})).body, Bytes("hello"));
    EXPECT_EQ(Wait(http.Send({.url = address + "/b.txt"})).status, 404);
    EXPECT_EQ(Wait(http.Send({.url = address + "/../secret"})).status, 403);
}
