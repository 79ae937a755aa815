/*
 * Lays the pictures of a bundle out on textures and describes where each one went. MakeAtlas gives
 * large pictures, and those that ask for it, a page of their own, then fills shared pages with the
 * rest until none is left. Arrange finds the places, Page copies the pixels and becomes a texture
 * item, and MakeSprite writes the matching sprite. Places count from the top here, but textures
 * and sprites count from the bottom, so Put and MakeSprite both turn them over and have to agree.
 */
#include "Atlas.h"
#include <algorithm>
#include <cstring>
#include <fmt/format.h>
#include <stdexcept>
#include "engine/content/BundleFile.h"
#include "engine/draw/Levels.h"
#define STB_RECT_PACK_IMPLEMENTATION
#include <stb/stb_rect_pack.h>

namespace Pack {

namespace {

// A larger page takes longer to unpack and upload than a frame may.
constexpr int LARGEST_PAGE = 1024;
// Has to rise, as the first size that holds everything is taken.
constexpr int SIZES[] = {64, 128, 256, 512, LARGEST_PAGE};
constexpr int LARGEST_PICTURE = 2048;  // what every phone can draw from
constexpr int GAP = 4;                 // around each picture, so that no neighbour shows when it is drawn smaller

// A texture in the making, with four bytes for each pixel. It starts as zeros, so whatever no
// picture covers stays transparent.
struct Page {
    Page(std::string name, int width, int height)
        : name(std::move(name)), width(width), height(height), pixels(std::size_t(width) * height * 4) {}

    // What reaches the picture's own edge goes on a little beyond it, and doesn't fade where it is stretched.
    void Put(const Picture& picture, int atX, int atY) {
        // Left, top, right, bottom. A side is open where the picture is smaller than the whole it
        // was cut from, and nothing is added there.
        const bool isOpen[] = {picture.left > 0, picture.top > 0, picture.left + picture.width < picture.wholeWidth,
                               picture.top + picture.height < picture.wholeHeight};
        // A closed side goes on for 2 pixels. Neighbours are 8 apart, so 4 stay empty between
        // them.
        for (int y = isOpen[1] ? 0 : -GAP / 2; y < picture.height + (isOpen[3] ? 0 : GAP / 2); ++y)
            for (int x = isOpen[0] ? 0 : -GAP / 2; x < picture.width + (isOpen[2] ? 0 : GAP / 2); ++x) {
                // A picture with a page of its own may have no gap around it, and then what goes
                // beyond its edge falls outside the page.
                if (atX + x < 0 || atY + y < 0 || atX + x >= width || atY + y >= height) continue;
                // Beyond the edge the nearest pixel is repeated: x = -2 reads column 0.
                const int fromX = std::clamp(x, 0, picture.width - 1), fromY = std::clamp(y, 0, picture.height - 1);
                const std::size_t row = std::size_t(height - 1 - (atY + y));  // textures begin at the bottom
                std::memcpy(&pixels[(row * std::size_t(width) + std::size_t(atX + x)) * 4],
                            &picture.pixels[std::size_t(fromY * picture.width + fromX) * 4], 4);
            }
    }

    Item ToItem() const {
        // Packs the pixels as they are now, so every Put has to come first.
        return {"Texture", name, "{}", Engine::Squeeze(Engine::Levels({width, height, pixels}).Pack())};
    }

