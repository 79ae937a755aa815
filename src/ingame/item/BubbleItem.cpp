/*
 * Gives a bubble hit points and an item effect by passing its data to an ItemShell. Hits wear the
 * shell down; at zero, or when a skill breaks it, BreakOpen hides the bubble, lets the effect act
 * to its end and only then breaks the bubble itself. A released bubble goes back to BubbleManager
 * and is filled again by Init when reused.
 */
#include "ingame/item/BubbleItem.h"
#include "core/sound/PlaySE.h"
#include "ingame/SE_ID.h"
#include "ingame/bubble/BubbleManager.h"
#include "ingame/record/InGameRecorder.h"
#include "ingame/target/Damage.h"
#include "model/puzzle/PuzzleItem.h"

namespace Orbwell {

void BubbleItem::AwakeAction() {
    // Set before the base class wakes up, so that it finds the renderer in place.
    shell.renderer = Object().FindComponent<BubbleItemRenderer>(Inactive::Include);
    bubbleRenderer = shell.renderer;
    BubbleObject::AwakeAction();
}

void BubbleItem::SetItemData(Shared<const Net::PuzzleItem> item) {
    puzzleItem = std::move(item);
    shell.SetAssets(puzzleItem->ResourceAssetSuffix, puzzleItem->EffectAssetSuffix);
    InitParam();
}

void BubbleItem::Init() {
    BubbleObject::Init();
    StopRoutines();  // a skill may take it away while its item acts
    bubbleRenderer->Hide();
    isInvokingBreakAction = false;
    SetInnerCount(1);
    // A new bubble may get here before SetItemData has given it anything to fill the shell with.
    if (puzzleItem) InitParam();
}

void BubbleItem::InitParam() { shell.Fill(puzzleItem->Hp, puzzleItem->EffectType, puzzleItem->EffectParams, *this); }

// ---- What it is

int BubbleItem::ItemId() const { return puzzleItem->Id; }
Net::PuzzleEffectType BubbleItem::EffectType() const { return puzzleItem->EffectType; }
Net::ShotCollideReactionType BubbleItem::ShotCollideReactionType() const { return puzzleItem->ShotCollideReactionType; }

bool BubbleItem::IsMatch(const PhysicsObjectCondition& condition) const {
    return !condition.IsExludeObject(Object()) && condition.IsInclude(*this);
}

// An effect that is still moving keeps the bubble unsteady even if the bubble itself rests.
bool BubbleItem::IsSteady() const {
    return !isInvokingBreakAction && (!shell.itemEffect || shell.itemEffect->IsSteady()) && BubbleObject::IsSteady();
}

// ---- Hits

void BubbleItem::Hit(const Damage& damage) {
    if (shell.hp <= 0 || !IsValidInField()) return;
    const int type = int(damage.type);
    // Each bit of the damage type must be in the set: type 4 passes a set of 6, but not a set of
    // 3.
    if (!IsMatch(damage.condition) || (type & puzzleItem->DamageTypeSet) != type) return shell.PlayNoMatchHitSE();
    // The damage is copied, because the coroutine outlives the caller's reference.
    if (shell.Lose(damage.value)) StartRoutine(BreakOpen(std::make_shared<Damage>(damage)));
}

Routine BubbleItem::BreakOpen(Shared<const Damage> damage) {
    cachedRigidbody2D->SetSimulated(false);
    cachedCircleCollider->SetEnabled(false);
    bubbleRenderer->Hide();
    isInvokingBreakAction = true;
    InGameRecorder& recorder = GameManager::I()->Recorder();
    co_await shell.InvokeBreakAction(
        damage, [&recorder, id = ItemId()](int score) { recorder.ReceiveBubbleItemInfo(score, id); });
    recorder.AddBubbleItemInvokeCount(ItemId(), puzzleItem->TagIds, 1);
    // Cleared before Break(), so that IsValidInField() and the other queries answer as for a plain
    // bubble again.
    isInvokingBreakAction = false;
    Break();
}

void BubbleItem::PlayBreakEffect() {
    if (!shell.PlayBreakEffect(CachedTransform().WorldPosition())) BubbleObject::PlayBreakEffect();
}

void BubbleItem::BreakAction() {
    BubbleObject::BreakAction();
    if (EffectType() == Net::PuzzleEffectType::None) PlaySE(SE_ID::BREAK_EMPTY_BUBBLE);
}

void BubbleItem::Release() {
    BubbleObject::Release();
    BubbleManager::I()->ReleaseBubbleItem(*this);
}

}
