/*
 * Counts the score label up to each value that UIManager reports. While enabled, the counter
 * listens for scores, queues them and lends its label's rectangle to UIManager. One endless
 * routine empties the queue, a value at a time, so quick awards are shown one after the other and
 * the label may lag behind the real score.
 */
#include "ingame/hud/score/ScoreCounter.h"
#include "core/sound/PlaySE.h"
#include "core/util/Utility.h"
#include "engine/ui/Label.h"
#include "ingame/SE_ID.h"
#include "ingame/hud/UIManager.h"
#include "ingame/hud/score/CountEvenly.h"
#include "model/puzzle/InGameData.h"

namespace Orbwell {

constexpr float COUNT_SECONDS = 0.4f;
constexpr float BETWEEN_COUNTS = 0.1f;

struct CounterLook {
    int size;
    float width;
};
constexpr CounterLook BESIDE_STARS{22, 148.8f}, ALONE{40, 220};

void ScoreCounter::OnSetInGameType(Net::InGameType stageType) {
    using enum Net::InGameType;
    // Both conditions belong to the choice: Normal and PartyEvent get the small look, the others
    // the large one.
    const CounterLook& look = stageType == Normal || stageType == PartyEvent ? BESIDE_STARS : ALONE;
    scoreText->fontSize = scoreText->largestSize = look.size;
    scoreText->fits = stageType != TotalPointEvent && stageType != BingoEvent && stageType != JigsawEvent &&
                      stageType != TeamMatchEvent;
    scoreText->Rectangle().sizeDelta.x = look.width;
}

void ScoreCounter::OnEnable() {
    const auto manager = UIManager::I();
    if (!manager) return SetEnabled(false);
    manager->SetOnUpdateScore(this, &ScoreCounter::EnqueueScore);
    manager->ScoreTransform = scoreText->Rectangle();
    RestartRoutine(scoreQueueRoutine, WatchScoreQueue());
}

// The queue isn't emptied, so values still waiting are counted after the next OnEnable.
void ScoreCounter::OnDisable() {
    scoreQueueRoutine.Stop();
    const auto manager = UIManager::I();
    if (!manager) return;
    manager->UnsetOnUpdateScore(this, &ScoreCounter::EnqueueScore);
    // Only if it is still this label's, so that a rectangle set by someone else stays.
    if (scoreText && manager->ScoreTransform == &scoreText->Rectangle()) manager->ScoreTransform = nullptr;
}

Routine ScoreCounter::WatchScoreQueue() {
    for (;;) {
        co_await Until([this] { return !shownScoreQueue.empty(); });
        const int next = shownScoreQueue.front();
        shownScoreQueue.pop_front();
        co_await UpdateScoreText(next, COUNT_SECONDS);
        co_await Seconds(BETWEEN_COUNTS);
    }
}

Routine ScoreCounter::UpdateScoreText(int targetScore, float duration) {
    // A score of 0 makes no sound, nor does any score in a Normal stage.
    if (targetScore != 0 && GameManager::I()->InGameType() != Net::InGameType::Normal)
        PlaySE(SE_ID::SCOREATTACK_SCORE_UPDATE);
    // Show moves currentShownScore along each frame, but the count keeps the start it was given
    // here.
    co_await CountEvenly(currentShownScore, targetScore, duration, {this, &ScoreCounter::Show});
}

void ScoreCounter::Show(int score) {
    currentShownScore = score;
    scoreText->text = Utility::FormatNumber(score);
}

}
