/*
 * Drives the request queue of the network manager against a server function and reads the outcome
 * as a line of text. Each call made with Watched adds words such as "1send 1=1 1complete 1done" to
 * story as its callbacks run, so one string comparison checks both what happened and in which
 * order. The tests queue answers, send calls, let frames pass and answer the error dialog where
 * one opens, since the queue stands still behind it. The last tests talk to a TestServer instead
 * and so go through certificates and connections too.
 */
#include "data/GlobalDataManager.h"
#include "engine/http/Latency.h"
#include "engine/http/TestServer.h"
#include "model/account/TimeTopApi.h"
#include "model/event/team/EventJoinGroup.h"
#include "model/puzzle/InGameUpdateProgressApi.h"
#include "model/shop/InstructionItemApi.h"
#include "net/NetworkWorld.h"
#include "net/request/ApiHandler.h"
#include "net/wire/MsgPackWriter.h"
#include "outgame/hub/OutGameUI.h"
#include "ui/loading/UIShield.h"
#include "unneeded/call/ApiHelper.h"
#include "unneeded/call/ApiProvider.h"
#include "unneeded/call/NetworkRequest.h"

namespace Orbwell::Net {

using Bytes = std::vector<std::uint8_t>;

struct EchoRequest : Model<EchoRequest> {
    int Number = 0;
};
struct EchoResponse : Model<EchoResponse> {
    int Number = 0;
};
// The endpoints share both models and differ in method and options, so a test picks a behaviour by
// type. A POST gets its number back from the default server, while a GET has no body to return and
// ends with the default 0.
SERIALIZER(EchoRequest, Number)
SERIALIZER(EchoResponse, Number)
ENDPOINT(EchoApi, EchoRequest, EchoResponse, Post, "/api/echo", authorize)
ENDPOINT(AskApi, EchoRequest, EchoResponse, Get, "/api/ask")
ENDPOINT(QuietApi, EchoRequest, EchoResponse, Post, "/api/quiet", ignoreError)
ENDPOINT(OpenApi, EchoRequest, EchoResponse, Get, "/api/open", ignoreVerify)
ENDPOINT(ContentApi, EchoRequest, EchoResponse, Get, "/api/content", checkAssetBundleManifest)

static HttpAnswer Given(int status, Bytes body) {
    return {.status = status, .headers = {{"content-type", "application/msgpack"}}, .body = std::move(body)};
}

// The type has to be written first: the table of errors below reads it back from byte 6, after one
// byte for the map, one for the head of the key and four for its letters.
static HttpAnswer Refused(ExceptionType type, int code = 0, const std::string& message = "") {
    Bytes body;
    Zelkor::Net::MsgPackWriter writer(body);
    writer.WriteMapSize(3);
    writer.Write("type"), writer.Write(int(type));
    writer.Write("code"), writer.Write(code);
    writer.Write("message"), writer.Write(message);
    return Given(400, body);
}

class NetworkTest : public NetworkWorld {
protected:
    NetworkTest() {
        Http::I().SetServer(ADDRESS, [this](const HttpRequest& request) {
            requests.push_back(request);
            // 0x80 is an empty map, which leaves the response at its defaults.
            if (answers.empty()) return Given(200, request.body.empty() ? Bytes{0x80} : request.body);
            const HttpAnswer answer = answers.front();
            answers.erase(answers.begin());
            return answer;
        });
    }

    // Counts up at once and down again when the guard lets go. The guard keeps a reference, so the
    // counter has to outlive it.
    static Guard Counted(int& count) {
        ++count;
        return Guard([&count] { --count; });
    }

    // The text that shows as long as requests are under way.
    bool IsWaitShown() {
        // Looks at the text's alpha alone. It is raised as soon as a call is requested, whereas
        // the canvas around it appears only after a delay, as the test of the slow answer shows.
        const auto text = common.SimpleLoading()->Object().Find("Place/Network");
        return text->GetComponent<CanvasGroup>()->alpha > 0;
    }

