/*
 * Lets a monkey with seeded luck loose on the game at many places, then checks that no unexplained
 * error was logged, that the park can be reached again and that the game and the server agree.
 * AllPlaces makes one test of each Place, and the constructor of Monkey brings a newcomer or a
 * veteran there. Rage then picks weighted deeds until its time is up or a fault appears, and
 * ComesHome tries to return with simple means. Deeds and ways home draw from one Random, so an
 * added or omitted draw changes all that follows for a seed.
 */
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>
#include "Screenshot.h"
#include "engine/app/Options.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "engine/device/Input.h"
#include "engine/draw/Camera.h"
#include "engine/physics/Physics3D.h"
#include "events/framework/top/EventTopManagerBase.h"
#include "events/framework/top/EventTopModelManagerBase.h"
#include "ingame/scene/StageShortcut.h"
#include "journeys/Journey.h"
#include "journeys/Stranger.h"
#include "journeys/StreetFinger.h"
#include "journeys/Traveller.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/SceneMap.h"
#include "outgame/map/attraction/EventGate.h"
#include "outgame/map/input/MapTouchHandler.h"
#include "outgame/map/stage/StageIcon.h"
#include "scenes/transfer/UIOpeningWelcomeDialog.h"
#include "standin/events/Calendar.h"
#include "standin/world/Veteran.h"
#include "tutorial/TutorialManager.h"
#include "ui/input/SceneInputManager.h"

// A monkey has the phone. Whatever it does, the game logs no error, and afterwards a player gets from where it was left
// back to the park, and sees there what the server says he has. The same seed does the same again:
//
//     MONKEY="100 20 300" build/tests --gtest_filter='*Monkey*'     from seed 100 on, 20 seeds, 300 seconds each
//     MONKEY_AT="newcomer rooms" ... '*Monkey*/here'                from a place that a journey names
//     MONKEY_TELLS=1 ...                                            prints each deed, and what was on the screen
//
// Only who sets MONKEY lets them begin inside the first lessons, the features and the events, too, and gives them
// phones that are slow or short of memory.
using namespace Orbwell;

namespace {

// Seed 1, one seed, 40 seconds: what each place gets when MONKEY isn't set.
constexpr const char* IN_THE_SUITE = "1 1 40";
// With 0.7 seconds of waiting after each try this allows some 1050 seconds of game time, not
// counting what the tries themselves take.
constexpr int TRIES_TO_COME_HOME = 1500;
// Long enough for the game to notice that a finger was lifted before the next deed begins.
constexpr float FRAME = 1 / 60.f;

// Faults drops an error if it contains one of these anywhere, so they should be as specific as
// they can be.
constexpr std::string_view EXPLAINED[] = {
    "no network",            // for a bundle
    R"("code":0,"type":3)",  // the same for a request
    "the push token",        // which is sent in silence
    "the SDK answers a share",
    "com.zelkor.plugins.",  // each helper of the phone is named when it is first needed
    "no font has 😀",
};

// Keys that lead deeper into the game, and out of a stage, by their captions or names.
constexpr std::string_view ONWARD[] = {"同意", "登录",    "就叫这个", "收下",  "开始",
                                       "Tap",  "Picture", "Ok",       "Close", "跳过"};
// Spend looks for these. "Yes" is in OUTWARD as well, since both buying and leaving a stage can
// end with a question.
constexpr std::string_view SPENDING[] = {"Yes",      "Buy",      "Once", "Ten",      "Ticket",  "Plus",
                                         "Exchange", "Build",    "升级", "打开泡泡", "打开1个", "去购物",
                                         "送给它",   "免费继续", "补充", "领取"};
constexpr std::string_view OUTWARD[] = {"Pause", "GiveUp", "Yes"};

// The fields that are set decide how Monkey gets there. A lesson comes first and excludes the
// rest. Otherwise the game starts with the scene and stage, and way, open and event are followed
// in this order; any of these three makes the player a veteran.
struct Place {
    std::string name;
    const char* scene = "";
    std::optional<int> stageId = {};
    std::string_view lesson = {};  // a newcomer's journey, and a place in it

