/*
 * Fills a gauge from bubbles that break or fly out and spends it on orders. PrepareStage hooks it
 * to the bubbles if the stage has an order; their points pass through AddPoint to SetCurrentPoint,
 * which caps them and tells the listeners. RealseOrder takes the cost, raises its events and
 * starts the routine that Play picks. The handle stays in orders, so that the stage can wait for
 * it.
 */
#include "ingame/fever/MagicInstructManager.h"
#include "assets/AssetBundleLoader.h"
#include "data/save/EditionSaveData.h"
#include "engine/base/Text.h"
#include "ingame/bubble/BubbleManager.h"
#include "ingame/fever/FerverManager.h"
#include "ingame/fever/StageWideEffects.h"
#include "ingame/skill/Powers.h"
#include "ingame/skill/SkillManager.h"
#include "ingame/skill/effect/SkillEffects.h"
#include "model/puzzle/InGameData.h"

namespace Orbwell {

using Type = MagicInstructManager::InstrcuType;
using Effect = StageWideEffects::Kind;

constexpr const char* maskUIAbName = "ui_magicinstruct_tapmask.ab";
constexpr const char* emptyBreakEffectAbName = "sef_0106.ab";
constexpr const char* emptyBreakEffectName = "sef_0106_1";
constexpr int BOOM_ITEM_ID = 7001;

std::vector<std::string> MagicInstructManager::Bundles() {
    std::vector<std::string> bundles = StageWideEffects::Bundles();
    bundles.insert(bundles.end(), {maskUIAbName, emptyBreakEffectAbName});
    return bundles;
}

// A constant that is missing or no number counts as 0; a missing MaxValue thus keeps IsOpen false.
static int ConstantOf(const std::string& key) { return ReadNumber<int>(EditionConstant(key)).value_or(0); }

void MagicInstructManager::PrepareStage() {
    // Without an open order nothing is subscribed, so broken bubbles leave the gauge alone.
    if (!IsOpen()) return;
    BubbleManager::I()->onBreakBubble.Add(this, &MagicInstructManager::OnBreakBubble);
    BubbleManager::I()->onFlyOut.Add(this, &MagicInstructManager::OnFlyOut);
    // An order that is paid for after the last shot may still win the stage.
    GameManager::I()->finishHolders.push_back(
        [this] { return std::ranges::any_of(orders, &RoutineHandle::IsRunning); });
}

bool MagicInstructManager::IsUnlocked(Type type) const {
    const Net::InGameData& stage = GameManager::I()->InGameData();
    switch (type) {
        case Type::Ferver: return stage.FerverState();
        case Type::Magic: return stage.BoomState() || stage.ArrowState() || stage.EmptyState();
        case Type::Fighting: return stage.VitalityState();
        case Type::Magic_Boom: return stage.BoomState();
        case Type::Magic_Arrow: return stage.ArrowState();
        case Type::Magic_Empty: return stage.EmptyState();
    }
    return false;
}

bool MagicInstructManager::IsOpen() const {
    return ConstantOf("MaxValue") > 0 &&
           (IsUnlocked(Type::Ferver) || IsUnlocked(Type::Magic) || IsUnlocked(Type::Fighting));
}

// ---- The gauge

int MagicInstructManager::LayerValue() { return std::max(1, ConstantOf("CostValue")); }

// The magic orders cost the same, as they fall through to MagicCost.
int MagicInstructManager::CostOf(Type type) {
    return ConstantOf(type == Type::Ferver ? "CarnivalCost" : type == Type::Fighting ? "VitalityCost" : "MagicCost");
}

int MagicInstructManager::MinCost() {
    return std::min({CostOf(Type::Ferver), CostOf(Type::Magic), CostOf(Type::Fighting)});
}

void MagicInstructManager::OnBreakBubble(Ref<BubbleObject> bubble) {
    AddPoint(bubble->InnerCount(), bubble->ObjectType() == BubbleObject::Type::Chara);
}

// Bubbles that fly out earn the rate of chara bubbles, whatever they were.
void MagicInstructManager::OnFlyOut(const FlyOutInfo& info) { AddPoint(info.innerCount, true); }

void MagicInstructManager::AddPoint(int value, bool isChara) {
    AddContentPoint(value * ConstantOf(isChara ? "UpValue1" : "UpValue2"));
}

void MagicInstructManager::AddContentPoint(int value) {
    if (GameManager::I()->CurrentMode() != GameManager::Mode::GAME_OVER) SetCurrentPoint(currentPoint + value);
}

void MagicInstructManager::SetCurrentPoint(int points) {
    // Points above MaxValue are lost: with a maximum of 100, 95 and 10 more give 100, and a
    // further 10 raises no event.
    points = std::min(points, ConstantOf("MaxValue"));
    if (std::exchange(currentPoint, points) != points) onUpdatePoint(points);
}

// ---- The orders

bool MagicInstructManager::CanRealese(Type type) const { return IsUnlocked(type) && currentPoint >= CostOf(type); }

void MagicInstructManager::RealseOrder(Type type) {
    // Magic merely stands for a group and can't be played, so it is refused even when affordable.
    if (type == Type::Magic || !CanRealese(type)) return;
    // Paid before the order's events are raised, so their listeners already read what is left.
    SetCurrentPoint(currentPoint - CostOf(type));
    onUpdateLayerCount(CostLayer(type));
    onRealseOrderEvent(type);
    // Finished handles are dropped first, so the list doesn't grow with each order of the stage.
    std::erase_if(orders, std::not_fn(&RoutineHandle::IsRunning));
    orders.push_back(StartRoutine(Play(type)));
}

Routine MagicInstructManager::Play(Type type) {
    switch (type) {
        // The restart lets a second order refill a running fever. FerverManager drives it from
        // here on, so there is no routine to hand back.
        case Type::Ferver: FerverManager::I()->ChangeState(FerverManager::State::Runing, true); break;
        case Type::Fighting: return PlayFightingOrder();
        case Type::Magic_Boom: return AddItemReady();
        case Type::Magic_Arrow: return ShotBuffer();
        case Type::Magic_Empty: return BreakEmptyBubbles();
        case Type::Magic: break;
    }
    return {};
}

Routine MagicInstructManager::PlayFightingOrder() {
    currentState = State::Runing;
    co_await StageWideEffects::I()->Announce(Effect::Carnival);
    currentState = State::None;
    // The stage may have ended during the announcement; the order then does nothing, though it is
    // paid for.
    if (Powers::IsStageOver()) co_return;
    SkillManager::I()->SetSkillReady();
    Powers::AddCombo(ConstantOf("VitalityCombo"));
    GameManager::I()->SetComboExpireTimeFull();
}

Routine MagicInstructManager::AddItemReady() {
    currentState = State::Runing;
    Guard noShots = Powers::LockShots();  // already now: an eager tap would cost a shot
    co_await StageWideEffects::I()->Announce(Effect::MagicBoom);
    const auto mask = (co_await LoadOptional<GameObject>(maskUIAbName)).value;
    // Without the mask, or once the stage is over, the guard stays empty, and the tap is awaited
    // all the same.
    Guard asking = mask && !Powers::IsStageOver() ? Powers::HoldOverlay(Powers::ShowOverlay(*mask)) : Guard();
    co_await Powers::WaitTap();
    currentState = State::None;
    asking.GiveBack();
    // Both are given back before the item goes off, or they would be held until this routine ends.
    noShots.GiveBack();
    co_await Powers::SetOffItem(BOOM_ITEM_ID, Powers::TouchedPlace());
}

Routine MagicInstructManager::ShotBuffer() {
    // The buff is queued before the announcement rather than after it, and currentState isn't
    // touched.
    SkillEffects::I()->EnqueueShotBuff(BubbleChara::ShotBuff::Arrow, ConstantOf("CTJtimes"));
    co_await StageWideEffects::I()->Announce(Effect::MagicArrow);
}

Routine MagicInstructManager::BreakEmptyBubbles() {
    currentState = State::Runing;
    co_await StageWideEffects::I()->Announce(Effect::MagicEmpty);
    // Awaited so that the effect's pool is there when BreakItems names it.
    co_await SkillEffects::I()->InitEffectPool(emptyBreakEffectAbName, emptyBreakEffectName);
    currentState = State::None;
    if (Powers::IsStageOver()) co_return;
    co_await Powers::BreakItems(BubbleManager::BubbleItemEmptyId, ConstantOf("MagicDestory"), emptyBreakEffectName);
}

}
