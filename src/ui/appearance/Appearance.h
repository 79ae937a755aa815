/*
 * Holds sets of look settings as plain values, each with an Apply that writes them onto one kind
 * of widget. Flags and modes beside the values tell which of them count, so a value without its
 * flag has no effect. FIELDS names the members of its struct, so a new member belongs there too.
 */
#pragma once
#include "core/Game.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Label.h"

// How content changes the look of a widget. Content assets hold these as values.
namespace Orbwell {

// A default one still changes a label: it turns best fit off, sets the spacing to 0 and removes
// outline and shadow.
struct TextConfig {
    Vec2 offset{0};  // to where it is
    bool hasSizeDelta = false;
    Vec2 sizeDelta{0};
    bool hasAlignment = false;
    TextAnchor alignment = TextAnchor::UpperLeft;
    // Separate from the text, so that an empty text can be set on purpose.
    bool hasInitialText = false;
    std::string initialText;
    bool isBestFit = false;
    bool hasFontSize = false;
    int fontSize = 0;
    bool hasFontColor = false;
    Color fontColor{0};
    bool outlineEnable = false;
    Vec2 outlineDistance{0};
    Color outlineTopColor{0}, outlineBottomColor{0};
    bool kerningEnable = false;
    // Counts while kerningEnable is set: 30 at a font size of 40 comes to 12 units.
    float spacing = 0;  // hundredths of the font size
    bool shadowEnable = false;
    Vec2 shadowDistance{0};
    Color shadowColor{0};

    void Apply(Label& target) const;

    FIELDS(offset, hasSizeDelta, sizeDelta, hasAlignment, alignment, hasInitialText, initialText, isBestFit,
           hasFontSize, fontSize, hasFontColor, fontColor, outlineEnable, outlineDistance, outlineTopColor,
           outlineBottomColor, kerningEnable, spacing, shadowEnable, shadowDistance, shadowColor)
};

// Apart from the offset everything here has a flag, so a default one leaves the label as it is.
struct RichTextConfig {
    Vec2 offset{0};
    bool hasMaterial = false;
    // Looked up by name when the config is applied.
    std::string materialName;
    bool hasInitialText = false;
    bool hasFontSize = false;
    bool hasGradient = false;
    std::string initialText;
    int fontSize = 0;
    // Written together under hasGradient: a corner that isn't given turns white rather than
    // keeping its colour.
    Color topLeft = WHITE, topRight = WHITE, bottomLeft = WHITE, bottomRight = WHITE;
    bool hasAlignment = false;
    TextAnchor alignmentOptions = TextAnchor::UpperLeft;

    void Apply(RichLabel& target) const;

    FIELDS(offset, hasMaterial, materialName, hasInitialText, hasFontSize, hasGradient, initialText, fontSize, topLeft,
           topRight, bottomLeft, bottomRight, hasAlignment, alignmentOptions)
};

struct ImageConfig {
    Vec2 offset{0};
    // May be absent in content, and Apply then clears the sprite of the image.
    Ref<Sprite> sprite;
    Image::Type imageType = Image::Type::Simple;
    bool preserveAspect = false;
    bool setNativeSize = false;

    void Apply(Image& target) const;

    FIELDS(offset, Optional(sprite), imageType, preserveAspect, setNativeSize)
};

// Position and stretch have modes of their own. Override gives the same result however often it is
// applied, while Additional adds up.
struct RectLayoutConfig {
    MEMBER_ENUM(OverrideMode, int, Disable, Override, Additional)

    OverrideMode positionOverrideMode = OverrideMode::Disable;
    Vec2 position{0};
    OverrideMode stretchOverrideMode = OverrideMode::Disable;
    // To inset by 10 on all four sides, left and bottom are 10, right and top -10.
    float top = 0, bottom = 0, right = 0, left = 0;  // offsets from the anchors: upwards and to the right

    void Apply(RectTransform& target) const;

    FIELDS(positionOverrideMode, position, stretchOverrideMode, top, bottom, right, left)
};

}