    // These are for somebody to whom everything is open.
    std::string_view way = {};  // the keys that lead there from the map. A number is a house on the street
    void (*open)() = nullptr;   // where no key leads there
    std::string event = {};     // and its phase
};

const Place USUAL_PLACES[] = {
    {"title"},
    {"map", "OutGame"},
    {"stage", "InGame", 11001},
    {"late_stage", "InGame", 104},
    {"score_attack", "InGame", SCORE_ATTACK_SHORTCUT},
    {"party", "InGame", PARTY_SHORTCUT},
};

// This and OpenTransfer use the current map without a check. They may be called only once the map
// is there, which the constructor of Monkey waits for.
void OpenCastle() { SceneMap::Current()->MapManager()->ChangeState(MapState::SCORE_ATTACK_TOP); }
void OpenTransfer() { Instantiate<UIOpeningWelcomeDialog>(SceneMap::Current()->Object()).OpenDialog({}); }

// The first word is the journey and the rest is where in it to stop, so "newcomer captain" follows
// the journey "newcomer" as far as "captain".
const Place LESSONS[] = {
    {.name = "lesson_captain", .lesson = "newcomer captain"},
    {.name = "lesson_shelf", .lesson = "newcomer shelf"},
    {.name = "lesson_town", .lesson = "newcomer town"},
    {.name = "lesson_rooms", .lesson = "newcomer rooms"},
    {.name = "lesson_parade", .lesson = "newcomer parade"},
    {.name = "lesson_bingo", .lesson = "newcomer_bingo event"},
    {.name = "lesson_jigsaw", .lesson = "newcomer_jigsaw event"},
    {.name = "lesson_teams", .lesson = "newcomer_teams event"},
    {.name = "lesson_ranking", .lesson = "newcomer_races event"},
    {.name = "lesson_relay", .lesson = "newcomer_relay event"},
};

// Each word of a way is one tap, by caption or name: "Partner Photo" taps Partner, waits for Photo
// and taps that. A caption with a space in it therefore can't be used here.
const Place FEATURES[] = {
    {.name = "guides", .way = "向导地图"},
    {.name = "castle", .open = &OpenCastle},
    {.name = "treasures_of_the_week", .way = "Week"},
    {.name = "egg", .way = "Egg"},
    {.name = "portal", .way = "MiniBannerRight"},
    {.name = "partner", .way = "Partner"},
    {.name = "supports", .way = "Partner 支援"},
    {.name = "pomm_plus", .way = "Partner Plus"},
    {.name = "handbook", .way = "Partner Handbook"},
    {.name = "faces", .way = "Partner Faces"},
    {.name = "photo_studio", .way = "Partner Photo 开始拍照 Camera 允许"},
    {.name = "photo_album", .way = "Partner Photo 开始拍照 Album 允许 确定"},
    {.name = "present_campaign", .way = "Menu 公告 去选新伙伴"},
    {.name = "gift_boxes", .way = "Draws 太好了 gacha_gift_banner"},
    {.name = "presents", .way = "Menu 礼物箱"},
    {.name = "messages", .way = "Menu 消息"},
    {.name = "settings", .way = "Menu 设置"},
    {.name = "account", .way = "Menu 设置 账号继承"},
    {.name = "transfer", .open = &OpenTransfer},
    {.name = "missions", .way = "Missions"},
    {.name = "street", .way = "Town"},
    {.name = "street_call", .way = "Town 呼唤"},
    {.name = "street_house", .way = "Town 1"},
    {.name = "street_parade", .way = "Town -1"},
    {.name = "parade", .way = "Town -1 举办 Yes"},
    {.name = "rooms", .way = "Town Collection"},
    {.name = "collection", .way = "Town Collection -5"},
    {.name = "medals", .way = "Town Collection -5 Medals"},
    {.name = "draws", .way = "Draws 太好了"},
    {.name = "shelf", .way = "Draws Ok Shelf"},
    {.name = "shop", .way = "DiamondPlus"},
    {.name = "tickets", .way = "Plus"},
    {.name = "time_packs", .way = "限时礼包"},
    {.name = "season", .way = "Pass"},
    {.name = "friends", .way = "Friends"},
    {.name = "friend_requests", .way = "Friends 添加好友"},
    {.name = "friend_code", .way = "Friends 添加好友 Meet 允许"},
    {.name = "ranking", .way = "Ranking"},
    {.name = "card", .way = "Menu 我的名片"},
    {.name = "events", .event = "0"},
};

// Runs when the tests are registered, so MONKEY has to be set by then and the folder of events
// must be found from the working directory. Without MONKEY it returns early and needs no folder.
// MONKEY_AT counts only together with MONKEY.
std::vector<Place> AllPlaces() {
    std::vector<Place> places(std::begin(USUAL_PLACES), std::end(USUAL_PLACES));
    if (!std::getenv("MONKEY")) return places;
    if (const char* at = std::getenv("MONKEY_AT")) places.push_back({.name = "here", .lesson = at});
    places.insert(places.end(), std::begin(LESSONS), std::end(LESSONS));
    places.insert(places.end(), std::begin(FEATURES), std::end(FEATURES));
    // Each phase of each event becomes a place. A sheet 80001 with a phase "last" gives the test
    // "event_80001_last" and the event "80001:last".
    for (const auto& file : std::filesystem::directory_iterator("content/server/events")) {
        const std::string id = file.path().stem();
        std::ifstream text(file.path());
        // The last two arguments make a broken sheet throw and allow comments in it.
        const nlohmann::json sheet = nlohmann::json::parse(text, nullptr, true, true);
        for (const auto& phase : sheet["phases"]) {
            const auto name = phase["name"].get<std::string>();
            places.push_back({.name = fmt::format("event_{}_{}", id, name), .event = fmt::format("{}:{}", id, name)});
        }
    }
    // A folder is listed in no particular order. Sorting gives the tests the same order on each
    // machine.
    std::ranges::sort(places, {}, &Place::name);
    return places;
}

// GoogleTest prints the parameter with this; otherwise a failure would show the bytes of the
// structure.
void PrintTo(const Place& place, std::ostream* stream) { *stream << place.name; }

// One player in one run with one seed. It is built at its place, rages there and is then asked to
// come home; nothing is carried over to the next seed.
class Monkey {
public:
    // The name of the place is mixed into the seed, so that seed 1 doesn't do the same deeds
    // everywhere. The value of std::hash is up to the standard library, so a seed repeats its run
    // only where the library hashes alike.
    Monkey(const Place& place, int seed)
        : isVeteran(!place.way.empty() || place.open || !place.event.empty()),
          random(seed ^ int(std::hash<std::string_view>()(place.name))) {
        if (std::string_view to = place.lesson; !to.empty()) {
            // Has to be a statement of its own: CutItem shortens "to", and as arguments of one
            // call the two could be evaluated in either order.
            const std::string_view journey = CutItem(to, ' ');
            EXPECT_TRUE(FollowJourney(player, journey, "", to));
            // The game's own luck is seeded only now, after the journey has used it, so that what
            // follows depends on the seed alone and not on how much was drawn before.
            GameRandom().Seed(seed);
            return;
        }
        if (isVeteran) player.beforeStart = &MakeVeteran;
        player.Start(place.stageId);
        // Taken away after the first start. Otherwise a later Restart would make the veteran anew
        // and wipe out what the monkey has brought about.
        player.beforeStart = nullptr;
        GameRandom().Seed(seed);
        Options::I().scene = place.scene;
        // A veteran's way begins on the map, so nothing else will do for him. For the others any
        // scene is a beginning.
        player.WaitUntil([&] { return isVeteran ? player.Scene() == "Map" : !player.Scene().empty(); });
        if (isVeteran) player.Wait(4);
        Follow(place.way);
        if (place.open) place.open();
        if (!place.event.empty()) OpenEvent(place.event);
    }

