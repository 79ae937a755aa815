#include <deque>
#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>
#include "Screenshot.h"
#include "core/ui/Lessons.h"
#include "data/GlobalDataManager.h"
#include "engine/base/Text.h"
#include "engine/device/Input.h"
#include "engine/draw/gles/TextureStore.h"
#include "engine/sound/Movie.h"
#include "engine/ui/Canvas.h"
#include "journeys/Journey.h"
#include "journeys/StreetFinger.h"
#include "journeys/Traveller.h"
#include "standin/world/Player.h"

// On his way a traveller presses another key than he should, and must get back to playing with all that is his. As each
// key first shows up in a window, in each again after a stage that he has won and during a lesson, a copy of the
// process strays there, while he himself goes on. That takes many minutes:
//
//     STRAY="second_run 3" build/tests --gtest_filter='Stray*Road'     a road of MishapTest.cpp, so many stages
//     STRAY="newcomer town rooms" ... 'Stray*Journey'                  from one place to another that it names
//     STRAYS=2 ...                                                     how many are on their way at once
//     STRAYED=/tmp/strayed ...                                         what has been tried on other roads is left out
//
// build/screenshots/strays/ has a picture of where each one ended who didn't get back, and a text with all that he saw:
// "lost" in its last line says that he did after all, by pressing anything.
using namespace Orbwell;
using namespace std::literals;

namespace {

constexpr int FRAMES_OF_A_GLANCE = 6, STEPS_TO_A_GOAL = 160;
constexpr int HOURS_OF_REST = 2;
constexpr unsigned SECONDS_OF_A_STRAY = 300, SECONDS_OF_A_PICTURE = 20;
constexpr float SECONDS_OF_A_STEP = 0.7f;

std::string_view Wish() { return std::getenv("STRAY") ? std::getenv("STRAY") : ""; }

std::string WithoutNumbers(std::string name) {
    std::erase_if(name, [](char c) { return c >= '0' && c <= '9'; });
    return name;
}

class Strayer : public Traveller {
public:
    using Traveller::Traveller;
    ~Strayer() override { WaitForOthers(0); }

    void LookAround() {
        player.afterFrame = [this] {
            if (++frame % FRAMES_OF_A_GLANCE == 0 && !isAstray) TryNewKeys();
        };
    }

private:
    // ---- On his way

    // A movie and the graphics have threads of their own, which a copy lacks, and nobody is lost at the title.
    static bool IsMoviePlaying() {
        return std::ranges::any_of(World::I().Root().FindComponents<MoviePlayer>(),
                                   [](const auto& movie) { return movie->State() != MoviePlayer::Status::Stop; });
    }

    void TryNewKeys() {
        if (player.Scene().empty() || player.Scene() == "Opening" || IsMoviePlaying() || HasGraphics()) return;
        const std::string scene =
            fmt::format("{} {} {}", player.Scene(), ThePlayer().MaxStageId, Lessons::ArePlaying());
        // In each window anew, also what every window has.
        std::vector<std::pair<std::string, std::string>> ways{{"", "Escape"}, {"", "beside"}};
        for (const Stranger::Key& key : player.Keys()) {
            const auto window = key.object->FindComponentAbove<Canvas>();
            for (const std::string& way : {key.name, "Escape"s, "beside"s})
                ways.emplace_back(window ? window->Object().name : "", way);
        }
        for (const auto& [window, way] : ways)
            if (IsNew(fmt::format("{} {}", scene, WithoutNumbers(window + " " + way)))) SendStray(way);
    }

    bool IsNew(std::string what) {
        const char* folder = std::getenv("STRAYED");
        if (!folder) return tried.insert(what).second;
        if (player.Scene() == "EventTop") what = fmt::format("{} {}", Wish(), what);  // all events share their names
        std::ranges::replace(what, '/', '_');
        std::filesystem::create_directories(folder);
        return std::filesystem::create_directory(std::filesystem::path(folder) / what);
    }

    void SendStray(const std::string& way) {
        static const int most = std::getenv("STRAYS") ? LeadingNumber(std::getenv("STRAYS")) : 2;
        WaitForOthers(std::size_t(most) - 1);
        const std::string name = fmt::format("strays/{}/{}-{}", Wish(), frame, way);
        if (const int id = player.Fork()) return void(others[id] = name);

        alarm(SECONDS_OF_A_STRAY);
        setenv("MONKEY_TELLS", "1", true);
        const auto notes = ScreenshotFolder() / (name + ".txt");
        std::filesystem::create_directories(notes.parent_path());
        if (!std::freopen(notes.c_str(), "w", stdout)) _exit(1);
        std::setvbuf(stdout, nullptr, _IOLBF, 0);  // who is stopped by the alarm leaves his notes, too
        const std::string fault = Stray(way);
        fmt::print("{}\n", fault);
        std::fflush(stdout);
        alarm(SECONDS_OF_A_PICTURE);  // there is none where the traveller himself has already drawn something
        if (fault.empty()) std::filesystem::remove(notes);
        else TakeScreenshot(name);
        std::filesystem::remove_all(Device::I().dataPath);
        _exit(!fault.empty() && !fault.starts_with("lost"));
    }

    void WaitForOthers(std::size_t left) {
        while (others.size() > left) {
            int status = 0;
            const int id = wait(&status);
            EXPECT_EQ(status, 0) << others[id];
            others.erase(id);
        }
    }

    // ---- Astray

