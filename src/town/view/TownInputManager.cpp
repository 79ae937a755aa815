/*
 * Sorts out what a finger on the town does, and passes drags of the view on to the player if there
 * is one. The base class gets from here the camera, the rule for a long press and the order of the
 * objects under a finger. Between begin and end, isDrag says whether the finger moves the
 * viewpoint.
 */
#include "town/view/TownInputManager.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Renderer.h"
#include "town/view/TownCameraManager.h"
#include "town/view/TownPlayer.h"

namespace Orbwell {

constexpr double DragTime = 0.6;
constexpr float DragStartDist = 30;  // pixels of the screen

void TownTapEvent::OnTapDown() {
    onTapDownAction();
    // Changed after the listeners, so during onTapDownAction OnTap still tells of the touch
    // before.
    onTap = false;
}

void TownTapEvent::OnTapUp() {
    onTapUpAction();
    onTap = true;
}

// ---- Things

Ref<Camera> TownInputManager::SceneCamera() const { return townCamera->Main(); }
bool TownInputManager::BeginsDrag(double seconds, float way) const {
    // A finger down for 0.7 seconds that went 10 pixels begins a drag; one that went 40 doesn't.
    return seconds >= DragTime && way <= DragStartDist;
}

// Pictures hide one another by their order, not by how near they are: the player means the one that he sees in front.
static std::pair<SortingLayer, int> OrderOf(const Ref<GameObject>& object) {
    const auto seen = object->FindComponent<Renderer>();
    return seen ? std::pair(seen->sortingLayer, seen->sortingOrder) : std::pair(SortingLayer::Default, 0);
}

std::vector<Ref<GameObject>> TownInputManager::ObjectsAt(Vec2 place) const {
    std::vector<Ref<GameObject>> objects;
    // Each object goes in behind those of equal or higher order, so the list runs from front to
    // back and ties keep the base class's order: 1, 5, 3 becomes 5, 3, 1.
    for (const Ref<GameObject>& object : SceneInputManager::ObjectsAt(place))
        objects.insert(std::ranges::upper_bound(objects, OrderOf(object), std::greater(), &OrderOf), object);
    return objects;
}

// ---- The viewpoint

void TownInputManager::OnBeginDrag(Pointer& pointer) {
    if (IsInputBlock()) return;
    isDrag = isTap = true;
    if (player) player->OnBeginDrag(pointer.position);
}

void TownInputManager::OnDrag(Pointer& pointer) {
    if (isDrag && player) player->OnDrag(pointer.delta);
    SceneInputManager::OnDrag(pointer);
}

void TownInputManager::OnEndDrag(Pointer& pointer) {
    // The flag is cleared in the same step, so an end without a begun drag, or after a block,
    // never reaches the player as a flick.
    if (std::exchange(isDrag, false) && player) player->OnEndDrag(pointer.position);
    if (!IsTouching()) isTap = false;
}

void TownInputManager::OnBlock() {
    isDrag = false;
    SceneInputManager::OnBlock();
}

}
