/*
 * Blends the label sprite, centred, into the first rows of a picture; without sprite or texture
 * the picture stays unchanged.
 */
#include "core/ui/CopyrightWriter.h"
#include "engine/content/Bundle.h"
#include "engine/draw/Texture.h"

namespace Orbwell {

constexpr std::string_view CopyrightAssetName = "copyright";

void CopyrightWriter::Write(Picture& target) {
    const auto label = Resources::Load<Sprite>(CopyrightAssetName);
    if (label && label->texture) Write(target, label->texture->Read());
}

void CopyrightWriter::Write(Picture& target, const Picture& label) {
    // A picture 100 wide and a label 40 wide give columns 30 to 69. For a wider label start is
    // negative, and x - start skips its left part.
    const int start = target.width / 2 - label.width / 2;
    const int end = std::min(target.width / 2 + label.width / 2, target.width);
    for (int y = 0; y < std::min(label.height, target.height); ++y)
        for (int x = std::max(start, 0); x < end; ++x) {
            std::uint8_t* pixel = &target.pixels[std::size_t(y * target.width + x) * 4];
            const std::uint8_t* ink = &label.pixels[std::size_t(y * label.width + x - start) * 4];
            // Ink 200 with alpha 128 over 100 gives 100 + 100 * 128 / 255 = 150.
            for (int i = 0; i < 4; ++i) pixel[i] = std::uint8_t(pixel[i] + (ink[i] - pixel[i]) * ink[3] / 255);
        }
}

}
