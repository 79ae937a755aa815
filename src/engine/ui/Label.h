#pragma once
#include "engine/ui/Graphic.h"

namespace Engine {

// A type face. Characters that it lacks come from its fallbacks.
class Font : public Asset {
public:
    std::string file;
    int face = 0;
    float weight = 0;  // pixels at size 40 that the shape grows
    std::vector<Ref<Font>> fallbacks;

    REFLECT(Font, Asset, file, face, weight, fallbacks)
};

ENUM(TextAnchor, int, UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft, LowerCenter,
     LowerRight)

// Text in its rectangle. It may hold the tags <size=24>, <color=#ff8800>, <b> and <i>.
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
    float characterSpacing = 0;

    // The largest size between the two at which all fits.
    bool fits = false;
    int smallestSize = 10;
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

protected:
    void Build(UiMesh& mesh) const override;
    Surface Look() const override;

private:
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

protected:
    void Build(UiMesh& mesh) const override;

private:
    REFLECT(RichLabel, Label, Optional(fontMaterial))
};

}
