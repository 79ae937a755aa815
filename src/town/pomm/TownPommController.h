#pragma once
#include "core/util/StateContext.h"
#include "engine/base/Math.h"
#include "town/field/TownPathFinding.h"

namespace Orbwell {

class TownPomm;
class TownPommManager;
class TownPommStateBase;

// All that somebody in the town can be doing.
ENUM(TownPommState, int, IDLE, RANDOM_WALK, REACTION, QUEST_WALK, QUEST, CAME_BACK, CAME_BACK_WALK, SHOPPING,
     VISIT_FRIEND, INTERACTIVE, LEAVE, ENTER, MINI_GAME_BUBBLE, MINI_GAME_TAP, FRIEND_POMM_ENTER, FRIEND_POMM_QUEST,
     FRIEND_POMM_TIME_OUT_LEAVE, MY_POMM_FRIEND_QUEST, MY_POMM_FRIEND_QUEST_LEAVE, MY_POMM_PARADE, PARADE_POMM_IDLE,
     COLLECTION_ROOM_WATCH, COLLECTION_ROOM_REWARD, COLLECTION_ROOM_NEXT_REWARD, DECO_VIEWER_WATCH, DECO_VIEWER_REWARD,
     DECO_VIEWER_NEXT_REWARD, MEDAL_ROOM_WATCH, MEDAL_ROOM_FOLLOW, MAX)

// Drives one pomm: keeps his state, and lets him walk from cell to cell. He goes only to a cell that was reserved for
// him, and gives it back on arrival, or when he has something else to do.
class TownPommController {
public:
    using Point = StreetField::Point;

    TownPommController(TownPomm& owner, TownPommManager& manager);

    // ---- What he does

    void CreateSetState(TownPommState state);
    bool IsState(TownPommState state) const { return context.IsState(int(state)); }
    void Update() { context.Update(); }
    void OnTap();

    // ---- Where he strolls about

    struct Range {
        int minX = 0, maxX = 0, minY = 0, maxY = 0;

        bool Has(Point point) const { return point.x >= minX && point.x <= maxX && point.y >= minY && point.y <= maxY; }
        Point Random() const;
    };
    Range range;

    // ---- With another one

    Ref<TownPomm> interactiveTarget;
    bool interactiveFirstSend = false;
    bool interactiveMoveEnd = false;  // he has come to the place where they meet

    // ---- Walking. The place in a cell may differ a little each time.

    bool MoveToPoint(Point target, bool isPositionRandom);
    bool MoveToCurrentPoint(bool isPositionRandom);  // after he was pushed aside
    bool MoveUpdate();                               // a frame of it: true when he arrives
    void MoveStop();
    void ChangeTargetPoint(Point target);
    bool IsMove() const { return isMove; }
    Point TargetPoint() const { return targetPoint; }
    bool IsMatchPositionPoint() const;  // he stands where his cell is

    // ---- Turning. Up is away from the viewer.

    void RotationTo(Vec2 direction);
    void FaceCamera() { RotationTo({0, -1}); }
    void RotationY(float degrees);
    void RotationToPosition(Vec3 place);
    void RandomRotation();
    void MoveDelta(Vec3 way);
    void MoveToFront();

    // ---- Only other editions call these

    void SetPrevState();

private:
    bool MoveNext();
    void StepTo(Point point);
    bool CheckArriveNextPosition();
    bool IsArriveNextPosition() const;
    void CalcNextPosition(Point point);
    float StepLength() const;

    Point SearchNextPoint();
    Point Sidestep() const;
    std::optional<Point> ShortCut() const;

    TownPomm& owner;
    TownPommManager& manager;
    StateContext context;
    TownPathFinding pathFinding;

    Point targetPoint = Point::None;
    Vec3 nextPosition{0};
    bool isMove = false;
    bool isMoveWait = false;  // somebody stands in the way
    bool isPositionRandom = false;
};

}