    // Empty, or what went wrong.
    std::string Stray(const std::string& way) {
        isAstray = true;
        wishesDone = road.wishes.size();
        luck.Seed(frame);
        player.errors.clear();
        Input::I().Release();
        const bool isPlaying = player.Scene().starts_with("InGame");
        const int usual = player.conditions.answerFrames;
        if (luck.Range(0, 2) == 0) player.conditions.answerFrames = luck.Range(40, 120);  // windows may come up late
        const float pause = luck.Range(0, 2) == 0 ? 0.25f : 2;  // two ways out at once meet only in a hurry
        Press(way);
        for (int more = luck.Range(0, 4); more > 0; --more) {
            player.Wait(luck.Range(0.f, pause));
            PressAnything();
        }
        player.Wait(0.5f);
        player.conditions.answerFrames = usual;
        std::string fault = PlayOn(isPlaying);
        if (fault.starts_with("no way") && FindsWay()) fault = "lost, " + fault;
        for (const std::string& error : player.errors)
            if (!IsExpectedOnARoad(error)) fault = error + "\n" + fault;
        return fault;
    }

    void Press(const std::string& way) {
        Tell("STRAYS " + way);
        const auto keys = player.Keys();
        const auto key = std::ranges::find(keys, way, &Stranger::Key::name);
        if (key != keys.end()) player.Tap(key->place);
        else if (way == "Escape") player.Press(way);
        else player.Tap({30, 150});
    }

    void PressAnything() {
        const auto keys = player.Keys();
        const auto one = std::size_t(luck.Range(0, int(keys.size()) + 2));
        Press(one < keys.size() ? keys[one].name : one == keys.size() ? "Escape" : "beside");
    }

    // With the back key, where he goes round in a circle.
    bool GoOnUntil(const std::function<bool()>& isThere) override {
        const auto isThereAtLast = [&] {
            const auto game = GlobalDataManager::I();
            if (player.Scene() == "Map" && game->TicketCount() == 0) player.LetHoursPass(HOURS_OF_REST);
            Device::I().isClosing = false;  // he thinks better of it
            return isThere();
        };
        if (!isAstray) return Traveller::GoOnUntil(isThereAtLast);
        constexpr std::size_t CIRCLE = 16, FEW = 3;
        std::deque<std::string> seen;
        for (int steps = 0; steps < STEPS_TO_A_GOAL; ++steps, player.Wait(SECONDS_OF_A_STEP)) {
            if (isThereAtLast()) return true;
            TouchWhatHasNoKey();
            seen.push_back(player.Describe());
            if (seen.size() > CIRCLE) seen.pop_front();
            if (seen.size() < CIRCLE || player.Scene() == "InGamePuzzle" ||
                std::set(seen.begin(), seen.end()).size() > FEW) {
                Step();
                continue;
            }
            player.Wait(luck.Range(0.f, 2.f));  // or he looks up at the same point of the circle each time
            const auto keys = player.Keys();    // some screens know only their own
            Press(std::ranges::count(keys, "Back", &Stranger::Key::name) > 0 ? "Back" : "Escape");
            seen.clear();
        }
        return false;
    }

    // A parade's bubbles, and pomms to whom a lesson points.
    void TouchWhatHasNoKey() {
        const Vec2 size = Device::I().screenSize;
        if (player.Scene() == "Parade")
            for (float y = 0; y < size.y; y += size.y / 20) player.Drag({0, y}, {size.x, y}, 6);
        if (!Lessons::AreLocking()) return;
        if (player.Scene() == "CollectionRoom" && luck.Range(0, 4) == 0) return void(TapWisher(player));
        if (player.Scene() != "Street") return;
        for (const auto wish : {TownPommWish::FRIEND_QUEST, TownPommWish::QUEST})
            if (const auto pomm = PommWhoWants(wish); pomm && luck.Range(0, 4) == 0) return TapPomm(player, *pomm);
    }

    // With whatever else he might try.
    bool FindsWay() {
        for (int steps = 0; steps < 2 * STEPS_TO_A_GOAL; ++steps, player.Wait(SECONDS_OF_A_STEP)) {
            if (player.Shoot(true)) return true;
            Tell(player.Describe());
            TouchWhatHasNoKey();
            luck.Range(0, 4) == 0 ? Step() : PressAnything();
        }
        return false;
    }

    int frame = 0;
    bool isAstray = false;
    std::set<std::string> tried;
    std::map<int, std::string> others;  // by their process
    Random luck;
};

TEST(StrayTest, ComesBackToHisRoad) {
    if (Wish().empty()) GTEST_SKIP();
    std::string_view stages = Wish();
    Strayer strayer(RoadCalled(CutItem(stages, ' ')));
    strayer.LookAround();
    EXPECT_EQ(strayer.Travel(), "");
    for (int i = LeadingNumber(stages); i > 1; --i) EXPECT_EQ(strayer.PlayOn(), "");
}

TEST(StrayTest, ComesBackToHisJourney) {
    if (Wish().empty()) GTEST_SKIP();
    std::string_view to = Wish();
    const std::string_view journey = CutItem(to, ' '), from = CutItem(to, ' ');
    Strayer strayer({.name = "", .isKnown = false});
    if (!from.empty()) ASSERT_TRUE(FollowJourney(strayer.player, journey, "", from));
    strayer.LookAround();
    EXPECT_TRUE(FollowJourney(strayer.player, journey, from, to));
}

}