    // Lessons and loading meet a player at other moments there.
    void TakeAnotherPhone() {
        // Called after the constructor, so the way to the place is still travelled on an ordinary
        // phone. The draws here shift all later luck: MONKEY="1 1 40" needn't repeat what the
        // suite does with seed 1.
        constexpr int RATES[] = {12, 20, 30, 60}, MEMORY[] = {512, 4096};
        player.conditions.framesPerSecond = AnyOf(RATES);
        player.conditions.usedMegabytes = AnyOf(MEMORY);
        player.conditions.answerFrames = random.Range(1, 90);
    }

    // The time counts only the rests between deeds, not what the deeds themselves take, so a run
    // lasts longer than its seconds. It ends early at the first fault, so that the screen still
    // shows where it happened.
    void Rage(float seconds) {
        while (seconds > 0 && Faults().empty()) {
            const Deed& deed = ChooseDeed();
            // If the way home fails here, the run ends without the restart, and the test then
            // reports that the monkey can't get home.
            if (deed.commit == &Monkey::Restart && !ComesHome()) return;  // it would free who is locked in
            Tell(deed.name);
            (this->*deed.commit)();
            // Going back may close the app, as on a phone. The player then simply starts it again.
            if (Device::I().isClosing) Restart();

            // Mostly faster than any dialog opens.
            const float rest = OneIn(3) ? 0 : random.Range(0.f, OneIn(4) ? 1.5f : 0.3f);
            // A third of the rests are zero, so that a deed meets the game before it has dealt
            // with the last one. They don't shorten the time that is left.
            player.Wait(rest);
            seconds -= rest;
        }
    }

