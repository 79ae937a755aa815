/*
 * Holds pixels in memory until the graphics side takes them, and works out which parts of a
 * texture a sprite shows. Set and Write only store data and raise hasChanged, while Unpack passes
 * its levels straight to TextureStore.
 */
#include "engine/draw/Texture.h"
#include "engine/content/HeavyAssets.h"
#include "engine/draw/gles/TextureStore.h"

namespace Engine {

void Texture::Set(Picture picture) {
    // Checked before anything is assigned, so a throw leaves the texture as it was.
    if (picture.pixels.size() != std::size_t(picture.width) * picture.height * 4)
        throw std::invalid_argument("a picture's pixels don't match its size");
    width = picture.width;
    height = picture.height;
    waiting = std::move(picture);
    hasChanged = true;
}

// Pixels still waiting are newer than what the store has, so they go first.
Picture Texture::Read() const { return waiting.pixels.empty() ? TextureStore::Read(*this) : waiting; }

void Texture::Unpack(std::vector<std::uint8_t> bytes) {
    Levels levels = Levels::Unpack(std::move(bytes));
    // The size has to be read before the next line moves the levels away. The callback gives up
    // this texture's hold on its slot.
    HeavyAssets::I().Add(*this, levels.pixels.size(), [this] { slot = nullptr; });
    TextureStore::Receive(*this, std::move(levels));
}

// Squares in a colour that no artist would choose.
void Texture::BecomePlaceholder() {
    constexpr int SIZE = 64;
    Picture squares{SIZE, SIZE, {}};
    // The sum of column and row, in squares of 16 pixels, decides the green value: pixel 0 gets 0,
    // pixel 16 gets 255, and pixel 1024, one square up, gets 255 again.
    for (int i = 0; i < SIZE * SIZE; ++i)
        for (const int value : {255, (i / 16 + i / SIZE / 16) % 2 * 255, 255, 255})
            squares.pixels.push_back(std::uint8_t(value));
    Set(std::move(squares));
}

// ---- Glyphs

GlyphTexture::GlyphTexture(int newWidth, int newHeight) : field(std::size_t(newWidth) * newHeight) {
    width = newWidth;
    height = newHeight;
    // A new field counts as changed from row 0 to its top.
    changedTo = newHeight;
    hasChanged = true;
}

void GlyphTexture::Write(int x, int y, int columns, int rows, std::span<const std::uint8_t> values) {
    if (x < 0 || y < 0 || x + columns > width || y + rows > height || values.size() < std::size_t(columns) * rows)
        throw std::out_of_range("a glyph doesn't fit into its texture");
    for (int row = 0; row < rows; ++row)
        std::copy_n(values.begin() + row * columns, columns, field.begin() + std::size_t(y + row) * width + x);
    // A changedTo of 0 means that no rows wait, so the range starts afresh. Otherwise it grows to
    // span both: rows 10 to 20 and then 4 to 8 give 4 to 20, including the untouched ones between.
    changedFrom = changedTo ? std::min(changedFrom, y) : y;
    changedTo = std::max(changedTo, y + rows);
    hasChanged = true;
}

// ---- Targets

RenderTexture::RenderTexture(int newWidth, int newHeight) {
    width = newWidth;
    height = newHeight;
    hasChanged = true;
}

// ---- Sprites

Rect Sprite::Uv() const {
    if (!texture) return {{0, 0}, {1, 1}};
    const Vec2 whole(texture->Width(), texture->Height());
    return {area.min / whole, area.max / whole};
}

std::vector<Sprite::Part> Sprite::Stretched(const Rect& over) const {
    const Rect uv = Uv();
    const Vec2 borderMin(border.x, border.y);
    const Vec2 borderMax(border.z, border.w);
    // Borders shrink, on each axis separately, where the area is too small for both: 20 and 20
    // over a width of 30 give a factor of 0.75, so 15 each. The lower limit avoids dividing by
    // zero without borders.
    const Vec2 fit = glm::min(Vec2(1), over.Size() / glm::max(borderMin + borderMax, Vec2(0.001f)));
    const Vec2 texel = uv.Size() / glm::max(Place().Size(), Vec2(0.001f));
    const Vec2 places[] = {over.min, over.min + borderMin * fit, over.max - borderMax * fit, over.max};
    // The borders are not shrunk here: a squeezed border still shows its whole part of the
    // texture.
    const Vec2 uvs[] = {uv.min, uv.min + borderMin * texel, uv.max - borderMax * texel, uv.max};

    std::vector<Part> parts;
    for (int y = 0; y < 3; ++y)
        for (int x = 0; x < 3; ++x) {
            const Rect place{{places[x].x, places[y].y}, {places[x + 1].x, places[y + 1].y}};
            // Drops empty cells; without borders only the middle one is left.
            if (place.max.x <= place.min.x || place.max.y <= place.min.y) continue;
            parts.push_back({place, {{uvs[x].x, uvs[y].y}, {uvs[x + 1].x, uvs[y + 1].y}}});
        }
    return parts;
}

std::unique_ptr<Sprite> Sprite::Of(Texture& texture) {
    auto sprite = std::make_unique<Sprite>();
    sprite->name = texture.name;
    sprite->texture = texture;
    // With detail left at 1, one UI unit is one pixel. The size is read once and doesn't follow
    // later changes of the texture.
    sprite->size = Vec2(texture.Width(), texture.Height());
    sprite->area.max = sprite->size;
    return sprite;
}

}
