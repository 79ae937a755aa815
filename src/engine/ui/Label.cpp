#include "engine/ui/Label.h"
#include "engine/text/Fonts.h"

namespace Engine {

namespace {

constexpr float BOLD = 0.9f;            // pixels of the font's own size that bold characters grow
constexpr float BOLD_IDEOGRAPH = 0.2f;  // their strokes lie close, and would run together
constexpr char32_t FIRST_IDEOGRAPH = 0x3400;
constexpr float SLANT = 0.2f;   // how far italic ones lean, for each unit up
constexpr float SMOOTH = 1.5f;  // what the edge of a shape needs around it

// Between these heights above the base line, in font sizes, the upper colour turns into the lower one.
constexpr float GRADIENT_TOP = 0.8f;
constexpr float GRADIENT_BOTTOM = -0.05f;

Rect Cut(const Rect& rect, float margin) { return {rect.min + margin, rect.max - margin}; }

// Clockwise from the upper left.
std::array<Vec2, 4> Corners(const Rect& rect) {
    return {Vec2(rect.min.x, rect.max.y), rect.max, Vec2(rect.max.x, rect.min.y), rect.min};
}

}

// ---- Measuring

TextStyle Label::Style() const {
    TextStyle style{.font = font ? font : Fonts::I().Standard(),
                    .size = float(fits ? largestSize : fontSize),
                    .smallestSize = fits ? float(smallestSize) : 0,
                    .anchor = alignment,
                    .isRich = isRich,
                    .isBold = isBold,
                    .lineSpacing = lineSpacing,
                    .characterSpacing = characterSpacing,
                    .wraps = wraps,
                    .cutsOff = cutsOff};
    if (wraps || cutsOff || fits) style.box = Rectangle().Size();
    return style;
}

Vec2 Label::PreferredSize(std::string_view measuredText, float width) const {
    TextStyle style = Style();
    style.box = {width, 0};
    style.wraps = width > 0;
    style.smallestSize = 0;
    style.cutsOff = false;
    TextLayout& known = measured[style.wraps];
    if (known.text != measuredText || known.style != style) known = LayOut(measuredText, style);
    return known.size;
}

float Label::PreferredHeight() const { return PreferredSize(text, wraps ? Rectangle().Size().x : 0).y; }

int Label::CharacterCount() const { return int(Printed().cells.size()); }

Vec2 Label::PenAt(int character) const {
    const auto& characters = Printed().layout.characters;
    if (characters.empty()) return Origin() - Vec2(0, float(fontSize) * (0.85f - Printed().layout.style.Anchor().y));
    if (character < int(characters.size())) return Origin() + characters[std::max(character, 0)].pen;
    const auto& [style, glyph, pen] = characters.back();
    return Origin() + pen + Vec2(glyph.advance / Glyph::PIXELS * style.size, 0);
}

// ---- Drawing

// The point of its rectangle that the text hangs on.
Vec2 Label::Origin() const {
    const Rect box = Rectangle().LocalRect();
    return glm::mix(Vec2(box.min.x, box.max.y), Vec2(box.max.x, box.min.y), Style().Anchor());
}

const PrintedText& Label::Printed() const {
    const TextStyle style = Style();
    if (!printed || printed->layout.text != text || printed->layout.style != style)
        printed = std::make_shared<PrintedText>(Fonts::I().Print(LayOut(text, style)));
    return *printed;
}

Surface Label::Look() const {
    Surface surface = Graphic::Look();
    surface.texture = Printed().page->Texture();
    surface.kind = Surface::Kind::Text;
    return surface;
}

void Label::Build(UiMesh& mesh) const {
    const PrintedText& text = Printed();
    const Vec2 origin = Origin();
    const float pageSize = float(text.page->Texture().Width());
    const bool isSurrounded = Effects().outlineWidth > 0;

    for (std::size_t i = 0; i < text.cells.size(); ++i) {
        const auto& [style, glyph, pen] = text.layout.characters[i];
        const auto& [place, uv] = text.cells[i];
        const float edge = !style.isBold ? 0 : style.character < FIRST_IDEOGRAPH ? BOLD : BOLD_IDEOGRAPH;
        const Color face = style.color ? *style.color * Color(1, 1, 1, color.a) : color;

        // Only as much of the field as shows: there is less to fill, and effects get the character's true height.
        const float unused = isSurrounded ? 0 : GlyphTexture::SPREAD - SMOOTH - edge;
        const float margin = std::min(unused, place.Size().x / 2);
        const auto corners = Corners(Cut(place, margin)), uvs = Corners(Cut(uv, margin / pageSize));
        for (int corner = 0; corner < 4; ++corner) {
            Vec2 position = corners[corner] / float(Glyph::PIXELS);
            const float height = (position.y - GRADIENT_BOTTOM) / (GRADIENT_TOP - GRADIENT_BOTTOM);
            const Color tint = glm::mix(bottomColor, topColor, glm::clamp(height, 0.f, 1.f));
            if (style.isItalic) position.x += position.y * SLANT;
            mesh.vertices.push_back({{origin + pen + position * style.size, 0}, uvs[corner], face * tint, edge});
        }
    }
}

// Makes the shapes larger, by a width in UI units, and gives them one colour.
static void Surround(std::span<Vertex> quads, float width, std::optional<Color> color, float pageSize) {
    for (std::size_t i = 0; i + 3 < quads.size(); i += 4) {
        const float pixels = glm::distance(quads[i].uv, quads[i + 1].uv) * pageSize;
        const float units = glm::distance(quads[i].position, quads[i + 1].position);
        for (Vertex& vertex : quads.subspan(i, 4)) {
            if (units > 0) vertex.edge += width * pixels / units;
            if (color) vertex.color = *color * Color(1, 1, 1, vertex.color.a);
        }
    }
}

void Label::Finish(UiMesh& mesh) const {
    const Surroundings around = Effects();
    std::vector<Vertex>& all = mesh.vertices;
    const float pageSize = float(Printed().page->Texture().Width());
    const std::size_t own = std::min(Printed().cells.size() * 4, all.size());
    std::vector<Vertex> below(all.end() - own, all.end());

    // All outlines come before all characters, so that neighbours never cut each other. What modifiers put below the
    // characters, such as a shadow, is that of the outline, too.
    if (around.outlineWidth > 0) {
        Surround({all.begin(), all.end() - own}, around.outlineWidth, std::nullopt, pageSize);
        Surround(below, around.outlineWidth, around.outlineColor, pageSize);
        all.insert(all.end() - own, below.begin(), below.end());
    }
    if (around.shadowColor.a > 0) {
        Surround(below, 0, around.shadowColor, pageSize);
        for (Vertex& vertex : below) vertex.position += Vec3(around.shadowOffset, 0);
        all.insert(all.begin(), below.begin(), below.end());
    }
}

// ---- Rich labels

Label::Surroundings RichLabel::Effects() const {
    if (!fontMaterial) return Label::Effects();
    return {fontMaterial->outlineWidth, fontMaterial->outlineColor, fontMaterial->shadowOffset,
            fontMaterial->shadowColor};
}

void RichLabel::Build(UiMesh& mesh) const {
    Label::Build(mesh);
    const Color face = fontMaterial ? fontMaterial->faceColor : WHITE;
    for (std::size_t i = 0; i < mesh.vertices.size(); ++i) mesh.vertices[i].color *= face * cornerColors[i % 4];
}

}
