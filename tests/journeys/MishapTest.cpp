#include <future>
#include <gtest/gtest.h>
#include "assets/AssetBundleLoader.h"
#include "assets/bundle/BundleCache.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "engine/app/Options.h"
#include "engine/base/Text.h"
#include "engine/http/TestServer.h"
#include "ingame/scene/StageShortcut.h"
#include "journeys/Lucky.h"
#include "journeys/Traveller.h"
#include "net/ServerSettings.h"
#include "standin/StandIn.h"

// Requests and downloads go wrong, and a traveller must get back to playing with all that is his. In a case each path
// that fits goes wrong once. The sweep gives each a run of its own, which takes many minutes:
//
//     SWEEP="first_run /api/ Notice" build/tests --gtest_filter='*Sweep*'     a road, a part of the paths, a mishap
//     MONKEY_TELLS=1 ...                                                      prints what he sees at each step
using namespace Orbwell;

namespace {

// For the last three the server has done what was asked.
ENUM(Mishap, int, None, NoNetwork, GivenUp, Killed, Notice, SentToTitle, Busy, Maintenance, Outdated, Custom,
     AnswerLost, Damaged, KilledAfter)

const Road ROADS[] = {
    {.name = "first_run", .isKnown = false},
    {.name = "second_run"},
    {.name = "detours",
     .wishes = {"Stars", "关闭", "Partner", "UIListCharaOrganize_03_03", "设为队长", "Leave", "Guide", "Picture",
                "Pause", "重新挑战", "再来一次", "Pause", "放弃关卡"}},
    {.name = "gifts", .wishes = {"Missions", "领取",  "收下",   "前往", "关闭",
                                 "Missions", "每日",  "观看",   "Ok",   "确定",
                                 "Close",    "Menu",  "礼物箱", "领取", "确定",
                                 "全部领取", "确定",  "Close",  "消息", "UIMessageListItem000",
                                 "ToList",   "Close", "Close"}},
    {.name = "treasure",
     .wishes = {"Shelf", "打开泡泡", "打开1个", "Yes", "跳过", "返回", "打开泡泡", "用宝物券打开1个", "打开", "Ok",
                "清空", "使用钻石", "清空", "Agree", "清空", "Close"}},
    {.name = "season",
     .wishes = {"Pass", "全部领取", "确定", "每周任务", "领取", "确定", "Close", "Menu", "公告", "打开礼盒", "Buy",
                "Buy", "确定", "收下", "收下", "收下", "Close"}},
    {.name = "photo", .wishes = {"Partner", "Photo", "开始拍照", "Camera", "允许"}},
    {.name = "copies", .wishes = {"Partner", "Plus", "Buy", "确定", "Close", "Leave"}},
    {.name = "continue", .wishes = {"Bag", "UI_InstructionItem", "免费继续", "ForGold"}, .playsWell = false},
    {.name = "finale", .stagesWon = 5, .playsWell = false, .isAlwaysWon = true},
    {.name = "castle", .wishes = {"每周奖励", "Close"}, .stagesWon = 6, .playsWell = false},
    {.name = "party", .stageId = PARTY_SHORTCUT},
    {.name = "shop", .wishes = {"DiamondPlus", "DiamondTab", "GoldChargeItem", "支付", "确定", "Close"}},
    {.name = "ranking", .wishes = {"Ranking", "柚子茶", "Medals", "Close", "Close", "领取奖励", "领取", "确定", "Close", "Close"}},
    {.name = "draws", .wishes = {"Draws", "Banner", "Ticket", "Yes", "跳过", "Ok", "Back", "Back"}}};

// What the game is right to log.
constexpr std::string_view EXPECTED[] = {"no network",       R"(,"type":)",    "the answer of /api/",
                                         "it is incomplete", "登录另一个账号", "DOWNLOAD_BUNDLE_INVALID",
                                         "no stage to play", "BGM Error Path"};

struct Case {
    std::string road;
    std::string part;  // of the paths that it befalls; with ".ab" no bundle comes with the program
    Mishap mishap;
    int time = 1;  // at which each is asked for
};

void PrintTo(const Case& plan, std::ostream* out) {
    *out << fmt::format("{} {} #{} {}", plan.road, plan.part, plan.time, NameOf(plan.mishap));
}

const Road& RoadCalled(std::string_view name) {
    for (const Road& road : ROADS)
        if (road.name == name) return road;
    throw std::invalid_argument("no such road");
}

void ForgetOwnBundles() {
    std::erase_if(Zelkor::AssetBundles::BundleCache::I().localStreamingAssetDic,
                  [](const auto& copy) { return !copy.first.starts_with("custom_manifest/"); });
}

// Stands between the game and the stand-in for its servers.
class Accident {
public:
    explicit Accident(Case plan) : plan(std::move(plan)) {
        traveller.player.beforeStart = [this] { Connect(); };
    }

    // Empty, or what went wrong.
    std::string Happen() {
        std::string faults = traveller.Travel();
        if (!hasHappened) faults += "\nit was never asked for";
        if (!doneTwice.empty()) faults += "\nthe server has twice done " + doneTwice;
        for (const std::string& error : traveller.player.errors)
            if (std::ranges::none_of(EXPECTED, [&](auto cause) { return error.find(cause) != error.npos; }))
                faults += "\n" + error;
        return faults;
    }

    std::map<std::string, int> timesAsked;

private:
    static constexpr int TRIES_OF_A_DOWNLOAD = 5;

    void Connect() {
        if (plan.part.ends_with(".ab")) ForgetOwnBundles();
        const Net::ServerSettings servers;
        for (const std::string& address : {servers.ApiBaseUri, servers.AssetBaseUri})
            Http::I().SetServer(address, [this, address](HttpRequest request) {
                request.url.erase(0, address.size());
                return Answer(request);
            });
    }

