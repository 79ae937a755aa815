/*
 * Clears what the map holds about the last stage. The event, camera and treasure flags outlive a
 * reset.
 */
#include "outgame/map/SceneMapParam.h"
#include "model/event/GameEvent.h"
#include "model/map/AttractionDirection.h"

namespace Orbwell {

void SceneMapParam::Reset() {
    isShowGuideList = false;
    SelectLocationId = 0;
    PrevStageId = 0;
    Direction = std::make_shared<Net::AttractionDirection>();
}

int SceneMapParam::eventId() const { return gameEventData ? gameEventData->Id : -1; }

}
