/*
 * Walks a pomm over the town's cells and swaps the state that says what he does. A walk begins in
 * MoveToPoint with a cell that the caller has reserved; MoveNext chooses a cell on the way and
 * occupies it at once, and MoveUpdate then carries the body there frame by frame. While isMove is
 * set, targetPoint holds that reservation; arrival, MoveStop or ChangeTargetPoint gives it back. A
 * walk without a free cell to go on to is kept with isMoveWait, and MoveUpdate asks again.
 */
#include "town/pomm/TownPommController.h"
#include "core/time/Time.h"
#include "engine/base/Random.h"
#include "town/pomm/TownCharaModel.h"
#include "town/pomm/TownPomm.h"
#include "town/pomm/TownPommManager.h"
#include "town/pomm/state/TownPommState.h"

namespace Orbwell {

constexpr int LONGEST_STEP = 4;  // in cells, where nobody stands between

TownPommController::TownPommController(TownPomm& owner, TownPommManager& manager) : owner(owner), manager(manager) {}

// ---- What he does

void TownPommController::CreateSetState(TownPommState state) {
    // Comes first, so that the old target is given back before the new state can begin a walk of
    // its own.
    MoveStop();
    context.SetState(TownPommStateBase::Create(state, owner));
}

void TownPommController::SetPrevState() {
    if (context.PrevState()) CreateSetState(TownPommState(context.PrevState()->GetStateID()));
}

void TownPommController::OnTap() {
    if (const auto state = std::dynamic_pointer_cast<TownPommStateBase>(context.CurrentState())) state->OnTap();
}

TownPommController::Point TownPommController::Range::Random() const {
    // maxX and maxY belong to the range, as in Has, so 1 is added to an upper bound that is itself
    // left out.
    return {GameRandom().Range(minX, maxX + 1), GameRandom().Range(minY, maxY + 1)};
}

// ---- Beginning and end of a walk

bool TownPommController::MoveToPoint(Point target, bool isRandom) {
    // An earlier walk has to be over by now, since targetPoint is overwritten below without being
    // released.
    if (!manager.Grid().IsReserved(target)) {
        LogError("[Town] a pomm was to walk to a place that it has not reserved");
        return false;
    }
    isMove = true;
    targetPoint = target;
    isPositionRandom = isRandom;
    owner.Model().PlayMotion(MoveNext() ? TownMotion::MotionWalk : TownMotion::MotionIdle);
    return true;
}

bool TownPommController::MoveToCurrentPoint(bool isRandom) {
    if (!manager.Grid().IsReserved(owner.point())) {
        LogError("[Town] a pomm was to walk to a place that it has not reserved");
        return false;
    }
    isMove = true;
    isMoveWait = false;
    targetPoint = owner.point();
    isPositionRandom = isRandom;
    // He occupies this cell already, so no search is needed, only the way back to its position.
    CalcNextPosition(targetPoint);
    owner.Model().PlayMotion(TownMotion::MotionWalk);
    return true;
}

void TownPommController::MoveStop() {
    // Releases once only: after an arrival isMove is false already, and the cell may by then be
    // reserved for somebody else.
    if (!std::exchange(isMove, false)) return;
    manager.Grid().Release(targetPoint);
    pathFinding.Stop();
}

// The new target must be reserved already, as nothing checks it here. He still finishes the step
// he is on, and the next MoveNext looks for a way from there.
void TownPommController::ChangeTargetPoint(Point target) {
    manager.Grid().Release(targetPoint);
    targetPoint = target;
    pathFinding.Stop();
}

// ---- A frame of it

bool TownPommController::MoveUpdate() {
    if (isMoveWait) {
        if (!MoveNext()) return false;
        owner.Model().PlayMotion(TownMotion::MotionWalk);
    }
    if (CheckArriveNextPosition()) return true;
    // The check above may have reached a cell and found no next one, so there is nowhere to go in
    // this frame.
    if (isMoveWait) return false;
    const Vec3 way = nextPosition - owner.Object().Transform().position;
    // Normalizing a zero way would give NaN and spoil his position for good.
    if (way != Vec3(0)) MoveDelta(glm::normalize(way) * StepLength());
    return CheckArriveNextPosition();
}

bool TownPommController::MoveNext() {
    const Point next = SearchNextPoint();
    isMoveWait = next == owner.point();
    if (!isMoveWait) StepTo(next);
    return !isMoveWait;
}

void TownPommController::StepTo(Point point) {
    owner.UpdatePoint(point);
    CalcNextPosition(point);
}

bool TownPommController::CheckArriveNextPosition() {
    if (!IsArriveNextPosition()) return false;
    if (owner.point() == targetPoint) {
        manager.Grid().Release(targetPoint);
        isMove = false;
        return true;
    }
    if (!isMoveWait && !MoveNext()) owner.Model().PlayMotion(TownMotion::MotionIdle);
    return false;
}

void TownPommController::CalcNextPosition(Point point) {
    nextPosition = isPositionRandom ? manager.PointToRandomPosition(point) : manager.Field().PointToPosition(point);
    RotationToPosition(nextPosition);
}

float TownPommController::StepLength() const { return owner.speed * Time::DeltaTime(); }

bool TownPommController::IsArriveNextPosition() const {
    // Within one step counts as there: at speed 2 and a frame of 0.02 seconds that is 0.04 units.
    // He is not set exactly onto the place.
    return glm::distance(owner.Object().Transform().position, nextPosition) <= StepLength();
}

bool TownPommController::IsMatchPositionPoint() const {
    const Vec3 cell = manager.Field().PointToPosition(owner.point());
    return glm::distance(owner.Object().Transform().position, cell) <= 2 * StepLength() + manager.PositionRandomRange();
}

// ---- The way

// His own cell where he has to wait.
TownPommController::Point TownPommController::SearchNextPoint() {
    const TownGrid& grid = manager.Grid();
    if (pathFinding.IsContinue()) return pathFinding.GetPath(grid);
    if (owner.point().Distance(targetPoint) <= 1) return grid.IsMovable(targetPoint) ? targetPoint : Sidestep();
    if (const auto next = ShortCut()) return *next;
    pathFinding.Init(owner.point(), targetPoint);
    return pathFinding.GetPath(grid);
}

// Two who want to change places would wait for ever.
TownPommController::Point TownPommController::Sidestep() const {
    const auto other = manager.GetPommGrid(targetPoint);
    Point best = owner.point();
    // Steps aside only for somebody who is walking to this very cell; otherwise he waits until the
    // target is free.
    if (!other || !other->Controller().IsMove() || other->Controller().TargetPoint() != owner.point()) return best;
    int shortest = INT_MAX;
    for (int y = 1; y >= -1; --y)
        for (int x = 1; x >= -1; --x) {
            const Point next = owner.point() + Point{x, y}, way = targetPoint - next;
            const int length = std::abs(way.x) + std::abs(way.y);
            // Only a shorter way replaces the best, so the first of equals wins. From (2, 2)
            // towards an occupied (3, 2), the cell (3, 3) is tried first with length 1, and (3, 1)
            // with the same length no longer replaces it.
            if (length >= shortest || !manager.Grid().IsMovable(next)) continue;
            shortest = length;
            best = next;
        }
    return best;
}

// Straight across several cells, to a target that lies neither in the same row or column nor on a diagonal.
std::optional<TownPommController::Point> TownPommController::ShortCut() const {
    Point step = targetPoint - owner.point();
    if (step.x == 0 || step.y == 0 || std::abs(step.x) == std::abs(step.y)) return std::nullopt;
    const auto isShort = [&] {
        // An odd negative number leaves -1, which counts as true as well. A way of (8, 6) is
        // halved once to (4, 3) and is short then. The longer side is short at 1 at the latest, so
        // the halving ends.
        return std::abs(step.x) <= LONGEST_STEP && std::abs(step.y) <= LONGEST_STEP && (step.x % 2 || step.y % 2);
    };
    while (!isShort()) step = {step.x / 2, step.y / 2};

    const int width = std::abs(step.x), height = std::abs(step.y);
    const int signX = step.x < 0 ? -1 : 1, signY = step.y < 0 ? -1 : 1;
    // A side longer than 1 leaves out its first and last line of cells: for (4, 3), x runs from 1
    // to 3 and y from 1 to 2.
    const int marginX = width > 1 ? 1 : 0, marginY = height > 1 ? 1 : 0;
    for (int x = marginX; x <= width - marginX; ++x)
        for (int y = marginY; y <= height - marginY; ++y)
            if (manager.Grid().PommAt(owner.point() + Point{x * signX, y * signY})) return std::nullopt;
    return owner.point() + step;
}

// ---- Turning. A model looks at the viewer by itself.

void TownPommController::RotationTo(Vec2 direction) {
    // Expects a direction of length 1. (0, 1) gives 0 degrees, (1, 0) gives 90, (-1, 0) gives -90
    // and (0, -1) gives -180.
    RotationY((direction.y - 1) * 90 * (direction.x > 0 ? -1.f : 1.f));
}

void TownPommController::RotationY(float degrees) {
    // The front of the model is its negative z side, as MoveToFront shows, hence the half turn.
    owner.Model().Object().Transform().SetEulerAngles({0, degrees + 180, 0});
}

void TownPommController::RotationToPosition(Vec3 place) {
    const Vec3 way = place - owner.Object().Transform().position;
    if (way.x != 0 || way.z != 0) RotationY(glm::degrees(std::atan2(way.x, way.z)));
}

void TownPommController::RandomRotation() {
    const Vec2 direction(GameRandom().Range(-1, 2), GameRandom().Range(-1, 2));
    // A zero direction can't be normalized; passed on as it is, it turns him like (-1, 0).
    RotationTo(direction == Vec2(0) ? direction : glm::normalize(direction));
}

void TownPommController::MoveDelta(Vec3 way) { owner.Object().Transform().position += way; }

void TownPommController::MoveToFront() {
    // Moves only the body: neither his cell nor nextPosition changes.
    MoveDelta(owner.Model().Object().Transform().rotation * Vec3(0, 0, -1) * StepLength());
}

}
