/*
 * Shows a logo over an attraction and closes the dialog when it has played. Open places both roots
 * and starts PlayLogo through a callback of the dialog; a call while it is already open changes
 * nothing.
 */
#include "outgame/map/dialog/AttractionCelebration.h"
#include "engine/animation/Animator.h"

namespace Orbwell {

constexpr float STILL_LOGO_TIME = 1;

void AttractionCelebration::Open(Vec3 position, Action<> onClosed) {
    if (IsOpen()) return;
    hideObjRoot->SetLocalPosition(position);
    effectRoot->SetLocalPosition(position);
    MoveRootToShow(0);
    OpenDialog(true, {}, std::move(onClosed), {this, [this] { StartRoutine(PlayLogo()); }});
}

Routine AttractionCelebration::PlayLogo() {
    GameObject& logo = logoTemplate.Instantiate(effectRoot->Object()).Object();
    co_await NextFrame();
    // With an animator the logo stays for one full run, which ends at a normalizedTime of 1.
    if (const auto animator = logo.FindComponent<Animator>())
        co_await Until([animator] { return animator->CurrentState().normalizedTime >= 1; });
    else co_await Seconds(STILL_LOGO_TIME);
    logo.Destroy();
    Close();
}

}
