#include "town/rooms/RoomWall.h"
#include "engine/object/Transform.h"
#include "town/rooms/RoomManager.h"
#include "town/rooms/RoomPlayer.h"

namespace Orbwell {

void RoomWall::OnLateFrame() {
    const float before = std::floor(RoomManager::I()->Player()->Position / pieceWidth - 1);
    Object().Transform().position.x = pieceWidth * (beginsHere ? std::max(before, 0.f) : before);
}

}
