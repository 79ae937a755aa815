#pragma once
#include "engine/tween/Tween.h"
#include "events/framework/direction/EventDirectionInputManager.h"

namespace Engine {
class SpriteRenderer;
}

namespace Orbwell {

// Things of the ring have the number of their area at the end of their names, as "Mark_2". -1 for those that have none.
int AreaInName(const GameObject& thing);

// Something small among the scenery of the ring, which brings points to who finds it. Its area is that of its block.
class EventTop10012RoundBGHiddenMark : public EventTapableGameObject {
public:
    int Area() const { return AreaInName(Object()); }
    bool IsToBeFound() const { return IsShow() && !isFound; }
    void Flicker();  // so that the player sees it

    Action<EventTop10012RoundBGHiddenMark&> onFound;  // whoever hears it lets it vanish
    void Vanish();

    void OnTapUp() override;

private:
    Ref<SpriteRenderer> cachedRenderer, addRenderer;  // its picture, and the light over that
    bool isFound = false;
    Tween flashing;

    REFLECT(EventTop10012RoundBGHiddenMark, EventTapableGameObject, cachedRenderer, addRenderer)
};

}
