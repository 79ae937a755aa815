#include "journeys/Traveller.h"
#include "core/scene/SceneManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/ui/Lessons.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/TicketData.h"
#include "data/cache/UserBuildingData.h"
#include "data/cache/UserCharaData.h"
#include "data/cache/UserSupportItemData.h"
#include "data/cache/UserTreasureData.h"
#include "engine/base/Text.h"
#include "engine/draw/Camera.h"
#include "journeys/StreetFinger.h"
#include "model/map/Position.h"
#include "model/player/User.h"
#include "model/ranking/ScoreAttack.h"
#include "model/stage/AttractionFinish.h"
#include "model/stage/Stage.h"
#include "model/town/BuildingLevel.h"
#include "model/town/DecoLevel.h"
#include "model/town/UserSpecialParadeTicket.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/SceneMap.h"
#include "outgame/map/attraction/AttractionIcon.h"
#include "outgame/map/attraction/EventGate.h"
#include "outgame/map/attraction/UIMapAttraction.h"
#include "outgame/map/stage/StageIcon.h"
#include "outgame/map/stage/UIMapStage.h"
#include "standin/StandIn.h"
#include "standin/events/Calendar.h"
#include "standin/map/DailyNews.h"
#include "standin/map/Map.h"
#include "standin/world/Player.h"
#include "standin/world/Veteran.h"
#include "tutorial/TutorialManager.h"

using namespace Orbwell;
using namespace std::literals;

constexpr float GLANCE = 0.7f;
constexpr int PATIENCE = 500;  // glances
constexpr int FIRST_ATTRACTION = 11, FIRST_STAGE = 11001, STAGES = 6;

// By their captions or names, the most wanted first.
constexpr std::string_view LEADS_ON[] = {"同意", "登录", "就叫这个", "收下", "GiveUp", "Yes",  "Ok",
                                         "Next", "跳过", "看宾果卡", "补充", "Close",  "关闭", "Picture"};
constexpr std::string_view TO_A_STAGE[] = {"开始", "找伙伴", "报名", "参加比赛"};

Traveller::Traveller(Road way) : road(std::move(way)) {
    if (!road.isKnown) return;
    player.Start();
    if (road.isVeteran) MakeVeteran();
    else KnowPlayer();
    DailyNews::I().Skip();
    if (!road.event.empty()) GoToEvent(road.event);
    if (road.prepare) road.prepare();
    Net::AttractionFinishResponse unheard;
    for (int i = 0; i < road.stagesWon; ++i) StandInMap::RememberStage(FIRST_STAGE + i, 3, unheard);
    StandIn::I().Answer({.url = "/api/time/top"});  // it saves with an answer
    player.Kill();
}

// ---- The road

static int TicketsOnServer(const Net::User& user) {
    // With 2 tickets, an interval of 600 seconds and a start 1500 seconds ago, int(2.5) adds 2 and
    // gives 4. The maximum limits only what recovers: of 7 tickets where 5 is the maximum, min
    // gives 5, but the last line keeps the 7.
    const double back = (DateTime::UtcNow() - user.TicketRecoveryStartedAt).TotalSeconds() / user.TicketRecoverInterval;
    const int recovered = std::min(user.TicketRemaining + int(back), user.GetMaxRecoverableTicketCount());
    return std::max(user.TicketRemaining, recovered);
}

// The game and the server keep them in different lists.
static std::string Belongings(const Net::User& user, int tickets, int lesson, const auto& pomms, const auto& items) {
    int exp = 0, copies = 0, help = 0;
    for (const Net::UserChara& pomm : pomms) exp += pomm.Exp, copies += pomm.StackCnt;
    for (const Net::UserSupportItem& item : items) help += item.Amount;
    return fmt::format("{} coins, {} gold, {} tickets, {} stars, lesson {}, partner {}, {} exp, {} copies, {} items",
                       user.Coin, user.Gold, tickets, user.ClearStarAmount, lesson, user.CharaId, exp, copies, help);
}

