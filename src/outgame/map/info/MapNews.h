#pragma once
#include "core/Game.h"
#include "net/Model.h"

namespace Orbwell {

namespace Net {
struct AttractionDirection;
struct Stage;
}

// What the map still has to show, and how far that has come.
struct MapNews {
    Shared<Net::AttractionDirection> direction;  // at the attraction top
    bool isPlayingAttractionDirection = false;
    bool isReadInfo = false;
    bool isReadingInfo = false;
    Net::List<Net::Stage> chapterRewardStages;
};

}
