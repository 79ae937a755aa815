/*
 * Builds the spaces of the field, fills it at the start of a stage, answers questions about what
 * is in it and clears it at the end. Init makes the spaces and a sleeping LineSpawner,
 * PrepareStage hands over the stage's data, and CreateAllField then places gimmicks and bubbles;
 * they must run in this order, as each uses what the one before has set. Bubbles and gimmicks are
 * counted, asked for rest and broken through the two lists that Register and Unregister keep.
 * Character models are pooled by their place in the stage's list.
 */
#include "ingame/field/FieldManager.h"
#include "core/time/Time.h"
#include "engine/base/Random.h"
#include "engine/draw/Camera.h"
#include "ingame/bubble/BubbleManager.h"
#include "ingame/bubble/BubbleObject.h"
#include "ingame/chara/BubbleChara.h"
#include "ingame/chara/CharaModel.h"
#include "ingame/field/FieldLayers.h"
#include "ingame/field/LineSpawner.h"
#include "ingame/item/Gimmick.h"
#include "ingame/item/GimmickManager.h"
#include "ingame/stage/InGameParam.h"
#include "model/puzzle/Puzzle.h"
#include "model/puzzle/PuzzleBubbleRecipe.h"
#include "model/puzzle/PuzzleData.h"

namespace Orbwell {

constexpr float CHARA_SPACE_DEPTH = 5;
constexpr int CharaModelPoolDefaultCount = 2;
constexpr float POOL_HEIGHT = 20;  // out of sight

// The bubbles that a stage begins with stand in rows of eight.
constexpr int COLUMNS = 8;
constexpr int ROWS = 7;
constexpr Vec2 FIRST_PLACE{-2.8f, 9.5f};
constexpr Vec2 LAYOUT_SIZE{5.6f, 5};

// Where new lines rise.
constexpr float SPAWN_Y = 2.1f;
constexpr float SPAWN_X[] = {-2.6f, -2, -1.4f, -0.8f, 0.8f, 1.4f, 2, 2.6f};

constexpr float HEIGHT_OF_THE_EYE = 7.7f;  // above the field's foot, for the order in which it is cleared

void FieldManager::Init() {
    SetMeetingLayers();
    GameManager& game = *GameManager::I();
    // A space without a parent hangs from the bottom origin, the others from the space given,
    // which must therefore have been created earlier.
    const auto create = [&](const char* name, Ref<GameObject> parent) -> GameObject& {
        return game.CreateSpace(name, parent ? GameManager::OriginType::OTHER : GameManager::OriginType::BOTTOM,
                                parent);
    };
    space = create("Field", nullptr);
    scaleSpace = create("Scale", space);
    charaSpace = create("Chara", scaleSpace);
    charaSpace->Transform().position.z = CHARA_SPACE_DEPTH;
    charaPool = create("CharaPool", scaleSpace);
    charaPool->Transform().position.y = POOL_HEIGHT;
    itemSpace = create("Item", scaleSpace);
    gimmickSpace = create("Gimmick", scaleSpace);
    skillSpace = create("Skill", scaleSpace);
    freeChara = create("FreeChara", space);

    lineSpawner = charaSpace->AddComponent<LineSpawner>();
    // It sleeps until CheckSpawn, or a bubble that breaks or flies out, wakes it.
    lineSpawner->SetEnabled(false);
    std::vector<Vec2> points;
    for (const float x : SPAWN_X) points.push_back({x, SPAWN_Y});
    lineSpawner->SetSpawnPoints(std::move(points));
}

// ---- The first field

Routine FieldManager::PrepareStage(Shared<InGameParam> newParam) {
    param = newParam;
    // Setup makes one plan entry for each spawn point, so the points must have been set in Init by
    // now.
    lineSpawner->Setup(*param->puzzle->Data);
    charaModelPool.resize(param->charaDataList.size());
    for (const auto& chara : param->charaDataList)
        for (int index = 0; index < CharaModelPoolDefaultCount; ++index) CreateCharaModel(*chara, index);
    co_return;
}

Routine FieldManager::CreateAllField() {
    GimmickManager::I()->CreateGimmicks(param->puzzle->Data->InitGimmickLayouts);
    CreateAllFieldBubble();
    co_await NextFrame();
}

void FieldManager::CreateAllFieldBubble() {
    int place = -1;
    for (const Net::PuzzleBubbleRecipe& recipe : param->puzzle->Data->InitBubbleLayouts) {
        // Counted before anything can be skipped, so that a recipe which yields no bubble leaves a
        // gap and the following ones keep their places.
        ++place;
        const Ref<BubbleObject> bubble = BubbleManager::I()->CreateBubbleFromPoolOrCreate(recipe);
        if (!bubble) continue;
        // Both parts run over the layout's full extent: place 10 is column 2 of row 1, so x is
        // -2.8 + 5.6 * 2/7 = -1.2 and y is 9.5 - 5 * 1/6, about 8.67.
        const Vec2 cell(float(place % COLUMNS) / (COLUMNS - 1), -float(place / COLUMNS) / (ROWS - 1));
        bubble->Emit(FIRST_PLACE + LAYOUT_SIZE * cell, Vec2(0), Vec3(0, 0, GameRandom().Range(0, 360)));
    }
}

void FieldManager::CheckSpawn() { lineSpawner->SetEnabled(true); }

Event<std::vector<SpawnBubbleInfo>&>& FieldManager::OnOverrideSpawnBubble() const {
    return lineSpawner->OnOverrideLineBubbleInfos;
}

// ---- What is there

void FieldManager::Unregister(Ref<BubbleObject> bubble) { std::erase(bubbleObjectList, bubble); }

// Gimmicks count in full, bubbles just when they say so. LineSpawner compares this sum with its
// lower and upper bounds.
int FieldManager::GetObjectCount() const {
    return int(std::ranges::count_if(bubbleObjectList, [](const auto& bubble) { return bubble->IsCountingInField(); }) +
               std::ssize(gimmickList));
}

bool FieldManager::IsRequiredWaiting() const {
    return std::ranges::any_of(bubbleObjectList, [](const auto& bubble) { return bubble->IsRequiredWaiting(); });
}

bool FieldManager::IsSteady() const {
    return std::ranges::all_of(bubbleObjectList, [](const auto& bubble) { return bubble->IsSteady(); }) &&
           std::ranges::all_of(gimmickList, [](const auto& gimmick) { return gimmick->IsSteady(); });
}

// Unregistering comes through here with null, so listeners also hear that there is no shooting
// character any more.
void FieldManager::RegisterShootingChara(Ref<BubbleChara> chara) {
    shootingBubbleChara = chara;
    onUpdateShootingChara(chara);
}

// ---- The end

Routine FieldManager::BreakAllGimmick() {
    // The list is emptied first and the loop walks over its own copy, so a gimmick that
    // unregisters itself on release can't disturb the iteration.
    for (const auto& gimmick : std::exchange(gimmickList, {}))
        if (gimmick) gimmick->Release();
    co_return;
}

// The smallest result is broken first, which is why the orders that begin far away return negative
// distances.
static float DistanceForOrder(FieldManager::BreakOrder order, Vec3 foot, Vec3 place) {
    switch (order) {
        case FieldManager::BreakOrder::BottomFirst: return place.y;
        case FieldManager::BreakOrder::OuterFirst: return -std::abs(foot.x - place.x);
        case FieldManager::BreakOrder::CenterFirst: return std::abs(foot.x - place.x);
        case FieldManager::BreakOrder::FarFirst: return -glm::distance(foot + Vec3(0, HEIGHT_OF_THE_EYE, 0), place);
    }
    return 0;
}

// Sorts the bubbles once, by where they are at the call, and spreads their breaking evenly over
// the duration. Bubbles registered later are not touched, and ones that move keep their turn. A
// duration of zero or less breaks everything in the next frame.
Routine FieldManager::BreakAllBubble(float duration, BreakOrder order) {
    const Vec3 foot = CharaSpaceTrans().WorldPosition();
    std::multimap<float, Ref<BubbleObject>> left;
    for (const auto& bubble : bubbleObjectList)
        left.emplace(DistanceForOrder(order, foot, bubble->CachedTransform().WorldPosition()), bubble);
    const auto count = float(left.size());
    for (float time = 0; !left.empty();) {
        co_await NextFrame();
        time += Time::DeltaTime();
        const float share = duration > 0 ? std::min(1.f, time / duration) : 1;
        // Of 10 bubbles over 2 seconds, a quarter is due after 0.5 seconds: the loop runs while
        // more than 7.5 are left, so 3 are gone by then. At a share of 1 the limit is 0 and the
        // map empties, which ends the outer loop.
        while (float(left.size()) > count * (1 - share)) {
            const auto bubble = left.extract(left.begin()).mapped();
            // Frames have passed since the map was filled, so a bubble may have vanished or left
            // the field by other means; it still uses up its turn.
            if (bubble && bubble->IsValidInField()) bubble->EraseBubble();
        }
    }
}

// ---- Models

Ref<CharaModel> FieldManager::GetCharaModelFromPoolOrCreate(int charaIndex) {
    // The pool has one entry for each character of the stage, so this also catches a call before
    // PrepareStage, when it is empty.
    if (charaIndex < 0 || charaIndex >= std::ssize(charaModelPool)) {
        LogError(fmt::format("[Failed] GetCharaModelFromPoolOrCreate Invalid CharaIndex:{}, CharaModelPool.Length = {}",
                             charaIndex, charaModelPool.size()));
        return nullptr;
    }
    const auto& pool = charaModelPool[charaIndex];
    for (const auto& model : pool)
        if (model->IsIdle()) return model;
    return CreateCharaModel(*param->charaDataList[charaIndex], int(pool.size()) - 1);
}

CharaModel& FieldManager::CreateCharaModel(const BubbleCharaData& chara, int index) {
    CharaModel& made = Engine::Instantiate<CharaModel>(GameManager::I()->ModelSpace3D());
    made.Initialize(chara, index);
    // The character's Index must be its place in the stage's list; a larger one makes at() throw.
    charaModelPool.at(chara.Index).push_back(made);
    return made;
}

// The field and the models are seen by different cameras, so the way leads over the screen point
// that both share. If either camera is missing, the position comes back unchanged.
Vec3 FieldManager::GetWorldPos(Vec3 position) const {
    const auto field = GameManager::I()->MainCamera();
    const auto models = GameManager::I()->Camera3D();
    return field && models ? models->ScreenToWorld(field->WorldToScreen(position)) : position;
}

}