    const std::string name;
    const int width;
    const int height;
    Bytes pixels;
};

Item MakeSprite(const Picture& picture, const Page& page, int x, int y) {
    // On a page 64 high, a picture 20 high at y = 4 gets 64 - 4 - 20 = 40, and its area reaches
    // from 40 to 60.
    const int bottom = page.height - y - picture.height;
    // Sizes and offsets are divided by it, while the area stays in pixels: 100 pixels at a detail
    // of 2 are 50 wide.
    const float detail = picture.detail;
    return {
        "Sprite",
        picture.name,
        fmt::format(R"({{"texture":"{}","area":{{"min":[{},{}],"max":[{},{}]}},"size":[{},{}],"offset":[{},{}],)"
                    R"("pivot":[{},{}],"border":[{}],"detail":{}}})",
                    page.name, x, bottom, x + picture.width, bottom + picture.height,
                    float(picture.wholeWidth) / detail, float(picture.wholeHeight) / detail,
                    float(picture.left) / detail, float(picture.wholeHeight - picture.top - picture.height) / detail,
                    picture.pivot[0], picture.pivot[1], fmt::join(picture.border, ","), detail),
        {}};
}

// Packs what fits onto a square of that size, and says which that was.
std::vector<stbrp_rect> Arrange(const std::vector<Picture>& pictures, const std::vector<std::size_t>& left, int size) {
    std::vector<stbrp_rect> places;
    // The id is the index among all pictures, not among those left, and the caller looks the
    // picture up by it. The gap is part of the rectangle, so the place found is that of the gap's
    // corner.
    for (const std::size_t i : left)
        places.push_back({int(i), pictures[i].width + 2 * GAP, pictures[i].height + 2 * GAP, 0, 0, 0});
    // The packer works in this memory, so it has to live until the packing is done. With at least
    // as many nodes as the page is wide, it doesn't have to round widths.
    std::vector<stbrp_node> nodes(std::size_t(size) * 2);
    stbrp_context context;
    stbrp_init_target(&context, size, size, nodes.data(), int(nodes.size()));
    stbrp_pack_rects(&context, places.data(), int(places.size()));
    std::erase_if(places, [](const stbrp_rect& place) { return !place.was_packed; });
    return places;
}

}

std::vector<Item> MakeAtlas(const std::vector<Picture>& pictures) {
    std::vector<Item> items;
    std::vector<std::size_t> left;
    // Most of the largest page would stay empty around a single picture, as a banner is.
    const int longest = pictures.size() > 1 ? LARGEST_PAGE : LARGEST_PAGE / 2;
    for (std::size_t i = 0; i < pictures.size(); ++i) {
        const Picture& picture = pictures[i];
        // With the gaps, as that is what has to fit. A picture 600 wide makes 608, so it is put on
        // a shared page if there are others and gets its own if it is alone.
        const int length = std::max(picture.width, picture.height) + 2 * GAP;
        if (!picture.hasOwnPage && length <= longest) {
            left.push_back(i);
            continue;
        }
        // Whoever asked for a page of its own gets it at exactly the picture's size, without the
        // limit below.
        const int gap = picture.hasOwnPage ? 0 : GAP;
        if (!picture.hasOwnPage && length > LARGEST_PICTURE)
            throw std::runtime_error(picture.name + " is too large for a texture");
        Page page(picture.name, picture.width + 2 * gap, picture.height + 2 * gap);
        page.Put(picture, gap, gap);
        items.push_back(page.ToItem());
        items.push_back(MakeSprite(picture, page, gap, gap));
    }
    // Each round makes one page. It ends because everything left fits the largest page by itself,
    // so at least one picture is placed each time.
    for (int number = 0; !left.empty(); ++number) {
        std::vector<stbrp_rect> places;
        int size = 0;
        for (const int next : SIZES) {
            // Kept beyond the loop, since the page must have the size that the places were found
            // for. If even the largest can't hold everything, its places are used and the rest
            // waits for the next round.
            size = next;
            places = Arrange(pictures, left, size);
            if (places.size() == left.size()) break;
        }
        Page page(fmt::format("page{}", number), size, size);
        for (const stbrp_rect& place : places) {
            const Picture& picture = pictures[std::size_t(place.id)];
            page.Put(picture, place.x + GAP, place.y + GAP);
            items.push_back(MakeSprite(picture, page, place.x + GAP, place.y + GAP));
            // Taken out by picture, as the places may cover just a part of what is left.
            std::erase(left, std::size_t(place.id));
        }
        items.push_back(page.ToItem());
    }
    return items;
}

}
