#include <future>
#include <gtest/gtest.h>
#include "assets/bundle/BundleCache.h"
#include "engine/app/Options.h"
#include "engine/base/Text.h"
#include "engine/http/TestServer.h"
#include "ingame/scene/StageShortcut.h"
#include "journeys/Traveller.h"
#include "model/stage/AttractionFinish.h"
#include "net/ServerSettings.h"
#include "standin/StandIn.h"

// One request or download goes wrong, and a traveller must get back to playing with all that is his. The suite has a
// few of them. This tries each on a road in each way, and takes many minutes:
//
//     SWEEP="first_run /api/ Notice,Killed" build/tests --gtest_filter='*Sweep*'     the last two may be left out
using namespace Orbwell;

namespace {

// The server has done what was asked for the last three.
ENUM(Mishap, int, None, NoNetwork, GivenUp, Killed, Notice, SentToTitle, Busy, Maintenance, Outdated, Custom,
     AnswerLost, Damaged, KilledAfter)

const Road FIRST_RUN{"first_run", false};
const Road SECOND_RUN{"second_run"};
const Road DETOURS{.name = "detours",
                   .wishes = {"Stars", "关闭", "Partner", "UIListCharaOrganize001", "设为队长", "Guide", "Picture",
                              "Pause", "重新挑战", "再来一次", "Pause", "放弃关卡"}};
const Road FINALE{.name = "finale", .stagesWon = 5, .playsWell = false, .isAlwaysWon = true};
const Road CONTINUE{
    .name = "continue", .wishes = {"Bag", "UI_InstructionItem", "免费继续", "ForGold"}, .playsWell = false};
const Road CASTLE{.name = "castle", .wishes = {"每周奖励", "Close"}, .stagesWon = 6, .playsWell = false};
const Road PARTY{.name = "party", .stageId = PARTY_SHORTCUT};

// What the game is right to log.
constexpr std::string_view EXPLAINED[] = {"no network", R"(,"type":)", "the answer of /api/", "DOWNLOAD_BUNDLE_INVALID",
                                          "there is no stage to play"};

// As on a phone that has only the program.
void ForgetOwnBundles() {
    std::erase_if(Zelkor::AssetBundles::BundleCache::I().localStreamingAssetDic,
                  [](const auto& copy) { return !copy.first.starts_with("custom_manifest/"); });
}

std::string Unexplained(const Stranger& player) {
    for (const std::string& error : player.errors)
        if (std::ranges::none_of(EXPLAINED, [&](auto cause) { return error.find(cause) != error.npos; })) return error;
    return "";
}

struct Case {
    const Road& road;
    std::string path;  // its end will do
    Mishap mishap;
    int time = 1;  // of being asked for
};

class Accident {
public:
    explicit Accident(Case plan) : plan(std::move(plan)) {}

    // Empty, or what went wrong.
    std::string Happen() {
        if (const std::string fault = traveller.Travel(); !fault.empty())
            return fault + "\n" + Unexplained(traveller.player);
        if (plan.mishap != Mishap::None && timesAsked < plan.time) return "it was never asked for";
        if (doneTwice) return "the server has done it twice";
        return Unexplained(traveller.player);
    }

    std::vector<std::string> asked;

private:
    static constexpr int TRIES_OF_A_DOWNLOAD = 5;

    void Connect() {
        if (plan.path.ends_with(".ab")) ForgetOwnBundles();
        const Net::ServerSettings servers;
        for (const std::string& address : {servers.ApiBaseUri, servers.AssetBaseUri})
            Http::I().SetServer(address, [this, address](HttpRequest request) {
                request.url.erase(0, address.size());
                return Answer(request);
            });
    }

    HttpAnswer Answer(HttpRequest request) {
        if (plan.road.isAlwaysWon && request.url == Net::AttractionFinishApi().Path) {
            Net::AttractionFinishRequest play;
            play.Unpack(request.body);
            play.MissionValue = INT_MAX;
            request.body = play.Pack();
        }
        if (traveller.isKilled) return {.error = "no network"};
        const std::string& path = asked.emplace_back(request.url.substr(0, request.url.find('?')));
        if (!path.ends_with(plan.path)) return StandIn::I().Answer(request);

        const bool lasts = path.starts_with("/assets/") && plan.mishap <= Mishap::GivenUp;
        const int late = ++timesAsked - plan.time;
        if (late >= 0 && late < (lasts ? TRIES_OF_A_DOWNLOAD : 1)) return Spoil(request);
        const HttpAnswer answer = StandIn::I().Answer(request);
        if (const auto first = std::exchange(lost, {}); first && request.method != "GET")
            doneTwice = first->body != answer.body;
        return answer;
    }

