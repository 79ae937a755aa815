/*
 * Holds the place along the road and the depth from which the town is seen, each as a target and a
 * value that runs after it. Drags shift the target, flicks give a speed that Glide uses up, and
 * Update brings the values closer once a frame. The scene's timed moves all go through Play, which
 * ends the move before and blocks the town's input until the new one is over.
 */
#include "town/view/TownPlayer.h"
#include "core/time/Time.h"
#include "town/view/TownCameraManager.h"
#include "town/view/TownInputManager.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

constexpr float LerpSpeed = 20;
constexpr const char* MoveTweenId = "MoveTownPlayer";
constexpr float WAY_TIME = 0.4f;  // of a move along the road, and more for each unit
constexpr float UNIT_TIME = 0.02f;

void TownPlayer::SetLimits(float left, float right) {
    // std::clamp in InLimits needs a lower bound that isn't above the upper one, so crossed limits
    // shrink to the left one.
    posLimitLeft = left;
    posLimitRight = std::max(left, right);
}

void TownPlayer::Update() {
    const float step = Time::DeltaTime();
    Glide(step);
    // In a frame of 1/60 second the values cover a third of the rest of the way. From 0.05 seconds
    // on the share is capped at 1, or a slow frame would overshoot the target.
    const float share = std::min(step * LerpSpeed, 1.f);
    Position = glm::mix(Position, TargetPosition, share);
    Depth = glm::mix(Depth, TargetDepth, share);
    OnUpdate();
}

void TownPlayer::Glide(float seconds) {
    const bool isHeld = townInput && townInput->IsTap() && !townInput->IsDrag();
    const float loss = (isHeld ? onTapSpeedAtten : speedAtten) * seconds;
    // The loss stops at 0 instead of turning the glide round. A speed of 35 that loses 40 a second
    // lasts about 0.9 seconds.
    speed = speed > 0 ? std::max(speed - loss, 0.f) : std::min(speed + loss, 0.f);
    TargetPosition += speed * seconds;
    if (!EnableOverflow) TargetPosition = InLimits(TargetPosition);
}

// ---- Fingers

void TownPlayer::OnBeginDrag(Vec2 place) {
    startPos = place;
    startTime = Time::Now();
    isDrag = true;
}

void TownPlayer::OnDrag(Vec2 delta) {
    if (!MoveEnable || !isDrag) return;
    // The view moves against the finger, by the width of its way at dragBaseZ, so that what lies
    // at that depth keeps up with it.
    TargetPosition = InLimits(TargetPosition - townCamera->ScreenToWorldWidthRate(dragBaseZ) * delta.x);
}

// A flick is long, short in time, and quick.
void TownPlayer::OnEndDrag(Vec2 place) {
    if (!MoveEnable || !isDrag) return;
    const float way = townCamera->ScreenToWorldWidthRate(0) * (place.x - startPos.x);
    const float time = float(Time::Now() - startTime);
    // With the values of the header, 2 units in 0.1 seconds are a flick, since 12 * 0.1 is 1.2; in
    // 0.18 seconds they are not, since 2.16 would be needed.
    if (std::abs(way) > flickJudgeDelta && time < flickJudgeTime && std::abs(way) >= flickJudge * time)
        AddSpeedByFlick(way / std::max({time, Time::DeltaTime(), 0.001f}));  // it may begin and end in one frame
}

// The view goes the other way than the finger. Flicks the same way add up.
void TownPlayer::AddSpeedByFlick(float flickSpeed) {
    const float added = -flickSpeed * toMoveSpeed;
    // A flick against the glide replaces the speed instead of braking it: at 15, a flick of 20
    // with a factor of 0.75 makes it -15, not 0.
    speed = std::clamp(added * speed > 0 ? speed + added : added, -maxSpeed, maxSpeed);
}

void TownPlayer::StopMove() {
    isDrag = false;
    speed = 0;
}

// ---- The scene

void TownPlayer::MoveTo(float position, bool isImmediate) {
    TargetPosition = InLimits(position);
    if (isImmediate) Position = TargetPosition;
}

void TownPlayer::SetDepth(float depth, bool isImmediate) {
    TargetDepth = std::clamp(depth, 0.f, 1.f);
    if (isImmediate) Depth = TargetDepth;
}

void TownPlayer::Move(float endPosition, float endDepth, float seconds, Action<> onComplete) {
    Play(
        seconds, Ease::InOutSine,
        [=, this, startPosition = Position, startDepth = Depth](float progress) {
            // Only the targets are set, so Position and Depth trail behind and may still be on the
            // way when the move completes. Glide keeps the target position within the limits
            // unless EnableOverflow is set.
            TargetPosition = glm::mix(startPosition, endPosition, progress);
            TargetDepth = glm::mix(startDepth, endDepth, progress);
        },
        std::move(onComplete));
}

void TownPlayer::MoveToPommPosition(const GameObject& pomm, Action<> onComplete) {
    MoveAlong(pomm.Transform().WorldPosition().x, std::move(onComplete));
}

void TownPlayer::MoveAlong(float end, Action<> onComplete) {
    const auto shield = std::make_shared<Guard>(Waiting::Covered());
    // 30 units take 30 * 0.02 + 0.4, which is 1 second.
    Move(end, TargetDepth, std::abs(end - Position) * UNIT_TIME + WAY_TIME, {this, [=] {
                                                                                 shield->GiveBack();
                                                                                 onComplete();
                                                                             }});
}

void TownPlayer::Play(float seconds, Ease ease, std::function<void(float)> onStep, Action<> onComplete) {
    KillMove(false);
    if (townInput) blocked = townInput->Block();
    move = TweenFromTo(this, 0.f, 1.f, seconds, std::move(onStep))
               .SetEase(ease)
               .SetId(MoveTweenId)
               .OnComplete({this, [this, onComplete = std::move(onComplete)] {
                                // The block goes back first, because onComplete may start another
                                // move, whose new block would otherwise be given back here.
                                blocked.GiveBack();
                                onComplete();
                            }});
}

void TownPlayer::PlayPose(float end, float seconds, Ease ease, Action<> onComplete) {
    SetDepth(0, true);
    Play(
        seconds, ease,
        [=, this, start = Position](float progress) {
            // Values and targets are set together, so the smoothing in Update doesn't make the
            // camera lag behind the tween.
            Depth = TargetDepth = progress;
            Position = TargetPosition = glm::mix(start, end, progress);
        },
        std::move(onComplete));
}

void TownPlayer::KillMove(bool complete) {
    // The member is emptied before the kill, so a callback that runs during it doesn't find the
    // old move here.
    std::exchange(move, {}).Kill(complete);
    blocked.GiveBack();
}

}
