#pragma once
#include "core/Game.h"
#include "net/Model.h"

namespace Orbwell {

namespace Net {
struct AttractionDirection;
struct Stage;
}

class MapManager;
struct SceneMapParam;

// What the map still has to show, and how far that has come.
struct MapNews {
    Shared<Net::AttractionDirection> direction;  // at the attraction top
    bool isPlayingAttractionDirection = false;
    bool isReadInfo = false;
    DateTime readAt;
    bool isReadingInfo = false;
    Net::List<Net::Stage> chapterRewardStages;
};

// What a stage has changed is told where the player comes back to it, else in the park: he may have gone on to the
// shelf or the castle, or closed the game.
void TakeUpDirection(SceneMapParam& param, MapNews& news);

// What lies over the park comes first. Whoever leaves the map meanwhile is told with the next one.
void ShowInfoAtRest(MapManager& map);

}