    HttpAnswer Spoil(const HttpRequest& request) {
        using enum Mishap;
        using Type = Net::ExceptionType;
        HttpAnswer answer =
            plan.mishap >= AnswerLost || plan.mishap == None ? StandIn::I().Answer(request) : HttpAnswer();
        traveller.givesUp = plan.mishap == GivenUp;
        traveller.isKilled = plan.mishap == Killed || plan.mishap == KilledAfter;
        switch (plan.mishap) {
            case None: return answer;
            case Notice: return Refusal(Type::Notification);
            case SentToTitle: return Refusal(Type::BackToTitle);
            case Busy: return Refusal(Type::Retryable);
            case Maintenance: return Refusal(Type::Default);
            case Outdated: return Refusal(Type::OutdatedVersion);
            case Custom: return Refusal(Type::Custom);
            case Damaged: answer.body.resize(answer.body.size() / 2); return answer;
            case AnswerLost: lost = answer; [[fallthrough]];
            default: return {.error = "no network"};
        }
    }

    static HttpAnswer Refusal(Net::ExceptionType type) {
        Net::Error error;
        error.Type = int(type);
        error.Message = "不行";
        return {.status = 400, .headers = {{"content-type", "application/msgpack"}}, .body = error.Pack()};
    }

    const Case plan;
    int timesAsked = 0;
    std::optional<HttpAnswer> lost;
    bool doneTwice = false;
    Traveller traveller{plan.road, [this] { Connect(); }};
};

std::string Tell(const Case& plan) {
    return fmt::format("{} {} #{} {}", plan.road.name, plan.path, plan.time, NameOf(plan.mishap));
}

void PrintTo(const Case& plan, std::ostream* out) { *out << Tell(plan); }

using MishapTest = testing::TestWithParam<Case>;

TEST_P(MishapTest, IsNoDeadEnd) { EXPECT_EQ(Accident(GetParam()).Happen(), ""); }

INSTANTIATE_TEST_SUITE_P(, MishapTest, testing::Values(Case{SECOND_RUN, "/finish", Mishap::AnswerLost}));

TEST(MishapSweep, FindsNoDeadEnd) {
    if (!std::getenv("SWEEP")) GTEST_SKIP();
    std::string_view wish = std::getenv("SWEEP");
    const std::string_view name = CutItem(wish, ' '), part = CutItem(wish, ' ');
    for (const Road* road : {&FIRST_RUN, &SECOND_RUN, &DETOURS, &CONTINUE, &CASTLE, &PARTY, &FINALE}) {
        if (road->name != name) continue;
        std::vector<std::string> asked;
        {
            Accident none({*road, part.ends_with(".ab") ? ".ab" : "/", Mishap::None});
            ASSERT_EQ(none.Happen(), "");
            asked = none.asked;
        }
        std::map<std::string, int> times;
        for (const std::string& path : asked) {
            if (++times[path] > 3 || path.find(part) == path.npos) continue;
            if (wish == "list") fmt::print("{} {}\n", path, times[path]);
            for (int i = 1; i <= int(Mishap::KilledAfter); ++i) {
                if (!wish.empty() && ("," + std::string(wish) + ",").find("," + NameOf(Mishap(i)) + ",") == wish.npos)
                    continue;
                const Case plan{*road, path, Mishap(i), times[path]};
                EXPECT_EQ(Accident(plan).Happen(), "") << Tell(plan);
            }
        }
    }
}

// ---- As with --server

TEST(RealServerTest, TheWholeRoadGoesOverTls) {
    // The stand-in belongs to the game's thread.
    TestServer server([](const HttpRequest& request) {
        const auto task =
            std::make_shared<std::packaged_task<HttpAnswer()>>([=] { return StandIn::I().Answer(request); });
        auto answer = task->get_future();
        World::I().Post([task] { (*task)(); });
        return answer.wait_for(std::chrono::seconds(5)) == std::future_status::ready ? answer.get() : HttpAnswer();
    });
    Traveller traveller(FIRST_RUN, [&] {
        Options::I().server = server.Url("");
        Http::I().SetAuthorities(server.authority);
        ForgetOwnBundles();
    });
    EXPECT_EQ(traveller.Travel(), "");
    EXPECT_EQ(traveller.player.errors, std::vector<std::string>());
    EXPECT_GT(std::ranges::count_if(server.Requests(), [](auto& sent) { return sent.url.starts_with("/assets/"); }),
              100);
}

}
