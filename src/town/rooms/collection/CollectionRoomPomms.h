#pragma once
#include "town/rooms/RoomField.h"
#include "town/rooms/RoomPommManager.h"

namespace Orbwell {

// He who gets his wish has the first row for himself, beside the door. The others stand before the decorations.
class CollectionRoomField : public RoomField {
public:
    CollectionRoomField(int columns, float spacing) : RoomField(columns, spacing, BESIDE_COLUMN * spacing) {}
    Vec3 PointToPosition(Point point) const override;

private:
    static constexpr float BESIDE_COLUMN = 1.1f;
};

class CollectionRoomPomm : public RoomPomm {
public:
    PommType pommType() const override { return PommType::CollectionRoomPomm; }

private:
    Roles OwnRoles() const override;
    void ShowReward(int decoId) override;

    REFLECT(CollectionRoomPomm, RoomPomm)
};

class CollectionRoomPommManager : public RoomPommManager {
public:
    // Ends when all are there: those with a wish, and others who look at the decorations.
    Routine CreatePomms();

    REFLECT(CollectionRoomPommManager, RoomPommManager)
};

}
