#pragma once
#include "core/Game.h"
#include "engine/base/Math.h"

namespace Engine {
class RawImage;
}

namespace Orbwell {

// Lets a texture pass through its image without an end. Whoever owns it moves it on.
class RawImageScroll : public Behaviour {
public:
    Ref<RawImage> TargetRawImage() const { return image; }

    void Init(Vec2 scrollDistance);  // textures a second
    void SetScrollDist(Vec2 scrollDistance);
    void UpdateOffsetToRect();

private:
    void UpdateImageRect();

    Ref<RawImage> image;
    Vec2 ofs{0};
    Vec2 scrollDist{0};
    bool enableValue = false;

    REFLECT(RawImageScroll, Behaviour, image)
};

class RawImageAutoScroll : public RawImageScroll {
protected:
    void OnFirstFrame() override { Init(speed); }
    void OnFrame() override { UpdateOffsetToRect(); }

private:
    Vec2 speed{0};

    REFLECT(RawImageAutoScroll, RawImageScroll, speed)
};

}
