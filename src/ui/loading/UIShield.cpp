/*
 * Keeps a list of everything that asks for the shield, and after each change Apply works out the
 * canvas and the shade anew from the whole list. Requests can therefore end in any order: the
 * shade or the overlay stays as long as one entry still wants it.
 */
#include "ui/loading/UIShield.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Pointer.h"

namespace Orbwell {

constexpr float SHADE_SECONDS = 0.3f;  // so a quick answer doesn't make the screen flash

void UIShield::OnWake() {
    // Read before Apply, which sets the image's alpha to 0; the other way round, each later fade
    // would lead to 0.
    alpha = fillImage->color.a;
    Apply();
}

bool UIShield::IsFilled() const { return canvas->IsEnabled(); }

Guard UIShield::Hold(bool isFade, bool isOverlay) {
    // Counted up first, so that numbers begin at 1 and never meet the 0 of counted entries.
    const int hold = ++lastHold;
    shieldStack.push_back({isFade, isOverlay, hold});
    Apply();
    return Action<>(this, [this, hold] {
        std::erase_if(shieldStack, [hold](const Shield& shield) { return shield.hold == hold; });
        Apply();
    });
}

void UIShield::Fill(bool isFade, bool isOverlay) {
    shieldStack.push_back({isFade, isOverlay});
    Apply();
}

void UIShield::Empty() {
    // Searched from the back, past those that a guard holds. A reverse iterator's base lies one
    // behind its element, hence the -1 below.
    const auto latest = std::ranges::find_if(shieldStack.rbegin(), shieldStack.rend(),
                                             [](const Shield& shield) { return !shield.hold; });
    if (latest != shieldStack.rend()) shieldStack.erase(latest.base() - 1);
    Apply();
}

void UIShield::Apply() {
    canvas->place =
        std::ranges::any_of(shieldStack, &Shield::IsOverlay) ? Canvas::Place::Overlay : Canvas::Place::Camera;
    // A fade still running would go on writing the alpha that is set here.
    KillTweens(fillImage);
    if (std::ranges::any_of(shieldStack, &Shield::IsFade)) FadeTo(fillImage->color, *fillImage, alpha, SHADE_SECONDS);
    else fillImage->color.a = 0;
    canvas->SetEnabled(!shieldStack.empty());
    fillImage->SetEnabled(!shieldStack.empty());
}

}
