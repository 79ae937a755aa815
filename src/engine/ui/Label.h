#pragma once
#include "engine/text/TextLayout.h"
#include "engine/ui/Graphic.h"

namespace Engine {

struct PrintedText;

// Text in its rectangle. It may hold the tags <size=24>, <color=#ff8800>, <b> and <i>. Its mesh has four vertices for
// each character, spaces and line breaks included, clockwise from the upper left.
class Label : public Graphic {
public:
    std::string text;
    Ref<Font> font;  // none: the font of the game
    int fontSize = 24;
    TextAnchor alignment = TextAnchor::MiddleCenter;
    bool isRich = true;
    bool isBold = false;
    bool wraps = true;
    bool cutsOff = false;  // what doesn't fit from top to bottom
    float lineSpacing = 1;
    float characterSpacing = 0;  // hundredths of the font size

    // The largest size between the two at which all fits.
    bool fits = false;
    int smallestSize = 18;  // smaller can't be read on a phone
    int largestSize = 40;

    float outlineWidth = 0;
    Color outlineColor{0, 0, 0, 1};

    // Upper and lower colour of each character, on top of `color`.
    Color topColor = WHITE;
    Color bottomColor = WHITE;

    // For this text, or for any other in the same manner. The width given to the second is where lines break.
    float PreferredWidth() const { return PreferredSize(text).x; }
    float PreferredHeight() const;
    Vec2 PreferredSize(std::string_view text, float width = 0) const;
    Vec2 NaturalSize() const override { return {PreferredWidth(), PreferredHeight()}; }
    int CharacterCount() const;  // of what is drawn, without tags

    // Where that character begins on its base line, in the label's own space. The number after the last is the end.
    Vec2 PenAt(int character) const;

protected:
    // What surrounds the characters, below all of them.
    struct Surroundings {
        float outlineWidth = 0;
        Color outlineColor{0, 0, 0, 1};
        Vec2 shadowOffset{0};
        Color shadowColor{0, 0, 0, 0};
    };
    virtual Surroundings Effects() const { return {.outlineWidth = outlineWidth, .outlineColor = outlineColor}; }

    void Build(UiMesh& mesh) const override;
    void Finish(UiMesh& mesh) const override;
    Surface Look() const override;

private:
    TextStyle Style() const;
    const PrintedText& Printed() const;
    Vec2 Origin() const;

    // Kept until the text or something that places it changes.
    mutable TextLayout measured[2];  // as one line, and broken into several
    mutable std::shared_ptr<const PrintedText> printed;

    REFLECT(Label, Graphic, text, Optional(font), fontSize, alignment, isRich, isBold, wraps, cutsOff, lineSpacing,
            characterSpacing, fits, smallestSize, largestSize, outlineWidth, outlineColor, topColor, bottomColor)
};

// A look for rich labels, to be exchanged as one: face, outline, shadow.
class FontMaterial : public Asset {
public:
    Color faceColor = WHITE;
    float outlineWidth = 0;
    Color outlineColor{0, 0, 0, 1};
    Vec2 shadowOffset{0};
    Color shadowColor{0, 0, 0, 0};

    REFLECT(FontMaterial, Asset, faceColor, outlineWidth, outlineColor, shadowOffset, shadowColor)
};

class RichLabel : public Label {
public:
    Ref<FontMaterial> fontMaterial;

    // Of each character, on top of all other colours: clockwise from the upper left.
    std::array<Color, 4> cornerColors{WHITE, WHITE, WHITE, WHITE};

protected:
    Surroundings Effects() const override;
    void Build(UiMesh& mesh) const override;

private:
    REFLECT(RichLabel, Label, Optional(fontMaterial), cornerColors)
};

}