    // With nothing but what a lost player would try.
    bool ComesHome() {
        // MoveAbout may have left him offline, and without a network he could rightly be stuck.
        // The other conditions of the phone stay as they are.
        player.hasNetwork = true;
        // Tries until he is home or the tries are used up; the wait belongs to the step of the
        // loop, so each try is given time to take effect. The choices are random on purpose: a
        // fixed order could go round in circles.
        for (int i = 0; i < TRIES_TO_COME_HOME && !IsHome(); ++i, player.Wait(0.7f)) {
            if (Device::I().isClosing) Restart();
            Tell("wants to go home");
            // Two times in three a newcomer plays on, as he can't leave a lesson before its stage
            // is won. The remaining third lets him try the other ways, in case a dialog is in
            // front.
            if (HasToPlay() && !OneIn(3)) PlayAWhile(), GoOn();
            else if (const auto ways = KeysAmong(OUTWARD); !ways.empty() && OneIn(2)) player.Tap(AnyOf(ways));
            else if (OneIn(3)) GoBack();
            else if (OneIn(4) || player.Keys().empty()) TapAnywhere();
            else PressKey();
        }
        // Asked once more, because the loop also ends when the tries run out, and the last of them
        // may have succeeded.
        return IsHome();
    }

    // Removes the explained errors for good and gives the first of the others, or an empty text.
    // Those others stay in the list, so asking again gives the same answer.
    std::string Faults() {
        std::erase_if(player.errors, [](const std::string& error) {
            return std::ranges::any_of(EXPLAINED, [&](auto cause) { return error.find(cause) != error.npos; });
        });
        return player.errors.empty() ? "" : player.errors.front();
    }

    // Public, because the test describes the screen and waits through it.
    Stranger player;

private:
    struct Deed {
        const char* name;
        int weight;
        void (Monkey::*commit)();
    };

    // Draws a deed in proportion to its weight. The weights add up to 324, so a restart comes
    // about once in 324 deeds. The table is static, so the reference that is returned stays valid.
    const Deed& ChooseDeed() {
        static constexpr Deed DEEDS[] = {
            {"presses a key", 60, &Monkey::PressKey}, {"presses two at once", 10, &Monkey::PressTwoKeys},
            {"hammers", 10, &Monkey::Hammer},         {"taps", 60, &Monkey::TapAnywhere},
            {"drags", 20, &Monkey::DragAnywhere},     {"holds on", 8, &Monkey::HoldOn},
            {"plays", 30, &Monkey::PlayAWhile},       {"goes back", 10, &Monkey::GoBack},
            {"types", 4, &Monkey::TypeAnything},      {"puts it away", 5, &Monkey::PutAway},
            {"moves about", 16, &Monkey::MoveAbout},  {"restarts", 1, &Monkey::Restart},
            {"goes on", 70, &Monkey::GoOn},           {"spends", 20, &Monkey::Spend},
        };
        // Added up from the table, so that a deed can be added or its weight changed without
        // touching anything else.
        int total = 0;
        for (const Deed& deed : DEEDS) total += deed.weight;
        int lot = random.Range(0, total);
        // Takes the weights off the lot until it falls below zero. A lot of 65 leaves 5 after the
        // first deed and -5 after the second, so two keys are pressed at once. The upper end of
        // Range must be excluded: a lot of 324 would find no deed.
        return *std::ranges::find_if(DEEDS, [&](const Deed& deed) { return (lot -= deed.weight) < 0; });
    }