    // Writes down all that comes back from it.
    template<class Endpoint>
    Endpoint Watched(int number = 0) {
        Endpoint api;
        api.Param.Number = number;
        const std::string name = number ? std::to_string(number) : "";
        api.onBeforeSend.Add([this, name] { story += name + "send "; });
        api.onSuccess.Add(
            [this, name](EchoResponse& response) { story += name + "=" + std::to_string(response.Number) + " "; });
        api.onError.Add([this, name](Error& error) { story += name + "error" + std::to_string(error.Type) + " "; });
        api.onComplete.Add([this, name] { story += name + "complete "; });
        api.onEnd.Add([this, name](Outcome outcome) {
            story += name + (outcome == Outcome::Done ? "done " : outcome == Outcome::Failed ? "failed " : "dropped ");
        });
        // The two guards differ in how long they last. The first stays until the call has ended
        // for good. The second goes while an error is open and returns with the retry, so it is
        // given as a function that can make a new one.
        api.Hold(Counted(heldCount));
        api.HoldWhileSent([this] { return Counted(shieldCount); });
        return api;
    }

    template<class Endpoint>
    void Send(int number = 0) {
        network->Request(Watched<Endpoint>(number));
    }

    std::string Story() {
        // Twenty frames are enough for several calls in a row unless a test raises the latency.
        // Taking the story empties it, so the next check sees only what came after.
        Frames(20);
        return std::exchange(story, {});
    }

    static std::string HeaderOf(const HttpRequest& request, std::string_view name) {
        for (const auto& [known, value] : request.headers)
            if (known == name) return value;
        return "none";
    }

