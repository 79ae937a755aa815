#include "ingame/field/FieldManager.h"

namespace Orbwell {

void FieldManager::Unregister(Ref<BubbleObject> bubble) {
    const auto place = std::ranges::find(bubbles, bubble);
    if (place != bubbles.end()) bubbles.erase(place);
}

}