    // ---- Home

    // In the park, with nothing before it.
    bool IsHome() const {
        constexpr std::string_view MENU[] = {"Menu"};
        // The order matters: the current map is used only if the scene is the map. The Menu key
        // serves as the sign that nothing covers the park.
        return player.Scene() == "Map" && SceneMap::Current()->MapManager()->State() == MapState::ATTRACTION_TOP &&
               !KeysAmong(MENU).empty();
    }

    // The first lessons end with a stage that is won.
    bool HasToPlay() const {
        // Never true for a veteran, who has the lessons behind him. The manager is asked only if
        // it exists.
        return !isVeteran && (player.Scene() == "InGamePuzzle" || player.Scene() == "Opening" ||
                              (TutorialManager::IsValid() && TutorialManager::I()->IsTutorialPlaying));
    }

    // ---- The way to where it begins

    void Follow(std::string_view way) {
        // Takes one word after another off the way. An empty way does nothing.
        while (!way.empty()) {
            const std::string_view key[] = {CutItem(way, ' ')};
            // A number is no key but a house, whose place on the screen is known only once the
            // street is there and has come to rest.
            if (const auto slot = ReadNumber<int>(key[0])) {
                player.WaitUntil([&] { return player.Scene() == "Street"; });
                player.Wait(3);
                player.Tap(PlaceOfHouse(*slot));
                continue;
            }
            // A key that doesn't come fails the test but doesn't stop the way; the message tells
            // which key it was and what was on the screen.
            EXPECT_TRUE(player.WaitUntil([&] { return !KeysAmong(key).empty(); }))
                << key[0] << "; " << player.Describe();
            player.Wait(0.6f);
            // Looked up again after the wait, since the key may have moved or vanished while a
            // dialog was opening.
            if (const auto places = KeysAmong(key); !places.empty()) player.Tap(places[0]);
        }
    }

    // For "80001:last" the whole text sets up the event and its phase, while the gate needs only
    // the number 80001.
    void OpenEvent(const std::string& event) {
        GoToEvent(event);
        EventGate::OpenEventList(LeadingNumber(event));
        // The limit is drawn by lot and the result ignored, so the monkey sometimes begins while
        // the event is still loading.
        player.WaitUntil([&] { return player.Scene() == "EventTop"; }, random.Range(1.f, 12.f));
    }

    // ---- Deeds

    void PressKey() { player.Tap(AnyKey()); }
    void TapAnywhere() { player.Tap(Anywhere()); }
    void GoBack() { player.Press("Escape"); }

    // One time in five he is offline from now on, until this deed comes again or he wants to go
    // home. Half of the time answers are quick, otherwise they may take up to 39 frames.
    void MoveAbout() {
        player.hasNetwork = !OneIn(5);
        player.conditions.answerFrames = random.Range(1, OneIn(2) ? 5 : 40);
    }

    // Finger 1 holds one key while the usual finger taps another, which may be the same one.
    void PressTwoKeys() {
        Input::I().Press(AnyKey(), 1);
        PressKey();
        Input::I().Release(1);
        player.Wait(FRAME);
    }

    void Hammer() {
        // The place is chosen once, so the later ones of the 2 to 5 taps may hit whatever the
        // first has opened.
        const Vec2 place = AnyKey();
        for (int i = random.Range(2, 6); i > 0; --i) player.Tap(place);
    }

    void DragAnywhere() {
        // Drawn in two declarations, which run in order. As arguments of the call they could be
        // drawn in either order, and a seed would differ between compilers.
        const Vec2 from = Anywhere(), to = Anywhere();
        player.Drag(from, to, random.Range(1, 30));
    }

    // One finger stays down while something else happens.
    void HoldOn() {
        Input::I().Press(OneIn(2) ? AnyKey() : Anywhere(), 1);
        player.Wait(random.Range(FRAME, 1.f));
        // A second key half of the time, and going back or putting the phone away a quarter each.
        if (OneIn(2)) PressKey();
        else if (OneIn(2)) GoBack();
        else PutAway();
        // The finger is lifted somewhere else than it was put down, so what was pressed must cope
        // with losing it.
        Input::I().Move(Anywhere(), 1);
        player.Wait(random.Range(FRAME, 1.f));
        // Without this finger 1 would stay down through all later deeds, and PressTwoKeys uses it
        // as well.
        Input::I().Release(1);
        player.Wait(FRAME);
    }

