#include <future>
#include <gtest/gtest.h>
#include "assets/AssetBundleLoader.h"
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
#include "standin/friendmessage/Messages.h"

// Requests and downloads go wrong, and a traveller must get back to playing with all that is his. In a case each path
// that fits goes wrong once. The sweep gives each a run of its own, which takes many minutes:
//
//     SWEEP="first_run /api/ Notice" build/tests --gtest_filter='*Sweep*'     a road, a part of the paths, a mishap
//     SWEEP="first_run /api/ Notice together" ...                             all in one run, each path once
//     MONKEY_TELLS=1 ...                                                      prints what he sees at each step
using namespace Orbwell;

namespace {

// For the last four the server has done what was asked.
ENUM(Mishap, int, None, NoNetwork, GivenUp, Killed, Notice, SentToTitle, Busy, Maintenance, Outdated, Custom,
     AnswerLost, Damaged, Hollow, KilledAfter)

const Road ROADS[] = {
    {.name = "first_run", .isKnown = false},
    {.name = "first_shelf", .isKnown = false, .wishes = {"Shelf"}},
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
     .wishes = {"Pass", "全部领取", "确定", "每周任务", "领取", "确定", "Close", "Draws", "太好了", "gacha_gift_banner",
                "Buy", "Buy", "确定", "收下", "收下", "收下", "Close"}},
    {.name = "photo", .wishes = {"Partner", "Photo", "开始拍照", "Camera", "允许"}},
    {.name = "copies", .wishes = {"Partner", "Plus", "Buy", "确定", "Close", "Leave"}},
    {.name = "continue", .wishes = {"Bag", "UI_InstructionItem", "免费继续", "ForGold"}, .playsWell = false},
    {.name = "finale", .stagesWon = 5, .playsWell = false, .isAlwaysWon = true},
    {.name = "castle", .wishes = {"每周奖励", "Close"}, .stagesWon = 6, .playsWell = false},
    {.name = "party", .stageId = PARTY_SHORTCUT},
    {.name = "shop", .wishes = {"DiamondPlus", "DiamondTab", "GoldChargeItem", "支付", "确定", "Close"}},
    {.name = "ranking",
     .wishes = {"Ranking", "柚子茶", "Medals", "Close", "Close", "领取奖励", "领取", "确定", "Close", "Close"}},
    {.name = "draws", .wishes = {"Draws", "Banner", "Ticket", "Yes", "跳过", "Ok", "Back", "Back"}},

    // To him everything is open.
    {.name = "jigsaw",
     .isVeteran = true,
     .event = "80001:last",
     .wishes = {"奖励", "Close", "帮好友", "去帮忙", "确定", "帮其他玩家", "Yes", "确定", "帮忙记录", "Close",
                "Close"}},
    {.name = "jigsaw_album", .isVeteran = true, .event = "80001:ended", .wishes = {"拼图集", "Close"}},
    {.name = "dailyranking",
     .isVeteran = true,
     .event = "30001",
     .wishes = {"报名", "奖励", "奖杯点数", "Close", "战绩", "Close"}},
    {.name = "dailyranking_battle", .isVeteran = true, .event = "30002", .wishes = {"报名"}},
    {.name = "globalranking",
     .isVeteran = true,
     .event = "60001:second",
     .wishes = {"道具", "Key", "Close", "排行榜", "好友", "UIEventGlobalRankingTopRankingItem000", "Close", "Close"}},
    {.name = "globalranking_end", .isVeteran = true, .event = "60001:published", .wishes = {"知道了"}},
    {.name = "totalpoint", .isVeteran = true, .event = "10001", .wishes = {"奖励", "Close"}},
    {.name = "festival", .isVeteran = true, .event = "10002", .wishes = {"兑换", "Exchange", "Yes"}},
    {.name = "caravan", .isVeteran = true, .event = "10006", .wishes = {"换路", "出发"}},
    {.name = "tower", .isVeteran = true, .event = "10009:win"},
    {.name = "greatparade", .isVeteran = true, .event = "10010:ready", .wishes = {"巡游开始！", "跳过", "确定"}},
    {.name = "ring", .isVeteran = true, .event = "10012", .wishes = {"气球", "谁送的", "Close", "Close"}},
    {.name = "pictures", .isVeteran = true, .event = "10013:last"},
    {.name = "events_party",
     .isVeteran = true,
     .event = "70001",
     .wishes = {"好友派对", "邀请好友", "选择好友", "Pick", "发出邀请", "Yes", "谁都可以来"}},
    {.name = "teammatch",
     .isVeteran = true,
     .event = "90001",
     .wishes = {"参加比赛", "来玩一局吧！", "加油", "加油！", "战绩", "Close", "挑战"}},
    {.name = "teammatch_day", .isVeteran = true, .event = "90001:second", .wishes = {"参加比赛"}},
    {.name = "bingo",
     .isVeteran = true,
     .event = "50001",
     .wishes = {"知道啦", "奖励", "Close", "19", "请好友帮忙", "发送请求", "请求", "Received",
                "UIBingoEventFriendMissionListItem000", "Yes", "Close"}},
    {.name = "bingo_full", .isVeteran = true, .event = "50001:last"},
    {.name = "league", .isVeteran = true, .event = "40001", .wishes = {"奖励", "Close", "联赛", "Close"}},
    {.name = "guide", .isVeteran = true, .event = "20002", .wishes = {"任务", "Close"}},
    {.name = "guide_ways", .isVeteran = true, .event = "20003:second", .wishes = {"路线", "2"}},

