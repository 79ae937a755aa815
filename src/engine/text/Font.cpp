/*
 * Finds glyphs for characters in a font or its fallbacks, and gets their widths and outlines
 * through FreeType. A font opens its face when first needed, from unpacked bytes or else from a
 * file of the system. Find keeps what Choose settles on, so each character is searched for once
 * per font. Outline has FreeType call a Pen, which turns lines and curves into the straight edges
 * that a DistanceField is made from.
 */
#include "engine/text/Font.h"
#include <filesystem>
#include <ft2build.h>
#include "engine/base/Log.h"
#include "engine/base/Utf8.h"
#include FT_FREETYPE_H
#include FT_ADVANCES_H
#include FT_OUTLINE_H

namespace Engine {

namespace {

constexpr const char* SYSTEM_FOLDERS[] = {"/usr/share/fonts", "/usr/local/share/fonts", "/system/fonts"};

FT_Library Library() {
    static const FT_Library library = [] {
        FT_Library made = nullptr;
        FT_Init_FreeType(&made);
        return made;
    }();
    return library;
}

std::string FindInSystem(const std::string& file) {
    for (const char* folder : SYSTEM_FOLDERS) {
        std::error_code error;
        // With an error code, a folder that doesn't exist gives an empty walk instead of an
        // exception.
        for (const auto& entry : std::filesystem::recursive_directory_iterator(folder, error))
            if (entry.path().filename() == file) return entry.path();
    }
    return {};
}

// Line breaks, and what joins or varies its neighbours or says in which direction they run.
bool IsInvisible(char32_t c) {
    return c < U' ' || (c >= 0x7f && c < 0xa0) || (c >= 0x200b && c <= 0x200f) || (c >= 0x2028 && c <= 0x202e) ||
           (c >= 0x2060 && c <= 0x206f) || (c >= 0xfe00 && c <= 0xfe0f) || c == 0xfeff || (c >= 0xe0000 && c < 0xe1000);
}

}

struct Font::Face {
    FT_Face handle = nullptr;  // none, when the file can't be read
    ~Face() {
        if (handle) FT_Done_Face(handle);
    }
};

Font::Font() = default;
Font::~Font() = default;

// Belongs before the first Open: FreeType doesn't copy these bytes, but reads from them as long as
// the face exists.
void Font::Unpack(std::vector<std::uint8_t> newBytes) { bytes = std::move(newBytes); }

bool Font::Open() {
    // A failure is remembered as well, so a font is tried and logged only once.
    if (opened) return opened->handle;
    opened = std::make_unique<Face>();
    FT_Face& handle = opened->handle;

    const std::string path = bytes.empty() ? FindInSystem(file) : std::string();
    const FT_Error error = bytes.empty() ? FT_New_Face(Library(), path.c_str(), face, &handle)
                                         : FT_New_Memory_Face(Library(), bytes.data(), bytes.size(), face, &handle);
    if (!error) FT_Set_Pixel_Sizes(handle, 0, Glyph::PIXELS);
    else if (bytes.empty() && path.empty()) LogError("there is no font file " + file);
    else LogError("font " + (path.empty() ? name : path) + " is damaged");
    return handle;
}

// ---- Characters

const Glyph& Font::Find(char32_t character) {
    const auto [place, isNew] = glyphs.try_emplace(character);
    // Invisible characters keep the empty glyph, and no font is asked for them.
    if (isNew && !IsInvisible(character)) place->second = Choose(character);
    return place->second;
}

Glyph Font::Choose(char32_t character) {
    std::vector<Ref<Font>> fonts{*this};
    fonts.insert(fonts.end(), fallbacks.begin(), fallbacks.end());
    Glyph box;
    for (const Ref<Font>& font : fonts) {
        if (!font || !font->Open()) continue;
        if (const unsigned index = FT_Get_Char_Index(font->opened->handle, character)) return font->Measure(index);
        // Glyph 0 is a font's sign for a missing character. The last font that opens provides it.
        box = font->Measure(0);
    }
    LogError(fmt::format("no font has {} (U+{:04X})", Utf8::Encode({&character, 1}), unsigned(character)));
    return box;
}

Glyph Font::Measure(unsigned index) {
    FT_Fixed advance = 0;
    FT_Get_Advance(opened->handle, index, FT_LOAD_NO_HINTING, &advance);
    // The width comes in 65536ths of a pixel and is rounded to 64ths: 655370 / 1024 is 640.01, so
    // 640 / 64 gives 10 pixels.
    return {*this, index, std::round(float(advance) / 1024) / 64};  // its scaling is a little off
}

// ---- Outlines

namespace {

constexpr float PRECISION = 0.03f;  // pixels that a curve may be off, so that it is smooth at four times the size, too

// Takes what the library tells of an outline, and cuts the curves into straight pieces.
class Pen {
public:
    std::vector<Edge> edges;

