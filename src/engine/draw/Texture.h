#pragma once
#include <map>
#include <span>
#include "engine/base/Math.h"
#include "engine/content/Assets.h"
#include "engine/draw/Picture.h"

namespace Engine {

class Material;
struct TextureSlot;

// A picture that can be drawn from.
class Texture : public Asset {
public:
    int Width() const { return width; }
    int Height() const { return height; }

    // Takes the picture's size, too.
    void Set(Picture picture);
    Picture Read() const;

    // The pixels of a Picture, then width and height in four bytes each.
    void Unpack(std::vector<std::uint8_t> bytes) override;
    void BecomePlaceholder() override;

    bool isSmooth = true;
    bool repeats = false;

protected:
    friend class TextureStore;
    int width = 0;
    int height = 0;
    mutable bool hasChanged = false;  // since it was last used

private:
    mutable Picture waiting;                    // for the next use
    mutable std::shared_ptr<TextureSlot> slot;  // in the graphics library, from the first use on

    REFLECT(Texture, Asset, isSmooth, repeats)
};

// One value for each pixel, written piece by piece: the distance fields of characters.
class GlyphTexture : public Texture {
public:
    // From 0, this many pixels outside of a shape, over a half at its edge to 1 as far inside.
    static constexpr float SPREAD = 8;

    GlyphTexture() = default;
    GlyphTexture(int width, int height);

    // Rows from the bottom up.
    void Write(int x, int y, int width, int height, std::span<const std::uint8_t> values);

private:
    friend class TextureStore;
    std::vector<std::uint8_t> field;
    mutable int changedFrom = 0;  // rows that the graphics library has not seen yet
    mutable int changedTo = 0;

    REFLECT(GlyphTexture, Texture)
};

// A texture that cameras draw into.
class RenderTexture : public Texture {
public:
    RenderTexture() = default;
    RenderTexture(int width, int height);

    void Clear(Color color = Color(0));

    // Covers it with a texture, as a material's shader shows that. Some shaders do their work in several passes.
    void Cover(const Texture& with, Ref<Material> material = nullptr, int pass = 0);

    REFLECT(RenderTexture, Texture)
};

// A part of a texture, as it is drawn in the world and in the UI.
class Sprite : public Asset {
public:
    Ref<Texture> texture;
    Rect area;                  // in the texture, in pixels from the bottom left; transparent edges are cut off
    Vec2 size{0};               // of the whole picture, in UI units
    Vec2 offset{0};             // from the picture's bottom left to the area's
    Vec2 pivot{0.5f, 0.5f};     // 0 to 1 of the size
    Vec4 border{0};             // left, bottom, right, top: what a sliced image doesn't stretch
    float detail = 1;           // pixels of the texture in one UI unit
    float pixelsPerUnit = 100;  // UI units in one unit of the world

    // What is left of the picture without its transparent edges, in UI units from its bottom left.
    Rect Place() const { return {offset, offset + area.Size() / detail}; }

    // The same part in the texture, 0 to 1.
    Rect Uv() const;

    struct Part {
        Rect place;
        Rect uv;
    };

    // How it fills an area, in UI units: its border keeps its size, and the rest is stretched.
    std::vector<Part> Stretched(const Rect& area) const;

    // The whole of a texture.
    static std::unique_ptr<Sprite> Of(Texture& texture);

    REFLECT(Sprite, Asset, texture, area, size, offset, pivot, border, detail, pixelsPerUnit)
};

// How a surface is drawn: the name of a shader program and its values.
class Material : public Asset {
public:
    std::string shader;
    Ref<Texture> texture;
    Vec2 textureOffset{0};
    Vec2 textureScale{1};
    Color color = WHITE;

    // Named values of the shader, as "_AddColor".
    bool Has(std::string_view name) const;
    Color GetColor(std::string_view name) const;
    Color GetColor(std::string_view name, Color otherwise) const;
    void SetColor(std::string_view name, Color value);
    float GetFloat(std::string_view name) const { return GetColor(name).x; }
    void SetFloat(std::string_view name, float value) { SetColor(name, Color(value)); }
    Ref<Texture> GetTexture(std::string_view name) const;
    void SetTexture(std::string_view name, Ref<Texture> value);

    std::unique_ptr<Material> Copy() const;

private:
    std::map<std::string, Color, std::less<>> values;
    std::map<std::string, Ref<Texture>, std::less<>> textures;

    REFLECT(Material, Asset, shader, texture, textureOffset, textureScale, color, values, textures)
};

}