    {.name = "street",
     .isVeteran = true,
     .wishes = {"Town", "house 1", "升级", "收起", "house 1", "建造", "house 4", "扩建", "太好了", "guest", "送给它",
                "pomm", "去购物", "Plus", "送给它"}},
    {.name = "outing",
     .isVeteran = true,
     .wishes = {"Town", "呼唤", "到街上来！", "pomm", "拜访好友", "随便去一家", "地图"}},
    {.name = "parade", .isVeteran = true, .wishes = {"Town", "house -1", "举办", "Yes", "跳过", "确定"}},
    {.name = "rooms", .isVeteran = true, .wishes = {"Town", "Collection", "house -5", "wisher"}},
    {.name = "edition",
     .isVeteran = true,
     .wishes = {"Week", "领取", "确定", "Close", "Egg", "去看我的噗噗", "Handbook", "一键领取"}},
    {.name = "campaign",
     .isVeteran = true,
     .wishes = {"Next", "Menu", "公告", "去选新伙伴", "从所有噗噗中选择", "就选它！", "Yes", "不分享"}},
    {.name = "cards",
     .isVeteran = true,
     .wishes = {"Town", "Messages", "确定", "Banner"},
     .prepare = [] { FriendMessages::I().Running = 2; }},
    {.name = "messages",
     .isVeteran = true,
     .wishes = {"Town", "Messages", "First", "Close", "Close", "guest", "送给它"},
     .prepare = [] { FriendMessages::I().Running = 1; }},
    {.name = "friends",
     .isVeteran = true,
     .wishes = {"Friends", "收取", "确定", "赠送", "确定", "添加好友", "收到的申请", "接受", "Back", "寻找其他玩家",
                "加好友"}},
    {.name = "training",
     .isVeteran = true,
     .wishes = {"Training", "派去特训", "Go", "好，出发", "叫它回来", "确定"},
     .stagesWon = 6},
    {.name = "training_play",
     .isVeteran = true,
     .wishes = {"Training", "FriendCharaTrainingItem000", "开始特训"},
     .stagesWon = 6},
    {.name = "studio",
     .isVeteran = true,
     .wishes = {"Partner", "Photo", "开始拍照", "Camera", "允许", "Take", "Save", "允许", "确定", "Share", "Close",
                "Back"}}};

// What the game is right to log.
constexpr std::string_view EXPECTED[] = {"no network",
                                         R"(,"type":)",
                                         "the answer of /api/",
                                         "it is incomplete",
                                         "another account has logged in",
                                         "DOWNLOAD_BUNDLE_INVALID",
                                         "no stage to play",
                                         "BGM Error Path",
                                         "plugins.Share",
                                         "the SDK answers a share",
                                         "the push token",
                                         "Pomm call failed",
                                         "ServerTime is",
                                         "its answer has no player",
                                         "mini banner",
                                         "CharaBaseError",
                                         "Map_Icon"};

// What screens do without: the player isn't asked whether to try again.
constexpr std::string_view DISPENSABLE[] = {"/advice_",       "/pomm_base",     "clerk",           "/mini_banner_",
                                            "mission_b",      "/guidemap_lock", "/map_icon_",      "/stage_target_",
                                            "/support_item_", "/itemicon",      "attraction_icon", "/store_board_",
                                            "/building_000",  "/deco_tex_0005"};

