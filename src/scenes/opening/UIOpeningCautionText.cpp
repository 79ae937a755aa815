/*
 * Shows the text until a tap or until `waitTime` has passed, then fades it out and closes, handing
 * `onComplete` on to `Close`.
 */
#include "scenes/opening/UIOpeningCautionText.h"
#include "engine/object/World.h"

namespace Orbwell {

void UIOpeningCautionText::Show(Action<> onComplete) {
    if (Open()) StartRoutine(Play(std::move(onComplete)));
}

Routine UIOpeningCautionText::Play(Action<> onComplete) {
    co_await Ask<>([this](auto shown) { FadeIn(shown); });
    // Cleared after the fade-in, so a tap during it does not cut the text short.
    isTapped = false;
    const double end = World::I().clock.Time() + waitTime;
    co_await Until([this, end] { return isTapped || World::I().clock.Time() >= end; });
    FadeOut({this, [this, onComplete] { Close(onComplete); }});
}

}
