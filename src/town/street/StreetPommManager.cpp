/*
 * Fills the street with pomms and keeps it filled. CreateStreetPomms chooses everybody first,
 * loads their figures and then places them one by one through PlacePomm, which all the ways onto
 * the street share. Later arrivals wait in createNextPommQueue, fed by those who leave and by
 * CallPomm, and UpdateCreateNextPomm lets them in one at a time with a pause between. The range of
 * a pomm's controller is his place on the road: a successor inherits it, and free columns are
 * found by comparing its minX. OnUpdate separately starts chats between neighbours.
 */
#include "town/street/StreetPommManager.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserCharaData.h"
#include "engine/base/Random.h"
#include "engine/object/World.h"
#include "model/chara/CharaQuest.h"
#include "model/player/User.h"
#include "model/town/StreetGame.h"
#include "town/minigame/StreetMiniGamePomm.h"
#include "town/street/StreetGuests.h"
#include "town/street/StreetManager.h"
#include "town/street/StreetMyPomm.h"
#include "town/street/StreetPlayer.h"
#include "ui/model/CharaFigure.h"
#include "ui/model/CharaManager.h"

namespace Orbwell {

using State = TownPommState;
using PommType = TownPomm::PommType;

// Everybody strolls in the same rows, the partner before the first building, visitors each before their own.
constexpr int RandomWalkMoveMinY = 2, RandomWalkMoveMaxY = 3;
constexpr int MY_COLUMN = 4;
constexpr int ASKED_FOR_COLUMN = 2;
// Both ends are the same, so whoever offers the game has just the one cell: column 3, row 2.
constexpr TownPommController::Range GAME_PLACE{3, 3, 2, 2};
constexpr int TownPommCreateBaseX = 7;
constexpr int FriendPommCreateBaseX = 8;
constexpr int MOST_VISITORS = 10;
constexpr float CreateNextPommWait = 1.5f;

constexpr float INTERACTIVE_TIME = 1;
constexpr int INTERACTIVE_PERCENT = 25;
constexpr int INTERACTIVE_MAX_DISTANCE = 1;

static TownPommController::Range Column(int first, int last) {
    return {first, last, RandomWalkMoveMinY, RandomWalkMoveMaxY};
}
// Slot 0 is at the first column and each further slot one building grid on: slot 2 is at 7 + 2 *
// BUILDING_GRID for visitors, and at 8 + 2 * BUILDING_GRID for friends.
static int ColumnOfSlot(int slot, int first = TownPommCreateBaseX) { return first + slot * StreetField::BUILDING_GRID; }

// ---- At the beginning

// He offers a game, if there is one that we know.
static Shared<Net::TapGame> OfferedGame() {
    using enum Net::MiniGameType;
    const auto game = StreetManager::I()->Top().TapGame;
    return game && game->CharaId > 0 && (game->Type == CountGame || game->Type == SelectGame) ? game : nullptr;
}

// Who comes is decided first, so that all models are there when they take their places, one after the other.
Routine StreetPommManager::CreateStreetPomms(int charaId) {
    const auto street = StreetManager::I();
    const auto game = OfferedGame();
    const int myCharaId = GlobalDataManager::I()->User().CharaId;
    // The partner is placed anyway, and a pomm who is away on a quest can't be here, so in both
    // cases the wish is dropped by putting the id to 0.
    if (charaId == myCharaId || street->RequestCharaQuest.ContainsKey(charaId)) charaId = 0;
    // This list serves twice: it keeps the random choice from taking somebody twice, and it names
    // the figures to fetch.
    std::vector<int> known{myCharaId};
    if (charaId) known.push_back(charaId);
    if (game) known.push_back(game->CharaId);
    std::vector<int> visitors;
    // One visitor for each building, but no more than ten: 4 buildings give 4 visitors, 12 give
    // 10. It ends sooner when nobody is left to choose.
    for (int slot = 0; slot < std::min(MOST_VISITORS, street->Top().BuildMaxCount); ++slot) {
        const int next = GetRandomCharaId(known);
        if (next < 0) break;
        visitors.push_back(next);
        known.push_back(next);
    }
    // These join only for the loading, as the random choice is already over.
    for (const auto& quest : SharesOf(street->RequestCharaQuest.GetCameBackPomms())) known.push_back(quest->CharaId);
    for (const Net::ResponseCharaQuest& quest : street->ResponseCharaQuest) known.push_back(quest.CharaId);
    co_await CharaFigure::Fetch(known, CharaManager::TownCharaAnimatorPathById(myCharaId));

    // Has to be set before PlacePomm runs, which compares with myPomm to decide whose name is
    // shown.
    myPomm = CreatePommObj<StreetMyPomm>();
    co_await PlacePomm(*myPomm, myCharaId, Column(MY_COLUMN, MY_COLUMN + 1), State::QUEST_WALK);
    if (charaId)
        co_await PlacePomm(CreatePommObj(), charaId, Column(ASKED_FOR_COLUMN, ASKED_FOR_COLUMN), State::QUEST_WALK);

    if (game) co_await CreateMiniGamePomm(game);
    for (int slot = 0; slot < int(visitors.size()); ++slot)
        co_await PlacePomm(CreatePommObj(), visitors[std::size_t(slot)], Column(ColumnOfSlot(slot), ColumnOfSlot(slot)),
                           State::QUEST_WALK);
    for (const auto& quest : SharesOf(street->RequestCharaQuest.GetCameBackPomms())) {
        // The asked-for pomm has column 2, so with him here the search runs over 3, 2, 1, and
        // otherwise over 2, 1, 0.
        CreateCameBackPomm(quest, false, ASKED_FOR_COLUMN + (charaId ? 1 : 0));
        // Each one has to be in place before the next is created: FreeColumn goes by ranges that
        // PlacePomm sets only after loading, and the next call overwrites the handle.
        co_await creatingCameBackPomm;
    }
    for (int i = 0; i < std::min(street->ResponseCharaQuest.Count(), street->Top().BuildMaxCount); ++i) {
        CreateFriendPomm(street->ResponseCharaQuest.GetByIndex(i), false);
        co_await creatingFriendPomm;
    }
}

Routine StreetPommManager::CreateMiniGamePomm(Shared<Net::TapGame> game) {
    StreetMiniGamePomm& pomm = CreatePommObj<StreetMiniGamePomm>();
    // Set before he is placed, since PlacePomm puts him straight into the state that offers the
    // game.
    pomm.Game = game;
    co_await PlacePomm(pomm, game->CharaId, GAME_PLACE, State::MINI_GAME_BUBBLE);
}

// ---- Friends, and those who have been with them

void StreetPommManager::CreateFriendPomm(Shared<Net::ResponseCharaQuest> quest, bool isArriving) {
    StreetFriendPomm& pomm = CreatePommObj<StreetFriendPomm>();
    pomm.Visit(quest);
    std::vector<int> columns;
    for (int slot = 0; slot < StreetManager::I()->Top().BuildMaxCount; ++slot)
        columns.push_back(ColumnOfSlot(slot, FriendPommCreateBaseX));
    const int column = FreeColumn(pomm.pommType(), columns);
    // The handle lets others wait for this arrival or ask whether it is still going on. It holds
    // only the latest one.
    creatingFriendPomm = StartRoutine(PlacePomm(pomm, quest->CharaId, Column(column, column),
                                                isArriving ? State::FRIEND_POMM_ENTER : State::QUEST_WALK));
}

void StreetPommManager::CreateCameBackPomm(Shared<Net::RequestCharaQuest> quest, bool isArriving, int firstColumn) {
    StreetCameBackPomm& pomm = CreatePommObj<StreetCameBackPomm>();
    pomm.ComeBack(quest);
    const int column = FreeColumn(PommType::CameBack, {firstColumn, firstColumn - 1, firstColumn - 2});
    creatingCameBackPomm = StartRoutine(
        PlacePomm(pomm, quest->CharaId, Column(column, column), isArriving ? State::CAME_BACK : State::CAME_BACK_WALK));
}

// The last one where all are taken.
int StreetPommManager::FreeColumn(PommType type, const std::vector<int>& columns) const {
    const Pomms others = GetPommsByType(type);
    // Only pomms of the same type count as taking a column, so a friend and a visitor may share
    // one.
    for (const int column : columns)
        if (std::ranges::none_of(others, [=](const auto& pomm) { return pomm->Controller().range.minX == column; }))
            return column;
    return columns.empty() ? ASKED_FOR_COLUMN : columns.back();
}

void StreetPommManager::SendHomePommOf(int friendId) {
    // Walks through a list of its own, so that Leave can't disturb the loop by changing the
    // manager's.
    for (const auto& pomm : Pomms(GetAllPomm()))
        if (const auto guest = Ref<StreetFriendPomm>::From(pomm); guest && guest->FriendId == friendId) guest->Leave();
}

bool StreetPommManager::CheckExistFriendQuestPomm(int questId) const {
    return std::ranges::any_of(GetAllPomm(), [=](const auto& pomm) {
        const auto guest = Ref<StreetFriendPomm>::From(pomm);
        return guest && guest->Quest && guest->Quest->QuestId == questId;
    });
}

// Whoever enters has no cell yet. One without a model stays away.
Routine StreetPommManager::PlacePomm(Ref<TownPomm> placed, int charaId, Range range, TownPommState state) {
    const auto figure = std::make_shared<CharaFigure>();
    co_await CharaFigure::Load(charaId, CharaManager::TownCharaAnimatorPathById(charaId), figure);
    // Loading takes time, and the object may have been destroyed meanwhile; the Ref is then empty.
    if (!placed) co_return;
    if (!figure->charaResource || !figure->charaController) {
        placed->Object().Destroy();
        co_return;
    }
    const bool isEntering = state == State::ENTER || state == State::CAME_BACK || state == State::FRIEND_POMM_ENTER;
    // Others start at a free cell near a random one of their range. The range itself is kept below
    // even if that cell lies outside it.
    const Point point = isEntering ? Point::None : Grid().NearFree(range.Random(), true, true);
    placed->SetUp(*this, charaId, *figure->charaResource, figure->charaController, point, state == State::ENTER);
    AddPomm(*placed);
    Grid().SetPomm(placed, point);
    placed->Controller().range = range;
    placed->Controller().RandomRotation();
    placed->Controller().CreateSetState(state);
    if (placed == myPomm || Ref<StreetFriendPomm>::From(placed)) placed->ShowName();
    // Somebody who finishes loading while the street is stopped must not appear in the middle of
    // whatever has stopped it.
    if (StreetManager::I()->IsProcStopped()) placed->Hide();
}

int StreetPommManager::GetRandomCharaId(const std::vector<int>& others) const {
    std::vector<int> free;
    for (const Net::UserChara& own : Data<UserCharaData>()) {
        const bool isHere = std::ranges::any_of(GetAllPomm(), [&](const auto& pomm) {
            // A friend's pomm doesn't count, for the same character of the player's own may be
            // here beside him.
            return pomm->CharaId() == own.CharaId && !Ref<StreetFriendPomm>::From(pomm);
        });
        const bool isOut = StreetManager::I()->RequestCharaQuest.ContainsKey(own.CharaId);
        // Those still waiting in the queue have no object on the street yet, so they have to be
        // looked for separately.
        const bool isComing = std::ranges::count(createNextPommQueue, own.CharaId, &CreatePommData::CharaId) > 0;
        const bool isResting = own.CharaQuest && own.CharaQuest->RemainInterval() >= 1;
        const bool isOther = std::ranges::count(others, own.CharaId) > 0;
        if (!isHere && !isOther && !isOut && !isComing && !isResting) free.push_back(own.CharaId);
    }
    // The upper end of Range is exclusive, so each index fits: with 3 free ones it gives 0, 1 or
    // 2. An empty list has to be caught first.
    return free.empty() ? -1 : free[std::size_t(GameRandom().Range(0, int(free.size())))];
}

// ---- Coming later

void StreetPommManager::AddCreateRandomNextPommQueue(const TownPomm& leaving) {
    const int next = GetRandomCharaId();
    // The newcomer gets the range of the one who leaves, which keeps the visitors spread over the
    // same columns. If nobody is free, the place stays empty.
    if (next >= 0) createNextPommQueue.push_back({.CharaId = next, .range = leaving.Controller().range});
}

void StreetPommManager::UpdateCreateNextPomm() {
    if (creating.IsRunning()) {
        // Held at its full value while somebody is being created, so the pause of 1.5 seconds
        // counts from the end of that. With an empty queue it runs on below 0, and the next to be
        // queued is let in without waiting.
        createWait = CreateNextPommWait;
        return;
    }
    createWait -= World::I().clock.Step();
    if (createWait > 0 || createNextPommQueue.empty()) return;
    // Copied, because pop_front destroys the entry.
    const CreatePommData next = createNextPommQueue.front();
    createNextPommQueue.pop_front();
    creating = StartRoutine(CreateNextPomm(next));
}

Routine StreetPommManager::CreateNextPomm(CreatePommData next) {
    TownPomm& pomm = CreatePommObj();
    pomm.IsCalledByMenu = next.IsCallByPommMenu;
    // Not a coroutine itself: it hands on the routine of PlacePomm, so the flag above is set
    // before any loading.
    return PlacePomm(pomm, next.CharaId, next.range, State::ENTER);
}

Guard StreetPommManager::HideMyName() const {
    if (!myPomm) return {};
    myPomm->HideName();
    // The name comes back when the guard is released. Without a partner the guard is empty and
    // does nothing.
    return Guard({myPomm.Get(), [own = myPomm] { own->ShowName(); }});
}

// Somebody who is strolling about goes for him at once, somebody who is busy later; and a chance guest who is on his
// way stays away.
void StreetPommManager::CallPomm(int charaId, bool isCalledByMenu) {
    auto& queue = createNextPommQueue;
    // Gives a waiting entry to the called pomm, who keeps its place in the queue and its range.
    // The priority doesn't bring him forward; it only keeps the entry from being taken over by the
    // search for chance guests below.
    const auto call = [&](auto waiting) {
        if (waiting == queue.end()) return false;
        waiting->CharaId = charaId;
        return waiting->IsHighPriority = true;
    };
    const CreatePommData called{.CharaId = charaId, .IsHighPriority = true, .IsCallByPommMenu = isCalledByMenu};
    // Somebody already waiting isn't queued twice; his entry just gets the priority.
    if (call(std::ranges::find(queue, charaId, &CreatePommData::CharaId))) return;
    if (CallInsteadOf(GetPommsByTypeAndState(PommType::TownPomm, State::QUEST_WALK), called)) return;
    if (call(std::ranges::find(queue, false, &CreatePommData::IsHighPriority))) return;
    if (CallInsteadOf(GetPommsByTypeAndState(PommType::TownPomm, State::ENTER), called)) return;
    if (CallInsteadOf(GetPommsByTypeAndState(PommType::TownPomm, State::SHOPPING), called)) return;
    // Here all who wait have been called themselves, and the first of them gives way.
    if (call(queue.begin())) return;

    const Pomms visitors = GetPommsByType(PommType::TownPomm);
    // Reached only when nobody waits and no visitor can be sent away. The first building without a
    // visitor of its own gets the new one.
    for (int slot = 0; slot < StreetManager::I()->Top().BuildMaxCount; ++slot) {
        const int column = ColumnOfSlot(slot);
        if (std::ranges::any_of(visitors, [=](auto& pomm) { return pomm->Controller().range.minX == column; }))
            continue;
        queue.push_back(called);
        queue.back().range = Column(column, column);
        return;
    }
    LogError("[Street->PommCall] Pomm call failed.");
}

bool StreetPommManager::CallInsteadOf(const Pomms& pomms, const CreatePommData& called) {
    const auto leaving = GetLeftmostPomm(pomms);
    if (!leaving) return false;
    createNextPommQueue.push_back(called);
    createNextPommQueue.back().range = leaving->Controller().range;
    // One who is busy finishes first. GetLeftmostPomm passes over those with ReservLeave, so a
    // second call can't claim the same place.
    if (leaving->Controller().IsState(State::QUEST_WALK)) leaving->Controller().CreateSetState(State::LEAVE);
    else leaving->ReservLeave = true;
    return true;
}

// Rather one who has been here from the beginning.
Ref<TownPomm> StreetPommManager::GetLeftmostPomm(const Pomms& pomms) {
    Ref<TownPomm> best;
    // Pairs compare their first part first, and false comes before true: one who wasn't called in
    // column 15 goes before a called one in column 7.
    const auto rank = [](const TownPomm& pomm) { return std::pair(pomm.IsCalled, pomm.Controller().range.minX); };
    for (const auto& pomm : pomms)
        if (!pomm->ReservLeave && (!best || rank(*pomm) < rank(*best))) best = pomm;
    return best;
}

// ---- Chats

void StreetPommManager::OnUpdate() {
    pommInteractiveTime += World::I().clock.Step();
    if (pommInteractiveTime < INTERACTIVE_TIME) return;
    pommInteractiveTime = 0;
    // Range gives 1 to 100 here, so about one second in four brings an attempt at a chat.
    if (GameRandom().Range(1, 101) <= INTERACTIVE_PERCENT) AddInteractive();
}

// Two who are seen beside each other, nearest to where the player looks. With only two there is none.
void StreetPommManager::AddInteractive() {
    Pomms resting = GetPommsByState(State::QUEST_WALK);
    std::erase_if(resting, [](const auto& pomm) { return pomm->Controller().IsMove() || !pomm->IsShow(); });
    // This also makes sure that both searches below find somebody, as each takes one out of the
    // list.
    if (resting.size() < 3) return;
    const auto takeNearest = [&](Point point) {
        const auto nearest =
            std::ranges::min_element(resting, {}, [=](const auto& pomm) { return pomm->point().Distance(point); });
        // Copied before the erase, which makes the iterator invalid.
        const Ref<TownPomm> taken = *nearest;
        resting.erase(nearest);
        return taken;
    };
    const auto first = takeNearest(Field().PositionToPoint({StreetManager::I()->Player()->Position, 0, 0}, 0));
    const auto second = takeNearest(first->point());
    // The second is the nearest to the first, so if even he is more than one cell away, nobody
    // else is close enough and this attempt ends without a chat.
    if (first->point().Distance(second->point()) > INTERACTIVE_MAX_DISTANCE) return;
    first->DoInteractive(*second, true);
    second->DoInteractive(*first, false);
}

}