// The same for what isn't money.
static std::string Things(const auto& bubbles, const auto& houses, const auto& decos, const auto& powers,
                          const auto& copyTickets, const Shared<Net::UserParadePoint>& points) {
    const auto count = [](const auto& list) { return std::distance(list.begin(), list.end()); };
    // Expired bubbles are left out on both sides, so it makes no difference which side still lists
    // them.
    const auto lasts = [](const Net::UserTreasure& bubble) { return bubble.ExpireDate.ToUtc() > DateTime::UtcNow(); };
    const auto levels = [](const auto& list) {
        int sum = 0;
        // An entry with StockCnt 1 and level 3 adds 203. One with StockCnt 0 and no Now still adds
        // 100, so a missing entry shows too.
        for (const auto& one : list) sum += 100 * (one.StockCnt + 1) + (one.Now ? one.Now->Level : 0);
        return sum;
    };
    int help = 0;
    for (const Net::YbUserInstructionItem& power : powers) help += power.Amount;
    return fmt::format("{} bubbles, houses {}, decorations {}, {} powers, {} tickets for copies, {} for the parade",
                       std::count_if(bubbles.begin(), bubbles.end(), lasts), levels(houses), levels(decos), help,
                       count(copyTickets), points ? points->Point : 0);
}

// Both sides pass through the same two functions, so texts that differ mean belongings that
// differ. The first difference is returned, money before things, and an empty string if there is
// none. The game must be running, as its managers are used without a check.
std::string Mistake() {
    const auto game = GlobalDataManager::I();
    const std::string shown = Belongings(game->User(), game->TicketCount(), Lessons::Present()->tutorialStep,
                                         game->Data.UserChara, game->Data.UserSupportItemData);
    const Player& kept = ThePlayer();
    const std::string real =
        Belongings(*kept.User, TicketsOnServer(*kept.User), kept.TutorialStep, kept.UserCharas, kept.UserSupportItems);
    if (shown != real) return fmt::format("he sees {}, but has {}", shown, real);
    const ServerDataManager& data = game->Data;
    const std::string shownThings = Things(data.UserTreasure, data.UserBuilding, data.UserDeco,
                                           data.UserYbInstructionData, data.UserCharaPlusTicket, data.UserParadePoint);
    const std::string realThings = Things(kept.UserTreasures, kept.UserBuildings, kept.UserDecos,
                                          kept.UserInstructionItems, kept.UserCharaPlusTickets, kept.UserParadePoint);
    if (shownThings != realThings) return fmt::format("he sees {}, but has {}", shownThings, realThings);
    return "";
}

std::string Traveller::Travel() {
    player.Start(road.stageId);
    return PlayOn(!road.isVeteran || !road.event.empty());  // else it is enough that he could
}

std::string Traveller::PlayOn(bool toResult) {
    // The test of the last goal is itself a move: he is there once Shoot returns true. With
    // toResult false, subspan(2) leaves only this goal.
    const std::pair<std::string, std::function<bool()>> goals[] = {
        {"a result", [this] { return player.Scene() == "InGameResult"; }},
        {"the map", [this] { return player.Scene() == "Map"; }},
        {"the next stage", [this] { return player.Shoot(true); }}};
    for (const auto& [goal, isThere] : std::span(goals).subspan(toResult ? 0 : 2)) {
        // On the way home he must not press the keys in TO_A_STAGE, or he would enter another
        // stage instead of reaching the map. LeaveScreen reads this as well, to decide how long he
        // stays at an event.
        wantsToPlay = goal != "the map"sv;
        if (!GoOnUntil(isThere)) return fmt::format("no way to {} from {}", goal, player.Describe());
        if (const std::string mistake = Mistake(); !mistake.empty()) return fmt::format("at {} {}", goal, mistake);
    }
    return "";
}

// Gives up after PATIENCE steps. The count is a member, so it can be set back from outside the
// loop while he is still getting somewhere. A kill cuts the glance short, and exchange clears the
// flag so that one kill causes one restart.
bool Traveller::GoOnUntil(const std::function<bool()>& isThere) {
    for (glances = 0; glances < PATIENCE; ++glances) {
        if (isThere()) return true;
        Step();
        player.WaitUntil([&] { return isKilled; }, GLANCE);
        if (!std::exchange(isKilled, false)) continue;
        player.Kill();
        player.Start();
        // From here PressWish returns at once and NextWish is empty, so after a restart he makes
        // no more detours and leaves screens without delay.
        wishesDone = road.wishes.size();
    }
    return false;
}