    void MoveTo(Vec2 point) { at = point; }

    void LineTo(Vec2 point) {
        // An edge without length would make Approach divide by zero.
        if (point != at) edges.push_back({at, point});
        at = point;
    }

    void CurveTo(Vec2 b, Vec2 c, Vec2 d) {
        const Vec2 a = at;
        const float bend = std::max(glm::distance(a + c, b * 2.f), glm::distance(b + d, c * 2.f));
        // With n pieces, the curve is at most 0.75 * bend / n² off. A bend of 3 gives 2.25 / 0.03
        // = 75, whose root 8.66 makes 9 pieces.
        const int pieces = int(std::ceil(std::sqrt(bend * 0.75f / PRECISION)));
        for (int i = 1; i < pieces; ++i) {
            const float t = float(i) / float(pieces), s = 1 - t;
            LineTo(s * s * s * a + 3 * s * s * t * b + 3 * s * t * t * c + t * t * t * d);
        }
        // The exact end instead of a computed one, so that the next piece starts where the font
        // says.
        LineTo(d);
    }

    // The same curve as a cubic one, whose inner points lie two thirds of the way from each end to
    // b.
    void CurveTo(Vec2 b, Vec2 c) { CurveTo(glm::mix(at, b, 2 / 3.f), glm::mix(c, b, 2 / 3.f), c); }

private:
    Vec2 at{0};
};

// FreeType gives coordinates in 64ths of a pixel.
Vec2 Point(const FT_Vector* point) { return Vec2(point->x, point->y) / 64.f; }
Pen& PenOf(void* pen) { return *static_cast<Pen*>(pen); }

// Each call returns 0, which tells FreeType to go on. The zeros at the end leave the coordinates
// unshifted.
constexpr FT_Outline_Funcs PEN_CALLS = {
    [](const FT_Vector* to, void* pen) { return PenOf(pen).MoveTo(Point(to)), 0; },
    [](const FT_Vector* to, void* pen) { return PenOf(pen).LineTo(Point(to)), 0; },
    [](const FT_Vector* b, const FT_Vector* to, void* pen) { return PenOf(pen).CurveTo(Point(b), Point(to)), 0; },
    [](const FT_Vector* b, const FT_Vector* c, const FT_Vector* to, void* pen) {
        return PenOf(pen).CurveTo(Point(b), Point(c), Point(to)), 0;
    },
    0,
    0,
};

}

// Empty when the face can't be opened, the glyph can't be loaded or it isn't an outline. Hinting
// is off as in Measure, so that shapes and widths match.
std::vector<Edge> Font::Outline(unsigned index) {
    Pen pen;
    if (Open() && !FT_Load_Glyph(opened->handle, index, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) &&
        opened->handle->glyph->format == FT_GLYPH_FORMAT_OUTLINE)
        FT_Outline_Decompose(&opened->handle->glyph->outline, &PEN_CALLS, &pen);
    return std::move(pen.edges);
}

}