    std::vector<HttpAnswer> answers;
    std::vector<HttpRequest> requests;
    std::string story;
    int heldCount = 0;
    int shieldCount = 0;
};

TEST_F(NetworkTest, SendsOneAfterAnother) {
    for (const int number : {1, 2}) Send<EchoApi>(number);
    Send<AskApi>(3);
    // No frame has passed yet: the wait text and the guards of all three calls are there from the
    // moment of the request, though the calls go out one by one.
    EXPECT_TRUE(IsWaitShown());
    EXPECT_EQ(heldCount, 3);
    EXPECT_EQ(shieldCount, 3);
    EXPECT_EQ(Story(), "1send 1=1 1complete 1done 2send 2=2 2complete 2done 3send 3=0 3complete 3done ");
    EXPECT_EQ(heldCount + shieldCount, 0);
    EXPECT_FALSE(IsWaitShown());

    EXPECT_EQ(requests[0].url, std::string(ADDRESS) + "/api/echo");
    EXPECT_EQ(requests[2].url, std::string(ADDRESS) + "/api/ask?number=3");
    EXPECT_TRUE(requests[2].body.empty());
    for (const HttpRequest& request : requests) {
        EXPECT_EQ(HeaderOf(request, "Content-Type"), "application/msgpack");
        EXPECT_EQ(HeaderOf(request, "User-Agent"), "com.orbwell.pomms/1.0.0 (Android OS 10; Desk)");
        EXPECT_EQ(HeaderOf(request, "Authorization"), "none");
    }
    EXPECT_EQ(HeaderOf(requests[0], "Idempotency-Key").size(), 16u);
    // Each POST has a key of its own, by which a server can tell a repeated request from a new
    // one.
    EXPECT_NE(HeaderOf(requests[0], "Idempotency-Key"), HeaderOf(requests[1], "Idempotency-Key"));
    EXPECT_EQ(HeaderOf(requests[2], "Idempotency-Key"), "none");

    network->Request(InstructionItemUseApi());  // takes something, though it is a GET
    Frames(20);
    EXPECT_EQ(HeaderOf(requests[3], "Idempotency-Key").size(), 16u);
}

TEST_F(NetworkTest, ASlowAnswerIsWaitedForInSight) {
    // With 60 frames of latency the indicator is still hidden after 25, shown after 35 and gone
    // again after 75, when the answer is in.
    Latency::I().frames = 60;
    const Ref<UISimpleLoadingControl> busy = common.SimpleLoading();
    Send<AskApi>();
    Frames(25);
    EXPECT_FALSE(busy->CachedCanvas()->IsShown());
    Frames(10);
    EXPECT_TRUE(busy->CachedCanvas()->IsShown());
    EXPECT_EQ(busy->Object().Find("Place/Chara")->GetComponent<CanvasGroup>()->alpha, 0);
    Frames(40);
    EXPECT_FALSE(busy->CachedCanvas()->IsShown());
}

TEST_F(NetworkTest, ARequestMadeInACallbackWaitsForItsEnd) {
    EchoApi first = Watched<EchoApi>(1);
    // Call 2 is requested in the middle of call 1's callbacks, and must not start before
    // "1complete 1done".
    first.onSuccess.Add([this](EchoResponse&) { Send<EchoApi>(2); });
    network->Request(first);
    EXPECT_EQ(Story(), "1send 1=1 1complete 1done 2send 2=2 2complete 2done ");
}

TEST_F(NetworkTest, SaysWhatEachErrorMeansAndDoesWhatThePlayerWants) {
    using enum Dialog::Result;
    // With a token, a lost answer offers a choice between another try and the title. Without one
    // there is only the retry tested further down, and the last two cases would read differently.
    network->SetAuthToken("token");
    const std::string plain = "DIALOG_NETWORK_ERROR";
    const std::string numbered = plain + "\n<size=24>(DIALOG_NETWORK_ERROR_NUMBER7)</size>";
    const std::string lost = plain + "\nDIALOG_NETWORK_ERROR_BACK_TITLE_TOTAL?";
    const std::string again = "1send 1=1 1complete 1done 2send 2=2 2complete 2done ";
    const std::string over = "1dropped 2dropped ";
    struct Case {
        HttpAnswer answer;
        std::string text;
        Dialog::Result result;
        std::string then;
        bool leavesForTitle;
    };
    // Three ends are possible: the call is sent again, the calls fail and the game goes on, or all
    // are dropped on the way to the title. An unknown type (77) and an unreadable body end like a
    // default error.
    const Case cases[] = {
        {Refused(ExceptionType::Default, 7), numbered, OK, over, true},
        {Refused(ExceptionType::Notification, 7, "hm"), "hm", OK, "1failed 2failed ", false},
        {Refused(ExceptionType::BackToTitle, 0, "hm"), "hm", OK, over, true},
        {Refused(ExceptionType::Retryable, 0), plain + "?", Yes, again, false},
        {Refused(ExceptionType::Retryable, 7), numbered + "?", No, over, true},
        {Refused(ExceptionType::Refresh), plain, OK, over, true},
        {Refused(ExceptionType(77)), plain, OK, over, true},
        {Given(500, {0xc1}), plain, OK, over, true},
        {HttpAnswer{}, lost, Yes, again, false},
        {HttpAnswer{}, lost, No, over, true},
    };
    for (const Case& test : cases) {
        SCOPED_TRACE(test.text + test.then);
        requests.clear();
        common.HideFade();
        answers = {test.answer};
        Send<EchoApi>(1);
        Send<EchoApi>(2);
        // The type expected in the story: 3 for no answer at all (status 0), byte 6 of a body made
        // by Refused, and 0 for the single byte that cannot be read. One byte holds the type only
        // up to 127, which 77 still fits.
        const int type = test.answer.status ? test.answer.body.size() > 1 ? test.answer.body[6] : 0 : 3;
        EXPECT_EQ(Story(), "1send 1error" + std::to_string(type) + " 1complete ");
        // An open error lifts the guards of both calls, the waiting one too, but neither call is
        // over.
        EXPECT_EQ(shieldCount, 0);
        EXPECT_EQ(heldCount, 2);
        EXPECT_EQ(ErrorShown(), test.text);
        AnswerError(test.result);
        EXPECT_EQ(Story(), test.then);
        EXPECT_EQ(common.IsFadeShown(), test.leavesForTitle);
        EXPECT_EQ(shieldCount + heldCount, 0);
        EXPECT_FALSE(IsWaitShown());
        // The retry repeats all headers, the idempotency key among them.
        if (requests.size() > 1) EXPECT_EQ(requests[0].headers, requests[1].headers);
    }
}

TEST_F(NetworkTest, ARefusedPostFailsThosePostedAfterItAndARefusedQuestionNobody) {
    const std::string asked = "3send 3=0 3complete 3done ", posted = "2send 2=2 2complete 2done ";
    for (const bool isPost : {true, false}) {
        answers = {Refused(ExceptionType::Notification, 7, "hm")};
        if (isPost) Send<EchoApi>(1);
        else Send<AskApi>(1);
        Send<EchoApi>(2);
        Send<AskApi>(3);
        EXPECT_EQ(Story(), "1send 1error1 1complete ");
        AnswerError(Dialog::Result::OK);
        // Call 2 is never sent after a refused POST, while the GET behind it still is. After a
        // refused GET both go on.
        EXPECT_EQ(Story(), isPost ? "1failed 2failed " + asked : "1failed " + posted + asked);
        EXPECT_EQ(shieldCount + heldCount, 0);
        EXPECT_FALSE(IsWaitShown());
    }
}

TEST_F(NetworkTest, WhoeverWaitsBehindAnErrorIsCoveredAgainAfterIt) {
    answers = {HttpAnswer{}};
    for (const int number : {1, 2}) Send<EchoApi>(number);
    Frames(20);
    EXPECT_EQ(shieldCount, 0);
    // AnswerError lets 30 frames pass after the button, so the retry needs a longer latency to be
    // still under way when the guards are counted.
    Latency::I().frames = 100;
    AnswerError(Dialog::Result::OK);
    EXPECT_EQ(shieldCount, 2);
}

TEST_F(NetworkTest, BeforeThereIsAPlayerThereIsOnlyOneMoreTry) {
    answers = {HttpAnswer{}, HttpAnswer{}};
    Send<EchoApi>(1);
    for (int i = 0; i < 2; ++i) {
        Frames(20);
        // There is no "?" at the end: this dialog cannot be declined, and OK means another try.
        EXPECT_EQ(ErrorShown(), "DIALOG_NETWORK_ERROR\nDIALOG_NETWORK_ERROR_RETRY");
        AnswerError(Dialog::Result::OK);
    }
    EXPECT_EQ(Story(), "1send 1error3 1complete 1send 1error3 1complete 1send 1=1 1complete 1done ");
}

TEST_F(NetworkTest, CustomErrorsAreToldUnlessTheirSendersDoThat) {
    answers = {Refused(ExceptionType::Custom, 7, "hm"), Refused(ExceptionType::Custom)};
    Send<EchoApi>(1);
    EXPECT_EQ(Story(), "1send 1error5 1complete ");
    EXPECT_EQ(ErrorShown(), "hm");
    AnswerError(Dialog::Result::OK);
    EXPECT_EQ(Story(), "1failed ");
    network->Request(EventJoinGroupApi());
    Send<EchoApi>(2);
    EXPECT_EQ(Story(), "2send 2=2 2complete 2done ");
    EXPECT_EQ(ErrorShown(), "");

    // A party's holds the queue.
    answers = {Refused(ExceptionType::Custom)};
    network->Request(InGameUpdateProgressApi());
    Send<EchoApi>(2);
    // Call 2 stays unsent behind the silent error until Reset drops it, hence no "2send" below.
    EXPECT_EQ(Story(), "");
    network->Reset();
    EXPECT_EQ(Story(), "2dropped ");
}

TEST_F(NetworkTest, IgnoredErrorsOnlyCompleteTheCall) {
    answers = {Refused(ExceptionType::BackToTitle)};
    Send<QuietApi>(1);
    Send<EchoApi>(2);
    // There is no "1error", and in contrast to a refused EchoApi the next POST is still sent.
    EXPECT_EQ(Story(), "1send 1complete 1failed 2send 2=2 2complete 2done ");
    EXPECT_EQ(ErrorShown(), "");
}

TEST_F(NetworkTest, AnAnswerThatNobodyCanReadIsAskedForAgain) {
    // The first answer promises a map with one entry and breaks off in its key; the second is not
    // MessagePack at all. Both count as type 3, the same as no answer.
    answers = {Given(200, {0x81, 0xa1}), HttpAnswer{.status = 502, .headers = {{"content-type", "text/html"}}}};
    Send<EchoApi>(1);
    for (const char* error : {"the answer of /api/echo: stream end.", "Invalid Content Type: text/html"}) {
        EXPECT_EQ(Story(), "1send 1error3 1complete ");
        EXPECT_EQ(TakeError(), error);
        AnswerError(Dialog::Result::OK);
    }
    EXPECT_EQ(Story(), "1send 1=1 1complete 1done ");
    EXPECT_EQ(requests.front().headers, requests.back().headers);  // the key says that it is the same
}

TEST_F(NetworkTest, AnEmptiedQueueGivesEverythingBackAndHearsNoLateAnswer) {
    Send<EchoApi>(1);
    Send<EchoApi>(2);
    Frames(1);
    network->Reset();
    EXPECT_EQ(shieldCount + heldCount, 0);
    Send<EchoApi>(3);
    // The answer to call 1 may still arrive, but no "1=1" follows the reset.
    EXPECT_EQ(Story(), "1send 1dropped 2dropped 3send 3=3 3complete 3done ");

    // While its answer is being read.
    Send<EchoApi>(4);
    Frames(2);
    network->Reset();
    EXPECT_EQ(Story(), "4send 4dropped ");
    Send<EchoApi>(5);
    network->Object().Destroy();
    EXPECT_EQ(Story(), "5send 5dropped ");
    EXPECT_EQ(shieldCount + heldCount, 0);
}

TEST_F(NetworkTest, TakesTheTokenOnce) {
    HttpAnswer answer = Given(200, {0x80});
    answer.headers.emplace_back("authorization", "first");
    answers = {answer};
    Send<EchoApi>();
    Frames(20);
    EXPECT_EQ(StoredToken(), "first");
    // A token that comes while one is known is ignored, so both the header and the stored token
    // stay "first".
    answer.headers.back().second = "second";
    answers = {answer};
    Send<EchoApi>();
    Frames(20);
    EXPECT_EQ(HeaderOf(requests[1], "Authorization"), "first");
    EXPECT_EQ(StoredToken(), "first");

    network->SetAuthToken("third\r\n");  // as some encoders end it
    EXPECT_EQ(StoredToken(), "third");
    network->SetAuthToken("a\nb");  // no request could leave with that
    // The refused token also ends the current authorization, while the stored one is kept and
    // serves again after the return to Pbt3 below.
    EXPECT_FALSE(network->IsAuthenticated());
    EXPECT_EQ(StoredToken(), "third");
    network->ResetHost(ServerSettings::HostType::None);
    EXPECT_EQ(network->Settings().ApiBaseUri, ADDRESS);
    EXPECT_FALSE(network->IsAuthenticated());
    network->ResetHost(ServerSettings::HostType::Pbt3);
    EXPECT_TRUE(network->IsAuthenticated());
}

TEST_F(NetworkTest, OnlyTheFirstRequestMakesDoWithTheUsualCheck) {
    Send<OpenApi>();
    network->SetAuthToken("token");
    Send<EchoApi>();
    Send<OpenApi>();
    Frames(30);
    ASSERT_EQ(requests.size(), 3u);
    for (std::size_t i = 0; i < 3; ++i) {
        EXPECT_EQ(HeaderOf(requests[i], "Authorization"), i == 0 ? "none" : "token");
        // EchoApi alone gets the additional check, and only its connection is kept; ignoreVerify
        // takes both away from OpenApi.
        EXPECT_EQ(bool(requests[i].verify), i == 1);
        EXPECT_EQ(requests[i].keepsAlive, i == 1);
    }
}

TEST_F(NetworkTest, TellsTheServerWhichContentWeHave) {
    // Without a manifest the request throws to its caller and leaves no wait text behind.
    EXPECT_THROW(network->Request(ContentApi()), std::invalid_argument);
    EXPECT_FALSE(IsWaitShown());
    network->SetAssetBundleManifest("hash");
    network->Request(ContentApi());
    Frames(20);
    EXPECT_EQ(HeaderOf(requests.at(0), "AssetBundle-Manifest"), "hash");
}

// ---- Ways to wait

class RequestWaiter : public Behaviour {
public:
    // An Answer is true on success; otherwise its outcome tells a failed call from a dropped one,
    // which the other three ways do not report here.
    Routine Wait() {
        EchoApi api;
        api.Param.Number = 5;
        const Answer<EchoResponse> answer = co_await WaitForApi(api);
        story += answer ? "answered " : answer.outcome == Outcome::Failed ? "failed " : "abandoned ";
    }
    Routine Fetch() {
        EchoApi api;
        api.Param.Number = 5;
        auto request = NetworkRequestBuilder().AddShieldApplier().Create(api);
        co_await request.FetchResponseAsync();
        story += request.Response() ? "answered " : "nothing ";
    }
    Routine Help() {
        EchoApi api;
        api.Param.Number = 5;
        ApiHelper helper(api);
        co_await helper.SendRequestAndWaitForResponse();
        story += helper.IsSuccess() ? "answered " : "nothing ";
    }
    // The callback runs only on success, but the wait ends in each case, so "over" alone means
    // that no result came.
    Routine Provide() {
        EchoApi api;
        co_await ApiProviderSwitch::OrbwellApiProviderSwitch::GetInstance().Request(
            api, {this, [this](EchoResponse&) { story += "result "; }});
        story += "over ";
    }
    std::string story;
    REFLECT(RequestWaiter, Behaviour)
};

TEST_F(NetworkTest, EveryWaitEnds) {
    scene.AddComponent<GlobalDataManager>();
    const UIShield& shield = *Instantiate<OutGameUI>(scene).Shield();
    using Way = Routine (RequestWaiter::*)();
    struct Case {
        Way way;
        std::string answered, failed, dropped;
    };
    for (const Case& test : {Case{&RequestWaiter::Wait, "answered ", "failed ", "abandoned "},
                             Case{&RequestWaiter::Fetch, "answered ", "nothing ", "nothing "},
                             Case{&RequestWaiter::Help, "answered ", "nothing ", "nothing "},
                             Case{&RequestWaiter::Provide, "result over ", "over ", "over "}}) {
        RequestWaiter& waiter = scene.AddComponent<RequestWaiter>();
        const auto play = [&] { return waiter.StartRoutine((waiter.*test.way)()); };
        const auto told = [&] {
            Frames(20);
            return std::exchange(waiter.story, {});
        };
        play();
        EXPECT_EQ(told(), test.answered);

        answers = {Refused(ExceptionType::Notification)};
        play();
        // AnswerError lets 30 frames pass before it presses the button, which gives the refusal
        // time to open its dialog.
        AnswerError(Dialog::Result::OK);
        EXPECT_FALSE(shield.IsFilled());
        EXPECT_EQ(told(), test.failed);

        play();
        Frames(1);
        network->Reset();
        EXPECT_EQ(told(), test.dropped);

        // A retried call still has its waiter; a stopped waiter leaves nothing locked.
        answers = {Refused(ExceptionType::Retryable)};
        play();
        AnswerError(Dialog::Result::Yes);
        // Only the first word of the answer is looked for, and it has to come last. For Provide
        // that is "result ", which without a retry is followed by "over "; after a retry the end
        // of the wait may stand before the result but not behind it.
        EXPECT_TRUE(told().ends_with(test.answered.substr(0, test.answered.find(' ') + 1)));
        play().Stop();
        Frames(20);
        EXPECT_FALSE(shield.IsFilled());
        waiter.story.clear();
    }
}

// ---- The whole way

class RealNetworkTest : public NetworkTest {
protected:
    // Has the client accept the server's authority in both cases, but puts the fingerprint of the
    // chain's second certificate into the settings only for a known server. The settings are
    // filled before ResetHost switches to Dev.
    void Connect(const TestServer& server, bool isKnown = true) {
        Http::I().SetAuthorities(server.authority);
        const auto certificate = Certificate::Read(server.chain[1]);
        BuildSettings::I().values["server.Dev.api"] = server.Url("");
        BuildSettings::I().values["certificate.2"] = isKnown ? Sha256(certificate->signature) : std::string(64, '0');
        network->ResetHost(ServerSettings::HostType::Dev);
    }

