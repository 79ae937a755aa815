/*
 * Moves one present through its life: hidden after SetUp, flying out and bobbing after Play, then
 * either carried off to open or shrunk away. Tweens do the long moves, while OnFrame does the
 * bobbing and turning. SetUp must come before Play, as the score decides when and where the box
 * flies.
 */
#include "town/street/deco/PresentBox.h"
#include "engine/base/Random.h"
#include "engine/object/World.h"
#include "engine/tween/Tween.h"
#include "town/view/TownInputManager.h"

namespace Orbwell {

constexpr float FLIGHT = 0.8f;
constexpr float MOVE_RANGE = 0.1f;
constexpr float TIME_SCALE = 2;
constexpr float SPIN_OF_CHOSEN = 360;

void PresentBox::SetUp(int newScore) {
    score = newScore;
    body->onTapUpAction = {this, [this] { onTap(); }};
    body->Object().Transform().scale = Vec3(0);
    effect->SetActive(false);
    SetShown(false);
}

void PresentBox::SetShown(bool shown) { body->Object().SetActive(shown); }

void PresentBox::Play() {
    SetShown(true);
    isMove = true;
    radianTime = GameRandom().Range(0.f, 2 * std::numbers::pi_v<float>);
    rotationValue = GameRandom().Range(0.f, 360.f);
    Sequence flight;
    // A score of 1 leaves at once for x = -1.5, and a score of 4 leaves after 0.3 seconds for x =
    // 1.5. Four boxes thus stand evenly about the middle, one unit apart.
    flight.AppendInterval(float(score - 1) * 0.1f);
    flight.Append(LocalMoveTo(Object().Transform(), {float(score) - 2.5f, 1.5f, -3}, FLIGHT).SetEase(Ease::InOutCubic));
    flight.Join(ScaleTo(body->Object().Transform(), Vec3(1), FLIGHT).SetEase(Ease::OutBack));
}

void PresentBox::OnFrame() {
    const float step = World::I().clock.Step();
    // The sine runs at twice the clock, so a full bob takes about 3.1 seconds. Its random start
    // keeps the boxes out of step.
    if (isMove) moveRoot->Transform().position.y = std::sin(radianTime += step * TIME_SCALE) * MOVE_RANGE;
    body->Object().Transform().SetEulerAngles({0, rotationValue += step * rotationSpeed, 0});
}

void PresentBox::SelectAction(Vec3 worldPlace, Action<> onOpened) {
    rotationSpeed = SPIN_OF_CHOSEN;
    // Without this, OnFrame would go on writing the height of moveRoot against the tween below.
    isMove = false;
    Sequence opening;
    opening.Append(MoveTo(moveRoot->Transform(), worldPlace, FLIGHT).SetEase(Ease::InOutCubic));
    opening.AppendInterval(0.2f);
    opening.AppendCallback({this, [this, onOpened] {
                                effect->SetActive(true);
                                Shrink(0.2f);
                                onOpened();
                            }});
}

void PresentBox::NonSelectAction() {
    isMove = false;
    Shrink(0.4f);
}

void PresentBox::Shrink(float seconds) {
    // The body is switched off only at the end, so that the shrinking can be seen.
    ScaleTo(body->Object().Transform(), Vec3(0), seconds).OnComplete({this, [this] { SetShown(false); }});
}

}
