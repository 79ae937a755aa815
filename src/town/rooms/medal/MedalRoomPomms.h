#pragma once
#include "town/rooms/RoomField.h"
#include "town/rooms/RoomPommManager.h"

namespace Orbwell {

class MedalRoomField : public RoomField {
public:
    MedalRoomField(int medals, float spacing) : RoomField(medals, spacing, 1) {}
    Vec3 PointToPosition(Point point) const override;
};

class MedalRoomPomm : public RoomPomm {
public:
    PommType pommType() const override { return PommType::MedalRoomPomm; }
    void FollowPlayer() { Controller().CreateSetState(State::MEDAL_ROOM_FOLLOW); }  // below whatever he looks at

private:
    Roles OwnRoles() const override;

    REFLECT(MedalRoomPomm, RoomPomm)
};

class MedalRoomPommManager : public RoomPommManager {
public:
    // Ends when all are there. The player's partner is the first one, and follows him.
    Routine CreatePomms();

    REFLECT(MedalRoomPommManager, RoomPommManager)
};

}