// ---- One step

void Traveller::Tell(std::string_view what) {
    if (std::getenv("MONKEY_TELLS")) fmt::print("{} {}\n", World::I().clock.Frame(), what);
}

void Traveller::Step() {
    keys = player.Keys();
    Tell(player.Describe());
    // The order is the priority. The key to the title goes first, since LEADS_ON could answer the
    // same message with "Ok" or "Close". A wish goes before LEADS_ON too, which might close the
    // very screen that offers it.
    if (LeaveForTitle() || PressWish() || PressAny(LEADS_ON) || (wantsToPlay && PressAny(TO_A_STAGE))) return;
    if (player.Scene() == "InGamePuzzle") player.Shoot(road.playsWell);
    else if (!TryKeyOfLesson() && !LeaveScreen()) Walk();
}

bool Traveller::LeaveForTitle() {
    const auto common = CommonUIManager::I();
    if (keyToTitle.empty() || !common || !common->IsOpenNetworkErrorDialog() || !Press(keyToTitle)) return false;
    // Cleared so that it serves for one message only. Below, |= keeps an earlier failure, and the
    // scene is checked for null because there may be none while scenes change.
    keyToTitle = {};
    isLost |= !player.WaitUntil([] {
        const auto scenes = SceneManager::I();
        return scenes && scenes->CurrentScene() && scenes->CurrentScene()->Type() == SceneType::Opening;
    });
    return true;
}

// He tries one again while he doesn't see the next.
bool Traveller::PressWish() {
    if (wishesDone == road.wishes.size()) return false;
    if (Grant(road.wishes[wishesDone])) return triesOfWish = waited = 0, ++wishesDone, true;
    // The next wish isn't in sight, so the tap for the previous one may have been lost. It is
    // repeated up to 20 times, and the count starts again when the next wish is granted. The last
    // wish gets no repeats, as the first line returns once all are done.
    return wishesDone > 0 && triesOfWish < 20 && Grant(road.wishes[wishesDone - 1]) && ++triesOfWish;
}

bool Traveller::Grant(std::string_view wish) {
    const auto isOfStreet = [](const Stranger::Key& key) { return key.name == "Collection" || key.name == "Call"; };
    if (player.Scene() == "Street" && std::ranges::any_of(keys, isOfStreet)) {  // and no dialog
        const auto pomm = wish == "pomm"    ? PommWhoWants(TownPommWish::QUEST)
                          : wish == "guest" ? PommWhoWants(TownPommWish::FRIEND_QUEST)
                                            : nullptr;
        // If nobody in the street has that wish, the code goes on to Press, which finds no such
        // key and returns false, so the step is free for another move.
        if (pomm) return TapPomm(player, *pomm), true;
        if (wish.starts_with("house ")) return TapHouse(player, LeadingNumber(wish.substr(6)));
    }
    if (wish == "wisher" && player.Scene() == "CollectionRoom") return TapWisher(player);
    return Press(wish);
}

bool Traveller::PressAny(std::span<const std::string_view> wanted) {
    return std::ranges::any_of(wanted, [this](std::string_view key) { return Press(key); });
}

// A key that is on its way in doesn't count yet.
bool Traveller::Press(std::string_view wanted) {
    const auto isIt = [&](const Stranger::Key& key) { return key.caption == wanted || key.name == wanted; };
    if (std::ranges::none_of(keys, isIt)) return false;
    // The key may still be moving, so its place is taken from a second look. If it has gone by
    // then, nothing is tapped, but the result is still true and the step is over.
    player.Wait(GLANCE / 2);
    keys = player.Keys();
    if (const auto key = std::ranges::find_if(keys, isIt); key != keys.end()) player.Tap(key->place);
    return true;
}

