/*
 * Shows a score in the field, flies it to the score display and adds it there. ShowMove starts the
 * routine; the enabled label is the sole mark of being in use, so the routine disables it at the
 * end.
 */
#include "ingame/hud/popup/SingleUnitScore.h"
#include "core/util/Utility.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Label.h"
#include "ingame/hud/UIManager.h"
#include "ingame/hud/popup/PopupPlace.h"

namespace Orbwell {

constexpr float BELOW_COMBO = 48;
constexpr Rect AREA{{-54, -17}, {54, 17}};
constexpr float SCORE_FLIGHT_SECONDS = 0.8f;
constexpr float SCORE_END_SCALE = 0.5f;

void SingleUnitScore::OnWake() { scoreText->SetEnabled(false); }
bool SingleUnitScore::IsMoving() const { return scoreText->IsEnabled(); }

void SingleUnitScore::ShowMove(Vec3 position, int score, float waitTime) {
    scoreText->SetEnabled(true);
    scoreText->text = Utility::FormatNumber(score);
    Object().GetComponent<PopupPlace>()->Take(position, AREA, BELOW_COMBO);
    StartRoutine(MoveToScorePosition(score, waitTime));
}

Routine SingleUnitScore::MoveToScorePosition(int score, float waitTime) {
    co_await Seconds(waitTime);
    // Freed before the flight, so that new popups needn't reckon with one that is leaving.
    Object().GetComponent<PopupPlace>()->Leave();
    Engine::Transform& transform = Object().Transform();
    Sequence flight;
    flight.Append(MoveTo(transform, UIManager::I()->GetScorePosition(), SCORE_FLIGHT_SECONDS))
        .Join(ScaleTo(transform, Vec3(SCORE_END_SCALE), SCORE_FLIGHT_SECONDS));
    co_await Seconds(SCORE_FLIGHT_SECONDS);
    // Stopped before the scale is reset, or the tween could write it again.
    flight.Kill();
    scoreText->SetEnabled(false);
    transform.scale = Vec3(1);
    UIManager::I()->AddScore(score);
}

}