// Looks for each cause as a plain substring, so a short cause excuses every text that contains it.
// An entry that is too general in EXPECTED or DISPENSABLE would hide real faults.
bool IsIn(std::span<const std::string_view> causes, std::string_view text) {
    return std::ranges::any_of(causes, [&](auto cause) { return text.find(cause) != text.npos; });
}

// In MessagePack this byte is a map without entries. So the body is well formed, unlike a Damaged
// one, and the game has to cope with fields that are absent rather than with bytes it can't read.
const std::vector<std::uint8_t> NOTHING{0x80};  // a record of which no field has come

// The part is matched as a substring of the path without its query. A broad part such as "/api/"
// lets the mishap befall many paths in one run, while the sweep puts a whole path here to single
// one out.
struct Case {
    std::string road;
    std::string part;  // of the paths that it befalls; with ".ab" no bundle comes with the program
    Mishap mishap;
    // Counted for each path on its own, from 1. With 2 the first ask for a path is served as usual
    // and the second goes wrong.
    int time = 1;  // at which each is asked for
};

// GoogleTest finds this by its name and uses it to print the parameter of a test; the sweep prints
// its plans through it as well. A case reads like "second_run /start #2 Notice".
void PrintTo(const Case& plan, std::ostream* out) {
    *out << fmt::format("{} {} #{} {}", plan.road, plan.part, plan.time, NameOf(plan.mishap));
}

// Stands between the game and the stand-in for its servers.
class Accident {
public:
    // The routes are set in beforeStart, not here, so that they are in place just before the game
    // starts. The callback keeps a pointer to this object, which therefore must neither move nor
    // go away while its traveller is on the road.
    explicit Accident(Case plan) : plan(std::move(plan)) {
        traveller.player.beforeStart = [this] { Connect(); };
    }

    // Empty, or what went wrong.
    std::string Happen() {
        // The journey has to come first: the checks below read flags and counts that Answer and
        // Spoil fill in while it lasts. Each check adds a line of its own, so one run can report
        // several faults.
        std::string faults = traveller.Travel();
        // Guards against a case that proves nothing, because its part is misspelt or the road no
        // longer asks for such a path. Spoil sets the flag for None, too, so an undisturbed run is
        // held to the same.
        if (!hasHappened) faults += "\nit was never asked for";
        // Only an undisturbed traveller must have all his wishes fulfilled. After a mishap he may
        // rightly end up somewhere else, so a wish that is left over is no fault then.
        if (plan.mishap == Mishap::None && !traveller.NextWish().empty())
            faults += fmt::format("\nhe never saw {}", traveller.NextWish());
        // Whether the title was due depends on KeyToTitle, which Spoil hands to the traveller at
        // the moment of the mishap.
        if (traveller.isLost) faults += "\nthe title never came";
        if (!doneTwice.empty()) faults += "\nthe server has twice done " + doneTwice;
        // With the default time the first five asks for a download fail. If the count stops at
        // exactly five, the game gave up without asking the player whether to try again; had he
        // been asked and agreed, a sixth ask would have followed. Paths in DISPENSABLE may end
        // that way.
        if (plan.mishap == Mishap::NoNetwork)
            for (const auto& [path, times] : timesAsked)
                if (path.starts_with("/assets/") && times == TRIES_OF_A_DOWNLOAD && !IsIn(DISPENSABLE, path))
                    faults += "\nnobody was asked about " + path;
        // Errors count even if the traveller arrived, save for those that a mishap explains.
        for (const std::string& error : traveller.player.errors)
            if (!IsIn(EXPECTED, error)) faults += "\n" + error;
        // An empty text means success, and the tests compare with it, so that a failure prints the
        // whole list.
        return faults;
    }

    // How often each path that fits the part was asked for, spoiled asks included. The sweep reads
    // it after an undisturbed run to know which paths there are and how many times each can go
    // wrong.
    std::map<std::string, int> timesAsked;

private:
    // Used twice, and both uses must agree: Answer lets this many asks for a download fail in a
    // row, and Happen takes a count that ends exactly here for a download that nobody was asked
    // about.
    static constexpr int TRIES_OF_A_DOWNLOAD = 5;

