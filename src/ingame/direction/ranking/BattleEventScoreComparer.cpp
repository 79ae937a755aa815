/*
 * Compares the player's score with the rival's after as many shots and shows the outcome as a
 * balloon. While enabled, a routine waits for changes of score or shot count and then either
 * compares or covers the balloon. Score events merely store the current score, which the routine
 * picks up. The situation shown last is kept, since the animations depend on how it changes.
 */
#include "ingame/direction/ranking/BattleEventScoreComparer.h"
#include "engine/animation/Animator.h"
#include "engine/ui/Graphic.h"
#include "ingame/hud/UIManager.h"
#include "ingame/record/InGameRecorder.h"
#include "model/event/EventPrepares.h"

namespace Orbwell {

constexpr int StartCompareShootCount = 4;
constexpr int RequiredBlindingShootCount = 3;
constexpr float BETWEEN_COMPARISONS = 0.1f;

void BattleEventScoreComparer::SetRival(const Net::BattleEventPrepare& prepare, Ref<Animator> newAnimator) {
    rivalScoreParams.assign(prepare.IntParams.begin(), prepare.IntParams.end());
    leadRate.assign(prepare.VirtualScoreLeadRate.begin(), prepare.VirtualScoreLeadRate.end());
    animator = newAnimator;
}

void BattleEventScoreComparer::OnEnable() {
    // Clearing the situation lets the first comparison count as a change. Neither list may be
    // empty below, as the routine indexes the rival's scores by size minus one.
    InitializeBulloons(false);
    if (UIManager::IsValid() && !rivalScoreParams.empty() && !leadRate.empty())
        RestartRoutine(watching, WatchScoreQueue());
}

// The score is looked at when points land or a shot is fired, so that no balloon tells what the player can't see yet.
void BattleEventScoreComparer::UpdateScore(int) { currentScore = GameManager::I()->Score(); }

Routine BattleEventScoreComparer::WatchScoreQueue() {
    const auto game = GameManager::I();
    const auto hud = UIManager::I();
    game->SetOnUpdateRestShootCount(this, &BattleEventScoreComparer::UpdateScore);
    hud->SetOnUpdateScore(this, &BattleEventScoreComparer::UpdateScore);
    const auto shots = [&] { return game->Recorder().ShootCount(); };
    // Comparing starts with the fourth shot at the earliest, and not before there is a score.
    co_await Until([&] { return currentScore != 0 && shots() >= StartCompareShootCount; });
    for (;;) {
        // Remembered before the pause below, so that a change during it is still noticed
        // afterwards. If the rival has 10 scores and 12 shots are fired, the tenth is used.
        const int lastSocre = currentScore, lastShootCount = shots();
        if (game->RestShootCount() <= RequiredBlindingShootCount) InitializeBulloons(true);
        else Compare(currentScore, rivalScoreParams[std::min<std::size_t>(shots(), rivalScoreParams.size() - 1)]);
        co_await Seconds(BETWEEN_COMPARISONS);
        co_await Until([&] { return currentScore != lastSocre || shots() != lastShootCount; });
    }
}

BattleEventScoreComparer::Situation BattleEventScoreComparer::GetSituation(int selfScore, int rivalScore) const {
    // The first rate that the player misses decides. With rates 0.5, 1 and 1.5 and a rival at
    // 1000, 900 gives NicePlay and 1500 LargeLead. The rates must ascend for this.
    for (int i = 0; i < std::min(int(leadRate.size()), int(Situation::LargeLead)); ++i)
        if (float(selfScore) < leadRate[i] * float(rivalScore)) return Situation(i);
    return Situation::LargeLead;
}

void BattleEventScoreComparer::Compare(int selfScore, int rivalScore) {
    // The old situation has to be read first, because Show overwrites it.
    const Situation before = currentSituation, next = GetSituation(selfScore, rivalScore);
    Show(next, false);
    // Only a crossing plays an animation: going from Lead to LargeLead plays none, while a first
    // result of Behind does.
    if (before < Situation::Lead && next >= Situation::Lead) animator->Play("Lead");
    else if (before != Situation::Behind && next == Situation::Behind) animator->Play("Behind");
}

void BattleEventScoreComparer::InitializeBulloons(bool showsBlind) { Show(Situation::None, showsBlind); }

void BattleEventScoreComparer::Show(Situation situation, bool showsBlind) {
    currentSituation = situation;
    bgBalloon->SetEnabled(showsBlind || situation != Situation::None);
    imageBlind->SetEnabled(showsBlind);
    // None is -1 and matches no index, so it turns all icons and quotes off.
    for (int i = 0; i < int(balloonSituation.size()); ++i)
        for (const auto& part : {balloonSituation[i].icon, balloonSituation[i].quote})
            part->SetEnabled(Situation(i) == situation);
}

}
