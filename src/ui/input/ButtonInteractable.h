/*
 * Ties the colours of listed images and labels to whether one button can be used, read again each
 * frame.
 */
#pragma once
#include "core/Game.h"
#include "engine/base/Math.h"

namespace Engine {
class Button;
class Image;
class Label;
}

namespace Orbwell {

// Recolors what belongs to a button while that can't be used.
class ButtonInteractableGroup : public Behaviour {
public:
    struct ImageInfo {
        Ref<Image> image;
        // White unless set, so an entry left as it is turns white in both states.
        Color normalColor = WHITE;
        Color disableColor = WHITE;
        FIELDS(image, normalColor, disableColor)
    };
    struct TextInfo {
        Ref<Label> text;
        Color normalColor = WHITE;
        Color disableColor = WHITE;
        FIELDS(text, normalColor, disableColor)
    };

    void SetInteractable(bool value);

protected:
    void OnWake() override { Show(); }
    // Catches a change made on the button itself, without SetInteractable.
    void OnFrame() override { Show(); }

private:
    void Show();

    Ref<Button> button;
    std::vector<ImageInfo> childImages;
    std::vector<TextInfo> childTexts;

    REFLECT(ButtonInteractableGroup, Behaviour, Optional(button), childImages, childTexts)
};

}
