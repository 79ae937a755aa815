/*
 * Counts the shown score up to the real one. A SingleUnitScore waits and flies to the anchor that
 * the counter has set in UIManager, then hands over the new total. The counter queues such totals,
 * and one endless routine takes them out in order, so quick wins are counted one after the other.
 */
#include "ingame/hud/ScoreCounter.h"
#include "core/sound/PlaySE.h"
#include "core/time/Time.h"
#include "engine/Format.h"
#include "engine/animation/Tween.h"
#include "engine/ui/Label.h"
#include "ingame/hud/UIManager.h"
#include "model/puzzle/InGameData.h"

namespace Orbwell {

constexpr float COUNT_SECONDS = 0.4f;
constexpr float BETWEEN_COUNTS = 0.1f;

void ScoreCounter::OnEnable() {
    const auto manager = UIManager::I();
    if (!manager) return SetEnabled(false);
    manager->SetOnUpdateScore(this, &ScoreCounter::EnqueueScore);
    manager->scoreAnchor = scoreText->Object();
    RestartRoutine(scoreQueueRoutine, WatchScoreQueue());
}

void ScoreCounter::OnDisable() {
    scoreQueueRoutine.Stop();
    const auto manager = UIManager::I();
    if (!manager) return;
    manager->UnsetOnUpdateScore(this, &ScoreCounter::EnqueueScore);
    // Another counter may have set its own anchor since, and that one must stay.
    if (scoreText && manager->scoreAnchor == &scoreText->Object()) manager->scoreAnchor = nullptr;
}

Routine ScoreCounter::WatchScoreQueue() {
    for (;;) {
        co_await Until([this] { return !shownScoreQueue.empty(); });
        const int next = shownScoreQueue.front();
        shownScoreQueue.pop_front();
        // Waits for the whole count, so with the pause after it each value holds the queue for
        // about half a second.
        co_await UpdateScoreText(next, COUNT_SECONDS);
        co_await Seconds(BETWEEN_COUNTS);
    }
}

Routine ScoreCounter::UpdateScoreText(int targetScore, float duration) {
    const GameManager& game = *GameManager::I();
    const bool isNormal = !game.Param() || game.InGameType() == Net::InGameType::Normal;
    if (targetScore != 0 && !isNormal) PlaySE(SE_ID::SCOREATTACK_SCORE_UPDATE);
    const int start = currentShownScore;
    for (float time = 0; time < duration; time += Time::DeltaTime()) {
        // From 1000 to 3000, a quarter of the duration shows 1500. Double keeps large scores exact
        // where float would round them.
        currentShownScore = start + int(double(targetScore - start) * time / duration);
        scoreText->text = Format("{0:N0}", currentShownScore);
        co_await NextFrame();
    }
    // The loop stops short of the end, so the exact target is set here; the next count starts from
    // it.
    currentShownScore = targetScore;
    scoreText->text = Format("{0:N0}", currentShownScore);
}

// ---- What flies there

constexpr float FARTHEST = 200;  // from the middle of the screen
constexpr float LOWERED = 48;
constexpr float FLIGHT_SECONDS = 0.8f;
constexpr float END_SCALE = 0.5f;

void SingleUnitScore::OnWake() { scoreText->SetEnabled(false); }
// The text's enabled state doubles as the flag, so the wait before the flight counts as moving
// too.
bool SingleUnitScore::IsMoving() const { return scoreText->IsEnabled(); }

void SingleUnitScore::ShowMove(Vec3 position, int score, int total, float waitTime) {
    scoreText->SetEnabled(true);
    scoreText->text = Format("{0:N0}", score);
    Engine::Transform& transform = Object().Transform();
    transform.SetWorldPosition(position);
    const Vec3 place = transform.LocalPosition();
    transform.SetLocalPosition({std::clamp(place.x, -FARTHEST, FARTHEST), place.y - LOWERED, 0});
    StartRoutine(MoveToScorePosition(total, waitTime));
}

Routine SingleUnitScore::MoveToScorePosition(int total, float waitTime) {
    co_await Seconds(waitTime);
    Engine::Transform& transform = Object().Transform();
    MoveTo(transform, UIManager::PositionOf(UIManager::I()->scoreAnchor), FLIGHT_SECONDS);
    ScaleTo(transform, Vec3(END_SCALE), FLIGHT_SECONDS);
    co_await Seconds(FLIGHT_SECONDS);
    // The total is reported on arrival, so the counter does not run ahead of the flight.
    UIManager::I()->SetScore(total);
    scoreText->SetEnabled(false);
    // Undoes the shrinking for the next use; ShowMove sets the place anew.
    transform.scale = Vec3(1);
}

}
