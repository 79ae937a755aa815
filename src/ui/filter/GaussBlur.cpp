/*
 * Blurs a picture on a smaller copy, first across and then up and down, and stretches the result
 * over the destination. Filter picks how much smaller the copy is, and Blur does the work.
 */
#include "ui/filter/GaussBlur.h"

namespace Orbwell {

constexpr float MIN_DOWNSIZE = 2;
constexpr float MIN_RESOLUTION = 0.001f;

void GaussBlur::Filter(const RenderTexture& source, RenderTexture& destination) {
    // Even a slight blur works at half the size or less.
    Blur(source, destination, std::max(resolution, MIN_DOWNSIZE));
}

void GaussBlur::Blur(const RenderTexture& source, RenderTexture& destination, float smaller, bool across,
                     bool upAndDown) {
    if (resolution <= MIN_RESOLUTION) return destination.Cover(source);
    const Vec2 screen(source.Width(), source.Height());
    // At a divisor of 4, 1920 by 1080 becomes 480 by 270. The lower limit of 1 keeps a tiny source
    // from giving a texture without pixels.
    const Vec2 size = glm::max(glm::floor(screen / smaller), Vec2(1));
    material.SetColor("_PixelSize", {resolution / screen, 0, 0});
    RenderTexture first(int(size.x), int(size.y));
    first.Cover(source, material, across ? 0 : 1);
    if (!across || !upAndDown) return destination.Cover(first);
    // A texture cannot be read and drawn to in one pass, so the second direction needs its own.
    RenderTexture both(int(size.x), int(size.y));
    both.Cover(first, material, 1);
    destination.Cover(both);
}

}
