#pragma once
#include "core/scene/SceneAbstract.h"

namespace Orbwell {

// Which event's top the event scene opens.
struct SceneEventParam : SceneParam {
    int eventId = 0;
    SceneType parentScene = SceneType::None;  // where its back button leads
};

}
