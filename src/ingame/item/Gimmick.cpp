/*
 * Runs a fixed gimmick: it enters the field, takes hits through an ItemShell, and may turn after
 * each shot. A hit can wear the shell down, set off the effect, or both; at zero hit points
 * BreakOpen tells the listeners, waits for the effect and destroys the object. Turning is
 * separate: FieldManager reports the character being shot, and when that ends RotateProcess swings
 * the icon, front sprite and effect together.
 */
#include "ingame/item/Gimmick.h"
#include "core/time/Time.h"
#include "ingame/SE_ID.h"
#include "ingame/chara/BubbleChara.h"
#include "ingame/field/FieldManager.h"
#include "ingame/record/InGameRecorder.h"
#include "ingame/target/ParamFields.h"
#include "model/puzzle/PuzzleItem.h"

namespace Orbwell {

constexpr float ChangeIconScaleDuration = 0.15f;
// The scale the icon grows to, set outright and not multiplied onto the present one.
constexpr float ChangeIconScaleRate = 1.7f;
constexpr float RotateInterval = 0.2f;
constexpr float RotateDuration = 0.2f;

constexpr int HITS_OF_THE_DAMAGE = -1;  // as many as the damage says

void Gimmick::AwakeAction() {
    shell.renderer = Object().FindComponent<GimmickRenderer>(Inactive::Include);
    cachedRigidbody2D->SetFreeze(Body2D::Freeze::All);
    cachedCollider->isTrigger = false;
    cachedCollider->SetEnabled(true);
    PauseManager::I()->AddPauser(Ref<IPauser>(this));
}

// Assets come first, since Fill builds the effect from them and shows the sprite for the hit
// points.
void Gimmick::SetGimmickData(Shared<const Net::PuzzleGimmick> gimmick) {
    puzzleGimmick = std::move(gimmick);
    shell.SetAssets(puzzleGimmick->ResourceAssetSuffix, puzzleGimmick->EffectAssetSuffix);
    InitRotateInfo(puzzleGimmick->RotateParams);
    shell.Fill(puzzleGimmick->Hp, puzzleGimmick->EffectType, puzzleGimmick->EffectParams, *this);
}

// ---- What it is

int Gimmick::GimmickId() const { return puzzleGimmick->Id; }
Net::PuzzleEffectType Gimmick::EffectType() const { return puzzleGimmick->EffectType; }
Net::ShotCollideReactionType Gimmick::ShotCollideReactionType() const { return puzzleGimmick->ShotCollideReactionType; }

bool Gimmick::IsMatch(const PhysicsObjectCondition& condition) const {
    return !condition.IsExludeObject(Object()) && condition.IsInclude(*this);
}

// ---- In the field

void Gimmick::EnterInField(Vec2 localPosition) {
    CachedTransform().SetLocalPosition({localPosition, 0});
    CachedTransform().SetEulerAngles(Vec3(0));
    shell.renderer->Show();
    FieldManager::I()->Register(*this);
}

// Undoes the registration made in EnterInField; the object is gone after this.
void Gimmick::Release() {
    FieldManager::I()->Unregister(*this);
    Object().Destroy();
}

void Gimmick::OnCollisionEnter(const Contact2D& contact) { shell.renderer->ShakeOnCollideWith(contact); }

// ---- Hits

void Gimmick::Hit(const Damage& damage) {
    if (shell.hp < 1) return;
    // Comes before the match test, so the effect learns of a character's hit even when the gimmick
    // takes no damage from it.
    if (const auto chara = Ref<BubbleChara>::From(damage.generateSource); chara && shell.itemEffect)
        shell.itemEffect->InvokeShotHitAction(*chara);
    const int type = int(damage.type);
    if (!IsMatch(damage.condition) || (type & puzzleGimmick->DamageTypeSet) != type) return shell.PlayNoMatchHitSE();

    const int fixedReceiveDamage = puzzleGimmick->FixedReceiveDamage;
    const auto kept = std::make_shared<const Damage>(damage);
    // A fixed value replaces what the damage says: with 1, a hit of 3 takes one point. A fixed
    // value of 1 also sets the effect off on each hit that doesn't break the shell.
    if (shell.Lose(fixedReceiveDamage == HITS_OF_THE_DAMAGE ? damage.value : fixedReceiveDamage))
        StartRoutine(BreakOpen(kept));
    else if (fixedReceiveDamage == 1) StartRoutine(shell.InvokeBreakAction(kept, TellRecorder()));
}

ItemEffectAbstract::ScoreAction Gimmick::TellRecorder() const {
    return [id = GimmickId()](int score) { GameManager::I()->Recorder().ReceiveGimmickInfo(score, id); };
}

Routine Gimmick::BreakOpen(Shared<const Damage> damage) {
    cachedCollider->SetEnabled(false);
    shell.renderer->Hide();
    // Listeners hear of it while the gimmick still exists and before its effect changes the field.
    onBreak(this);
    co_await shell.InvokeBreakAction(damage, TellRecorder());
    GameManager::I()->Recorder().AddGimmickInvokeCount(GimmickId(), puzzleGimmick->TagIds, 1);
    shell.PlayBreakEffect(CachedTransform().WorldPosition());
    shell.PlayBreakSE();
    // Has to be last, as it destroys the object this coroutine works on.
    Release();
}

// ---- Turning, after each shot

void Gimmick::InitRotateInfo(std::string_view params) {
    const ParamFields fields(params, ',');
    if (fields.Count() == 0) return;
    rotateInfo.emplace();
    // "s,30,2" turns by 30 after each shot, two turns to either side of the start: -30, -60, -30,
    // 0, 30, 60, 30 and so on. Without the leading "s" the gimmick never hears of shots and stays
    // still.
    if (fields[0] == "s") FieldManager::I()->SetOnUpdateShootingChara(this, &Gimmick::OnUpdateShootingChara);
    if (fields.Read(1, rotateInfo->singleRotateAngle)) fields.Read(2, rotateInfo->quarterPeriod);
}

void Gimmick::OnUpdateShootingChara(Ref<BubbleChara> chara) {
    // A shot has ended when no character is reported after one was set. If a turn is still running
    // then, that shot adds none.
    const bool hasEnded = !chara && currentShootingChara.WasSet();
    currentShootingChara = chara;
    if (hasEnded && !rotateRoutine.IsRunning()) rotateRoutine = StartRoutine(RotateProcess());
}

Routine Gimmick::RotateProcess() {
    Renderer().ShowItemContentInFront();
    // Remembered so that the icon shrinks back to its own size afterwards.
    const float scale = Renderer().ItemContentScale();
    co_await ChangeIconScale(ChangeIconScaleRate);
    co_await Seconds(RotateInterval);
    co_await Rotate();
    co_await Seconds(RotateInterval);
    co_await ChangeIconScale(scale);
    Renderer().ShowItemContentInside();

    rotateInfo->currentDisplacement += rotateInfo->isRotateClockwize ? 1 : -1;
    // At either limit the direction flips: with a quarterPeriod of 2, reaching 2 turns it
    // anticlockwise and reaching -2 clockwise again.
    if (std::abs(rotateInfo->currentDisplacement) >= rotateInfo->quarterPeriod)
        rotateInfo->isRotateClockwize = rotateInfo->currentDisplacement < 1;
}

Routine Gimmick::ChangeIconScale(float scale) {
    const float start = Renderer().ItemContentScale();
    for (float time = 0; time < ChangeIconScaleDuration; time += Time::DeltaTime()) {
        Renderer().SetItemContentScale(glm::mix(start, scale, time / ChangeIconScaleDuration));
        co_await NextFrame();
    }
    // Frames rarely end exactly on the duration, so the final value is set outright.
    Renderer().SetItemContentScale(scale);
}

Routine Gimmick::Rotate() {
    const float start = Renderer().GetItemContentEulerAngleZ();
    // Clockwise is a falling z angle.
    const float step = rotateInfo->isRotateClockwize ? -rotateInfo->singleRotateAngle : rotateInfo->singleRotateAngle;
    ItemEffectUtility::PlaySE(SE_ID::ROTATE_GIMMICK);
    for (float time = 0; time < RotateDuration; time += Time::DeltaTime()) {
        SetAngle(start + time * step / RotateDuration);
        co_await NextFrame();
    }
    SetAngle(start + step);
}

void Gimmick::SetAngle(float angle) {
    Renderer().SetItemContentEulerAngleZ(angle);
    Renderer().SetFrontRendererEulerAngleZ(angle);
    // The effect has to follow, or it would act in the direction the icon pointed before.
    if (shell.itemEffect) shell.itemEffect->SetEulerAngle(angle);
}

}
