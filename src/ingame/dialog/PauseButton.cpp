#include "core/Game.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "tutorial/TutorialManager.h"

namespace Orbwell {

constexpr float REFUSED_ALPHA = 0.5f;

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

    // The game doesn't pause during a lesson, which may wait long for what the player shall do.
    void OnFrame() override {
        const auto lessons = TutorialManager::I();
        group->isInteractable = !lessons || !lessons->IsTutorialPlaying;
        group->alpha = group->isInteractable ? 1 : REFUSED_ALPHA;
    }

private:
    void SetShown(bool isShown) {
        for (const auto& image : {outerImage, innerImage, iconImage})
            if (image) image->SetEnabled(isShown);
    }

    Ref<Image> outerImage, innerImage, iconImage;
    Ref<CanvasGroup> group;

    REFLECT(PauseButton, Behaviour, outerImage, innerImage, iconImage, group)
    METHODS(Show, Hide)
};

}
