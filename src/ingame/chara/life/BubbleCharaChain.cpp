/*
 * Takes a group of tied bubbles from the decision to burst up to its score. JudgeChain puts all
 * members into Chaining and marks one as gather point, whose timer alone runs down in OnUpdate.
 * That bubble then raises the combo and starts a routine: GatheredBreak for large groups, which
 * pulls the others in through the Gathering state, or SeparateBreak for small ones. Both wait a
 * moment, award the score and report the combo with the numbers they were started with.
 */
#include "core/sound/PlaySE.h"
#include "core/time/Time.h"
#include "ingame/SE_ID.h"
#include "ingame/bubble/BubbleManager.h"
#include "ingame/chara/life/CharaStates.h"
#include "ingame/effect/EffectManager.h"
#include "ingame/stage/ComboInfo.h"

// A group that is large enough bursts: it glows for a moment, in which others may still join it, and then it scores.
namespace Orbwell {

// Shorter than PreBreakInterval, so the slide is normally over when the wait ends.
constexpr float GatherTime = 0.15f;
constexpr float PreBreakInterval = 0.2f;
constexpr int BREAK_SOUNDS = 12;
constexpr float SCORE_BELOW_GATHERED = 1.1f;
constexpr float SCORE_BELOW_SEPARATE = 0.9f;

void BubbleChara::JudgeChain(Ref<BubbleChara> gatherPoint) {
    const GameManager& game = *GameManager::I();
    const auto group = sharedConnectedList;
    const bool isAtRest = std::ranges::all_of(*group, [](const auto& chara) { return chara->IsValidInField(); });
    // After game over a group still bursts if one of its members is not yet valid in the field;
    // one at rest stays.
    if (game.CurrentMode() == GameManager::Mode::GAME_OVER && isAtRest) return;
    // At least one bubble is asked for, even where the game gives a count of 0.
    if (int(group->size()) < std::max(1, game.GetBubbleCharaChainCount(CharaIndex()))) return;
    if (!gatherPoint) gatherPoint = this;
    // Runs over a copy, since changing states may alter the shared list. The gather point has to
    // be a member: otherwise nobody is marked and no timer runs.
    for (const auto& chara : std::vector(*group)) {
        chara->isGatherPoint = chara == gatherPoint;
        chara->ChangeState(CharaState::Chaining);
    }
}

void BubbleChara::StateChaining::OnEnter() {
    owner.MoveToCharaSpace();
    owner.TakeStance({});
    breakRemainingTime = ChainingTime;
    owner.ShowBreakAppealEffect();
}

void BubbleChara::StateChaining::OnExit() { owner.HideAppealEffect(); }

// One of them counts for all.
void BubbleChara::StateChaining::OnUpdate() {
    // The timer stands still as well during a pause.
    if (owner.isPause) return HoldStill();
    // Once run down, the time stays below zero, which keeps the burst from starting twice.
    if (!owner.isGatherPoint || breakRemainingTime < 0) return;
    breakRemainingTime -= Time::DeltaTime();
    if (breakRemainingTime >= 0) return;

    GameManager& game = *GameManager::I();
    // Asked before AddCombo, so the answer is about the time before this burst counts.
    const bool isQuick = game.IsComboBonusExpireTime();
    game.AddCombo(1);
    // Read once and handed on, because another burst may raise the combo while the routine waits.
    const int combo = game.CurrentCombo();
    const int serialNumber = game.CurrentComboSerialNumber();
    if (owner.GetSharedConnectedCount() >= GatheredSharedCount)
        owner.StartRoutine(owner.GatheredBreak(combo, serialNumber, isQuick));
    else owner.StartRoutine(owner.SeparateBreak(combo, serialNumber, isQuick));
}

// ---- The burst

static void PlayBreakSound(std::uint32_t first, int combo) {
    // Expects consecutive ids and a combo from 1 on: combo 1 plays the first, 12 the twelfth, and
    // 13 the first again.
    PlaySE(first + std::uint32_t((combo - 1) % BREAK_SOUNDS));
}

// All slide into one of them, and each kind of character leaves in one bubble.
Routine BubbleChara::GatheredBreak(int combo, int serialNumber, bool isQuick) {
    // Copied before the wait: whoever ties on later is not part of this burst, and members that
    // release themselves do not change the count.
    const auto group = *sharedConnectedList;
    const int connectCount = int(group.size());
    const ComboInfo info = BuildComboInfo(combo, serialNumber, group);
    std::vector<FlyOutInfo> kinds;
    for (const auto& chara : group) {
        chara->DetachAllJointSprite();
        // Sums up by character. Two bubbles of one kind with 1 and 3 inside give innerCount 4,
        // four point rates and connectBubbleCount 2.
        auto kind = std::ranges::find(kinds, chara->charaData, &FlyOutInfo::charaData);
        if (kind == kinds.end())
            kind = kinds.insert(kinds.end(), {.charaData = chara->charaData, .innerCount = 0, .connectBubbleCount = 0});
        kind->innerCount += chara->innerCount;
        kind->pointRateList.insert(kind->pointRateList.end(), chara->innerCount, chara->skillPointRate);
        ++kind->connectBubbleCount;
        if (chara != this) chara->GatherTo(CachedTransform(), GatherTime);
    }
    co_await Seconds(PreBreakInterval);
    // The slide stops during a pause while this wait may not, so the routine also checks that
    // nobody is still gathering.
    co_await Until([group] {
        return std::ranges::none_of(
            group, [](const auto& chara) { return chara && chara->currentCharaStateValue == CharaState::Gathering; });
    });

    const Vec3 place = CachedTransform().WorldPosition();
    EffectManager::I()->PlayGatherBreakBubbleEffect(place, combo);
    GameManager::I()->AwardScore(info.BaseScore(), place - Vec3(0, SCORE_BELOW_GATHERED, 0));
    GameManager::I()->ReportCombo(info, {place, combo, serialNumber, connectCount, true, isQuick});
    PlayBreakSound(SE_ID::BUBBLE_GATHER_BREAK_EFFECT_1, combo);

    const Vec2 local = CachedTransform().LocalPosition();
    for (std::size_t i = 0; i < kinds.size(); ++i) {
        kinds[i].bubbleChara =
            BubbleManager::I()->GetBubbleCharaFromPoolOrCreate(kinds[i].charaData, kinds[i].innerCount);
        // Spreads the new bubbles evenly around the middle: two kinds go to -0.5 and 0.5, three to
        // -1, 0 and 1.
        const float side = float(i) - float(kinds.size() - 1) / 2;
        kinds[i].bubbleChara->EmitFryOut(kinds[i], local + Vec2(side, 0), CachedTransform().rotation);
    }
    // Comes last, since the place and rotation of this bubble are needed up to here.
    Release();
}

// A small group leaves bubble by bubble.
Routine BubbleChara::SeparateBreak(int combo, int serialNumber, bool isQuick) {
    co_await Seconds(PreBreakInterval);
    const auto group = *sharedConnectedList;  // those that came in the meantime count
    const ComboInfo info = BuildComboInfo(combo, serialNumber, group);
    Vec3 middle(0);
    for (const auto& chara : group) {
        const Vec3 place = chara->CachedTransform().WorldPosition();
        // Adds up to the mean place: bubbles at x = 1 and x = 3 give 0.5 + 1.5 = 2.
        middle += place / float(group.size());
        chara->FlyOut({.charaData = chara->charaData, .innerCount = chara->innerCount, .bubbleChara = chara});
        EffectManager::I()->PlaySeparateBreakBubbleEffect(place, combo);
    }
    GameManager::I()->AwardScore(info.BaseScore(), middle - Vec3(0, SCORE_BELOW_SEPARATE, 0));
    GameManager::I()->ReportCombo(info, {middle, combo, serialNumber, int(group.size()), false, isQuick});
    PlayBreakSound(SE_ID::BUBBLE_BREAK_EFFECT_1, combo);
}

// ---- Sliding into the gather point

void BubbleChara::GatherTo(Ref<Engine::Transform> target, float duration) {
    // Set before the change of state, because the gathering state works from it.
    gatherInfo = {target, duration};
    ChangeState(CharaState::Gathering);
}

void BubbleChara::StateGathering::OnEnter() {
    owner.MoveToCharaSpace();
    // Out of the simulation, the bubble can slide through others without being pushed.
    owner.TakeStance({.isSimulated = false});
    startLocalPosition = Transform().LocalPosition();
    elapsedTime = 0;
    owner.ShowBreakAppealEffect();
}

void BubbleChara::StateGathering::OnUpdate() {
    if (owner.isPause) return;
    const GatherInfo& info = owner.gatherInfo;
    // Checked before the division below, so a duration of 0 releases at once and the fraction
    // stays under 1. A target that is gone ends the slide too.
    if (!info.target || elapsedTime >= info.duration) return owner.Release();
    // The target's place is read anew in each frame, so the slide follows it if it moves. After
    // 0.075 of 0.15 s the bubble is halfway.
    Transform().SetLocalPosition(
        glm::mix(startLocalPosition, info.target->LocalPosition(), elapsedTime / info.duration));
    elapsedTime += Time::DeltaTime();
}

}
