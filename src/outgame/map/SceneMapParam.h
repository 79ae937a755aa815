#pragma once

#include "core/scene/SceneAbstract.h"
#include "model/puzzle/InGameData.h"

namespace Engine {
class Camera;
}

namespace Orbwell {

namespace Net {
struct AttractionDirection;
struct GameEvent;
}

ENUM(ScoreAttackSubUIParam, int, None, FriendCharaTraining)

// Where the map opens, and what it has to show of the stage just played. Also known as SceneMap::Param.
struct SceneMapParam : SceneParam {
    SceneMapParam() { Reset(); }

    // The stage just played has been dealt with.
    void Reset();

    int eventId() const;  // -1 without an event

    Ref<Camera> uiCamera;
    Net::InGameType InGameType = Net::InGameType::Normal;
    int SelectLocationId = 0;  // whose stage top opens
    int PrevStageId = 0;
    Shared<Net::AttractionDirection> Direction;

    bool isShowGuideList = false;
    bool isOpenTreasure = false;  // the treasure panel is about to cover the map, which keeps its news until then
    bool isOpenEventScene = false;
    ScoreAttackSubUIParam scoreAttackSubUIParam{};

    Shared<Net::GameEvent> gameEventData;  // whose stages the map shows
    bool isForceOpenEventEffect = false;   // opening directions play on a stage top, too
    bool isCloseLoadingDialogOnEventLoad = false;
};

}