    // Else it would hardly ever find a stage, or whom to help.
    void GoOn() {
        // Each kind is looked for only if the one before gave nothing. Keys come first, since a
        // dialog usually covers the map; a random place is the last resort.
        std::vector<Vec2> ways = KeysAmong(ONWARD);
        if (ways.empty()) ways = IconsOnTheMap<StageIcon>();
        if (ways.empty()) ways = IconsOnTheMap<MapTouchHandler>();
        if (ways.empty()) ways = ThingsInTheScenery();
        player.Tap(ways.empty() ? Anywhere() : AnyOf(ways));
    }

    void Spend() {
        // Without such a key the deed does nothing, and only the rest after it passes.
        if (const auto ways = KeysAmong(SPENDING); !ways.empty()) player.Tap(AnyOf(ways));
    }

    // The caption or the name has to match as a whole. The places come in the order of the
    // player's keys, not of the words wanted, and a key that matches by both is given once.
    std::vector<Vec2> KeysAmong(std::span<const std::string_view> wanted) const {
        std::vector<Vec2> places;
        for (const Stranger::Key& key : player.Keys())
            if (std::ranges::count(wanted, key.caption) || std::ranges::count(wanted, key.name))
                places.push_back(key.place);
        return places;
    }

    template<class Icon>
    static std::vector<Vec2> IconsOnTheMap() {
        std::vector<Vec2> places;
        // Away from the map, or before it has a camera, the list stays empty and GoOn looks
        // further.
        if (const auto map = SceneMap::Current(); map && map->MapManager()->MapCamera())
            for (const Ref<Icon>& icon : map->Object().FindComponents<Icon>())
                places.push_back(
                    map->MapManager()->MapCamera()->WorldToScreen(icon->Object().Transform().WorldPosition()));
        // Icons that are scrolled out of sight have places, too, but no finger could reach them.
        std::erase_if(places, &IsOutside);
        return places;
    }

    // Of the town, or of an event.
    static std::vector<Vec2> ThingsInTheScenery() {
        std::vector<Vec2> places;
        const auto town = World::I().FindComponent<TownCameraManager>();
        const auto event = EventTopManagerBase::I();
        // The town goes before the event, and without either there is nothing to tap.
        const Ref<Camera> camera = town    ? town->Main()
                                   : event ? event->EventTopModelManager()->CurrentDirectionCamera()
                                           : nullptr;
        if (!camera) return places;
        // Only colliders that can react to a tap count. The middle of their bounds is tapped,
        // which something nearer may cover.
        for (const Ref<Collider3D>& collider : World::I().Root().FindComponents<Collider3D>())
            if (collider->Object().GetComponent<ITapHandler>())
                places.push_back(camera->WorldToScreen(collider->Bounds().Center()));
        std::erase_if(places, &IsOutside);
        return places;
    }

    static bool IsOutside(Vec2 place) { return !Rect{{0, 0}, Device::I().screenSize}.Contains(place); }

    // Else it would always give up before a stage ends.
    void PlayAWhile() {
        // Does nothing outside a stage, so the deed can be drawn anywhere.
        if (player.Scene() != "InGamePuzzle") return;
        // Drawn once for the whole round: two rounds in three are aimed, the others shoot at
        // random.
        const bool isAimed = !OneIn(3);
        // Mostly 1 to 5 shots, but in one round of four up to 39, which is enough to reach the end
        // of some stages. Each shot is tried for up to 3 seconds, and the round ends when none is
        // possible, for instance because the stage is over.
        for (int shots = random.Range(1, OneIn(4) ? 40 : 6); shots > 0; --shots, player.Wait(0.4f))
            if (!player.WaitUntil([&] { return player.Shoot(isAimed); }, 3)) return;
    }

