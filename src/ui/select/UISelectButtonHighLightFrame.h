#pragma once
#include "engine/ui/Label.h"
#include "ui/select/UISelectButtonBase.h"

namespace Orbwell {

struct ButtonHighLightFrameTextColor {
    Color buttonStrColor = WHITE;
    Color buttonStrOutlineColor{0, 0, 0, 1};
    Color buttonStrShadowColor{0, 0, 0, 0.5f};
    FIELDS(buttonStrColor, buttonStrOutlineColor, buttonStrShadowColor)
};

// Shows a frame while it is selected, and its caption in other colors. Tabs are such buttons.
class UISelectButtonHighLightFrame : public UISelectButtonBase {
public:
    void SetHighLightFrameSprite(Ref<Sprite> sprite);

    // A picture, where there is one, stands in for the text. The offsets are the picture's.
    void SetButtonStr(Vec2 strPositionOffset, Vec2 strSizeOffset, const std::string& buttonStr,
                      Ref<Sprite> buttonTextSprite = {});

    // Seen with the next change.
    void SetButtonStrColor(const ButtonHighLightFrameTextColor& on, const ButtonHighLightFrameTextColor& off);

private:
    void ShowSelected(bool isSelected) override;

    Ref<Image> highLightFrame;
    Ref<Image> buttonTextImage;
    std::optional<ButtonHighLightFrameTextColor> buttonTextOn, buttonTextOff;  // none: as the template has them

    REFLECT(UISelectButtonHighLightFrame, UISelectButtonBase, highLightFrame, Optional(buttonTextImage))
};

}