    std::string StoryUntil(const std::string& end) {
        // Real connections take real time, so each of up to 5000 turns runs a frame and sleeps a
        // millisecond, at least five seconds in all. If the end never comes, the story so far is
        // returned and the caller's comparison shows how far it got.
        for (int i = 0; i < 5000 && !story.ends_with(end); ++i) {
            Frames(1);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return std::exchange(story, {});
    }
};

TEST_F(RealNetworkTest, BelievesOnlyServersThatItKnows) {
    using enum TestServer::Identity;
    // An accepted authority is not enough: the second server is refused because its fingerprint
    // does not match, the third for its identity in spite of a known one.
    for (const auto& [identity, isKnown] : {std::pair(Good, true), std::pair(Good, false), std::pair(WithRoot, true)}) {
        TestServer server([](const HttpRequest&) { return Given(200, {0x80}); }, identity);
        Connect(server, isKnown);
        Send<EchoApi>(1);
        if (isKnown && identity == Good) EXPECT_EQ(StoryUntil("done "), "1send 1=0 1complete 1done ");
        else EXPECT_EQ(StoryUntil("complete "), "1send 1error3 1complete ");
        // A refused call still waits behind its dialog and would hold up the next turn.
        network->Reset();
        story.clear();
    }
}

TEST_F(RealNetworkTest, AServerWithNewCertificatesCanTellOfANewVersion) {
    TestServer server([](const HttpRequest&) { return Refused(ExceptionType::OutdatedVersion, 7, "get the new one"); });
    Connect(server, false);
    // OpenApi passes over the fingerprint through ignoreVerify, so the message reaches the player
    // even though the server's certificate is not known.
    Send<OpenApi>(1);
    EXPECT_EQ(StoryUntil("complete "), "1send 1error1000 1complete ");
    EXPECT_EQ(ErrorShown(), "get the new one");
    network->Reset();
    story.clear();

    Send<EchoApi>(1);
    EXPECT_EQ(StoryUntil("complete "), "1send 1error3 1complete ");
    // EchoApi was stopped at the connection: the server has only seen OpenApi.
    EXPECT_EQ(server.Requests().size(), 1u);
}

TEST_F(RealNetworkTest, ABadWayOnlyCostsAnotherTry) {
    using enum TestServer::Fault;
    // Taken from the back, so the list comes first. Both claim far more entries than they hold,
    // the list 2'147'483'647.
    std::vector<HttpAnswer> hostile = {
        Given(200, {0xdf, 0xff, 0xff, 0xff, 0xff}),                  // a map that is longer than the answer
        Given(200, {0x81, 0xa1, 'a', 0xdd, 0x7f, 0xff, 0xff, 0xff})  // and a list
    };
    TestServer server([&](const HttpRequest& request) {
        if (request.url == "/api/echo") return Given(200, request.body);
        const HttpAnswer answer = hostile.back();
        hostile.pop_back();
        return answer;
    });
    Connect(server);
    // Each fault spoils one try, so three errors are answered before the fourth try gets through.
    for (const auto fault : {NoAnswer, CutBody, HugeLength}) server.Spoil(fault);
    Send<EchoApi>(1);
    for (int i = 0; i < 3; ++i) {
        EXPECT_EQ(StoryUntil("complete "), "1send 1error3 1complete ");
        AnswerError(Dialog::Result::OK);
    }
    EXPECT_EQ(StoryUntil("done "), "1send 1=1 1complete 1done ");

    for (int i = 0; i < 2; ++i) {
        // QuietApi fails without a dialog, so no retry asks the server again and each turn uses up
        // one of the two answers.
        Send<QuietApi>(2);
        EXPECT_EQ(StoryUntil("failed "), "2send 2complete 2failed ");
        TakeError();
    }
    Send<EchoApi>(3);
    EXPECT_EQ(StoryUntil("done "), "3send 3=3 3complete 3done ");
}

}
