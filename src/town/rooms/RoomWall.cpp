/*
 * Makes a wall without end from three copies of one piece, by moving their common parent along
 * with the player in whole steps of a piece.
 */
#include "town/rooms/RoomWall.h"
#include "assets/AssetBundleLoader.h"
#include "engine/object/Transform.h"
#include "engine/template/Templates.h"
#include "town/rooms/RoomManager.h"
#include "town/rooms/RoomPlayer.h"

namespace Orbwell {

constexpr int PIECES = 3;

// Without it the room is bare.
Routine RoomWall::Build() {
    const auto pattern = co_await LoadOptional<GameObject>(piece);
    if (!pattern.value) co_return;
    for (int i = 0; i < PIECES; ++i) Copy(*pattern.value, Object()).Transform().position.x = float(i) * pieceWidth;
}

void RoomWall::OnLateFrame() {
    // With a width of 10 and the player at 25, floor(1.5) puts the parent at 10 and the pieces at
    // 10, 20 and 30. At 4 it would be -10, which beginsHere raises to 0.
    const float before = std::floor(RoomManager::I()->Player()->Position / pieceWidth - 1);
    Object().Transform().position.x = pieceWidth * (beginsHere ? std::max(before, 0.f) : before);
}

}
