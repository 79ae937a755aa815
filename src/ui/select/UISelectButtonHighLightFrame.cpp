/*
 * Shows the selection by a frame and by label colors, and captions the button with a text or a
 * picture.
 */
#include "ui/select/UISelectButtonHighLightFrame.h"
#include "core/util/Utility.h"

namespace Orbwell {

void UISelectButtonHighLightFrame::ShowSelected(bool isSelected) {
    highLightFrame->Object().SetActive(isSelected);
    const auto& colors = isSelected ? buttonTextOn : buttonTextOff;
    // Until SetButtonStrColor has been called there are no colors, and only the frame changes.
    if (!colors) return;
    for (const Ref<Label>& text : Object().FindComponents<Label>(Inactive::Include)) {
        text->color = colors->buttonStrColor;
        text->outlineColor = colors->buttonStrOutlineColor;
        if (const auto shadow = text->Object().GetComponent<Shadow>()) shadow->color = colors->buttonStrShadowColor;
    }
}

void UISelectButtonHighLightFrame::SetHighLightFrameSprite(Ref<Sprite> sprite) { highLightFrame->sprite = sprite; }

void UISelectButtonHighLightFrame::SetButtonStr(Vec2 strPositionOffset, Vec2 strSizeOffset,
                                                const std::string& buttonStr, Ref<Sprite> buttonTextSprite) {
    // Needs both the image in the layout and a sprite; lacking either, the labels stay enabled and
    // show the text.
    const bool hasPicture = buttonTextImage && buttonTextSprite;
    if (buttonTextImage) Utility::DrawSprite(*buttonTextImage, buttonTextSprite, hasPicture);
    if (hasPicture) {
        buttonTextImage->Rectangle().sizeDelta += strSizeOffset;
        buttonTextImage->Rectangle().SetLocalPosition({strPositionOffset, 0});
    }
    for (const Ref<Label>& text : Object().FindComponents<Label>(Inactive::Include)) {
        text->text = buttonStr;
        // The text is set even under a picture, but its labels are disabled.
        text->SetEnabled(!hasPicture);
    }
}

void UISelectButtonHighLightFrame::SetButtonStrColor(const ButtonHighLightFrameTextColor& on,
                                                     const ButtonHighLightFrameTextColor& off) {
    // Only stored here; ShowSelected applies them when the selection changes or Init runs.
    buttonTextOn = on;
    buttonTextOff = off;
}

}
