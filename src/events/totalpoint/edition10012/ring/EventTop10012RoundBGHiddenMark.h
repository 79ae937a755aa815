#pragma once
#include "engine/tween/Tween.h"
#include "events/framework/direction/EventDirectionInputManager.h"

namespace Engine {
class SpriteRenderer;
}

namespace Orbwell {

// Something small among the scenery of the ring, which brings points to who finds it. The end of its name tells in
// which area of its block it is: "Mark_2".
class EventTop10012RoundBGHiddenMark : public EventTapableGameObject {
public:
    int Area() const;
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
