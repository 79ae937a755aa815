#include "journeys/Traveller.h"
#include "data/GlobalDataManager.h"
#include "engine/draw/Camera.h"
#include "model/map/Position.h"
#include "model/player/User.h"
#include "model/ranking/ScoreAttack.h"
#include "model/stage/AttractionFinish.h"
#include "model/stage/Stage.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/SceneMap.h"
#include "outgame/map/attraction/AttractionIcon.h"
#include "outgame/map/attraction/UIMapAttraction.h"
#include "outgame/map/stage/StageIcon.h"
#include "outgame/map/stage/UIMapStage.h"
#include "standin/StandIn.h"
#include "standin/map/DailyNews.h"
#include "standin/map/Map.h"
#include "standin/world/Player.h"
#include "standin/world/Veteran.h"
#include "tutorial/TutorialManager.h"

using namespace Orbwell;

constexpr float GLANCE = 0.7f;
constexpr int PATIENCE = 500;  // glances
constexpr int FIRST_ATTRACTION = 11, FIRST_STAGE = 11001, STAGES = 6;

// By their captions or names, the most wanted first.
constexpr std::string_view LEADS_ON[] = {"同意", "登录", "就叫这个", "收下",  "GiveUp", "Yes",  "Ok",
                                         "Next", "跳过", "补充",     "Close", "关闭",   "开始", "Picture"};

Traveller::Traveller(Road way) : road(std::move(way)) {
    if (!road.isKnown) return;
    player.Start();
    KnowPlayer();
    DailyNews::I().Skip();
    Net::AttractionFinishResponse unheard;
    for (int i = 0; i < road.stagesWon; ++i) StandInMap::RememberStage(FIRST_STAGE + i, 3, unheard);
    StandIn::I().Answer({.url = "/api/time/top"});  // it saves with an answer
    player.Kill();
}

// ---- The road

static int TicketsOnServer(const Net::User& user) {
    const double back = (DateTime::UtcNow() - user.TicketRecoveryStartedAt).TotalSeconds() / user.TicketRecoverInterval;
    const int recovered = std::min(user.TicketRemaining + int(back), user.GetMaxRecoverableTicketCount());
    return std::max(user.TicketRemaining, recovered);
}

static std::string Belongings(const Net::User& user, int tickets) {
    return fmt::format("{} coins, {} gold, {} tickets, {} stars, partner {}", user.Coin, user.Gold, tickets,
                       user.ClearStarAmount, user.CharaId);
}

std::string Traveller::Travel() {
    const std::pair<std::string, std::function<bool()>> goals[] = {
        {"a result", [this] { return player.Scene() == "InGameResult"; }},
        {"the map", [this] { return player.Scene() == "Map"; }},
        {"the next stage", [this] { return player.Shoot(true); }}};
    player.Start(road.stageId);
    for (const auto& [goal, isThere] : goals) {
        if (!GoOnUntil(isThere)) return fmt::format("no way to {} from {}", goal, player.Describe());
        const std::string shown = Belongings(GlobalDataManager::I()->User(), GlobalDataManager::I()->TicketCount());
        const Net::User& kept = *ThePlayer().User;
        const std::string real = Belongings(kept, TicketsOnServer(kept));
        if (shown != real) return fmt::format("at {} he sees {}, but has {}", goal, shown, real);
    }
    return "";
}

bool Traveller::GoOnUntil(const std::function<bool()>& isThere) {
    for (glances = 0; glances < PATIENCE; ++glances) {
        if (isThere()) return true;
        Step();
        player.WaitUntil([&] { return isKilled; }, GLANCE);
        if (!std::exchange(isKilled, false)) continue;
        player.Kill();
        player.Start();
        wishesDone = road.wishes.size();
    }
    return false;
}

// ---- One step

void Traveller::Step() {
    keys = player.Keys();
    if (std::getenv("MONKEY_TELLS")) fmt::print("{} {}\n", World::I().clock.Frame(), player.Describe());
    if (givesUp && Press("No")) givesUp = false;
    else if (PressWish() || std::ranges::any_of(LEADS_ON, [this](std::string_view key) { return Press(key); })) return;
    else if (player.Scene() == "InGamePuzzle") player.Shoot(road.playsWell);
    else if (!TryKeyOfLesson() && !LeaveScreen()) Walk();
}

// He tries one again for as long as he doesn't see the next.
bool Traveller::PressWish() {
    if (wishesDone == road.wishes.size()) return false;
    if (Press(road.wishes[wishesDone])) return ++wishesDone, true;
    return wishesDone > 0 && Press(road.wishes[wishesDone - 1]);
}

// A key that is on its way in doesn't count yet.
bool Traveller::Press(std::string_view wanted) {
    const auto isIt = [&](const Stranger::Key& key) { return key.caption == wanted || key.name == wanted; };
    if (std::ranges::none_of(keys, isIt)) return false;
    player.Wait(GLANCE / 2);
    keys = player.Keys();
    if (const auto key = std::ranges::find_if(keys, isIt); key != keys.end()) player.Tap(key->place);
    return true;
}

// A lesson waits for one of them, or for a place on the map. He tries all.
bool Traveller::TryKeyOfLesson() {
    if (!TutorialManager::IsValid() || !TutorialManager::I()->IsTutorialPlaying) return false;
    std::erase_if(keys, [](const Stranger::Key& key) { return key.name == "Back"; });
    const std::size_t next = tries++ % (keys.size() + 1);
    if (next < keys.size()) player.Tap(keys[next].place);
    return next < keys.size();
}

// To which a lesson has led him. On the map such a key only turns its pages, and alone those of a guide.
bool Traveller::LeaveScreen() {
    const bool isOnMap = std::ranges::count(keys, "Draws", &Stranger::Key::name) > 0;
    return !isOnMap && keys.size() > 1 && (Press("Back") || Press("返回") || Press("Leave"));
}

static Ref<StageIcon> LastOpenStage(const UIMapStage& stages) {
    for (int id = FIRST_STAGE + STAGES - 1; id >= FIRST_STAGE; --id)
        if (const auto icon = stages.GetStageIconByStageId(id); icon && !icon->Stage()->IsLock()) return icon;
    return nullptr;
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
    if (map->State() == MapState::STAGE_TOP) tapIcon(LastOpenStage(*map->MapStage()));
    else if (road.stagesWon < STAGES) tapIcon(map->MapAttraction()->GetAttractionIcon(FIRST_ATTRACTION));
    else tap(park.WorldPlacement().At(Net::PointOf(StandInMap::Castle().IconPosition)));
}
