/*
 * Runs the opening of an attraction as one routine, from the ring through the icon's animation to
 * the panel, with effects put at the icon. canEscape blocks closing until the panel is there, and
 * OnClose runs the caller's action, destroys the effects and ends the opening on the icon.
 */
#include "outgame/map/dialog/AttractionReleaseDialog.h"
#include "core/util/Utility.h"
#include "outgame/map/attraction/AttractionIcon.h"
#include "outgame/map/stage/MapStagePool.h"

namespace Orbwell {

constexpr float RING_TIME = 2;
constexpr float PANEL_TIME = 0.2f;
constexpr float PANEL_START_SCALE = 0.1f;
constexpr float LIGHT_HEIGHT = 0.7f;

void AttractionReleaseDialog::ShowOpenAttraction(Ref<AttractionIcon> icon, Action<> onShow, Action<> newOnClose) {
    attractionIcon = icon;
    onClose = std::move(newOnClose);
    StartRoutine(Play(std::move(onShow)));
}

Routine AttractionReleaseDialog::Play(Action<> onShow) {
    canEscape = false;
    dialogRect->Object().SetActive(false);
    Open();  // with nothing to be seen yet, but the back key is ours
    GameObject& ring = AddEffect(effectRingResource, LIGHT_HEIGHT);
    co_await Seconds(RING_TIME);

    ring.SetActive(false);
    onShow();
    // canEscape is still false during this wait, so the back key does nothing until the icon has
    // finished.
    co_await Ask<>([&](auto done) { attractionIcon->OpenAttractionAnimation(done); });

    dialogRect->scale = Vec3(PANEL_START_SCALE);
    dialogRect->Object().SetActive(true);
    ScaleTo(dialogRect, Vec3(1), PANEL_TIME);
    AddEffect(effectLightResource, LIGHT_HEIGHT);
    AddEffect(effectShineResource);
    AddEffect(effectBubbleResource);
    canEscape = true;
}

// The effect is placed at the icon and raised by height. The list keeps it for OnClose to destroy,
// and that includes the ring, which Play only hides.
GameObject& AttractionReleaseDialog::AddEffect(const Template<Transform>& resource, float height) {
    Transform& effect = PutOnMap(resource, attractionIcon->Object());
    effect.position.y += height;
    return *effects.emplace_back(effect.Object());
}

void AttractionReleaseDialog::OnClickClose() {
    if (!canEscape || !IsOpen() || IsState(UIState::Closing)) return;
    PlayCloseSE();
    Close();
}

void AttractionReleaseDialog::OnClose() {
    // The action is taken out of the field before it runs, so whatever it holds is let go here and
    // not kept until the next opening.
    std::exchange(onClose, {})();
    Utility::DestroySceneObjects(effects);
    effects.clear();
    if (attractionIcon) attractionIcon->EndOpenAttraction();
}

}
