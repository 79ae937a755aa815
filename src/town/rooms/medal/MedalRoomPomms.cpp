/*
 * Places the pomms of the medal room in two rows before the medals: the partner in row 0, the
 * onlookers in row 1. CreatePomms fetches all characters first, then creates the partner and sets
 * him to follow the player. His state compares the cell below the view with his own aim each
 * frame, walks when they differ, and turns and hops once he stands.
 */
#include "town/rooms/medal/MedalRoomPomms.h"
#include "data/GlobalDataManager.h"
#include "model/player/User.h"
#include "town/rooms/RoomPlayer.h"
#include "town/rooms/RoomPommStates.h"
#include "town/rooms/medal/MedalRoomManager.h"

namespace Orbwell {

constexpr float BESIDE_MEDAL = 0.3f;  // the first row to the left, the other one to the right
constexpr float MEDAL_ROW = 1.2f, MEDAL_ROW_DEPTH = 0.6f;

Vec3 MedalRoomField::PointToPosition(Point point) const {
    if (point == Point::None) return StreetField::PointToPosition(point);
    // For the column of a medal at x 5, row 0 gives x 4.7 and z 1.2, row 1 gives x 5.3 and z 1.8.
    return {ColumnAt(point.x) + (point.y == 0 ? -BESIDE_MEDAL : BESIDE_MEDAL), 0.01f,
            MEDAL_ROW + MEDAL_ROW_DEPTH * float(point.y)};
}

StreetField::Point MedalRoomField::BelowView() const {
    return NearestPoint(MedalRoomManager::I()->Player()->Position, 0);
}

RoomPomm::Roles MedalRoomPomm::OwnRoles() const {
    return {State::MEDAL_ROOM_WATCH, State::MEDAL_ROOM_WATCH, State::MEDAL_ROOM_WATCH};
}

Routine MedalRoomPommManager::CreatePomms() {
    const int last = Field().MaxGridWidth();
    const auto [interval, count] = OnlookersOf(last);
    std::vector<int> known{GlobalDataManager::I()->User().CharaId};
    // The list grows with each draw, so each one is given the partner and all drawn before. The
    // partner keeps index 0, which is why the onlookers below start at 1.
    for (int i = 0; i < count; ++i) known.push_back(GetRandomUserCharaId(known));
    co_await Fetch(known);
    partner = CreatePommObj<MedalRoomPomm>();
    // Column last is the right end, where the player begins.
    co_await CreatePomm(partner, known.front(), {last, 0});
    if (partner) {
        partner->Controller().range.minX = 0;
        partner->FollowPlayer();
    }
    // With an interval of 2 and three onlookers, they stand in columns 0, 2 and 4.
    for (int i = 0; i < count; ++i)
        co_await CreatePomm(CreatePommObj<MedalRoomPomm>(), known[std::size_t(i) + 1], {i * interval, 1});
}

void MedalRoomPommManager::PutPartnerBelowView() {
    const Point below = static_cast<const MedalRoomField&>(Field()).BelowView();
    if (!partner || partner->point() == below) return;
    partner->Controller().MoveStop();
    // The cell has to change along with the position: the follow state compares it with the cell
    // below the view and would otherwise send him walking.
    partner->UpdatePoint(below);
    partner->Object().Transform().position = Field().PointToPosition(below);
}

// ---- The partner. After each walk he turns to the medals and hops

constexpr float TURN_TIME = 0.6f;
constexpr double JUMP_TIME = 0.6;

class MedalRoomPommStateFollow : public RoomPommStateWatch {
public:
    using RoomPommStateWatch::RoomPommStateWatch;

    Shared<IState> Update() override {
        const Point target = static_cast<const MedalRoomField&>(Manager().Field()).BelowView();
        // On the way his destination counts, not the cell he is in, so a walk that already leads
        // to the right cell is not begun anew.
        const Point aim = Controller().IsMove() ? Controller().TargetPoint() : Owner().point();
        if (aim != target) GoTo(target);
        return RoomPommStateWatch::Update();
    }

    void OnTap() override {
        // Asked before the base class handles the tap, which may move nextTapTime.
        const bool isGreeting = Time::Now() > nextTapTime;
        RoomPommStateWatch::OnTap();
        // The greeting takes the place of a hop that is still due.
        if (isGreeting) nextJumpTime = NEVER;
    }

private:
    // Also back to the cell that he is about to leave.
    void GoTo(Point target) {
        Controller().MoveStop();
        Manager().Grid().Reserve(target);
        if (target == Owner().point()) Controller().MoveToCurrentPoint(true);
        else Controller().MoveToPoint(target, true);
    }

    void Walk() override {
        nextAnimationTime = nextTapTime = NEVER;
        // Renewed on each frame of walking, so the turn and the hop are timed from the end of the
        // walk.
        nextJumpTime = movedTime = Time::Now();
    }

    void Stand() override {
        const double now = Time::Now();
        const float share = std::min(float(now - movedTime) / TURN_TIME, 1.f);
        // Brings the offset from 180 degrees into -180 to 180, for the shorter way round: an angle
        // of -90 gives -270, which becomes 90.
        const float away = std::remainder(Model().Object().Transform().EulerAngles().y - 180, 360.f);
        // Halfway through TURN_TIME half of the offset is passed on, from its end on zero.
        Controller().RotationY(away * (1 - share));
        if (now > nextJumpTime) {
            Model().PlayMotion(TownMotion::MotionTurnJump);
            // One hop for each walk, and no greeting until it is over.
            nextJumpTime = nextTapTime = NEVER;
            nextAnimationTime = now + JUMP_TIME;
        } else if (now > nextAnimationTime) {
            Watch(0);
        }
    }

    double nextJumpTime = NEVER;
    double movedTime = 0;
};

static const TownPommStateBase::Entry<MedalRoomPommStateFollow> MEDAL_FOLLOW(TownPommState::MEDAL_ROOM_FOLLOW);

}
