/*
 * Draws each glyph into the texture when it is first asked for and answers later requests from a
 * map. Get makes the distance field, and Add finds it a place, filling rows from left to right.
 */
#include "engine/text/GlyphPage.h"
#include "engine/text/DistanceField.h"

namespace Engine {

namespace {

constexpr int SIZE = 2048;  // what every phone can draw from; room for some 1300 Chinese characters
constexpr int GAP = 1;      // keeps neighbours from shining in

}

GlyphPage::GlyphPage() : texture(SIZE, SIZE) {}

std::optional<GlyphPage::Cell> GlyphPage::Get(const Glyph& glyph) {
    // An empty cell is a success with nothing to draw, unlike nullopt, which means a full page.
    if (!glyph.font) return Cell();
    const std::pair key(glyph.font->InstanceId(), glyph.index);
    if (const auto known = cells.find(key); known != cells.end()) return known->second;

    const DistanceField field(glyph.font->Outline(glyph.index), glyph.font->weight);
    const auto cell = field.values.empty() ? Cell() : Add(field);
    if (cell) cells[key] = *cell;
    return cell;
}

std::optional<GlyphPage::Cell> GlyphPage::Add(const DistanceField& field) {
    // With left at 2000, a field 60 wide would reach 2060, beyond 2048, so it opens the next row.
    if (left + field.width > SIZE) {
        left = 0;
        bottom += rowHeight + GAP;
        rowHeight = 0;
    }
    if (bottom + field.height > SIZE) return {};
    texture.Write(left, bottom, field.width, field.height, field.values);
    const Vec2 size(field.width, field.height), corner(left, bottom), pen(field.left, field.bottom);
    left += field.width + GAP;
    rowHeight = std::max(rowHeight, field.height);
    return Cell{{pen, pen + size}, {corner / float(SIZE), (corner + size) / float(SIZE)}};
}

}
