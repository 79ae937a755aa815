#pragma once
#include "engine/text/Font.h"
#include "engine/text/Markup.h"

namespace Engine {

ENUM(TextAnchor, int, UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft, LowerCenter,
     LowerRight)

// What decides where the characters of a text stand, apart from the text.
struct TextStyle {
    Ref<Font> font;
    float size = 24;
    float smallestSize = 0;  // above 0: as large as fits into the box, from this one to `size`
    TextAnchor anchor = TextAnchor::MiddleCenter;
    bool isRich = true;  // its tags are read
    bool isBold = false;
    float lineSpacing = 1;
    float characterSpacing = 0;  // hundredths of the size

    Vec2 box{0};  // what the text may fill; 0 is without end
    bool wraps = true;
    bool cutsOff = false;  // the lines that don't fit, but never the first

    friend bool operator==(const TextStyle&, const TextStyle&) = default;

    // The point of the box that the text hangs on, 0 to 1 from the upper left.
    Vec2 Anchor() const { return {float(int(anchor) % 3) / 2, float(int(anchor) / 3) / 2}; }
};

struct TextLayout {
    struct Character {
        StyledCharacter style;
        Glyph glyph;
        Vec2 pen;  // on its base line, from the anchor
    };

    std::vector<Character> characters;  // with spaces and line breaks, without tags
    Vec2 size{0};
    bool cutsWords = false;  // one was longer than a line

    // What it was made from.
    std::string text;
    TextStyle style;
};

TextLayout LayOut(std::string_view text, const TextStyle& style);

}
