/*
 * Starts the move to the collection room, and when a building is given and there is a street,
 * first lets the street's player move up to that building.
 */
#include "town/rooms/collection/EnterCollectionRoom.h"
#include "scenes/town/SceneRooms.h"
#include "scenes/town/TownMove.h"
#include "town/street/StreetManager.h"
#include "town/street/StreetPlayer.h"
#include "town/view/TownCameraControl.h"
#include "town/view/TownCameraManager.h"

namespace Orbwell {

constexpr float WAY_INSIDE = 0.8f;

void EnterCollectionRoom(std::optional<Vec3> building) {
    TownMove move{.to = SceneType::CollectionRoom, .param = std::make_shared<SceneCollectionRoom::Param>()};
    if (const auto street = StreetManager::I(); building && street) {
        street->Player()->FixedMove(*building + street->Player()->CollectionRoomCameraOffset(),
                                    street->Camera()->Control()->MaxDepthRot(), WAY_INSIDE);
        // The scene changes only when the way to the building is over. Without a building or a
        // street, the delay keeps its default and the move begins without this approach.
        move.delay = WAY_INSIDE;
    }
    move.Begin();
}

}
