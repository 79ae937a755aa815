#pragma once
#include "core/scene/SceneAbstract.h"

namespace Orbwell {

namespace Net {
struct GameEvent;
}

// The list of events, and the one that it opens at once.
struct SceneEventParam : SceneParam {
    int eventId = 0;
    SceneType parentScene = SceneType::None;  // where its back button leads
};

struct SceneEventTopParam : SceneParam {
    Shared<Net::GameEvent> eventData;
    SceneType backScene = SceneType::Map;
};

struct SceneCampaignParam : SceneParam {
    int campaignId = 0;
};

}
