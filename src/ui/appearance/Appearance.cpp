/*
 * Writes stored look settings onto live labels, images and rectangles. Values with a flag of their
 * own are written when it is set, and otherwise the widget keeps what it has; others, such as best
 * fit or the sprite, are written regardless. The offset is added to the present position, so
 * applying a config twice moves the widget twice.
 */
#include "ui/appearance/Appearance.h"
#include "core/util/SceneObjects.h"
#include "ui/appearance/OutlineAndShadow.h"

namespace Orbwell {

static void Shift(RectTransform& rect, Vec2 offset) { rect.position += Vec3(offset, 0); }

// The effect beside a graphic, there only where it is wanted.
template<class Effect>
static Ref<Effect> Want(Graphic& graphic, bool isWanted) {
    // An effect already there is reused, so repeated calls don't stack them. An unwanted one is
    // removed, and the null returned makes the caller skip its settings.
    if (isWanted) return AddComponentIfNotExists<Effect>(graphic.Object());
    if (const auto present = graphic.Object().GetComponent<Effect>()) present->RemoveFromObject();
    return nullptr;
}

void TextConfig::Apply(Label& target) const {
    Shift(target.Rectangle(), offset);
    if (hasSizeDelta) target.Rectangle().sizeDelta = sizeDelta;
    if (hasAlignment) target.alignment = alignment;
    if (hasInitialText) target.text = initialText;
    target.fits = isBestFit;
    if (hasFontSize) target.fontSize = fontSize;
    if (hasFontColor) target.color = fontColor;
    // Writes 0 when kerning is off, which clears the spacing of an earlier config.
    target.characterSpacing = kerningEnable ? spacing : 0;
    if (const auto outline = Want<GradientOutline>(target, outlineEnable)) {
        outline->distance = outlineDistance;
        outline->topColor = outlineTopColor;
        outline->bottomColor = outlineBottomColor;
    }
    if (const auto shadow = Want<Shadow>(target, shadowEnable)) {
        shadow->distance = shadowDistance;
        shadow->color = shadowColor;
    }
}

void RichTextConfig::Apply(RichLabel& target) const {
    Shift(target.Rectangle(), offset);
    if (hasMaterial) target.fontMaterial = Assets::I().Find<FontMaterial>(materialName);
    if (hasInitialText) target.text = initialText;
    if (hasFontSize) target.fontSize = fontSize;
    // Goes clockwise from the top left, unlike the order of the fields in the struct.
    if (hasGradient) target.cornerColors = {topLeft, topRight, bottomRight, bottomLeft};
    if (hasAlignment) target.alignment = alignmentOptions;
}

void ImageConfig::Apply(Image& target) const {
    Shift(target.Rectangle(), offset);
    target.sprite = sprite;
    target.type = imageType;
    target.keepsAspect = preserveAspect;
    // Has to follow the sprite, whose size it takes.
    if (setNativeSize) target.SetNativeSize();
}

void RectLayoutConfig::Apply(RectTransform& target) const {
    // The lower corner is left and bottom, the upper one right and top. When added, a left of 5
    // turns an OffsetMin of (10, 10) into (15, 10) and leaves the other corner alone.
    const Vec2 min(left, bottom), max(right, top);
    if (stretchOverrideMode == OverrideMode::Override) target.SetOffsets(min, max);
    if (stretchOverrideMode == OverrideMode::Additional)
        target.SetOffsets(target.OffsetMin() + min, target.OffsetMax() + max);

    // Position comes after the stretch, because new offsets move the rectangle as well.
    const Vec3 place(position, 0);
    if (positionOverrideMode == OverrideMode::Override) target.SetLocalPosition(place);
    if (positionOverrideMode == OverrideMode::Additional) target.SetLocalPosition(target.LocalPosition() + place);
}

}
