#pragma once
#include "engine/tween/Tween.h"
#include "engine/ui/Canvas.h"

// How the dialogs about what an event has brought show one part after the other, on a time line that begins as they
// open.
namespace Orbwell {

constexpr float TITLE_AT = 0.85f;
constexpr float FROM_ABOVE = -18;  // its place

inline void RiseAt(Sequence& reveal, float time, Transform& part, float seconds, float rise) {
    const float rest = part.position.y;
    part.position.y = rest - rise;
    reveal.Insert(time, TweenField(part, part.position.y, rest, seconds));
}

// Fades it in, and lets it rise meanwhile.
inline void RevealAt(Sequence& reveal, float time, CanvasGroup& part, float seconds, float rise = 0) {
    part.alpha = 0;
    reveal.Insert(time, TweenField(part, part.alpha, 1, seconds));
    if (rise != 0) RiseAt(reveal, time, part.Object().Transform(), seconds, rise);
}

inline void ScaleAt(Sequence& reveal, float time, Transform& part, float scale, float seconds) {
    reveal.Insert(time, ScaleTo(part, Vec3(scale, scale, 1), seconds));
}

// The first one unrolls.
inline void RevealTitle(Sequence& reveal, CanvasGroup& title) {
    RevealAt(reveal, TITLE_AT, title, 0.2f);
    Transform& ribbon = title.Object().Transform();
    ribbon.scale.x = 0;
    reveal.Insert(TITLE_AT, TweenField(ribbon, ribbon.scale.x, 1, 0.2f));
}

// The last one: the keys can be pressed from then on.
inline void RevealButtonsAt(Sequence& reveal, float time, CanvasGroup& buttons) {
    buttons.isInteractable = false;
    RevealAt(reveal, time, buttons, 0.2f);
    reveal.InsertCallback(time, {&buttons, [&buttons] { buttons.isInteractable = true; }});
}

}