// A lesson waits for one of them, or for a place on the map. He tries all.
bool Traveller::TryKeyOfLesson() {
    if (!TutorialManager::IsValid() || !TutorialManager::I()->IsTutorialPlaying) return false;
    // This changes the shared list, so LeaveScreen can't press Back in this step either.
    std::erase_if(keys, [](const Stranger::Key& key) { return key.name == "Back"; });
    // With 3 keys the remainder runs through 0, 1, 2 and 3: three steps tap a key each, and the
    // fourth returns false, which lets Step go on to LeaveScreen and Walk for a place on the map.
    // Without keys it returns false each time.
    const std::size_t next = tries++ % (keys.size() + 1);
    if (next < keys.size()) player.Tap(keys[next].place);
    return next < keys.size();
}

// To which a lesson or a wish has led him. On the map such a key only turns its pages, and alone those of a guide.
bool Traveller::LeaveScreen() {
    const std::string scene = player.Scene();
    if (scene == "Map" && SceneMap::Current()->MapManager()->GameEventData()) return false;
    const bool isOnMap = scene == "Map" && std::ranges::count(keys, "Draws", &Stranger::Key::name) > 0;
    if (isOnMap || keys.size() < 2) return false;
    const bool awaitsStage = scene == "EventTop" && wantsToPlay;
    // With no wish left he leaves at once, as any number % 1 is 0. With one he leaves at every
    // fifth glance, which gives its key time to appear, and at an event where he wants to play at
    // every fortieth. Until then true keeps Walk from tapping.
    if (++waited % (awaitsStage ? 40 : NextWish().empty() ? 1 : 5)) return true;
    return Press("Back") || Press("返回") || Press("Leave") || (scene != "Map" && Press("地图"));
}

// Of those that he sees.
static Ref<StageIcon> LastOpenStage(const MapManager& map) {
    Ref<StageIcon> last;
    for (const auto& icon : map.MapStage()->Object().FindComponents<StageIcon>()) {
        const Vec2 place = map.MapCamera()->WorldToScreen(icon->Object().Transform().WorldPosition());
        if (!icon->Stage() || icon->Stage()->IsLock() || !Rect{{0, 0}, Device::I().screenSize}.Contains(place))
            continue;
        // The highest Id wins, whatever the order in which the icons are found. With none that is
        // open and on the screen the result is null, and Walk taps nothing.
        if (!last || last->Stage()->Id < icon->Stage()->Id) last = icon;
    }
    return last;
}

// It may have ended, but there still is something that he wants to see.
bool Traveller::IsDrawnToEvent() const {
    return !road.event.empty() && (!NextWish().empty() || !FindEvent(LeadingNumber(road.event)).IsOver());
}

// Where it can be tapped: with no key in sight, something covers the map. From the list he would have to look for his
// event.
void Traveller::TapGate() {
    if (keys.empty()) return;
    for (const auto& gate : World::I().Root().FindComponents<EventGate>())
        if (gate->canClick && gate->isClickEnabled && gate->Object().IsActive())
            return EventGate::OpenEventList(LeadingNumber(road.event));
}

// Where there is no key to press.
void Traveller::Walk() {
    const Ref<MapManager> map = player.Scene() == "Map" ? SceneMap::Current()->MapManager() : nullptr;
    if (!map || map->IsPlayingMapSceneDirection()) return player.Tap(Device::I().screenSize / 2.f);

    const auto tap = [&](Vec3 place) { player.Tap(map->MapCamera()->WorldToScreen(place)); };
    const auto tapIcon = [&](const Ref<Component>& icon) {
        if (icon) tap(icon->Object().Transform().WorldPosition());
    };
    const Transform& park = map->MapAttraction()->Object().Transform();
    // The first case that fits decides. An open stage list comes before all else, then a window
    // that blocks the park, then the event. With stagesWon at 5 he still goes to the first
    // attraction, with 6 to the castle, whose position is given relative to the park.
    if (map->State() == MapState::STAGE_TOP) tapIcon(LastOpenStage(*map));
    else if (!CommonUIManager::I()->EscapeUIList().empty()) return;  // a window that is still at work covers the park
    else if (IsDrawnToEvent()) TapGate();
    else if (road.stagesWon < STAGES) tapIcon(map->MapAttraction()->GetAttractionIcon(FIRST_ATTRACTION));
    else tap(park.WorldPlacement().At(Net::PointOf(StandInMap::Castle().IconPosition)));
}
