#include "core/Game.h"
#include "engine/ui/Graphic.h"

namespace Orbwell {

// The look of the pause button: a disc in a ring, and the sign in the ring's colour.
class PauseButton : public Behaviour {
public:
    void SetColors(Color color1, Color color2) {
        outerImage->color = iconImage->color = color1;
        innerImage->color = color2;
    }
    void Show() { SetShown(true); }
    void Hide() { SetShown(false); }

protected:
    void OnWake() override { Hide(); }
    void OnEnable() override { Show(); }
    void OnDisable() override { Hide(); }

private:
    void SetShown(bool isShown) {
        for (const auto& image : {outerImage, innerImage, iconImage})
            if (image) image->SetEnabled(isShown);
    }

    Ref<Image> outerImage, innerImage, iconImage;

    REFLECT(PauseButton, Behaviour, outerImage, innerImage, iconImage)
    METHODS(Show, Hide)
};

}