    // Both base addresses lead to the same Answer. Each handler copies its address, because the
    // list that the loop runs over is gone when the requests come.
    void Connect() {
        // Bundles that came with the program would never be asked for, and the mishap couldn't
        // happen. A part such as "guidemap_1.ab" therefore makes the game fetch them.
        if (plan.part.ends_with(".ab")) ForgetOwnBundles();
        const Net::ServerSettings servers;
        for (const std::string& address : {servers.ApiBaseUri, servers.AssetBaseUri})
            Http::I().SetServer(address, [this, address](HttpRequest request) {
                // Without the address the rest begins with the path, which is what the part of the
                // case and the test for "/assets/" are compared with.
                request.url.erase(0, address.size());
                return Answer(request);
            });
    }

    // Decides for each request whether it is served or spoiled. The order of the checks matters:
    // what is asked while the game counts as killed, or doesn't fit the part, must not be counted.
    HttpAnswer Answer(const HttpRequest& request) {
        // The query is cut off, so that asks for one path with different parameters share a count.
        // Without a question mark find gives npos, and substr keeps everything.
        const std::string path = request.url.substr(0, request.url.find('?'));
        // Once the game counts as killed, nothing it still sends may reach the server, or a dead
        // game would go on changing what the player has.
        if (traveller.isKilled) return {.error = "no network"};
        if (path.find(plan.part) == path.npos) return Serve(request);

        // One failed try of a download could be made good by the next without the player noticing.
        // So a missing network lasts for all tries of a download, but for a single ask of any
        // other path. The comparison relies on the order of Mishap: None, NoNetwork and GivenUp
        // come first.
        const bool lasts = path.starts_with("/assets/") && plan.mishap <= Mishap::GivenUp;
        // Negative before the ask that is due, 0 at it. With time 2 the asks for a path give -1,
        // 0, 1: served, spoiled, served. For a download without network the asks 2 to 6 would be
        // spoiled.
        const int late = ++timesAsked[path] - plan.time;
        if (late >= 0 && late < (lasts ? TRIES_OF_A_DOWNLOAD : 1)) {
            traveller.Tell(NameOf(plan.mishap) + " befalls " + path);
            return Spoil(request);
        }
        const HttpAnswer answer = Serve(request);
        // A request with this header changes something on the server, and a repetition of it must
        // give the first result again instead of doing the deed once more.
        const bool isDeed =
            std::ranges::any_of(request.headers, [](const auto& header) { return header.first == "Idempotency-Key"; });
        // Compares the answer that was lost with that to the next fitting request that is served.
        // If that is a deed and the bodies differ, the server has not recognised the repetition.
        // The exchange empties lost in any case, so that later requests aren't measured against an
        // old answer.
        if (const auto first = std::exchange(lost, {}); first && isDeed && first->body != answer.body) doneTwice = path;
        return answer;
    }

    // On a road that is always won the results are rewritten before the server sees them; on
    // others the request goes through as it is. It works on a copy, so the caller's request stays
    // unchanged.
    HttpAnswer Serve(HttpRequest request) const {
        return StandIn::I().Answer(RoadCalled(plan.road).isAlwaysWon ? AsWon(std::move(request)) : request);
    }

    // Prepares the traveller for what he is about to meet, then makes up the answer. The
    // traveller's fields are set before the answer returns, since the game may act on it at once.
    HttpAnswer Spoil(const HttpRequest& request) {
        using enum Mishap;
        using Type = Net::ExceptionType;
        hasHappened = true;
        traveller.glances = 0;
        traveller.keyToTitle = KeyToTitle();
        traveller.isKilled = plan.mishap == Killed || plan.mishap == KilledAfter;
        // From AnswerLost on, and for None, the server really does what was asked before the
        // answer is spoiled. The others never reach it. A new Mishap must be put on the right side
        // of AnswerLost in the enumeration.
        HttpAnswer answer = plan.mishap >= AnswerLost || plan.mishap == None ? Serve(request) : HttpAnswer();
        switch (plan.mishap) {
            case None: return answer;
            case Notice: return Refusal(Type::Notification);
            case SentToTitle: return Refusal(Type::BackToTitle);
            case Busy: return Refusal(Type::Retryable);
            case Maintenance: return Refusal(Type::Default);
            case Outdated: return Refusal(Type::OutdatedVersion);
            case Custom: return Refusal(Type::Custom);
            // Half of a MessagePack record breaks off in the middle, so reading it has to fail
            // rather than yield fewer fields.
            case Damaged: answer.body.resize(answer.body.size() / 2); return answer;
            case Hollow: answer.body = NOTHING; return answer;
            // The answer is kept for the comparison in Answer, and then the game gets the same as
            // without a network: it can't tell whether its request arrived.
            case AnswerLost: lost = answer; [[fallthrough]];
            // NoNetwork, GivenUp and both kinds of Killed look alike to the game. They differ in
            // what the traveller does next and, for KilledAfter, in that the server has done its
            // part.
            default: return {.error = "no network"};
        }
    }

