#pragma once
#include "core/Game.h"
#include "engine/base/DateTime.h"
#include "engine/tween/Tween.h"

namespace Engine {
class CanvasGroup;
class Label;
}

namespace Orbwell {

namespace Net {
struct MiniBanner;
}

// The label below a mini banner: what the server says there, or how much time is left. It fades when that is over.
class UIMiniBannerAdditional : public Behaviour {
public:
    void Open(const Net::MiniBanner& banner);
    void Hide();

private:
    Ref<CanvasGroup> rootCanvasGroup;
    Ref<Label> text;

    std::optional<DateTime> expireAt;
    Tween hideTween;

    REFLECT(UIMiniBannerAdditional, Behaviour, rootCanvasGroup, text)
};

}
