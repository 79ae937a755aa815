/*
 * Keeps the shots, score and combo of the running stage and tells listeners of changes through
 * callbacks. A combo lives on currentComboExpireTime: repairs refill it, aiming drains it and
 * shots charge it, while ComboMonitor works through it frame by frame and resets the combo when it
 * is spent. Aiming and shooting are tied by recentElapseComboExpireTime, the time that aiming has
 * already taken. From it PayForShot works out what is still owed, and DrainCombo collects that
 * over the next frames.
 */
#include "core/sound/PlaySE.h"
#include "core/time/Time.h"
#include "ingame/SE_ID.h"
#include "ingame/field/FieldManager.h"
#include "ingame/player/InputManager.h"
#include "ingame/record/InGameRecorder.h"
#include "ingame/stage/GameManager.h"

namespace Orbwell {

constexpr float SHOT_COST = 0.001f;  // even a shot that took no time to aim
constexpr float LAST_MOMENT = 0.001f;

// ---- Shots

void GameManager::SetRestShootCount(int count) {
    restShootCount = count;
    onUpdateRestShootCount(count);
}

bool GameManager::IsShootable() const {
    return !FieldManager::I()->ShootingBubbleChara() && shotLocks == 0 && IsPlayingMode() && restShootCount > 0;
}

void GameManager::OnShotChara(Ref<BubbleChara>) {
    AddRestShootCount(-1);
    recorder->AddShootCount(1);
    PayForShot();
    // Counted down after PayForShot, so the last of the changed shots is still charged at the
    // changed rate; only then do both rates return to 1.
    if (changedDecreaseShots > 0 && --changedDecreaseShots == 0) decreaseRate = minDecreaseRate = 1;
}

void GameManager::ChangeDecreaseComboExpire(float perSecRate, float minRate, int shots) {
    // A count below 1 leaves a running change as it is. Any other call replaces rates and count
    // instead of adding to them.
    if (shots < 1) return;
    decreaseRate = perSecRate;
    minDecreaseRate = minRate;
    changedDecreaseShots = shots;
}

// ---- Score

void GameManager::AddScore(int addScore) {
    // Summed in 64 bits, as two ints could overflow before the cap applies. Listeners still get
    // the whole addScore, even where the cap has cut it.
    score = int(std::min<std::int64_t>(std::int64_t(score) + addScore, ScoreUpperLimit));
    onUpdateScore(addScore, score);
}

int GameManager::CalcBonusScore(int base) const {
    const std::int64_t hundredths = std::int64_t(base) * scoreBonusPercentage;
    // Adding 99 rounds a started point up: a base of 105 at 15 percent gives 1575 hundredths and
    // so 16, while an even 1500 stays 15.
    return int(std::min<std::int64_t>((hundredths + 99) / 100, ScoreUpperLimit));
}

int GameManager::AwardScore(int base, Vec3 position, float wait) {
    int total = int(std::min<std::int64_t>(std::int64_t(base) + CalcBonusScore(base), ScoreUpperLimit));
    // Multipliers work on base and bonus together, each on what the one before it returned.
    for (const auto& multiplier : scoreMultipliers)
        if (multiplier) total = multiplier->MultiplyScore(total);
    onShowScore(position, total, wait);
    AddScore(total);
    return total;
}

// ---- Combo

void GameManager::SetCurrentCombo(int combo) {
    currentCombo = combo;
    // Grows even if the number stays the same, so a listener can tell two such updates apart.
    ++currentComboSerialNumber;
    maxCombo = std::max(maxCombo, combo);
    onUpdateCombo(currentCombo, currentComboSerialNumber);
}

void GameManager::AddCombo(int combo) {
    SetCurrentCombo(currentCombo + combo);
    currentComboBonusExpireTime = ComboBonusExpireTime;
}

void GameManager::ResetCombo() {
    SetCurrentComboExpireTime(0);
    SetCurrentCombo(0);
    PlaySE(SE_ID::POP_LOST);
}

void GameManager::ReportCombo(const ComboInfo& info, const BrokenChain& evaluation) {
    recorder->ReceiveComboInfo(info);
    onEvaluateCombo(evaluation);
}

// ---- The time that it has left

void GameManager::SetCurrentComboExpireTime(float seconds) {
    currentComboExpireTime = seconds;
    onUpdateComboExpireTime(CurrentComboGaugeFillRate());
}

void GameManager::ExtendComboExpireTime(float repairTime) {
    if (repairTime >= MaxComboExpireTime && currentComboExpireTime <= 0 && IsPlayingMode())
        PlaySE(SE_ID::POP_RECOVER_MAX);
    // The clamp works both ways: a repair can't overfill the gauge, and a negative one stops at 0.
    SetCurrentComboExpireTime(std::clamp(currentComboExpireTime + repairTime, 0.f, MaxComboExpireTime));
}

void GameManager::OnChangeBallisticGuideShowing(bool isShow) {
    isSelectChara = isShow;
    // Each new aim during a combo starts its count afresh. Hiding the guide leaves the count
    // alone, because PayForShot still needs it.
    if (isShow && currentCombo > 0) recentElapseComboExpireTime = 0;
}

static bool IsAnyHolding(const std::vector<std::function<bool()>>& holders) {
    return std::ranges::any_of(holders, [](const auto& holds) { return holds(); });
}

// An item may take the last of the time, too. What holds the drain holds the combo.
Routine GameManager::ComboMonitor() {
    const auto isHeld = [this] { return IsAnyHolding(comboHolders); };
    const auto lasts = [=, this] { return currentComboExpireTime > 0 || isHeld(); };
    for (;;) {
        co_await Until([this] { return currentComboExpireTime > 0; });
        while (lasts()) {
            if (IsPlayingMode() && !isHeld()) DrainCombo();
            // Asked again after the drain, so that a combo whose time has just run out is reset in
            // this frame and not in the next.
            if (lasts()) co_await NextFrame();
        }
        ResetCombo();
    }
}

// Aiming takes time off the combo. What a shot costs at least, and aiming didn't take, is taken after it; but that
// alone never ends a combo.
void GameManager::DrainCombo() {
    const float drain = Time::DeltaTime() * DecreaseComboExpireTimePerSecOnSelectChara * decreaseRate;
    if (isSelectChara) {
        SetCurrentComboExpireTime(currentComboExpireTime - drain);
        recentElapseComboExpireTime += drain;
    } else if (minElapseComboExpireTime > 0) {
        // Both lines compare with the time before the drain, so the debt has to be settled first.
        // With 0.3 left, 0.5 owed and a drain of 0.02, 0.48 stays owed and 0.28 left; with only
        // 0.01 left, the debt is dropped and LAST_MOMENT remains.
        minElapseComboExpireTime = drain >= currentComboExpireTime ? 0 : minElapseComboExpireTime - drain;
        SetCurrentComboExpireTime(drain >= currentComboExpireTime ? LAST_MOMENT : currentComboExpireTime - drain);
    }
    if (currentComboBonusExpireTime > 0) currentComboBonusExpireTime -= Time::DeltaTime();
}

// A shot at the last moment ends the combo, unless something holds it.
void GameManager::PayForShot() {
    if (currentCombo < 1 || currentComboExpireTime <= 0 || IsAnyHolding(shotCostHolders)) return;
    if (!IsAnyHolding(comboHolders)) SetCurrentComboExpireTime(currentComboExpireTime - SHOT_COST);
    if (currentComboExpireTime <= 0) ResetCombo();
    const float least = MinDecreaseComboExpireTime * minDecreaseRate;
    // If the least is 0.5 and aiming took 0.2, 0.3 is left for DrainCombo to take. An aim of 0.5
    // or longer adds no debt.
    if (recentElapseComboExpireTime < least) minElapseComboExpireTime = least - recentElapseComboExpireTime;
    if (!InputManager::I()->DragNewModeOpen) recentElapseComboExpireTime = 0;
}

}