    // The key that the traveller is to expect on the way to the title. Empty stands for the
    // mishaps after which he needn't go there.
    std::string_view KeyToTitle() const {
        switch (plan.mishap) {
            case Mishap::GivenUp: return "No";
            case Mishap::SentToTitle:
            case Mishap::Maintenance:
            case Mishap::Outdated: return "Ok";
            default: return "";
        }
    }

    // A refusal as the game's server would send it: status 400 with a packed Error, whose type
    // decides how the game reacts. The content type must fit the body.
    static HttpAnswer Refusal(Net::ExceptionType type) {
        Net::Error error;
        error.Type = int(type);
        error.Message = "不行";
        return {.status = 400, .headers = {{"content-type", "application/msgpack"}}, .body = error.Pack()};
    }

    // Must be declared before traveller, whose initialiser reads the road from it; members are
    // initialised in the order of their declaration.
    const Case plan;
    bool hasHappened = false;
    // Holds the true answer between an AnswerLost and the next fitting request that is served, and
    // is empty otherwise.
    std::optional<HttpAnswer> lost;
    std::string doneTwice;
    Traveller traveller{RoadCalled(plan.road)};
};

using MishapTest = testing::TestWithParam<Case>;

// Each case gets an Accident of its own, so no counts or flags pass from one to the next.
TEST_P(MishapTest, IsNoDeadEnd) { EXPECT_EQ(Accident(GetParam()).Happen(), ""); }

// A choice small enough for every run of the tests. A case without a number spoils the first ask
// for each path that fits, so "/api/" with AnswerLost loses one answer of each service on that
// road. The case with None checks that the road itself fulfils its wishes.
INSTANTIATE_TEST_SUITE_P(
    , MishapTest,
    testing::Values(Case{"detours", "/api/", Mishap::AnswerLost}, Case{"gifts", "/api/", Mishap::AnswerLost},
                    Case{"ranking", "/api/", Mishap::AnswerLost}, Case{"draws", "/api/", Mishap::AnswerLost},
                    Case{"shop", "/api/yb-payments/", Mishap::AnswerLost}, Case{"season", "/api/", Mishap::AnswerLost},
                    Case{"copies", "/stack-plus", Mishap::AnswerLost}, Case{"photo", "/api/camera/top", Mishap::Notice},
                    Case{"treasure", "/api/treasure", Mishap::AnswerLost}, Case{"castle", "/api/", Mishap::Notice},
                    Case{"first_run", "/api/", Mishap::Custom}, Case{"first_shelf", "/api/", Mishap::None},
                    Case{"first_run", "/register", Mishap::KilledAfter},
                    Case{"second_run", "/start", Mishap::Notice, 2},
                    Case{"second_run", "guidemap_1.ab", Mishap::NoNetwork}, Case{"street", ".ab", Mishap::NoNetwork},
                    Case{"treasure", ".ab", Mishap::NoNetwork}, Case{"totalpoint", ".ab", Mishap::NoNetwork},
                    Case{"street", "_1.ab", Mishap::GivenUp}, Case{"jigsaw", "/api/event/", Mishap::AnswerLost},
                    Case{"globalranking", "/api/event/", Mishap::Custom}, Case{"guide", "/api/event/", Mishap::Notice},
                    Case{"training_play", "/api/", Mishap::AnswerLost}, Case{"street", "/api/street/", Mishap::Hollow},
                    Case{"parade", "/special-parade", Mishap::KilledAfter}, Case{"studio", "/api/", Mishap::Notice},
                    Case{"street", "/api/", Mishap::Notice}, Case{"second_run", "/finish", Mishap::GivenUp}));

