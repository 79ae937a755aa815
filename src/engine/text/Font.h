#pragma once
#include <unordered_map>
#include "engine/base/Math.h"
#include "engine/content/Assets.h"

namespace Engine {

class Font;

// The form of a character in the font that has it. All lengths are pixels at the size at which fonts keep them.
struct Glyph {
    static constexpr int PIXELS = 40;

    Ref<Font> font;  // none: nothing to see
    unsigned index = 0;
    float advance = 0;  // from this character to the next
};

// A piece of an outline, in pixels from the pen. The shape is on its right.
struct Edge {
    Vec2 from;
    Vec2 to;
};

// A type face, with its file packed into the asset or in the system's font folders. Characters that it lacks come from
// its fallbacks.
class Font : public Asset {
public:
    Font();
    ~Font() override;

    std::string file;
    int face = 0;      // in a file of several
    float weight = 0;  // pixels that the shape grows
    std::vector<Ref<Font>> fallbacks;

    void Unpack(std::vector<std::uint8_t> bytes) override;

    // A box, and a line in the log, for what no font has.
    const Glyph& Find(char32_t character);
    std::vector<Edge> Outline(unsigned index);

private:
    struct Face;

    bool Open();  // false when the file can't be read
    Glyph Choose(char32_t character);
    Glyph Measure(unsigned index);

    std::vector<std::uint8_t> bytes;
    std::unique_ptr<Face> opened;
    std::unordered_map<char32_t, Glyph> glyphs;

    REFLECT(Font, Asset, file, face, weight, fallbacks)
};

}
