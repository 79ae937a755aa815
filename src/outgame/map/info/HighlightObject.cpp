/*
 * Lays a copy of a hub button over the real one, to point out where a direction's new thing lives.
 * The factory picks the button by the direction's type, and only when one is visible does it spawn
 * the object under the hub and fill it. From then on each late frame moves the copy's place to the
 * button's centre on the screen, while size and colours stay as they were set at the start.
 * Callers start the two animations, which are found by state name.
 */
#include "outgame/map/info/HighlightObject.h"
#include "engine/animation/Animator.h"
#include "engine/draw/Camera.h"
#include "engine/template/Templates.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Selectable.h"
#include "model/map/OpeningDirection.h"
#include "outgame/banner/UIMiniBanner.h"
#include "outgame/hub/Features.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/map/MapManager.h"
#include "ui/input/ButtonInteractable.h"
#include "ui/input/ButtonReaction.h"
#include "ui/marker/Marker.h"

namespace Orbwell {

// Only red is compared: a label with red 0.3 keeps its colour, one at exactly 0.4 turns white.
constexpr float DARK = 0.4f;

static Ref<GameObject> SourceObject(const OutGameUI& hub, const Net::OpeningDirection& direction) {
    using enum Net::DirectionType;
    switch (direction.DirectionType) {
        case Event: return hub.MiniBanner()->GetEventButton(int(direction.EventId));
        case Guide: return OutGameUI::ShownMap() ? OutGameUI::ShownMap()->GetGuideButton() : nullptr;
        case Mission:
        case CompletedMission: return hub.Header()->GetMissionButton();
        case Treasure: return hub.Footer()->GetTreasureButton();
        case Shop: return hub.Header()->DiamondRoot();
        default: return nullptr;
    }
}

Ref<HighlightObject> HighlightObject::Create(const Net::OpeningDirection& direction) {
    const Ref<OutGameUI> hub = OutGameUI::I();
    const Ref<GameObject> button = hub ? SourceObject(*hub, direction) : nullptr;
    // A button that exists but is hidden, by itself or through a parent, counts as none.
    if (!button || !button->IsActiveInHierarchy()) return nullptr;
    HighlightObject& highlight = Instantiate<HighlightObject>(hub->Object());
    highlight.Duplicate(*button, direction.DirectionType != Net::DirectionType::Shop);
    return highlight;
}

// The fold removes the types from left to right, so Canvas goes last. Inactive parts are searched
// too, since the copy is asleep by then.
template<class... Needless>
static void Strip(GameObject& object) {
    const auto remove = [](const auto& components) {
        for (const auto& component : components) component->RemoveFromObject();
    };
    (remove(object.FindComponents<Needless>(Inactive::Include)), ...);
}

// Written on a light ground, where white couldn't be read.
static bool IsInk(Graphic& graphic) { return CastTo<Label>(graphic) && graphic.color.r < DARK; }

// The copy sleeps until it has lost whatever would act like the button. That one is grey, for it is locked.
void HighlightObject::Duplicate(GameObject& button, bool turnsWhite) {
    source = RectOf(button);
    place->Object().SetActive(false);
    GameObject& copy = Copy(button, place->Object());
    Strip<ButtonReaction, ButtonInteractableGroup, Marker, Entrance, Button, Canvas>(copy);
    if (turnsWhite)
        for (const Ref<Graphic>& graphic : copy.FindComponents<Graphic>(Inactive::Include))
            if (!IsInk(*graphic)) graphic->color = WHITE;

    duplicatedObject = RectOf(copy);
    // With anchors and pivot in the middle, position zero centres the copy on its place, whatever
    // layout the button had.
    duplicatedObject->anchorMin = duplicatedObject->anchorMax = duplicatedObject->pivot = Vec2(0.5f);
    duplicatedObject->SetAnchoredPosition(Vec2(0));
    duplicatedObject->SetSize(source->Size());
    place->Object().SetActive(true);
}

// The button may be sliding in, and another camera may show it.
void HighlightObject::OnLateFrame() {
    if (!source) return;
    const auto corners = source->WorldCorners();
    const Ref<Camera> camera = source->Object().FindComponentAbove<Canvas>()->ActiveCamera();
    // Opposite corners average to the centre wherever the pivot is: (100, 40) and (300, 100) give
    // (200, 70).
    place->SetAnchoredPosition(ScreenToLocal(Rectangle(), camera->WorldToScreen((corners[0] + corners[2]) / 2.f)));
}

void HighlightObject::Play(const char* state) {
    // Animators without the state are passed over, as the copy may have brought its own.
    for (const Ref<Animator>& animator : Object().FindComponents<Animator>())
        if (animator->HasState(state)) animator->Play(state);
}

}
