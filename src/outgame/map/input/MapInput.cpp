/*
 * Turns touches on the map into taps and drags. A tap runs through DoAction as press, release and
 * click; the first collider under the finger decides who gets it, and HitCheck keeps the pressed
 * handler in target from press to click. Drags skip all that and go out as events.
 */
#include "outgame/map/input/MapInput.h"
#include "engine/device/Input.h"
#include "engine/draw/Camera.h"
#include "engine/physics/Physics2D.h"
#include "engine/ui/Graphic.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/SceneMap.h"
#include "outgame/map/input/MapTouchHandler.h"
#include "outgame/map/stage/location/StageObject.h"

namespace Orbwell {

void MapInput::SetHandleEnable(bool enable) { handleImage->SetEnabled(enable); }

// ---- Taps

void MapInput::DoAction(ClickState state, Vec2 position) {
    if (!canClick || Input::I().touches.size() > 1 || state == beforeState) return;
    beforeState = state;

    const auto hits = Physics2D::I().OverlapRay(targetCamera->ScreenRay(position));
    if (hits.empty()) {
        // Over empty ground the pressed handler is let go and forgotten, so a later click finds no
        // match.
        if (const auto pressed = std::exchange(target, nullptr)) pressed->OnPointerUp();
        return;
    }

    GameObject& hit = hits.front()->Object();
    if (const auto handler = hit.GetComponent<MapTouchHandler>()) HitCheck(state, *handler);
    else if (const auto decoration = hit.GetComponent<StageObject>()) decoration->OnTap();
}

// A release belongs to what was pressed, wherever it happens; a click only where both are the same.
void MapInput::HitCheck(ClickState state, MapTouchHandler& handler) {
    if (state == ClickState::POINTER_DOWN) {
        handler.OnPointerDown();
        target = handler;
    } else if (state == ClickState::POINTER_UP) {
        // target stays set here, since the click that comes after the release is compared with it.
        if (target) target->OnPointerUp();
    } else if (std::exchange(target, nullptr) == &handler) {
        handler.OnClilck();
    }
}

// ---- Drags

void MapInput::OnBeginDrag(Pointer& pointer) {
    onUpdateBeginDrag(pointer.position);
    isDrag = true;
}

void MapInput::OnDrag(Pointer& pointer) {
    // Without canScroll the moves are held back, while begin and end are still sent.
    if (isDrag && canScroll) onUpdateDrag(pointer.delta);
}

void MapInput::OnEndDrag(Pointer& pointer) {
    onUpdateEndDrag(pointer.position);
    if (target) target->OnEngDrag();
    isDrag = false;
}

// Needs a current map scene that has its map input.
MapInput& MapDragThrough::Map() { return *SceneMap::Current()->MapManager()->MapInput(); }

}
