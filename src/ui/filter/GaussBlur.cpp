#include "ui/filter/GaussBlur.h"

namespace Orbwell {

constexpr float MIN_DOWNSIZE = 2;
constexpr float MIN_RESOLUTION = 0.001f;

void GaussBlur::Filter(const RenderTexture& source, RenderTexture& destination) {
    if (resolution <= MIN_RESOLUTION) return destination.Cover(source);
    const Vec2 screen(source.Width(), source.Height());
    const Vec2 size = glm::max(glm::floor(screen / std::max(resolution, MIN_DOWNSIZE)), Vec2(1));
    RenderTexture across(int(size.x), int(size.y));
    RenderTexture both(int(size.x), int(size.y));
    material.SetColor("_PixelSize", {resolution / screen, 0, 0});
    across.Cover(source, material, 0);
    both.Cover(across, material, 1);
    destination.Cover(both);
}

}