// Skipped unless SWEEP is set. CutItem takes one word after another off the front of wish, so the
// order of these lines is the order of the words, and what is left at the end is either "together"
// or nothing. A mishap that doesn't exist throws at value().
TEST(MishapSweep, FindsNoDeadEnd) {
    if (!std::getenv("SWEEP")) GTEST_SKIP();
    std::string_view wish = std::getenv("SWEEP");
    const std::string road(CutItem(wish, ' ')), part(CutItem(wish, ' '));
    const Mishap mishap = ValueOf<Mishap>(CutItem(wish, ' ')).value();
    if (wish == "together") {
        EXPECT_EQ(Accident({road, part, mishap}).Happen(), "");
        return;
    }
    // The sweep means something only if the road works when nothing goes wrong, so it stops here
    // otherwise. This run also tells which paths there are.
    auto undisturbed = std::make_unique<Accident>(Case{road, part, Mishap::None});
    ASSERT_EQ(undisturbed->Happen(), "");
    // Copies the counts and destroys the undisturbed run at the end of the statement, so that its
    // traveller is gone before the next one sets out.
    const auto timesAsked = std::exchange(undisturbed, nullptr)->timesAsked;
    for (const auto& [path, times] : timesAsked)
        for (int time = 1; time <= times; ++time) {
            // A path that was asked for three times gets three runs, with times 1, 2 and 3. The
            // path is still matched as a substring, so a longer path that contains it is hit in
            // the same run.
            const Case plan{road, path, mishap, time};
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
        // The future must be fetched before the task is posted and can be fetched only once. The
        // task is shared because both this handler and the game's queue hold it: if the wait below
        // ends too early, the queue can still run it.
        auto answer = task->get_future();
        World::I().Post([task] { (*task)(); });
        // The wait has a limit because the game's thread may have stopped taking tasks, for
        // instance when the journey is over. Then an empty answer goes out instead of a server
        // that hangs for good.
        return answer.wait_for(std::chrono::seconds(2)) == std::future_status::ready ? answer.get() : HttpAnswer();
    });
    bool wasAskedToDownload = false;
    traveller.player.beforeStart = [&] {
        // Address and authority have to be set before the game sends its first request, or it
        // would go elsewhere or refuse the certificate of the test server.
        Options::I().server = server.Url("");
        Http::I().SetAuthorities(server.authority);
        ForgetOwnBundles();

        World::I().onInput.Add([&] {
            // Done on each input step, since the data doesn't exist until the game has loaded it.
            // A threshold of 1 makes practically every download large enough to ask the player.
            if (const auto all = GlobalDataManager::I()) all->FileSizeThreshold = 1;
            // The manager is asked for only once it exists. The flag is only ever set, never
            // cleared, so one sight of the question is enough.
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
    // Nothing goes wrong on this road, so not even the errors in EXPECTED are excused.
    EXPECT_EQ(traveller.player.errors, std::vector<std::string>());
    EXPECT_TRUE(wasAskedToDownload);
    // Shows that bundles, films and the end of a stage really went over the connection, and that
    // the journey didn't get by without them.
    for (const char* start : {"/assets/03/", "/assets/movie/", "/api/attraction/finish"})
        EXPECT_TRUE(std::ranges::any_of(server.Requests(), [=](auto& sent) { return sent.url.starts_with(start); }))
            << start;

    // Who declines a download, or has no room for it, must not have paid for a stage.
    bool isPlaying = false;
    // Goes through the requests in the order they came. Start, finish, bundle is fine; start,
    // bundle, finish fails at the bundle.
    for (const auto& sent : server.Requests()) {
        if (sent.url.starts_with("/api/attraction/start")) isPlaying = true;
        if (sent.url.starts_with("/api/attraction/finish")) isPlaying = false;
        EXPECT_FALSE(isPlaying && sent.url.starts_with("/assets/")) << sent.url;
    }
}

}

// Gives a reference into the constant table, so it stays valid for the whole run. An unknown name
// throws, which shows a slip in a case or in SWEEP at once instead of playing some other road.
const Road& RoadCalled(std::string_view name) {
    for (const Road& road : ROADS)
        if (road.name == name) return road;
    throw std::invalid_argument("no such road");
}

// Lends the list to code outside this unnamed namespace, so that it is kept in one place.
bool IsExpectedOnARoad(std::string_view error) { return IsIn(EXPECTED, error); }
