#pragma once
#include "engine/base/Math.h"
#include "events/framework/top/EventTopDataBase.h"

namespace Engine {
class Sprite;
}

namespace Orbwell {

// A party that several players have together.
class EventPartyOutGameData : public EventTopDataBase {
public:
    Ref<Sprite> EventLogo;
    int OpEventPomm1ID = 0, OpEventPomm2ID = 0, OpEventPomm3ID = 0;  // who open it
    std::vector<Color> PlayerColors;                                 // by seat
    std::vector<std::string> PommBasePrefabAbStrings = std::vector<std::string>(4);
    std::vector<std::string> OriginTutorials;  // its own, one after the other

    REFLECT(EventPartyOutGameData, EventTopDataBase, EventLogo, OpEventPomm1ID, OpEventPomm2ID, OpEventPomm3ID,
            PlayerColors, PommBasePrefabAbStrings, OriginTutorials)
};

}
