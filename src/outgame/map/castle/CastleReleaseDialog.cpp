/*
 * Plays the opening of the castle on the map and then shows the dialog about it. ShowOpenCastle
 * starts the PlayOpening routine, which waits for the icon's animation before the dialog opens,
 * and OnClose takes the effect away and tells the icon that the opening is over.
 */
#include "outgame/map/castle/CastleReleaseDialog.h"
#include "core/Constant.h"
#include "core/sound/SoundManager.h"
#include "core/util/Utility.h"
#include "outgame/map/SE_ID.h"
#include "outgame/map/attraction/AttractionIcon.h"

namespace Orbwell {

// In seconds
constexpr float UNTIL_CASTLE_OPENS = 1;
constexpr float UNTIL_DIALOG = 2;
constexpr float POP_UP = 0.2f;
constexpr float UNTIL_FIREWORKS = 0.5f;

constexpr Vec3 FIRST_SCALE{0.1f};

void CastleReleaseDialog::ShowOpenCastle(Ref<AttractionIcon> icon, Action<> onClosed) {
    attractionIcon = icon;
    effectObject = effectResource.Instantiate(icon->Object());
    effectObject->Object().SetLayerOfAll(Constant::LAYER_MASK_MAP);
    StartRoutine(PlayOpening(std::move(onClosed)));
}

Routine CastleReleaseDialog::PlayOpening(Action<> onClosed) {
    co_await Seconds(UNTIL_CASTLE_OPENS);
    co_await Ask<>([&](auto done) { attractionIcon->OpenCastleAnimation(done); });
    co_await Seconds(UNTIL_DIALOG);

    OpenDialog(false, {}, onClosed);
    dialogRect->scale = FIRST_SCALE;
    ScaleTo(dialogRect, Vec3(1), POP_UP);

    co_await Seconds(UNTIL_FIREWORKS);
    // The dialog can be closed within this half second, and then the fireworks must not start.
    if (!IsOpened()) co_return;
    const auto fireworks = SoundManager::I()->PlaySE(SE_ID::CASTLE_RELEASE_FIREWORKS, 1, 1, true);
    // The sound stops when this scope ends, which the wait below puts off until the dialog is no
    // longer open.
    const Guard silence({fireworks.Get(), [fireworks] { fireworks->Stop(); }});
    co_await Until([this] { return !IsOpened(); });
}

void CastleReleaseDialog::OnClose() {
    ClosableDialog::OnClose();
    Utility::DestroySceneObject(effectObject);
    if (attractionIcon) attractionIcon->EndOpenAttraction();
}

}
