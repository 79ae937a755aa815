#pragma once

#include "core/Game.h"
#include "core/scene/SceneType.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Pointer.h"

namespace Engine {
class SpriteRenderer;
}

namespace Orbwell {

class EventTriggerMarker;

// The gate of the park, which leads to the list of events. It stands in the world, and is pressed like a button.
class EventGate : public Behaviour, public IPointerDown, public IPointerExit, public IPointerClick {
public:
    // It answers only while both the map and its attraction top let it.
    bool canClick = false;
    bool isClickEnabled = true;

    Routine SetupGateImage();     // the one that the server names
    void SetShown(bool isShown);  // never while there are no events to lead to

    // The glow that tells of a new event, where a mini banner leads to one.
    void CheckAndShowEffect();
    void StopEffect();

    void OnPointerDown(Pointer&) override;
    void OnPointerExit(Pointer&) override;
    void OnPointerClick(Pointer&) override;

    // Over the map, and from there into this event, if any. Its back button leads to the parent.
    static void OpenEventList(int eventId = -1, SceneType parentScene = SceneType::Map);

private:
    void SetBrightness(float value);
    void Release();

    Ref<SpriteRenderer> gateImage, eventTextImage, effectImage;
    Ref<EventTriggerMarker> eventMarker;
    Tween clickTweemer;
    bool isClickGameEvent = false;  // pressed, and the finger is still on it

    REFLECT(EventGate, Behaviour, gateImage, eventTextImage, effectImage, eventMarker)
};

}
