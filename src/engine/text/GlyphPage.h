#pragma once
#include <map>
#include <memory>
#include <optional>
#include "engine/draw/Texture.h"
#include "engine/text/Font.h"

namespace Engine {

struct DistanceField;

// A texture that fills with glyphs as texts need them. Each text has all of its glyphs on one page.
class GlyphPage {
public:
    GlyphPage();

    struct Cell {
        Rect place;  // pixels, from the pen
        Rect uv;
    };

    // Nothing when the page is full.
    std::optional<Cell> Get(const Glyph& glyph);

    GlyphTexture& Texture() { return texture; }

private:
    std::optional<Cell> Add(const DistanceField& field);

    GlyphTexture texture;
    std::map<std::pair<std::uint64_t, unsigned>, Cell> cells;  // by font and index

    // Where the next one goes. They stand in rows as high as their highest.
    int left = 0;
    int bottom = 0;
    int rowHeight = 0;
};

}
