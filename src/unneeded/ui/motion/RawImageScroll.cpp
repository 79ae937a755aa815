/*
 * Adds speed times frame time to an offset and moves the image's uv rectangle there, keeping its
 * size. The fraction wraps both ways: 1.1 becomes 0.1, and -0.1 becomes 0.9.
 */
#include "unneeded/ui/motion/RawImageScroll.h"
#include "core/time/Time.h"
#include "engine/ui/Graphic.h"

namespace Orbwell {

void RawImageScroll::Init(Vec2 scrollDistance) {
    enableValue = false;
    ofs = Vec2(0);
    SetScrollDist(scrollDistance);
    UpdateImageRect();
}

void RawImageScroll::SetScrollDist(Vec2 scrollDistance) {
    scrollDist = scrollDistance;
    // Zero leaves the flag alone, so a running scroll halts where it is.
    if (scrollDistance != Vec2(0)) enableValue = bool(image);
}

void RawImageScroll::UpdateOffsetToRect() {
    if (enableValue) ofs = glm::fract(ofs + Time::DeltaTime() * scrollDist);
    UpdateImageRect();
}

void RawImageScroll::UpdateImageRect() {
    if (enableValue && image) image->uv = {ofs, ofs + image->uv.Size()};
}

}
