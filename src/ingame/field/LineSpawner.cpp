/*
 * Sends up lines of bubbles at a fixed interval while it is enabled, and uses that enabled state
 * as its on-off switch. A bubble that breaks or flies out enables it; OnEnable turns it off again
 * if the field still holds enough, and SpawnLine does so once there is more than the maximum. For
 * each line OnFrame fills lineBubbleInfos, either from a fixed line or by lottery, lets listeners
 * change it, and then creates and emits the bubbles. Setup must come after the spawn points are
 * set, because it sizes that plan by them.
 */
#include "ingame/field/LineSpawner.h"
#include "core/time/Time.h"
#include "engine/base/Random.h"
#include "ingame/chara/BubbleChara.h"
#include "ingame/field/FieldManager.h"
#include "ingame/item/BubbleItem.h"
#include "ingame/target/ParamFields.h"
#include "model/puzzle/Puzzle.h"
#include "model/puzzle/PuzzleCharaWeight.h"
#include "model/puzzle/PuzzleData.h"
#include "model/puzzle/PuzzleItem.h"

namespace Orbwell {

constexpr float IntervalTime = 0.4f;
constexpr int LONGEST_RUN = 3;   // of one character, side by side
constexpr int MOST_DRAWS = 100;  // a lottery may hold but one character, under several numbers

Ref<BubbleObject> SpawnBubbleInfo::Create() const {
    BubbleManager& bubbles = *BubbleManager::I();
    Ref<BubbleObject> made;
    // A place meant to stay empty returns before the callback, whereas a failed creation still
    // reaches it, with null.
    if (CreateType == Type::DontCreate) return nullptr;
    if (CreateType == Type::CharaData) made = bubbles.GetBubbleCharaFromPoolOrCreate(CharaData, BubbleSize);
    if (CreateType == Type::ItemId) made = bubbles.GetBubbleItemFromPoolOrCreate(ItemId);
    if (CreateType == Type::Recipe) made = bubbles.CreateBubbleFromPoolOrCreate(Recipe);
    if (onCreateBubble) onCreateBubble(made);
    return made;
}

// ---- Preparation

static IntLotteryTable TableOf(const Net::List<Net::PuzzleLotteryElement>& elements) {
    IntLotteryTable table;
    for (const Net::PuzzleLotteryElement& element : elements) table.Add(element.Value, element.Weight);
    return table;
}

static IntLotteryTable DefaultSizes() {
    IntLotteryTable table;
    table.Add(1, 90);
    table.Add(2, 10);
    return table;
}

void LineSpawner::Setup(const Net::PuzzleData& puzzle) {
    minBubbleCount = puzzle.MinBubbleCount;
    maxBubbleCount = puzzle.MaxBubbleCount;
    restSpawnRepairShotCountByLot = puzzle.MaxSpawnRepairShotCountByLot;
    specificLineSpawnInfos = puzzle.SpawnFixedBubbleLines;
    // The tables queue up in the order of the puzzle's data, and each serves for as many lines as
    // its ApplicableTimes says.
    for (const Net::PuzzleSpawnLottery& lottery : puzzle.SpawnBubbleLotteries)
        lotteryTableQueue.push_back(
            {lottery.ApplicableTimes, TableOf(lottery.CharaLotteryElements),
             lottery.CharaSizeLotteryElements.empty() ? DefaultSizes() : TableOf(lottery.CharaSizeLotteryElements),
             TableOf(lottery.ItemLotteryElements), TableOf(lottery.ItemCountLotteryElements)});
    lineBubbleInfos.resize(spawnPoints.size());
    BubbleManager::I()->onBreakBubble.Add(this, &LineSpawner::OnBreakBubble);
    BubbleManager::I()->onFlyOut.Add(this, &LineSpawner::OnFlyOut);
}

void LineSpawner::UpdateLotteryTable() {
    // The last table is kept even when its count has run out and goes below zero, so there is
    // still something to draw from.
    if (lotteryTableQueue.size() > 1 && lotteryTableQueue.front().restApplicableTimes < 1)
        lotteryTableQueue.pop_front();
}

// ---- Waking up and falling asleep

void LineSpawner::OnWake() {
    PauseManager::I()->AddPauser(Ref<IPauser>(this));
    GameManager::I()->onChangeCurrentMode.Add(this, &LineSpawner::OnChangeMode);
}

void LineSpawner::OnEnable() {
    // The first line after waking rises without a wait.
    remainingIntervalTime = 0;
    // The two bounds lie apart so that spawning doesn't flicker: with 20 and 30, it begins at 19
    // objects or fewer and goes on until there are more than 30.
    if (FieldManager::I()->GetObjectCount() >= minBubbleCount) SetEnabled(false);
    else OnChangeMode(GameManager::I()->CurrentMode());
}

void LineSpawner::OnChangeMode(GameManager::Mode mode) {
    // A pause leaves it enabled, since isPause already holds the frames back; after resuming, the
    // interval goes on where it stood.
    if (mode != GameManager::Mode::PLAYING && mode != GameManager::Mode::PAUSE) SetEnabled(false);
}

// ---- A line

void LineSpawner::OnFrame() {
    if (spawnPoints.empty() || lotteryTableQueue.empty() || isPause) return;
    remainingIntervalTime -= Time::DeltaTime();
    if (remainingIntervalTime > 0) return;

    const auto isNext = [this](const Net::PuzzleFixedBubbleLine& line) {
        // Fixed lines are numbered from 1, while spawnedLineCount is still 0 before the first.
        return line.LineCount == spawnedLineCount + 1;
    };
    const auto specific = std::find_if(specificLineSpawnInfos.begin(), specificLineSpawnInfos.end(), isNext);
    if (specific != specificLineSpawnInfos.end()) PlanSpecificLine(*specific);
    else PlanNormalLine();
    // Listeners get the finished plan, items included. They must leave at least one entry for each
    // spawn point, as SpawnLine indexes the plan by those.
    OnOverrideLineBubbleInfos(lineBubbleInfos);
    SpawnLine();

    ++spawnedLineCount;
    --lotteryTableQueue.front().restApplicableTimes;
    UpdateLotteryTable();
    // Added rather than set, so a late frame doesn't slow the rhythm: at -0.02 the next wait is
    // 0.38 seconds.
    remainingIntervalTime += IntervalTime;
}

// What is drawn may be nobody of the deck; then the place stays empty.
void LineSpawner::PlanChara(SpawnBubbleInfo& info) const {
    const LotteryTableInfo& tables = lotteryTableQueue.front();
    const CharaList& deck = GameManager::I()->DeckCharaDataList();
    const int index = tables.charaLotteryTable.DrawLots();
    info = {};
    if (index >= 0 && index < int(deck.size()))
        info = {.CreateType = SpawnBubbleInfo::Type::CharaData,
                .CharaData = deck[index],
                .BubbleSize = tables.charaSizeLotteryTable.DrawLots()};
}

// Draws the places from first to last and limits how many neighbours share a character. An empty
// place counts as id 0, so it ends a run and is itself never redrawn.
void LineSpawner::PlanNormalLine() {
    int run = 0;
    int charaId = 0;
    for (SpawnBubbleInfo& info : lineBubbleInfos) {
        int draws = 0;
        const auto drawn = [&] { return info.CharaData ? info.CharaData->CharaId : 0; };
        // After three of one character, a fourth is drawn again until something else comes. The
        // hundredth draw is accepted whatever it is, or a lottery with one character would loop
        // for ever.
        do PlanChara(info);
        while (info.CharaData && drawn() == charaId && run >= LONGEST_RUN && ++draws < MOST_DRAWS);
        run = drawn() == charaId ? run + 1 : 1;
        charaId = drawn();
    }
    PlaceItems();
}

void LineSpawner::PlaceItems() {
    const int count = lotteryTableQueue.front().itemCountLotteryTable.DrawLots();
    for (int placed = 0; placed < count; ++placed) {
        // Gathered anew for each item, so that an item may replace a character or an empty place
        // but not an earlier item.
        std::vector<SpawnBubbleInfo*> free;
        for (SpawnBubbleInfo& info : lineBubbleInfos)
            if (info.CreateType != SpawnBubbleInfo::Type::ItemId) free.push_back(&info);
        if (free.empty()) return;
        SpawnBubbleInfo& info = *free[GameRandom().Range(0, int(free.size()))];
        // Without an item the place keeps what was planned, and the draw still counts towards the
        // number of items.
        if (const int item = LotteryItem()) info = {.CreateType = SpawnBubbleInfo::Type::ItemId, .ItemId = item};
    }
}

static int GivenShots(const Net::PuzzleItem& item) {
    int shots = 0;
    ParamFields::Versioned(item.EffectParams, ',').Read(1, shots);
    return shots;
}

// Items that give shots are few: where there would be too many, an empty bubble rises.
int LineSpawner::LotteryItem() {
    const auto item = GameManager::I()->FindPuzzleItem(lotteryTableQueue.front().itemLotteryTable.DrawLots());
    if (!item) return 0;
    if (item->EffectType != Net::PuzzleEffectType::RestShootCount) return item->Id;
    const int shots = GivenShots(*item);
    // With 5 shots left to give, an item of 3 passes and leaves 2; the next item of 3 becomes an
    // empty bubble and costs nothing, so one of 2 could still follow. If the stage has no empty
    // bubble either, 0 tells PlaceItems to change nothing.
    if (restSpawnRepairShotCountByLot <= 0 || shots > restSpawnRepairShotCountByLot)
        return GameManager::I()->FindPuzzleItem(BubbleManager::BubbleItemEmptyId) ? BubbleManager::BubbleItemEmptyId
                                                                                  : 0;
    restSpawnRepairShotCountByLot -= shots;
    return item->Id;
}

// A place that the line says nothing about stays empty.
void LineSpawner::PlanSpecificLine(const Net::PuzzleFixedBubbleLine& line) {
    std::ranges::fill(lineBubbleInfos, SpawnBubbleInfo());
    // The shorter of the two sets the limit: recipes beyond the last spawn point are ignored.
    for (std::size_t i = 0; i < std::min(lineBubbleInfos.size(), line.BubbleRecipes.size()); ++i) {
        const Net::PuzzleBubbleRecipe& recipe = line.BubbleRecipes[i];
        // Default draws from the table in force, as in a normal line, but without the limit on
        // runs; no items are scattered over a fixed line either.
        if (recipe.Rule == Net::PuzzleBubbleRecipeRule::Default) PlanChara(lineBubbleInfos[i]);
        else if (recipe.Rule != Net::PuzzleBubbleRecipeRule::DontCreate)
            lineBubbleInfos[i] = {.CreateType = SpawnBubbleInfo::Type::Recipe, .Recipe = recipe};
    }
}

void LineSpawner::SpawnLine() {
    Random& random = GameRandom();
    for (std::size_t i = 0; i < spawnPoints.size(); ++i) {
        const Ref<BubbleObject> bubble = lineBubbleInfos[i].Create();
        if (!bubble) continue;
        // Measured from straight up: 0 gives the direction (0, 1), and a positive angle leans to
        // the left.
        const float angle = glm::radians(random.Range(-maxAngleGap, maxAngleGap));
        // The bounds are put in order here because the fields may hold them either way round, as
        // their defaults of 3.4 and 3 do.
        const float speed = random.Range(std::min(minEmitSpeed, maxEmitSpeed), std::max(minEmitSpeed, maxEmitSpeed));
        bubble->Emit(spawnPoints[i], speed * Vec2(-std::sin(angle), std::cos(angle)), Vec3(0, 0, random.Range(0, 360)));
    }
    // Asked after the whole line has been made, so the field can end up above the maximum by up to
    // a line.
    if (maxBubbleCount < FieldManager::I()->GetObjectCount()) SetEnabled(false);
}

}
