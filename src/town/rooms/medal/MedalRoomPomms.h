#pragma once
#include "town/rooms/RoomField.h"
#include "town/rooms/RoomPommManager.h"

namespace Orbwell {

class MedalRoomField : public RoomField {
public:
    MedalRoomField(int medals, float spacing) : RoomField(medals, spacing, 1) {}
    Vec3 PointToPosition(Point point) const override;
    Point BelowView() const;  // in the first row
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
    void PutPartnerBelowView();  // at once, when the view was carried off; without him nobody moves

private:
    Ref<MedalRoomPomm> partner;

    REFLECT(MedalRoomPommManager, RoomPommManager)
};

}
