#pragma once
#include "model/town/CollectionRoom.h"
#include "town/rooms/RoomManager.h"

namespace Orbwell {

class CollectionRoomDisplays;
class RoomWall;

// The room in which all of the player's decorations stand. Behind its door are his medals.
class CollectionRoomManager : public RoomManager {
public:
    static Ref<CollectionRoomManager> I() { return Ref<CollectionRoomManager>::From(RoomManager::I()); }

    Routine Prepare(Shared<SceneParam> param) override;
    int BgmId() const override { return top.RoomBgmId; }

    CollectionRoomDisplays& Displays() const;
    void AddMedals(const Net::List<Net::UserMedal>& received);  // out of the present box
    bool IsMedalRoomReleased() const { return top.IsMedalRoomReleased; }
    bool HasMedalRoom() const { return top.IsMedalRoomReleased && !top.UserMedals.empty(); }

    // The wish that comes true now, if there is one, and those in turn after it.
    Shared<Net::DecoReward> CurrentAvailableDecoReward() const;
    Net::List<Net::DecoReward> NextAvailableDecoRewards() const;

    // ---- The ways out

    void MoveTo(SceneType neighbour) override;
    void MoveToDecoViewer(int decoId, bool receivesReward, float delay);

private:
    void UpdateBars() const;
    Routine GoThroughDoor();

    Ref<CollectionRoomDisplays> displays;
    Ref<RoomWall> wall;
    Net::CollectionRoomTopResponse top;

    REFLECT(CollectionRoomManager, RoomManager, displays, wall)
};

}