    void TypeAnything() {
        // Texts that fields tend to stumble over: a blank, marks of formats and markup, a
        // character outside the fonts, and one that is very long. The one with the face is the
        // reason for the last entry in EXPLAINED.
        constexpr const char* TEXTS[] = {"a", "小明", " ", "{0}%s<b>", "😀", "12345678901234567890123456789"};
        player.Type(AnyOf(TEXTS));
        player.Press(OneIn(2) ? "Return" : "Backspace");
    }

    // Mostly up to half a minute. One time in four it may be up to two days, 172800 seconds, so
    // that days change and what was running expires while he is away.
    void PutAway() { player.PutAway(OneIn(4) ? random.Range(0.f, 2 * 86400.f) : random.Range(0.f, 30.f)); }

    // Starts without the stage that the place may have named, so the player comes in by the usual
    // way.
    void Restart() {
        player.Kill();
        player.Start();
    }

    // ---- Chance

    bool OneIn(int count) { return random.Range(0, count) == 0; }
    // Within braces the two draws are made from left to right, so x and y are the same for a seed
    // with each compiler.
    Vec2 Anywhere() { return Vec2{random.Value(), random.Value()} * Device::I().screenSize; }

    // The choices must not be empty, which callers check first. It may give a reference into them,
    // so they have to live as long as the result is used; AnyKey keeps its list for that reason.
    template<class Choices>
    auto AnyOf(const Choices& choices) -> decltype(choices[0]) {
        return choices[std::size_t(random.Range(0, int(std::size(choices))))];
    }

    Vec2 AnyKey() {
        const std::vector<Stranger::Key> keys = player.Keys();
        // While a scene is loading there may be no key, and the deed then becomes a tap at random.
        if (keys.empty()) return Anywhere();
        const Stranger::Key& key = AnyOf(keys);
        if (tells) fmt::print("    {} {}\n", key.name, key.caption);
        return key.place;
    }

    // Rage calls this before the deed, so what is printed is the screen that the monkey acted on.
    void Tell(std::string_view deed) const {
        if (!tells) return;
        fmt::print("{} {}{}; {}\n", World::I().clock.Frame(), deed, player.hasNetwork ? "" : ", offline",
                   player.Describe());
    }

    const bool tells = std::getenv("MONKEY_TELLS");
    // Fixed for the whole run. It decides how the game is started and whether stages have to be
    // won on the way home.
    const bool isVeteran;
    Random random;
};

using MonkeyTest = testing::TestWithParam<Place>;

TEST_P(MonkeyTest, BreaksNothing) {
    std::string_view wish = std::getenv("MONKEY") ? std::getenv("MONKEY") : IN_THE_SUITE;
    const auto next = [&] { return ReadNumber<int>(CutItem(wish, ' ')).value(); };
    // Each call takes the next number off the text, and the declarations run in order. "100 20
    // 300" gives the seeds 100 to 119 with 300 seconds each; a missing number throws.
    const int first = next(), count = next(), seconds = next();
    for (int seed = first; seed < first + count; ++seed) {
        SCOPED_TRACE(fmt::format("seed {}", seed));
        // If a key on the way to the place was missing, the test has failed already here, but the
        // monkey still rages from wherever it got to.
        Monkey monkey(GetParam(), seed);
        if (std::getenv("MONKEY")) monkey.TakeAnotherPhone();
        monkey.Rage(float(seconds));
        // After a fault the way home would prove nothing and take a long time.
        if (monkey.Faults().empty()) EXPECT_TRUE(monkey.ComesHome()) << monkey.player.Describe();
        // What the server and the screen say can be compared only when he is home and nothing has
        // failed before.
        if (!HasFailure()) {
            monkey.player.Wait(3);  // until the last answer is in
            EXPECT_EQ(Mistake(), "");
        }
        // Asked again, because errors may have been logged on the way home and in the wait after
        // it.
        EXPECT_EQ(monkey.Faults(), "") << monkey.player.Describe();
        // Stops at the first seed that fails, while the monkey still exists and its screen can be
        // captured. The picture is named after the place alone, so a later seed would overwrite
        // it.
        if (HasFailure()) {
            TakeScreenshot("monkeys/" + GetParam().name);
            return;
        }
    }
}

INSTANTIATE_TEST_SUITE_P(, MonkeyTest, testing::ValuesIn(AllPlaces()),
                         [](const auto& place) { return place.param.name; });

}
