/*
 * Declares a small view of one picture and one label. Setup fills both, and the caller brings the
 * texture, already loaded or not.
 */
#pragma once
#include "core/Game.h"

namespace Engine {
class Label;
class RawImage;
class Texture;
}

namespace Orbwell {

namespace Net {
struct GameEvent;
}

// An event's banner, and when it ends.
class UIPauseEventBanner : public Behaviour {
public:
    void Setup(const Net::GameEvent& param, Ref<Texture> tex);

private:
    Ref<RawImage> bannerImage;
    Ref<Label> limitDateText;

    REFLECT(UIPauseEventBanner, Behaviour, bannerImage, limitDateText)
};

}