    HttpAnswer Answer(const HttpRequest& request) {
        const std::string path = request.url.substr(0, request.url.find('?'));
        if (traveller.isKilled) return {.error = "no network"};
        if (path.find(plan.part) == path.npos) return Serve(request);

        const bool lasts = path.starts_with("/assets/") && plan.mishap <= Mishap::GivenUp;
        const int late = ++timesAsked[path] - plan.time;
        if (late >= 0 && late < (lasts ? TRIES_OF_A_DOWNLOAD : 1)) return Spoil(request);
        const HttpAnswer answer = Serve(request);
        if (const auto first = std::exchange(lost, {}); first && request.method != "GET" && first->body != answer.body)
            doneTwice = path;
        return answer;
    }

    HttpAnswer Serve(HttpRequest request) const {
        return StandIn::I().Answer(RoadCalled(plan.road).isAlwaysWon ? AsWon(std::move(request)) : request);
    }

    HttpAnswer Spoil(const HttpRequest& request) {
        using enum Mishap;
        using Type = Net::ExceptionType;
        hasHappened = true;
        traveller.glances = 0;
        traveller.givesUp = plan.mishap == GivenUp;
        traveller.isKilled = plan.mishap == Killed || plan.mishap == KilledAfter;
        HttpAnswer answer = plan.mishap >= AnswerLost || plan.mishap == None ? Serve(request) : HttpAnswer();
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
    bool hasHappened = false;
    std::optional<HttpAnswer> lost;
    std::string doneTwice;
    Traveller traveller{RoadCalled(plan.road)};
};

using MishapTest = testing::TestWithParam<Case>;

TEST_P(MishapTest, IsNoDeadEnd) { EXPECT_EQ(Accident(GetParam()).Happen(), ""); }

INSTANTIATE_TEST_SUITE_P(, MishapTest,
                         testing::Values(Case{"detours", "/api/", Mishap::AnswerLost},
                                         Case{"gifts", "/api/", Mishap::AnswerLost},
                                         Case{"ranking", "/api/", Mishap::AnswerLost},
                                         Case{"draws", "/api/", Mishap::AnswerLost},
                                         Case{"shop", "/api/yb-payments/", Mishap::AnswerLost},
                                         Case{"season", "/api/", Mishap::AnswerLost},
                                         Case{"copies", "/stack-plus", Mishap::AnswerLost},
                                         Case{"photo", "/api/camera/top", Mishap::Notice},
                                         Case{"treasure", "/api/treasure", Mishap::AnswerLost},
                                         Case{"castle", "/api/", Mishap::Notice},
                                         Case{"first_run", "/api/", Mishap::Custom},
                                         Case{"first_run", "/register", Mishap::KilledAfter},
                                         Case{"second_run", "/start", Mishap::Notice, 2},
                                         Case{"second_run", "guidemap_1.ab", Mishap::NoNetwork}));

TEST(MishapSweep, FindsNoDeadEnd) {
    if (!std::getenv("SWEEP")) GTEST_SKIP();
    std::string_view wish = std::getenv("SWEEP");
    const std::string road(CutItem(wish, ' ')), part(CutItem(wish, ' '));
    auto undisturbed = std::make_unique<Accident>(Case{road, part, Mishap::None});
    ASSERT_EQ(undisturbed->Happen(), "");
    const auto timesAsked = std::exchange(undisturbed, nullptr)->timesAsked;
    for (const auto& [path, times] : timesAsked)
        for (int time = 1; time <= times; ++time) {
            const Case plan{road, path, ValueOf<Mishap>(wish).value(), time};
            EXPECT_EQ(Accident(plan).Happen(), "") << testing::PrintToString(plan);
        }
}

// ---- As with --server, on a phone that has no bundles

TEST(RealServerTest, TheWholeRoadGoesOverTls) {
    Traveller traveller(RoadCalled("first_run"));
    TestServer server([](const HttpRequest& request) {
        // The stand-in belongs to the game's thread.
        const auto task =
            std::make_shared<std::packaged_task<HttpAnswer()>>([=] { return StandIn::I().Answer(request); });
        auto answer = task->get_future();
        World::I().Post([task] { (*task)(); });
        return answer.wait_for(std::chrono::seconds(2)) == std::future_status::ready ? answer.get() : HttpAnswer();
    });
    bool wasAskedToDownload = false;
    traveller.player.beforeStart = [&] {
        Options::I().server = server.Url("");
        Http::I().SetAuthorities(server.authority);
        ForgetOwnBundles();

        World::I().onInput.Add([&] {
            if (const auto all = GlobalDataManager::I()) all->FileSizeThreshold = 1;
            if (CommonUIManager::IsValid() && CommonUIManager::I()->IsOpenDialog())
                wasAskedToDownload |=
                    traveller.player.Sees(TextOf(Message::INGAME_DOWNLOAD_SIZE_CONFIRM_TEXT).substr(0, 9));
        });

        // The game's clock must not run away from real connections, or they would seem to time out.
        World::I().onInput.Add([] {
            const auto loader = AssetBundleLoader::I();
            if (loader && loader->HasLoading()) std::this_thread::sleep_for(std::chrono::milliseconds(2));
        });
    };
    EXPECT_EQ(traveller.Travel(), "");
    EXPECT_EQ(traveller.player.errors, std::vector<std::string>());
    EXPECT_TRUE(wasAskedToDownload);
    for (const char* start : {"/assets/03/", "/assets/movie/", "/api/attraction/finish"})
        EXPECT_TRUE(std::ranges::any_of(server.Requests(), [=](auto& sent) { return sent.url.starts_with(start); }))
            << start;
}

}
